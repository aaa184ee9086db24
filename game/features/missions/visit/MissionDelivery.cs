using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// A client's visit: it walks her order from the saved state to its end. She comes in, tries the outfit on, is made up, pays and says
/// goodbye. Every step saves its state, so a visit that was broken off goes on with the next one.
/// </summary>
public sealed partial class MissionDelivery : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl RoleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    HomeStateChangeSignal ChangeSignal = null!;

    [Inject]
    InherentData InherentData = null!;

    MissionBean m_CurMission = null!;
    KivoRoleEntity m_ClientRole = null!,
        m_EmployeeRole = null!;
    KivoRoleEntity? m_MannequinRole;
    ShopTalk talk = null!;
    HomeCameraController m_MainCameraController = null!;
    Vector3 m_OriginEmployeeEulerAngles;

    bool haveRewardsFlown;

    MissionConfigBean Row => m_CurMission.ConfigBean!;

    /// <summary>The caller has hidden the home's buttons and balances.</summary>
    public static MissionDelivery StartDelivery(MissionBean mission)
    {
        Log.Plain($"----------- StartDelivery: {mission.ConfigBean?.ClientID}");
        var visit = KivoLoad.InstantiateOrCreate<MissionDelivery>("");
        visit.Node.Name = nameof(MissionDelivery);
        visit.ShowDelivery(mission);
        return visit;
    }

    public void ShowDelivery(MissionBean mission)
    {
        GlobalData.CurMission = m_CurMission = mission;
        StartRoutine(OnShowDelivery());
    }

    IEnumerator OnShowDelivery()
    {
        SetStage();
        yield return null;
        ChangeSignal.Dispatch(HomeState.Mission, HomeState.Delivery);
        yield return null;
        m_MainCameraController.SetGestureEnable = false;
        if (m_CurMission.State == MissionState.DDOrdered)
            yield return ShowReturn();
        else
            yield return Welcome();

        if (m_CurMission.State == MissionState.Ordered)
            yield return ShowFitting();
        if (m_CurMission.State == MissionState.Fitting)
            yield return OfferMakeup();
        if (m_CurMission.State == MissionState.Decorate)
            yield return GotoSale();
        if (m_CurMission.State == MissionState.Sale)
            yield return ShowAfterSale();
        yield return End();
    }

    void SetStage()
    {
        m_MainCameraController = HomeCameraController.Instance!;
        m_ClientRole = InherentData.CreateClient(m_CurMission)!;
        m_EmployeeRole = RoleControl.CurRole!;
        m_EmployeeRole.Node.Active = true;
        m_OriginEmployeeEulerAngles = m_EmployeeRole.Node.Turn;
        m_EmployeeRole.Node.Turn = ShopTalk.EmployeeTurn;
        m_EmployeeRole.Dress.ResetClothComponent();
        DeliveryAnimations.Begin(m_EmployeeRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_EmployeeRole);
        m_MannequinRole = GlobalData.MannequinRole.Live();
        talk = new(m_EmployeeRole, m_ClientRole, m_CurMission.ClientBean!.ClientName)
        {
            Mannequin = m_MannequinRole,
        };
        if (m_MannequinRole is null)
            return;
        m_MannequinRole.Node.Active = true;
        if (m_CurMission.State == MissionState.Ordered)
            DressMannequin(m_MannequinRole);
    }

    IEnumerator Welcome()
    {
        talk.Glide(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        yield return talk.WalkIn();
        yield return talk.GlideToGuest();
    }

    IEnumerator GotoSale()
    {
        CommonDialogControl.HideRoot();
        talk.Cut(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        talk.Filmed = null;
        StetControl.Load();
        var sale = KivoMainController.ShowPopup<NewSalePanel>(nameof(NewSalePanel))!;
        sale.SetData(m_CurMission);
        sale.OnMiddleClose = () => sale.FlyRewards(OnRewardFinish);
        yield return AwaitRewards();
    }

    void OnRewardFinish()
    {
        StetControl.UnLoad();
        haveRewardsFlown = true;
    }

    IEnumerator AwaitRewards()
    {
        haveRewardsFlown = false;
        while (!haveRewardsFlown)
            yield return null;
    }

    void Reach(MissionState state)
    {
        m_CurMission.State = state;
        GLDControl.SaveState();
    }

    void DismissClient()
    {
        if (m_ClientRole.Live() is not { } client)
            return;
        RoleControl.DestoryMainRole(client.DressRecordKey);
        InherentData.ClientRole = m_ClientRole = null!;
    }

    protected override void OnDestroyed()
    {
        DismissClient();
        base.OnDestroyed();
    }
}
