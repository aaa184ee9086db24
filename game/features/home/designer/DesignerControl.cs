using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A designer walks into the shop, talks, poses for a selfie and leaves. The selfie goes into the gallery and brings a few fans.</summary>
public sealed class DesignerControl : GameView
{
    const int ADD_EXP = 5;
    const float TurnSeconds = .1f;

    static readonly (Vector3 Place, Vector3 Angles) DesignerShot =
            (new(-.19f, 1.695f, .747f), new(7.54f, -134, 0)),
        FirstPlayerShot = (new(-1.533f, 1.622f, 1.85f), new(7.54f, 150, 0)),
        SecondPlayerShot = (new(-.675f, 1.537f, .924f), new(7.54f, 149, 0));
    static readonly Vector3 SelfieCamera = new(-.2286f, 1.567f, 2.291f),
        SelfiePlace = new(-.5f, 0, 0);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl RoleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    HomeStateChangeSignal ChangeSignal = null!;

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    DesignerCharacterData m_DcData = null!;
    KivoRoleEntity m_PlayerRole = null!,
        m_DesignerRole = null!;
    Vector3 m_PlayerOriginEularAngle,
        m_PlayerOriginLocalPos;
    ShopTalk talk = null!;

    static HomeCameraController HomeCamera => HomeCameraController.Instance!;

    public static void StartDesign(DesignerCharacterData designer)
    {
        var node = KivoLoad.InstantiateOrCreate("");
        node.Name = nameof(DesignerControl);
        var control = node.Add<DesignerControl>();
        control.m_DcData = designer;
        control.ShowDesigner();
    }

    void ShowDesigner()
    {
        const GameRoleID Who = GameRoleID.MaleDesigner;
        m_PlayerRole = RoleControl.CurRole!;
        m_PlayerOriginEularAngle = m_PlayerRole.Node.Turn;
        m_PlayerOriginLocalPos = m_PlayerRole.Node.Position;
        m_DesignerRole = RoleControl.GetOrCreateMainRole(
            GameGlobalData.GetRoleConfigID(Who)!,
            Who.ToString(),
            true
        )!;
        talk = new(m_PlayerRole, m_DesignerRole, m_DcData.ShownName);
        StartRoutine(OnShowDesigner());
    }

    IEnumerator OnShowDesigner()
    {
        m_PlayerRole.Node.Turn = ShopTalk.EmployeeTurn;
        DeliveryAnimations.Begin(m_PlayerRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_PlayerRole);
        DeliveryAnimations.Begin(m_DesignerRole, "BoySheltAnimator");
        ChangeSignal.Dispatch(HomeState.Normal, HomeState.Designer);
        HomeCamera.SetGestureEnable = false;

        talk.Glide(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        yield return talk.WalkIn(2.4f);
        talk.Glide(GameGlobalData.CameraTalkNearPos, GameGlobalData.CameraTalkNearAngle);
        yield return Wait.Seconds(ShopTalk.GlideSeconds);

        GlobalData.MannequinRole?.Node.Active = false; // it would loom in every close shot
        string greeting = Language.Get("designer_visit_1", m_DcData.ShownName);
        yield return Say(m_DesignerRole, DesignerShot, greeting);
        yield return Say(m_PlayerRole, FirstPlayerShot, "designer_visit_2");
        yield return Say(m_DesignerRole, DesignerShot, "designer_visit_3");
        yield return Say(m_PlayerRole, SecondPlayerShot, "designer_visit_4");
        yield return Say(m_DesignerRole, DesignerShot, "designer_visit_5");
        CommonDialogControl.DestroySelf();
        yield return TakeSelfie();
    }

    IEnumerator Say(KivoRoleEntity speaker, (Vector3 Place, Vector3 Angles) shot, string line)
    {
        talk.CutTo(speaker, shot.Place, shot.Angles);
        return talk.Say(speaker, line);
    }

    IEnumerator TakeSelfie()
    {
        talk.Cut(SelfieCamera, GameGlobalData.CameraTalkNearAngle); // a glide would pass through the player's character
        yield return Wait.Seconds(.5f);
        yield return talk.Walk(SelfiePlace, 1);
        foreach (var role in (KivoRoleEntity[])[m_DesignerRole, m_PlayerRole])
        {
            Tween.RotateLocal(role.Node, default, TurnSeconds);
            role.Animation.Play(DeliveryAnimations.Standby);
        }
        yield return Wait.Seconds(TurnSeconds);
        yield return Wait.Frames(2);
        PhoneCapturePanel.Create(ADD_EXP)!.OnMiddleClose = CreateStar;
        StetControl.Load();
    }

    void CreateStar()
    {
        FansAddSingal.Dispatch(ADD_EXP);
        StartRoutine(DesignerExit());
        FansStarControl.Create(ADD_EXP, () => StartRoutine(PlayEnd()));
    }

    IEnumerator DesignerExit()
    {
        yield return talk.Walk(ShopTalk.Door, 2);
        m_DesignerRole.Node.Active = false;
    }

    IEnumerator PlayEnd()
    {
        yield return Wait.Until(() => !m_DesignerRole.Node.Active); // he must not vanish on his way
        InherentAnimationData.Idle(m_PlayerRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_PlayerRole);
        m_PlayerRole.Node.Turn = m_PlayerOriginEularAngle;
        m_PlayerRole.Node.Position = m_PlayerOriginLocalPos;
        GlobalData.MannequinRole?.Node.Active = true;
        HomeCamera.MoveBack(.5f);
        HomeCamera.SetGestureEnable = true;
        ChangeSignal.Dispatch(HomeState.Designer, HomeState.Normal);
        Node.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (m_DesignerRole.Live() is { } designer)
            RoleControl.DestoryMainRole(designer.DressRecordKey);
        base.OnDestroyed();
    }
}
