/*
 * Shows the cheats of one page at a time as rows, and runs the one the developer picks. Open
 * creates the panel, Init fills the info line with the test groups and opens the first page, and
 * OnTab rebuilds the rows. Each row calls back into Run, which writes the answer or the refusal to
 * the info line.
 */
namespace Hemline;

/// <summary>The cheat panel. It knows no cheat itself: it shows the rows that the <see cref="Cheats"/> of all features bring.</summary>
public sealed class GameDebugPanel : GameGenericPopupBase
{
    const string Stored = "Prefab_GameDebugPanel";

    static GameDebugPanel? current;

    /// <summary>In the order of <see cref="CheatPage"/>.</summary>
    [Bind]
    List<Toggle> m_TabButtons = [];

    [Bind]
    Node m_Rows = null!;

    [Bind]
    Label m_TextInfo = null!;

    [Bind]
    DebugChoices m_Choices = null!;

    CheatPage page;

    public static GameDebugPanel? Current => current.Live();

    public static void Open()
    {
        // A second panel is not opened while one is alive; OnCreated records the panel that this
        // check looks at.
        if (Device.IsDeveloper && Current is null)
            ShowPopup(Stored);
    }

    protected override void OnCreated()
    {
        current = this;
        m_NeedAudio = false;
        base.OnCreated();
    }

    protected override void Init()
    {
        base.Init();
        m_TextInfo.Value =
            string.Join(
                "  ",
                ABTestUnit
                    .All.Where(static test => test.hasReqed)
                    .Select(static test => $"{test.Number}:{test.ABGroup}")
            ) + $"\nplat:{Device.Platform} isAndroid {Device.Platform == Platform.Phone}";
        OnTab(CheatPage.Purse);
    }

    void OnTab(CheatPage chosen)
    {
        page = chosen;
        // The enum value is the index into the buttons, so the list needs a toggle for each page,
        // in the same order.
        m_TabButtons[(int)page].On = true;
        m_Rows.RemoveAllChildren();
        m_Rows.Above<Scroll>()!.Place = default;
        foreach (
            var cheat in Subsystems
                .Make<Cheats>()
                .Where(c => c.Page == page)
                .SelectMany(static c => c.Rows)
        )
            KivoLoad
                .Instantiate<CheatRow>(nameof(CheatRow), m_Rows)!
                .Show(cheat, m_Choices, words => Run(cheat, words));
    }

    void Run(Cheat cheat, string[] words)
    {
        try
        {
            if (cheat.Do(words) is { } info)
                m_TextInfo.Value = info;
            // The rows of this page are built again after a cheat has run, so that their fields
            // start from the values it left.
            if (page == CheatPage.Clock)
                OnTab(page);
        }
        catch (CheatRefusal refusal)
        {
            // This must stay ahead of the next catch: a refusal is a FormatException too, and
            // would lose its message there.
            m_TextInfo.Value = refusal.Message;
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            Moves.Refuse(m_Rows.Find(cheat.Name)!);
        }
    }
}
