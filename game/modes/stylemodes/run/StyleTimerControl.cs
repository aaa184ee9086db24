using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The countdown of a run: a bar that shrinks and a ticking clock face. It counts the game's own time, so it stands still while the window is away.</summary>
public class StyleTimerControl : SlidingWidget
{
    const int RedFrom = 10,
        YellowFrom = 20;

    [Inject]
    StyleRunData run = null!;

    [Bind]
    Panel barFillImage = null!,
        circleInnerImage = null!;

    /// <summary>The pulse of the clock face.</summary>
    [Bind]
    protected KivoTweenScale kivoTweenScale = null!;

    [Bind]
    protected TimerFrameRotate timerFrameRotate = null!;

    public float fillImageWidth;
    public SKColor yellow,
        red;

    /// <summary>When the run ends, in seconds of <see cref="World.Time"/>. None before it starts.</summary>
    protected double? end;

    int length;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(run.TimerStartSignal, StartTimer);
    }

    protected override void Start()
    {
        base.Start();
        barFillImage.Node.Box!.Width = fillImageWidth;
        if (IsRegistered)
            StartRoutine(
                KivoWait.WaitForFunc(() => Stage.Of(World).IsCurtained, () => Show().Done(OnShown))
            );
    }

    /// <summary>A first run waits for the end of its tutorial.</summary>
    void OnShown()
    {
        if (run.IsTutorialOver && end is null)
            StartTimer();
    }

    public virtual void StartTimer()
    {
        length = run.TotalTimeLength;
        end = World.Time + length;
    }

    /// <summary>In whole seconds.</summary>
    public int GetRemainTime() => Math.Max(0, (int)SecondsLeft);

    double SecondsLeft => end - World.Time ?? run.TotalTimeLength;

    protected override void OnUpdate()
    {
        if (end is null || run.IsOver)
            return;
        Resources.PutOffTrim();
        float share = Math.Clamp((float)SecondsLeft / length, 0, 1);
        barFillImage.Node.Box!.Width = fillImageWidth * share;
        switch (GetRemainTime())
        {
            case 0:
                GameTimesUp();
                break;
            case <= RedFrom:
                Warn(red, pulses: true);
                break;
            case <= YellowFrom:
                Warn(yellow, pulses: false);
                break;
        }
    }

    void Warn(SKColor colour, bool pulses)
    {
        barFillImage.Colour = circleInnerImage.Colour = colour;
        kivoTweenScale.Enabled = pulses;
        if (!pulses)
            kivoTweenScale.Node.Scale = Vector3.One;
    }

    void GameTimesUp()
    {
        run.IsGameOver = true;
        run.TimesUpSignal.Dispatch();
        timerFrameRotate.Enabled = false;
    }

    public void OnGameWon() => timerFrameRotate.Enabled = false;
}

/// <summary>This clock face stands still until the countdown starts.</summary>
public sealed class QuickStyleTimerControl : StyleTimerControl
{
    [Bind]
    Node debugRoot = null!;

    protected override void Start()
    {
        base.Start();
        debugRoot.Active = GameGlobalData.IsDebugUiVisible;
        timerFrameRotate.Enabled = false;
    }

    public override void StartTimer()
    {
        base.StartTimer();
        timerFrameRotate.Enabled = kivoTweenScale.Enabled = true;
    }
}
