using System.Collections;

namespace Hemline;

/// <summary>A client's order is styled on the mannequin, and paid: first the clothes, then the accessories.</summary>
public sealed partial class CatalogsControl2 : CatalogsScreen
{
    [Inject]
    CatalogsData CatalogsData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    MBGoldAddSingal GoldAddSingal = null!;

    [Inject]
    MBGoldbarPlaySingal GoldbarPlaySingal = null!;

    [Inject]
    KivoUIButtonClickSignal uiButtonClickSignal = null!;

    [Inject]
    JumpToAnotherSceneSignal JumpToAnotherSceneSignal = null!;

    [Bind]
    RawPicture m_avatar = null!;

    [Bind]
    Label m_TextMissionTitle = null!;

    [Bind]
    Label forClient = null!;

    [Bind]
    List<CatalogsClientRequestItemView> m_ClientRequestItemViews = [];

    [Bind]
    OutfitChecklist checklist = null!;

    [Bind]
    CatalogsStage stage = null!;

    [Bind]
    Node m_BtnClose = null!;

    MissionBean m_MissionBean = null!;
    CatalogsWorkbench bench = null!;
    Mannequin mannequin = null!;
    OrderTill till = null!;
    Routine? running;

    /// <summary>The wishes of the step were met at the last look, and that was heard.</summary>
    bool m_IsGreen1;

    OrderStep Step => new(m_MissionBean, bench.IsShowDress);

    protected override void AddListeners()
    {
        CatalogsData.SelectCatalogsDressItemSignal.AddListener(OnSelectDressItemHandler);
        JumpToAnotherSceneSignal.AddListener(JumpToAnotherScene);
        uiButtonClickSignal.AddListener(OnUIButtonClick);
        GoldbarPlaySingal.AddListener(OnCashChanged);
    }

    protected override void RemoveListeners()
    {
        CatalogsData.SelectCatalogsDressItemSignal.RemoveListener(OnSelectDressItemHandler);
        JumpToAnotherSceneSignal.RemoveListener(JumpToAnotherScene);
        uiButtonClickSignal.RemoveListener(OnUIButtonClick);
        GoldbarPlaySingal.RemoveListener(OnCashChanged);
    }

    protected override void Start()
    {
        base.Start();
        bench = Node.Get<CatalogsWorkbench>()!;
        till = new(GLDControl, GoldAddSingal);
        mannequin = new(roleControl, GLDControl.CharacterUnit);
        stage.Show(mannequin.Figure, KivoMainController.MainCamera!.Node.Parent!);
        stage.m_RotateEnable = m_BtnClose.Active = GLDControl.FirstFlowUnit.isOver;
        SetData(GlobalData.CurMissionBean!);
    }

    void SetData(MissionBean mission)
    {
        m_MissionBean = mission;
        CatalogsData.Choice = new OrderChoice(mission, GLDControl.FirstFlowUnit);
        m_avatar.Picture = ResourceManager.Load<Picture>(mission.avatarImage);
        m_TextMissionTitle.Value = Language.Get(mission.ConfigBean?.MissionName);
        forClient.Value = Language.Get(
            "catalogs_for_client",
            Language.Get(mission.ClientBean?.ClientFirstName)
        );
        List<DemandBean> wishes =
        [
            .. mission.DemandBeans.Where(demand => demand.isRequired),
            .. mission.AnyDemandBeans,
        ];
        foreach (var (i, chip) in m_ClientRequestItemViews.Index())
            if (chip.Node.Active = i < wishes.Count)
                chip.SetData(wishes[i]);
        UpdateGate();
    }

    public override void Open() => BeginStep(bench.ShowDress());

    void BeginStep(IEnumerator arrival)
    {
        running?.Stop();
        running = StartRoutine(Arrive());

        IEnumerator Arrive()
        {
            yield return arrival;
            yield return DebugAutoPick();
        }
    }

    void OnSelectDressItemHandler(KivoDressItemHolder item, bool added)
    {
        if (!UpdateGate())
            KivoAudio.PlaySound(KivoAudioID.Category_Item_Click_105);
        mannequin.Wear(m_MissionBean.GetAllDressIds());
    }

    /// <summary>Price and gate of the step. True when something was to be heard.</summary>
    bool UpdateGate()
    {
        var (step, next) = (Step, bench.Next);
        next.Price = step.Price;
        next.IsOpen = step.CanBePaid;
        checklist.Show(m_MissionBean.CheckSuitMissRendererIds());
        ShowNote();
        if (!step.IsDress && !m_MissionBean.hasAccRequired)
            return false;
        // The chime is for the last wish of the whole order.
        bool met = step.AreWishesMet && !(step.IsDress && m_MissionBean.hasAccRequired),
            chimes = met && !m_IsGreen1;
        m_IsGreen1 = met;
        if (chimes)
            KivoAudio.PlaySound(KivoAudioID.DU_Finish_Item_Click_115);
        return next.IsOpen && next.Celebrate() || chimes;
    }

    void OnCashChanged(Action? then) => ShowNote();

    void ShowNote()
    {
        if (!bench.Next.Button.handleClick)
            return;
        bench.Next.Note =
            till.Lacking(Step) is > 0 and var lacking ? Language.Get("catalogs_short", lacking)
            : Step is { IsDress: false, Wishes: [], Picks: [] } ? Language.Get("catalogs_optional")
            : null;
    }

    void OnUIButtonClick(KivoUINormalButton button)
    {
        switch (button.ButtonKey)
        {
            case "btnNextDress" or "btnNextAcc":
                Pay(button.ButtonKey);
                break;
            case "btnCatalogsClose":
                JumpToAnotherScene(KivoSceneID.CoverPage);
                break;
        }
    }

    void Pay(string button)
    {
        var step = Step;
        till.DDNAOrder(step);
        if (!step.CanBePaid)
        {
            ShowWhatIsMissing();
            return;
        }
        KivoAudio.PlaySound(KivoAudioID.DU_Next_Btn_Click_109);
        if (till.Lacking(step) > 0)
        {
            CatalogsReport.ToStore(MainStoreType.MoneyStore, "dress_scene", button);
            return;
        }
        till.Pay(step);
        BeginStep(till.IsLast(step) ? Finish() : bench.ChangeAcc(OnAccessories));
        GoldbarPlaySingal.Dispatch(null);
    }

    void ShowWhatIsMissing()
    {
        mannequin.RoleTip(m_MissionBean.CheckSuitMissRendererIds());
        checklist.ShowTip();
        foreach (var chip in m_ClientRequestItemViews)
            chip.ShowTip();
        KivoAudio.PlaySound(KivoAudioID.DU_Grey_Click_107);
    }

    void OnAccessories()
    {
        m_IsGreen1 = false;
        foreach (var chip in m_ClientRequestItemViews)
            chip.ShowStep(isDress: false);
        UpdateGate();
    }

    IEnumerator Finish()
    {
        KivoMainController.Instance.TouchEnable = false;
        bench.DropNext();
        stage.ChangeCameraTrans(CameraTrans.Dress);
        yield return Wait.Seconds(1);
        KivoMainController.Instance.TouchEnable = true;
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }

    public override void JumpToAnotherScene(KivoSceneID scene)
    {
        if (m_MissionBean.State != MissionState.Accepted)
            return;
        bench.Next.Retire();
        till.Abandon(Step);
        GoldbarPlaySingal.Dispatch(null);
        KivoMainController.EnterScene(scene);
    }
}
