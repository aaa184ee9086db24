/*
 * Fills a fixed row of slots from the shop's current orders. Load creates the view and keeps it in
 * a static field, through which UnLoad destroys it. Start draws the row once, and each timer that
 * reaches its target has Refresh draw all of it again.
 */
namespace Hemline;

/// <summary>The clients' open orders side by side, a slot for each that the shop can take.</summary>
public sealed class MissionControl : GameView
{
    static MissionControl? control;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    List<PanelMissionItemView> m_ItemViews = [];

    public static MissionControl Load() =>
        control = KivoLoad.InstantiateOrCreate<MissionControl>(
            "Prefab_Mission",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );

    public static void UnLoad()
    {
        control.Live()?.Node.Destroy();
        control = null;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(GLDControl.timerTargetReachedSignal, Refresh);
    }

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        var first = m_ItemViews[0].Node;
        if (!GLDControl.FirstFlowUnit.isOver)
            KVGuideManager.Create(first).ShowHandClick(first.WorldPosition);
        // Refresh does not read the timer's ID, so any value will do here.
        Refresh(default);
    }

    void Refresh(GameGLDTimerID reached)
    {
        var orders = GLDControl.MissionUnit.GetCurMissionBeans();
        // Slots past the last order get null, and orders past the last slot are not shown.
        for (int i = 0; i < m_ItemViews.Count; i++)
            m_ItemViews[i].SetData(orders.ElementAtOrDefault(i));
    }

    void OnClose() => Node.Destroy();
}
