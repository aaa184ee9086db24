using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// A client's visit: it walks her order from the saved state to its end. She comes in, tries the outfit on, is made up, pays and says
/// goodbye. Every step saves its state, so a visit that was broken off goes on with the next one.
/// </summary>
public sealed partial class MissionDelivery : GameView
{
    const float CameraSeconds = 1.5f,
        SettleSeconds = .1f,
        Closest = 1.7f,
        Foreground = .75f;
    static readonly Vector3 Door = new(-3, 0, 0),
        ClientPlace = new(-1.2f, 0, 0),
        WalkTurn = new(0, 90, 0);

    /// <summary>As on a stage, the two half face the house: nobody wants to see an outfit in profile.</summary>
    static readonly Vector3 ClientTurn = new(0, 58, 0),
        EmployeeTurn = new(0, -58, 0);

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
    HomeCameraController m_MainCameraController = null!;
    Vector3 m_OriginEmployeeEulerAngles;

    /// <summary>What was waited for has happened: a line is answered, the rewards have flown.</summary>
    bool m_IsLoop;

    MissionConfigBean Row => m_CurMission.ConfigBean!;
    static Node Root => KivoMainController.Canvas_UI!;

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
        m_EmployeeRole.Node.Turn = EmployeeTurn;
        m_EmployeeRole.Dress.ResetClothComponent();
        DeliveryAnimations.Begin(m_EmployeeRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_EmployeeRole);
        m_MannequinRole = GlobalData.MannequinRole.Live();
        if (m_MannequinRole is null)
            return;
        m_MannequinRole.Node.Active = true;
        if (m_CurMission.State == MissionState.Ordered)
            DressMannequin(m_MannequinRole);
    }

    IEnumerator Welcome()
    {
        Glide(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        yield return ClientEnter();
        var angles = GameGlobalData.CameraClientAngle;
        Glide(Frame(m_ClientRole, GameGlobalData.CameraClientPos, angles), PastEmployee(angles));
        yield return Wait.Seconds(CameraSeconds);
        filmed = m_ClientRole;
    }

    IEnumerator ClientEnter()
    {
        var client = m_ClientRole.Node;
        client.Active = true;
        m_ClientRole.Animation.Play(DeliveryAnimations.Walk);
        (client.Position, client.Turn) = (Door, WalkTurn);
        m_ClientRole.Dress.ClearClothTransformMotion();
        float seconds = Vector3.Distance(Door, ClientPlace) / GameGlobalData.WALK_SPEED;
        Tween.MoveLocal(client, ClientPlace, seconds);
        yield return Wait.Seconds(seconds);
        // Her feet stop when she does.
        m_ClientRole.Animation.SwitchAnimation();
        Tween.RotateLocal(client, ClientTurn, 4 * SettleSeconds).Ease(Ease.SineOut);
        yield return Wait.Seconds(SettleSeconds);
    }

    IEnumerator GotoSale()
    {
        CommonDialogControl.HideRoot();
        Cut(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        filmed = null;
        StetControl.Load();
        var sale = KivoMainController.ShowPopup<NewSalePanel>(nameof(NewSalePanel))!;
        sale.SetData(m_CurMission);
        sale.OnMiddleClose = () => SaleRewards.Fly(m_CurMission, OnRewardFinish);
        yield return GoOn();
    }

    void OnRewardFinish()
    {
        StetControl.UnLoad();
        m_IsLoop = true;
    }

    IEnumerator GoOn()
    {
        m_IsLoop = false;
        while (!m_IsLoop)
            yield return null;
    }

    void Reach(MissionState state)
    {
        m_CurMission.State = state;
        GLDControl.SaveState();
    }

    void Glide(Vector3 place, Vector3 angles) =>
        m_MainCameraController.MoveTo(place, angles, CameraSeconds, Ease.CubicInOut);

    void Cut(Vector3 place, Vector3 angles)
    {
        m_MainCameraController.MoveTo(place, angles, 0, Ease.CubicInOut);
        m_EmployeeRole.Node.Active = m_ClientRole.Node.Active = true;
        m_MannequinRole?.Node.Active = true;
    }

    /// <summary>Whoever would loom before the lens is left out of the shot.</summary>
    void CutTo(KivoRoleEntity speaker, Vector3 place, Vector3 angles)
    {
        Cut(Frame(speaker, place, angles), angles);
        var listener = speaker == m_ClientRole ? m_EmployeeRole : m_ClientRole;
        listener.Node.Active = Away(listener, place) > Foreground * Away(speaker, place);
        m_MannequinRole?.Node.Active = Away(m_MannequinRole, place) > Away(speaker, place);
        filmed = speaker;
    }

    /// <summary>A shot's place, raised to her height, and drawn back until she is seen to the waist.</summary>
    static Vector3 Frame(KivoRoleEntity speaker, Vector3 place, Vector3 angles)
    {
        var (x, z) = MathF.SinCos(float.DegreesToRadians(angles.Y));
        float back = MathF.Max(0, Closest - Away(speaker, place));
        return place + speaker.Lift - new Vector3(x, 0, z) * back;
    }

    /// <summary>She stands just outside the client's close shot. A wider window would halve her, so it shows more of the door instead.</summary>
    public static Vector3 PastEmployee(Vector3 angles) =>
        angles with
        {
            Y = angles.Y + (HomeCameraController.Instance?.ExtraView ?? 0),
        };

    static float Away(KivoRoleEntity role, Vector3 camera) =>
        Vector3.Distance(camera with { Y = 0 }, role.Node.WorldPosition);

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
