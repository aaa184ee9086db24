using System.Collections;
using System.Numerics;

namespace Hemline.Spare;

[Flags]
public enum FitMode
{
    Left = 1,
    Right = 2,
    Top = 4,
    Bottom = 8,
    FIT_MODE_ALL = 15,
}

public static class SafeAreaBinding
{
    /// <summary>The corners of what no notch hides, as shares of the screen from its lower left.</summary>
    public static (Vector2 Min, Vector2 Max) SafeArea =>
        (
            new Vector2(Device.Insets.Left, Device.Insets.Bottom) / Device.Screen,
            Vector2.One - new Vector2(Device.Insets.Right, Device.Insets.Top) / Device.Screen
        );

    public static bool IsSafeAreaInserts => Device.Insets != default;

    /// <summary>These corners on the given sides, the others as they were.</summary>
    internal static void Cling(
        this Box box,
        FitMode sides,
        (Vector2 Min, Vector2 Max) area,
        (Vector2 Min, Vector2 Max) before
    )
    {
        box.From.X = ((sides & FitMode.Left) != 0 ? area : before).Min.X;
        box.From.Y = ((sides & FitMode.Bottom) != 0 ? area : before).Min.Y;
        box.To.X = ((sides & FitMode.Right) != 0 ? area : before).Max.X;
        box.To.Y = ((sides & FitMode.Top) != 0 ? area : before).Max.Y;
    }
}

/// <summary>Keeps a panel that fills the screen clear of notches and round corners.</summary>
public class SafeAreaFitter : Component
{
    public enum RefreshMode
    {
        OnCreated = 256,
        OnStart = 512,
        AfterStart = 1024,
        OnUpdateOnce = 2048,
        OnUpdateContinuously = 2049,
    }

    /// <summary>What a <see cref="RefreshMode"/> is made of.</summary>
    [Flags]
    public enum RefreshFlag
    {
        Once = 0,
        Continuous = 1,
        OnCreated = 256,
        OnStart = 512,
        AfterStart = 1024,
        OnUpdate = 2048,
    }

    public RefreshMode _refreshMode = RefreshMode.OnStart;
    public FitMode _fitMode = FitMode.FIT_MODE_ALL;

    Node? panel;
    (Vector2 Min, Vector2 Max) original;

    public bool AlreadyRefreshed { get; private set; }
    public bool RefreshIsContinuous => MatchRefreshFlag(RefreshFlag.Continuous);
    public Node Panel => panel ?? Node;

    /// <summary>All of these sides are kept clear.</summary>
    public bool MatchFitMode(FitMode sides) => (_fitMode & sides) == sides;

    public bool MatchRefreshFlag(RefreshFlag flag) => ((RefreshFlag)_refreshMode & flag) == flag;

    public bool ShouldRefresh(RefreshFlag moment) =>
        MatchRefreshFlag(moment) && (RefreshIsContinuous || !AlreadyRefreshed);

    protected override void OnCreated() => Refresh(RefreshFlag.OnCreated);

    protected override void Start()
    {
        Refresh(RefreshFlag.OnStart);
        if (_refreshMode == RefreshMode.AfterStart)
            StartRoutine(KivoWait.WaitForFrame(1, () => Refresh(RefreshFlag.AfterStart)));
    }

    protected override void OnUpdate() => Refresh(RefreshFlag.OnUpdate);

    void Refresh(RefreshFlag moment)
    {
        if (!ShouldRefresh(moment) || Panel.Box is not { } box)
            return;
        if (!AlreadyRefreshed)
            original = (box.From, box.To);
        box.Cling(_fitMode, SafeAreaBinding.SafeArea, original);
        AlreadyRefreshed = true;
    }
}

/// <summary>All four sides, once.</summary>
public sealed class CanvasBounds : SafeAreaFitter;

/// <summary>Stretches a child of a fitted panel out to the screen's edges again: for backgrounds.</summary>
public sealed class SafeAreaChildAntiFitter : Component
{
    public FitMode _antiFitMode = FitMode.FIT_MODE_ALL;

    public bool MatchAntiFitMode(FitMode sides) => (_antiFitMode & sides) == sides;

    /// <summary>Only where the panel was moved in is there anything to win back.</summary>
    public bool ShouldAntiFit(FitMode sides) =>
        MatchAntiFitMode(sides) && Node.Above<SafeAreaFitter>()?.MatchFitMode(sides) == true;

    protected override void Start()
    {
        if (Node.Box is { } box && Node.Above<SafeAreaFitter>() is { } parent)
            StartRoutine(RunAntiFit(box, parent));
    }

    IEnumerator RunAntiFit(Box box, SafeAreaFitter parent)
    {
        var original = (box.From, box.To);
        do
        {
            if (parent is { AlreadyRefreshed: true, Panel.Box: { } panel })
            {
                var size = panel.To - panel.From;
                box.Cling(
                    _antiFitMode & parent._fitMode,
                    (-panel.From / size, (Vector2.One - panel.From) / size),
                    original
                );
            }
            yield return Wait.FrameEnd;
        } while (parent.RefreshIsContinuous);
    }
}
