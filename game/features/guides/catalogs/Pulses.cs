using System.Numerics;

namespace Hemline;

/// <summary>Signs that throb to catch the eye. Lifted ones shine through a lesson's grey mask.</summary>
sealed class Pulses
{
    public const float Beat = .3f;
    const int AboveMask = 4;

    readonly List<Node> signs = [];

    public void Add(Node sign, float scale, int times, bool lifted = false)
    {
        signs.Add(sign);
        Tween.Scale(sign, scale, Beat).PingPong(2 * times);
        if (lifted)
            KivoLoad.GetOrAddComponent<Canvas>(sign).Order = AboveMask;
    }

    public void Stop()
    {
        foreach (var sign in signs.Where(static sign => !sign.IsGone))
        {
            Tween.Cancel(sign);
            sign.Scale = Vector3.One;
            KivoLoad.RemoveComponent<Canvas>(sign);
        }
        signs.Clear();
    }
}
