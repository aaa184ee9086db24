namespace Hemline;

/// <summary>
/// An overlay of a lesson in the catalogs shows one step at a time. A step is a view "guides/Step": it leaves one place open to touch,
/// says a few words, and marks with a part named "hand" where the hand points. Between two steps a shield covers all.
/// </summary>
public class GuideOverlay : GameView
{
    const float AtOnce = .001f;

    [Inject]
    protected CatalogsData? CatalogsData;

    [Bind]
    protected List<Node> m_Steps = [];

    [Bind]
    Node m_Shield = null!,
        m_GreyMask = null!,
        listMask = null!;

    Tween? waiting;
    Node? pointedAt;
    bool showsHand;

    protected int m_CurStep { get; private set; } = -1;

    protected static T Load<T>(string view)
        where T : GuideOverlay, new() =>
        Host.Current.World.First<T>()
        ?? KivoLoad.InstantiateOrCreate<T>(
            view,
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );

    protected override void Start()
    {
        base.Start();
        PointingHand.At(Node, () => showsHand ? pointedAt : null);
    }

    protected void Show(int step, float delay)
    {
        if (step == m_CurStep)
            return;
        m_CurStep = step;
        waiting?.Cancel();
        foreach (var shown in m_Steps)
            shown.Active = false;
        m_Shield.Active = true;
        if (delay > AtOnce)
            waiting = Tween.Call(this, delay, DealHand);
        else
            DealHand();
    }

    /// <summary>A step that this lesson does not have keeps the shield up.</summary>
    protected virtual void DealHand()
    {
        if (m_Steps.ElementAtOrDefault(m_CurStep) is not { } step)
            return;
        m_Shield.Active = false;
        step.Active = true;
        pointedAt = step.Find("hand");
        showsHand = true;
    }

    /// <summary>Only while that step is the present one.</summary>
    protected void ChangeHand(bool shown, int step)
    {
        if (step == m_CurStep)
            showsHand = shown;
    }

    /// <param name="onStage">The mask also covers the stage.</param>
    public void ChangeGreyMask(bool shown, bool onStage = true)
    {
        m_GreyMask.Active = shown && onStage;
        listMask.Active = shown && !onStage;
    }
}
