/*
 * Shows one wish of an order and keeps its colour in step with what the player chooses. SetData
 * binds the wish, ShowStep decides whether it can be tapped in the present step, and UpdateSelect
 * repaints it after each selection signal. A tap goes out through DemandItemClick, while ShowTip
 * only pulses the ground.
 */
namespace Hemline;

/// <summary>One wish of the client: open, met or missed. A tap opens the column that can meet it.</summary>
public sealed class CatalogsClientRequestItemView : GameView
{
    [Inject]
    CatalogsData CatalogsData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    public DemandSigns Signs = null!;

    [Bind]
    RequestGround ground = null!;

    [Bind]
    Label DescriberText = null!;

    /// <summary>Says that accessories come after the clothes.</summary>
    [Bind]
    Node later = null!;

    bool isCanTip,
        isGreen;

    public DemandBean? DemandBean { get; private set; }
    public Node Words => DescriberText.Node;

    protected override void AddListeners() =>
        Listen(CatalogsData?.SelectCatalogsDressItemSignal, OnSelectDressItem);

    /// <summary>
    /// The wish is stored first because ShowStep and UpdateSelect return at once without it. A new
    /// row starts in the clothes step.
    /// </summary>
    public void SetData(DemandBean demand)
    {
        DemandBean = demand;
        Signs.Show(demand);
        DescriberText.Value = GameMultiLanguageTool.CheckNormalMissionDescText(demand);
        ShowStep(isDress: true);
        UpdateSelect();
    }

    /// <summary>Only wishes of the present step can be tapped, and point at themselves.</summary>
    public void ShowStep(bool isDress)
    {
        if (DemandBean is not { } demand)
            return;
        bool isAccessory = CatalogsDataExtension.IsAccessory(demand.CategoryID);
        // The two flags must differ: a clothes wish (false) is open to taps in the dress step
        // (true), an accessory wish (true) in the step after it (false).
        isCanTip = !demand.isFreeStyle && isAccessory != isDress;
        later.Active = isAccessory && isDress;
    }

    void OnSelectDressItem(KivoDressItemHolder item, bool added) => UpdateSelect();

    public void UpdateSelect()
    {
        if (DemandBean is not { } demand || GlobalData.CurMissionBean is not { } mission)
            return;
        var state = StateOf(demand, mission);
        ground.Show(state);
        if (state == RequestState.Right && !isGreen && !demand.isFreeStyle)
            ground.Celebrate();
        // Open leaves the memory alone, so a wish that goes from met to open and back to met
        // celebrates once. Only a miss in between lets it celebrate again.
        if (state != RequestState.Open)
            isGreen = state == RequestState.Right;
    }

    /// <summary>
    /// A match is tested first, so it wins even when the category is blocked. Otherwise a wish is
    /// missed once something else was chosen for it or its category is blocked; a free-style wish
    /// stays open instead.
    /// </summary>
    static RequestState StateOf(DemandBean demand, MissionBean mission)
    {
        if (demand.isMatchFinish)
            return RequestState.Right;
        bool blocked =
            mission.isConflicFinish(demand.CategoryID)
            || !mission.hasAccRequired && mission.IsCheckSuit;
        return !demand.isFreeStyle && (blocked || demand.isFinish)
            ? RequestState.Wrong
            : RequestState.Open;
    }

    void tipClick()
    {
        if (isCanTip && DemandBean!.CategoryID >= 0 && GLDControl.FirstFlowUnit.isOver)
            CatalogsData.DemandItemClick.Dispatch(DemandBean.CategoryID);
    }

    /// <summary>The player wants to pay, and this is still missing.</summary>
    public void ShowTip()
    {
        if (Node.Shown && isCanTip && !DemandBean!.isMatchFinish)
            ground.Pulse();
    }
}
