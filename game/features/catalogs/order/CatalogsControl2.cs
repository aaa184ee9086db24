/*
 * Runs the screen on which a client's order is styled and paid in two halves. Prepare builds the
 * till, the mannequin and an OrderChoice, which writes picks into missionBean. Each pick is saved
 * and worn, and UpdateGate refreshes the price and the chime. OnNext reports the attempt, Confirm
 * pays through the till, and OnAccessories turns the wishes to the second half. What is being paid
 * follows from missionBean and Bench.IsShowDress, through Step.
 */
using System.Collections;

namespace Hemline;

/// <summary>A client's order is styled on the mannequin, and paid: first the clothes, then the accessories.</summary>
public sealed partial class CatalogsControl2 : DressUpScreen
{
    [Inject]
    MBGoldbarPlaySingal GoldbarPlaySingal = null!;

    [Bind]
    OrderHeading heading = null!;

    [Bind]
    List<CatalogsClientRequestItemView> m_ClientRequestItemViews = [];

    MissionBean missionBean = null!;
    Mannequin mannequin = null!;
    OrderTill till = null!;
    List<CatalogsLesson> lessons = [];

    /// <summary>The wishes of the step were met at the last look, and that was heard.</summary>
    bool wereWishesMet;

    /// <summary>
    /// The chips follow the order of SetData, so this is the first required demand if there is one.
    /// </summary>
    public CatalogsClientRequestItemView FirstWish => m_ClientRequestItemViews[0];

    /// <summary>
    /// Built on each read, so it follows the bench from clothes to accessories. Don't keep a copy
    /// across that change.
    /// </summary>
    OrderStep Step => new(missionBean, Bench.IsShowDress);
    protected override bool CanGoOn => Step.CanBePaid;
    protected override bool IsLastStep => till.IsLast(Step);
    /// <summary>
    /// Counts the pieces of both halves, not just those of the present step.
    /// </summary>
    protected override bool HasChosen => missionBean.GetAllDressIds().Count > 0;

    /// <summary>What the client asks for, and what could fill the gaps that this will leave.</summary>
    protected override List<CatalogsCategoryID> Lacking
    {
        get
        {
            var asked = Step
                .Wishes.FindAll(static wish => !wish.isMatchFinish)
                .ConvertAll(static wish => wish.CategoryID);
            // The unmet wishes are passed in, so that the answer concerns what stays bare beside
            // them. Missing takes the opposite, what is covered: if Leg and Foot are bare, it gets
            // true, false, false.
            var bare = missionBean.CheckSuitMissRendererIds(asked);
            return
            [
                .. asked,
                .. OutfitChoice.Missing(
                    !bare.Contains(KivoRoleRendererID.Body),
                    !bare.Contains(KivoRoleRendererID.Leg),
                    !bare.Contains(KivoRoleRendererID.Foot)
                ),
            ];
        }
    }

    protected override (Node, OutfitChoice) Prepare()
    {
        till = new(GLDControl);
        mannequin = new(roleControl, GLDControl.CharacterUnit);
        Stage.m_RotateEnable = Bench.Close.Active = GLDControl.FirstFlowUnit.isOver;
        debugButtons.Active = GameGlobalData.IsDebugUiVisible;
        // Sets missionBean, which the lessons and the OrderChoice below need.
        SetData(GlobalData.CurMissionBean!);
        lessons = CatalogsLesson.Due(Node, missionBean.MissionID, GLDControl.FirstFlowUnit);
        return (mannequin.Figure, new OrderChoice(GLDControl, missionBean));
    }

    void SetData(MissionBean mission)
    {
        missionBean = mission;
        heading.Show(mission, "catalogs_for_client");
        List<DemandBean> wishes =
        [
            .. mission.DemandBeans.Where(demand => demand.isRequired),
            .. mission.AnyDemandBeans,
        ];
        m_ClientRequestItemViews.ShowEach(wishes, static (chip, wish) => chip.SetData(wish));
    }

    public override void Open()
    {
        base.Open();
        lessons.ForEach(static lesson => lesson.OnOpened());
    }

    protected override IEnumerator OnStepArrived()
    {
        lessons.ForEach(static lesson => lesson.OnRailArrived());
        return DebugAutoPick();
    }

    /// <summary>
    /// Added and removed pieces take the same way: the state is saved, and the mannequin gets the
    /// order's full list of pieces again.
    /// </summary>
    protected override void OnSelectDressItemHandler(KivoDressItemHolder item, bool added)
    {
        base.OnSelectDressItemHandler(item, added);
        GLDControl.SaveState();
        mannequin.Wear(missionBean.GetAllDressIds());
    }

    protected override bool UpdateGate()
    {
        base.UpdateGate();
        var (step, next) = (Step, Bench.Next);
        next.Price = step.Price;
        // Without required accessories the list of wishes is empty, which counts as met, and the
        // chime would sound for nothing.
        if (!step.IsDress && !missionBean.hasAccRequired)
            return false;
        // The chime is for the last wish of the whole order.
        bool met = step.AreWishesMet && !(step.IsDress && missionBean.hasAccRequired),
            chimes = met && !wereWishesMet;
        // Stored also when it falls back to false, so a wish that is lost and met again chimes
        // again, while further picks with all wishes met stay silent.
        wereWishesMet = met;
        if (chimes)
            KivoAudio.PlaySound(KivoAudioID.DU_Finish_Item_Click_115);
        return next.IsOpen && next.Celebrate() || chimes;
    }

    /// <summary>
    /// The report goes out before the base class handles the click, so it shows the cash and the
    /// order as they were at the attempt.
    /// </summary>
    protected override void OnNext()
    {
        till.DDNAOrder(Step);
        base.OnNext();
    }

    protected override bool Confirm()
    {
        // The lessons hear of the payment within the till's booking. If the cash is short, the
        // money store opens and false keeps the step unconfirmed.
        if (till.Pay(Step, () => lessons.ForEach(static lesson => lesson.OnPaid())))
            return true;
        string button = Bench.Next.Button.ButtonKey;
        MainStoreControl.Create(MainStoreType.MoneyStore, "dress_scene", button);
        return false;
    }

    protected override void OnRefused()
    {
        base.OnRefused();
        mannequin.RoleTip(missionBean.CheckSuitMissRendererIds());
        foreach (var chip in m_ClientRequestItemViews)
            chip.ShowTip();
    }

    protected override void OnAccessories()
    {
        // Cleared before the base class goes on, so that the accessories start with no chime
        // heard.
        wereWishesMet = false;
        foreach (var chip in m_ClientRequestItemViews)
            chip.ShowStep(isDress: false);
        base.OnAccessories();
    }

    protected override void OnFinished() => KivoMainController.EnterScene(KivoSceneID.CoverPage);

    protected override void Abandon()
    {
        till.Abandon(Step);
        GoldbarPlaySingal.Dispatch(null);
    }
}
