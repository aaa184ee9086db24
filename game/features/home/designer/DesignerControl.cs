using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A designer walks into the shop, talks, poses for a selfie and leaves. The selfie goes into the gallery and brings a few fans.</summary>
public sealed class DesignerControl : GameView
{
    const int ADD_EXP = 5;
    const float TurnSeconds = .1f,
        ReturnSeconds = 1;

    static readonly (Vector3 Place, Vector3 Angles) DesignerShot =
            (new(-.19f, 1.555f, .747f), new(7.54f, -134, 0)),
        FirstPlayerShot = (new(-1.533f, 1.622f, 1.85f), new(7.54f, 150, 0)),
        SecondPlayerShot = (new(-.675f, 1.537f, .924f), new(7.54f, 149, 0));
    static readonly Vector3 SelfieCamera = new(-.2286f, 1.567f, 2.291f),
        SelfiePlace = new(-.5f, 0, 0);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    DesignerCharacterData dcData = null!;
    KivoRoleEntity playerRole = null!,
        designerRole = null!;
    Vector3 playerTurn,
        playerPlace;
    ShopTalk talk = null!;
    bool isBooked;

    static HomeCameraController HomeCamera => HomeCameraController.Instance!;

    public static void StartDesign(DesignerCharacterData designer)
    {
        var node = KivoLoad.InstantiateOrCreate("");
        node.Name = nameof(DesignerControl);
        var control = node.Add<DesignerControl>();
        control.dcData = designer;
        control.ShowDesigner();
    }

    void ShowDesigner()
    {
        const GameRoleID Who = GameRoleID.MaleDesigner;
        playerRole = roleControl.CurRole!;
        playerTurn = playerRole.Node.Turn;
        playerPlace = playerRole.Node.Position;
        designerRole = roleControl.GetOrCreateMainRole(
            GameGlobalData.GetRoleConfigID(Who)!,
            Who.ToString(),
            true
        )!;
        designerRole.Node.Active = false; // until he comes in
        talk = new(playerRole, designerRole, dcData.ShownName);
        StartRoutine(OnShowDesigner());
    }

    IEnumerator OnShowDesigner()
    {
        using (TouchLock.Hold(this)) // the last client has just gone, and the camera is on its way home
            yield return Wait.Seconds(ReturnSeconds);
        Tween
            .RotateLocal(playerRole.Node, ShopTalk.EmployeeTurn, 4 * TurnSeconds)
            .Ease(Ease.SineOut);
        DeliveryAnimations.Begin(playerRole);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(playerRole);
        DeliveryAnimations.Begin(designerRole, "BoySheltAnimator");
        HomeStateChangeSignal.Dispatch(HomeState.Normal, HomeState.Designer);
        HomeCamera.SetGestureEnable = false;

        talk.Glide(GameGlobalData.CameraTalkNormalPos, GameGlobalData.CameraTalkNormalAngle);
        yield return talk.WalkIn(2.4f);
        talk.Glide(GameGlobalData.CameraTalkNearPos, GameGlobalData.CameraTalkNearAngle);
        yield return Wait.Seconds(ShopTalk.GlideSeconds);

        GlobalData.MannequinRole?.Node.Active = false; // it would loom in every close shot
        yield return Say(designerRole, DesignerShot, Named("designer_visit_1"));
        yield return Say(playerRole, FirstPlayerShot, Named("designer_visit_2"));
        yield return Say(designerRole, DesignerShot, "designer_visit_3");
        yield return Say(playerRole, SecondPlayerShot, "designer_visit_4");
        yield return Say(designerRole, DesignerShot, "designer_visit_5");
        CommonDialogControl.DestroySelf();
        yield return TakeSelfie();
    }

    string Named(string line) => Language.Get(line, dcData.ShownName);

    IEnumerator Say(KivoRoleEntity speaker, (Vector3 Place, Vector3 Angles) shot, string line)
    {
        talk.CutTo(speaker, shot.Place, shot.Angles);
        return talk.Say(speaker, line);
    }

    IEnumerator TakeSelfie()
    {
        // A glide would pass through the player's character.
        talk.Cut(GameGlobalData.CameraTalkNearPos, GameGlobalData.CameraTalkNearAngle);
        yield return Wait.Seconds(.5f);
        talk.Glide(SelfieCamera, GameGlobalData.CameraTalkNearAngle, 1);
        yield return talk.Walk(SelfiePlace, 1);
        foreach (var role in (KivoRoleEntity[])[designerRole, playerRole])
            Tween.RotateLocal(role.Node, default, TurnSeconds);
        InherentAnimationData.Idle(playerRole); // with a hand on her hip: the two must not stand like twins
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(playerRole);
        yield return Wait.Seconds(.5f); // until his hands have met
        PhoneCapturePanel.Create(ADD_EXP, Book)!.OnMiddleClose = CreateStar;
        StetControl.Load();
    }

    /// <summary>With the selfie in the gallery he has been here. Until then he comes again after a restart.</summary>
    void Book()
    {
        if (isBooked)
            return;
        isBooked = true;
        GLDControl.gldStateModel.TimeContorl.Set(dcData.VisitKey, GameGlobalData.Now);
        FansAddSingal.Dispatch(ADD_EXP);
    }

    void CreateStar()
    {
        GLDControl.Together(Book); // unless that was done with the selfie: its file may have failed
        GlobalData.MannequinRole?.Node.Active = true;
        StartRoutine(DesignerExit());
        FansStarControl.Create(ADD_EXP, () => StartRoutine(PlayEnd()));
    }

    IEnumerator DesignerExit()
    {
        yield return talk.Walk(ShopTalk.Door, 2);
        designerRole.Node.Active = false;
    }

    IEnumerator PlayEnd()
    {
        yield return Wait.Until(() => !designerRole.Node.Active); // he must not vanish on his way
        playerRole.Node.Turn = playerTurn;
        playerRole.Node.Position = playerPlace;
        HomeCamera.MoveBack(.5f);
        HomeCamera.SetGestureEnable = true;
        HomeStateChangeSignal.Dispatch(HomeState.Designer, HomeState.Normal);
        Node.Destroy();
    }

    protected override void OnDestroyed()
    {
        if (designerRole.Live() is { } designer)
            roleControl.DestoryMainRole(designer.DressRecordKey);
        base.OnDestroyed();
    }
}
