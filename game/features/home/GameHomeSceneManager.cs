/*
 * Sets up the shop scene and takes it down again. OnCreated keeps one of two rooms, Start adds the
 * character's controls and any client on a visit, and the init signal follows after a short wait.
 * OnLoadingFinished then adds HomeLoadControl and allows taps on the character. PlayEnd takes back
 * what was shared through InherentData and GlobalData.
 */
namespace Hemline;

/// <summary>The shop: dressed for the season, with the player's character in its middle.</summary>
public sealed class GameHomeSceneManager : GameGenericSceneBase
{
    const float SetUpSeconds = .7f;
    /// <summary>
    /// Compared for equality: at level 4 the selfie lesson can hold the back key, at level 3 or 5
    /// it cannot.
    /// </summary>
    const int SelfieLessonLevel = 4;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    KivoSceneInitFinishSignal initSignal = null!;

    [Bind]
    Model m_NormalScene = null!,
        m_FestivalScene = null!;

    [Bind]
    Node m_Mirror = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Both conditions are needed. During a festival, a player below the festival level keeps
        // the normal room, and the festival room is destroyed.
        bool festive = GameGlobalData.IsFestival && GLDControl.FestivalUnit.IsReachFestivalLevel();
        (festive ? m_NormalScene : m_FestivalScene).Node.Destroy();
        var shop = festive ? m_FestivalScene : m_NormalScene;
        // Only the room that is shown is read: in the next frame, which has less to do, while the cover is still closed.
        string room = festive ? "rooms/boutique_festival" : "rooms/boutique";
        StartRoutine(KivoWait.WaitForFrame(2, () => shop.Mesh = room));
        shop.Node.Active = true;
    }

    protected override void Start()
    {
        base.Start();
        Node.Add<HomeRoleControl>();
        Node.Add<HomeCharacterTap>();
        Input.MultiTouch = false;
        DDNA.SceneEntered(DDNASceneName.home_scene);
        // Lends the mirror to whoever reads InherentData; PlayEnd sets it back to null, so nobody
        // holds on to a mirror of a scene that has ended.
        InherentData.Mirror = m_Mirror;
        if (GLDControl.MissionUnit.GetDeliveryingMissionBean() is { } visit)
        {
            // A client is made for whatever delivery is under way, but only a DDOrdered one is
            // turned and given the talk camera. If no client comes back, the turn is skipped and
            // the camera moves all the same.
            var client = InherentData.CreateClient(visit);
            if (visit.State == MissionState.DDOrdered) // both show their new outfits, equally far from the camera
            {
                client?.Node.Turn = ShopTalk.GuestTurn;
                HomeCameraController.Instance?.MoveTo(
                    GameGlobalData.CameraTalkNormalPos,
                    GameGlobalData.CameraTalkNormalAngle,
                    0
                );
            }
        }
        // Counted in real time and run by the main controller instead of this scene's own
        // routines.
        m_MainController.StartRoutine(KivoWait.WaitForRealTime(SetUpSeconds, initFinish));
    }

    void initFinish() => initSignal.Dispatch(true);

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        KivoLoad.GetOrAddComponent<HomeLoadControl>(Node);
        // HomeCharacterTap reads this flag in IsFree, so taps on the character count from here
        // until PlayEnd clears it.
        GlobalData.canClickRole = true;
    }

    protected override void initCharacter()
    {
        // Set before the base call, so that the base already finds it when it prepares the
        // character.
        m_IsUseRole = true;
        base.initCharacter();
        ResetRole();
    }

    protected override void cleanCharacter()
    {
        // The reset comes before the base cleans up, while CurRole can still be reached.
        ResetRole();
        base.cleanCharacter();
    }

    /// <summary>
    /// Puts the character back to her idle pose and face. It runs after she is set up and before
    /// she is cleaned away, and does nothing when there is no current role.
    /// </summary>
    public void ResetRole()
    {
        if (roleControl.CurRole is not { } her)
            return;
        InherentAnimationData.Idle(her);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(her);
    }

    protected override void PlayEnd()
    {
        InherentData.Mirror = null;
        GLDControl.RoleProfileUnit.CleanPhoneTextures();
        GlobalData.canClickRole = false;
        base.PlayEnd();
    }

    protected override void OnDestroyed()
    {
        DDNA.SceneExit(DDNASceneName.home_scene);
        base.OnDestroyed();
    }

    /// <summary>During a lesson no popup may be backed out of: the key leaves the game.</summary>
    protected override bool OnBackButtonPress()
    {
        var lessons = GLDControl.FirstFlowUnit;
        // The lesson counts as open only while a selfie can be played, the fans level is exactly 4
        // and its step is still None. Any one of these failing gives the back key its usual work,
        // provided the first lessons are over.
        bool isSelfieLesson =
            GLDControl.CanPlay(MissionType.Selfie)
            && GLDControl.RoleProfileUnit.GetMainRoleFansLevel() == SelfieLessonLevel
            && lessons.CurSeflieFistFlowStep == SeflieFistFlowStep.None;
        if (lessons.isOver && !isSelfieLesson)
            return base.OnBackButtonPress();
        backButtonService?.DefaultBackButtonAction();
        return true;
    }
}
