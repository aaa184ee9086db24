using System.Globalization;
using System.Text;

namespace Hemline;

/// <summary>The developer's panel on a wheel: it forces the slot that every spin lands on, and tries the odds.</summary>
public sealed class WheelDebug : Component
{
    [Bind]
    TextInput _targetIndex = null!,
        _randomCount = null!;

    [Bind]
    Label _logPlane = null!;

    [Bind]
    Node _mainPlane = null!;

    GameWheelBasePopup wheelBase = null!;

    protected override void Start()
    {
        Node.Active = GameGlobalData.IsDebugUiVisible;
        wheelBase = Node.Above<GameWheelBasePopup>()!;
    }

    void OnDebugClick() => _mainPlane.Active = !_mainPlane.Active;

    void DoSetWheelTarget()
    {
        if (int.TryParse(_targetIndex.Value, out int slot))
            wheelBase.SetDebugTarget(slot);
    }

    void DoRandomAward()
    {
        if (int.TryParse(_randomCount.Value, out int draws))
            _logPlane.Value = Simulate(wheelBase.Rows, draws);
    }

    /// <summary>Draws so often without touching the saved state, and lists each slot that came up against its chance.</summary>
    internal static string Simulate(List<SpinWheelConfigBean> rows, int draws)
    {
        int[] hits = new int[rows.Count];
        for (int i = 0; i < draws; i++)
            hits[GameGLDSpinWheelUnit.Draw(rows)]++;
        var report = new StringBuilder();
        foreach (var (slot, row) in rows.Index().Where(row => hits[row.Index] > 0))
        {
            float rate = hits[slot] / (float)draws;
            report.Append(
                CultureInfo.InvariantCulture,
                $"{slot + 1}-----count:{hits[slot]}   Rate:({rate})({row.Chance / 100})\n"
            );
            report.Append(CultureInfo.InvariantCulture, $"{row.RewardType}:{row.PrizeAmount}|\n");
        }
        return report.ToString();
    }
}
