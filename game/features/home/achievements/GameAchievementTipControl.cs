/*
 * Slides a few achievement rows in from the right, holds them for a while and removes itself.
 * Create loads the view and calls Show, which fills the rows and sets a timer for Hide. A tap
 * calls Hide sooner and may open GameAchievementPanel.
 */
namespace Hemline;

/// <summary>The toast that tells of one or two achievements with news. A tap on it opens the whole list.</summary>
public sealed class GameAchievementTipControl : GameView
{
    const float MoveTime = .7f,
        DelayTime = .5f,
        ShowTime = 3,
        AwayX = 600;

    /// <summary>The rows stop short of the edge, where the events' buttons stand.</summary>
    const float ShownX = -130;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    List<GameAchievementItemView> m_Items = [];

    bool isHidden;

    public static void Create(List<AchievementBean> beans) =>
        KivoLoad
            .InstantiateOrCreate<GameAchievementTipControl>(
                "Prefab_AchievementTip",
                KivoMainController.Canvas_UI,
                KivoLoad.TransStayOption.Local
            )
            .Show(beans);

    void Show(List<AchievementBean> beans)
    {
        foreach (var (i, row) in m_Items.Index())
            row.Node.Active = i < beans.Count;
        // Spare rows are dropped, so that Hide counts only visible ones. Achievements beyond the
        // number of rows are not shown.
        m_Items.RemoveAll(static row => !row.Node.Active);
        foreach (var (i, row) in m_Items.Index())
        {
            row.SetData(beans[i]);
            row.OnClickEvent += _ => OnTap();
            row.Node.Box!.Offset.X = AwayX;
            Tween.AnchoredX(row.Node, ShownX, MoveTime).Ease(Ease.BackOut).Delay(i * DelayTime);
        }
        // Counted from the start, this is 3.7 seconds; a second row, which sets out .5 later,
        // therefore rests a little shorter.
        Tween.Call(this, MoveTime + ShowTime, Hide);
    }

    void OnTap()
    {
        Hide();
        // The toast can outlast the state it appeared in, so the list opens only while the home
        // layer is up and staying.
        if (
            GlobalData.CurHomeSate == HomeState.Normal
            && InherentControl.Control is { IsLeaving: false }
        )
            GameAchievementPanel.Create();
    }

    void Hide()
    {
        // After a tap the timer may still call this, and a second run would start the slide again.
        if (isHidden)
            return;
        isHidden = true;
        foreach (var (i, row) in m_Items.Index())
        {
            row.handleClick = false;
            // A tap can come while the row is still sliding in, and the two movements would
            // compete.
            Tween.Cancel(row.Node);
            Tween.AnchoredX(row.Node, AwayX, MoveTime).Ease(Ease.BackIn).Delay(i * DelayTime);
        }
        // The node goes when the last row is away: after .7 seconds for one row, 1.2 for two.
        Tween.Call(this, MoveTime + (m_Items.Count - 1) * DelayTime, Node.Destroy);
    }
}
