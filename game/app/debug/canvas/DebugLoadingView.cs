/*
 * Collects log lines from any thread and shows them as timed, coloured pages. Hear only queues a
 * line; the Refresh routine empties the queue twice a second, passes warnings and errors on to
 * SetText, and redraws if something was added. Other code can write directly through the static
 * methods, which reach the view through Instance and do nothing without one. Show is the one place
 * that writes pages to the labels.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Diagnostics;
using SkiaSharp;

namespace Hemline;

/// <summary>A log on the screen, with times, colours, pages and a filter. It hears the game's warnings and errors while it exists.</summary>
public sealed class DebugLoadingView : Component
{
    /// <summary>
    /// An error is shown from this mark on, so "abc:Error:boom" becomes ":Error:boom". Without the
    /// mark IndexOf gives -1, which Max turns into 0, and the message stays whole.
    /// </summary>
    const string ErrorMark = ":Error:";

    [Bind]
    Label text = null!,
        currentPageText = null!,
        extraInfoText = null!;

    [Bind]
    Node debugPanel = null!,
        pageLeft = null!,
        pageRight = null!;

    [Bind]
    Scroll scrollRect = null!;

    [Bind]
    TextInput filterInput = null!;

    [Bind]
    Toggle markToggle = null!,
        lockToggle = null!;

    /// <summary>The extra line shows only where a view sets this.</summary>
    bool isDebugActive;

    readonly LogPages pages = new();
    readonly ConcurrentQueue<(LogLine Line, string StackTrace)> heard = new();
    (string Text, double Since)? extraInfo;
    /// <summary>
    /// Set by Reset. A line written at 14.75 after a reset at 12.50 starts with "2.25:".
    /// </summary>
    double firstLineTime;
    /// <summary>
    /// Set by SetText and cleared by Refresh, so a burst of lines costs one redraw.
    /// </summary>
    bool needsRefresh;

    public static DebugLoadingView? Instance
    {
        // The view created last is stored here, so it takes over the static methods from an
        // earlier one.
        get => field.Live();
        private set;
    }

    public bool ScrollLockActive => lockToggle.On;
    public bool ColorFilter => markToggle.On;

    public static void SetText(string line) => SetText(line, SKColors.White);

    public static void SetWarning(string line) => SetText(line, LogPages.Yellow);

    public static void SetError(string line) => SetText(line, SKColors.Red);

    public static void SetText(string line, SKColor colour)
    {
        if (Instance is not { } view || string.IsNullOrEmpty(line))
            return;
        string shown = colour == SKColors.White ? line : LogPages.Coloured(line, colour);
        view.pages.AppendLine($"{view.World.RealTime - view.firstLineTime:0.00}:{shown}");
        view.needsRefresh = true;
    }

    public static void SetExtraLoadingInfo(string line)
    {
        if (Instance is { isDebugActive: true } view)
            view.extraInfo = (line, view.World.RealTime);
    }

    public static void Orvell_Logger_MessageLogged(string message, string stackTrace, LogKind kind)
    {
        // Lines of other kinds are taken from the queue too, but are dropped here.
        if (kind == LogKind.Warning)
            SetWarning(message);
        else if (kind == LogKind.Error)
            SetError(
                $"{message[Math.Max(0, message.IndexOf(ErrorMark, StringComparison.Ordinal))..]}: {stackTrace}"
            );
    }

    protected override void OnCreated()
    {
        Instance = this;
        Log.Written += Hear;
        filterInput.Changed = UpdateFilter;
        markToggle.Changed = _ => Show();
        Reset();
    }

    protected override void Start() => StartRoutine(Refresh());

    /// <summary>
    /// Without this the log would go on holding the view and filling its queue after its end.
    /// </summary>
    protected override void OnDestroyed() => Log.Written -= Hear;

    /// <summary>Any thread may write to the log, and only then is it known where.</summary>
    void Hear(LogLine line) =>
        heard.Enqueue((line, line.Kind == LogKind.Error ? $"{new StackTrace(2)}" : ""));

    public void PageLeft() => Turn(-1);

    public void PageRight() => Turn(1);

    public void ToggleLogPanel()
    {
        debugPanel.Active ^= true;
        Show();
    }

    public void UpdateFilter(string filter)
    {
        pages.UpdateFilter(filter);
        Show();
        // With colours on, the reader keeps her height in the text; otherwise a new filter starts
        // from 0.
        scrollRect.Place = new(0, ColorFilter ? scrollRect.Place.Y : 0);
    }

    public void LoadInitScene() => StartOver("Boot");

    public void LoadSplashScene() => StartOver("Start");

    /// <summary>The application starts only once, so this serves an overlay that shows before it has started.</summary>
    void StartOver(string scene)
    {
        Reset();
        Host.Current.Scenes.Load(scene);
    }

    void Reset()
    {
        firstLineTime = World.RealTime;
        pages.AddStringBuilder();
        Show();
    }

    void Turn(int by)
    {
        pages.Turn(by);
        Show();
        scrollRect.Place = default;
    }

    IEnumerator Refresh()
    {
        while (true)
        {
            while (heard.TryDequeue(out var each))
                Orvell_Logger_MessageLogged(each.Line.Text, each.StackTrace, each.Line.Kind);
            // New lines do not redraw a filtered text, yet the flag is cleared below all the same.
            // They are in the pages already and appear with the next Show, as after a turned page
            // or a changed filter.
            if (needsRefresh && !pages.IsFiltering)
            {
                Show();
                scrollRect.Place = new(0, ScrollLockActive ? 0 : scrollRect.Place.Y);
            }
            needsRefresh = false;
            if (extraInfo is var (info, since))
                extraInfoText.Value = $"{info} {World.RealTime - since:0.00}";
            yield return Wait.RealSeconds(.5);
        }
    }

    void Show()
    {
        pageLeft.Active = pageRight.Active = currentPageText.Node.Active = pages.Count > 1;
        currentPageText.Value = pages.Indicator;
        // A hidden panel is spared the work of building the text. ToggleLogPanel therefore calls
        // Show after it has switched the panel, so that it opens with the present lines.
        if (debugPanel.Shown)
            text.Value = pages.Text(ColorFilter);
    }
}
