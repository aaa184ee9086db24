/*
 * Shows cheats by page, with a tab for each page and a row for each cheat. Init makes the tabs and
 * fills the first page; OnTab rebuilds the rows whenever a tab is switched on. A row's button
 * calls back into Run, which carries out the cheat and shows its answer or marks the row as
 * refused.
 */
namespace Hemline;

/// <summary>The cheat panel. It knows no cheat itself: it shows the rows that the <see cref="Cheats"/> of all features bring.</summary>
public sealed class GameDebugPanel : GameGenericPopupBase
{
    [Bind]
    Node m_Tabs = null!;

    [Bind]
    Node m_Rows = null!;

    [Bind]
    Label m_TextInfo = null!;

    [Bind]
    DebugChoices m_Choices = null!;

    CheatPage page = CheatPage.Purse;

    protected override void OnCreated()
    {
        Cheats.Panel = this;
        m_NeedAudio = false;
        base.OnCreated();
    }

    protected override void Init()
    {
        base.Init();
        m_TextInfo.Value =
            $"{ABTestManager.CurUnit.ToDebugString()}\n"
            + $"plat:{Device.Platform} isAndroid {Device.Platform == Platform.Phone} "
            + $"{nameof(GameGlobalData.IsOotdDebugMode)} {GameGlobalData.Instance?.IsOotdDebugMode}";
        // Taken off again in OnDestroyed, or the event would go on calling the handler after the
        // panel is gone.
        ZuzuEventSystem.Instance.OnRequestEngagementCompleteEvent += ProbeCheats.ProcessResponse;
        var pages = Subsystems.Make<Cheats>().Select(static cheats => cheats.Page).Distinct();
        foreach (var each in pages.OrderBy(static p => p.Order).ThenBy(static p => p.Title))
            AddTab(each);
        OnTab(page);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ZuzuEventSystem.Instance.OnRequestEngagementCompleteEvent -= ProbeCheats.ProcessResponse;
    }

    void AddTab(CheatPage shown)
    {
        var tab = KivoLoad.Instantiate<Toggle>("CheatTab", m_Tabs)!;
        tab.Value = shown.Title;
        // Set before the handler is attached, so that marking the present tab cannot fill the
        // rows; Init does that once, after all tabs are made.
        tab.On = shown == page;
        tab.Changed = isOn =>
        {
            // The tab that goes off is ignored, so a switch rebuilds the rows only for the one
            // that comes on.
            if (isOn)
                OnTab(shown);
        };
    }

    void OnTab(CheatPage chosen)
    {
        page = chosen;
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
            // Makes the rows of this page anew, so that their fields start from present values. A
            // cheat that threw does not get here.
            if (page == CheatPage.Clock)
                OnTab(page);
        }
        catch (CheatRefusal refusal)
        {
            m_TextInfo.Value = refusal.Message;
        }
        catch (Exception fault) when (fault is FormatException or OverflowException)
        {
            // A word that is no number, or too large a one, marks its row. The row is found by the
            // name that CheatRow.Show gave its node. Other exceptions pass on.
            Moves.Refuse(m_Rows.Find(cheat.Name)!);
        }
    }
}
