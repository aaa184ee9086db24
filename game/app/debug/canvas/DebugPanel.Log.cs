/*
 * Shows, clears and mails the log inside the developer's panel. DebugPanelLogger appends lines to
 * one string on whichever thread writes them, and the panel's OnUpdate calls ShowLog, which copies
 * that string to the label when it has changed. Lines are gathered only while the details are
 * open.
 */
using System.Text;

namespace Hemline;

public sealed partial class DebugPanel
{
    const string SupportAddress = "support@hemline.example",
        ReportFile = "device-log.txt";

    [Inject]
    GeneralParameterConfigModel generalParameterConfigModel = null!;

    [Bind]
    Node detailsView = null!;

    [Bind]
    Label logText = null!;

    [Bind]
    Panel debugViewBackground = null!;

    [Bind]
    Scroll scrollRect = null!;

    [Bind]
    Button ClearLogBttn = null!,
        SendEmailBttn = null!;

    readonly DebugPanelLogger panelLogger = new();
    bool transparency;

    protected override void OnDestroyed()
    {
        // The logger subscribes to the log itself, so it would go on gathering after the panel is
        // gone.
        panelLogger.IsListening = false;
        base.OnDestroyed();
    }

    /// <summary>
    /// One value switches both the view and the listening. Closing keeps the text gathered so far,
    /// but lines written while closed are missing from it.
    /// </summary>
    public void OnTestLogging() => panelLogger.IsListening = detailsView.Active ^= true;

    public void ClearLog() => panelLogger.Clear();

    /// <summary>Desktops refuse long mail links, so the log goes into a file and the mail names it.</summary>
    public void ReportLog()
    {
        string recipient = generalParameterConfigModel.GetString("HELMAdminEmail", SupportAddress);
        // The text is read once, so the file and the line logged below hold the same log even if
        // other threads write meanwhile.
        var (log, file) = (panelLogger.Text, Path.Combine(Files.Data, ReportFile));
        // No mail is opened if the file could not be written, since the mail would name a file
        // that lacks this log.
        if (!Files.TryWrite(file, Encoding.UTF8.GetBytes(log)))
            return;
        string body =
            "Please Enter your message here \n\n\n\n________\n\n Please Do Not Modify This\n\n"
            + $"Model: {Device.Model}\n\nOS: {Device.System}\n\nDevice log: \n\n------------------{file}\n\n------------------";
        Log.Plain($"DebugPanel: Email sent to {recipient} body: {log}");
        Device.WriteMail(recipient, "Hemline - Device log", body);
    }

    /// <summary>A transparent log lets the developer see and touch what lies under it.</summary>
    public void TransparencyToggle()
    {
        transparency ^= true;
        SendEmailBttn.Interactable = ClearLogBttn.Interactable = !transparency;
        scrollRect.Touch = debugViewBackground.Touch = !transparency;
        debugViewBackground.Colour = debugViewBackground.Colour.WithAlpha(
            transparency ? byte.MinValue : byte.MaxValue
        );
    }

    void ShowLog()
    {
        // This runs on every update, so the comparison keeps an unchanged text from being set, and
        // the scroll from being pushed, again and again.
        if (!detailsView.Active || logText.Value == panelLogger.Text)
            return;
        logText.Value = panelLogger.Text;
        scrollRect.Velocity = new(0, 80);
    }
}

/// <summary>Gathers the lines of the log, from any thread, for the panel to read in its own time.</summary>
public sealed class DebugPanelLogger
{
    /// <summary>
    /// The length is tested before a line is added. A text of 15,200 characters is cut to its first
    /// 14,000, and a line of 60 with its break makes 14,061.
    /// </summary>
    const int Longest = 15_000,
        Kept = 14_000;

    /// <summary>
    /// Adding a line reads Text and then replaces it, so without the lock two threads could lose a
    /// line or undo a Clear.
    /// </summary>
    readonly Lock gate = new();

    public string Text { get; private set; } = "";

    public bool IsListening
    {
        set
        {
            // Removing first keeps a second true from subscribing twice, which would double each
            // line. Removing a handler that is not there does nothing.
            Log.Written -= UpdateLogView;
            if (value)
                Log.Written += UpdateLogView;
        }
    }

    public void Clear()
    {
        lock (gate)
            Text = "";
    }

    /// <summary>A full log keeps its beginning.</summary>
    public void UpdateLogView(LogLine line)
    {
        lock (gate)
            Text = $"{(Text.Length > Longest ? Text[..Kept] : Text)}{line}\n";
    }
}
