using System.Numerics;

namespace Hemline;

/// <summary>
/// The scene of a challenge is the player's dressing room. It begins with the catalogs and ends with the client's call; a challenge says
/// what lies between.
/// </summary>
public abstract class ChallengeScene : GameGenericSceneBase
{
    protected const float StepPause = .2f,
        GlideSeconds = .5f;
    const float LeavePause = .3f;

    /// <summary>Beside a panel a narrow picture has less room for her than beside the catalogs.</summary>
    static Vector3 FurtherAside => GameGlobalData.isPad ? new(0, -3.82f, 0) : default;

    /// <summary>The rig moves; the camera on it looks aside while a rail takes the right of the screen.</summary>
    [Bind]
    protected Node rig = null!;

    [Bind]
    protected Camera m_MainCamera = null!;
    Vector3 lookAside;
    ChallengeCatalogs? catalogs;

    /// <summary>Null when the scene was entered without a challenge; it then only waits for the back key.</summary>
    protected ChallengeMission? Challenge { get; private set; }
    protected KivoRoleEntity Her => roleControl.CurRole!;
    protected static bool IsLeaving => KivoMainController.sceneSwitchControl.Live() is not null;

    protected abstract DDNASceneName Place { get; }
    protected abstract ChallengeMission? Running { get; }

    /// <summary>The cover has opened: the challenge's first step, or the one at which it was left.</summary>
    protected abstract void Begin();

    protected override void Start()
    {
        lookAside = m_MainCamera.Node.Turn;
        if (Running is { Row: not null } running)
            GlobalData.CurMission = Challenge = running;
        base.Start();
    }

    protected override void initCharacter()
    {
        m_IsUseRole = true;
        base.initCharacter();
        Idle();
    }

    protected void Idle()
    {
        InherentAnimationData.Idle(Her);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(Her);
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        ReportEntered();
        if (Challenge is not null)
            Begin();
    }

    protected void ReportEntered() => DDNA.SceneEntered(Place);

    protected void LoadDressView(string view, Action finished)
    {
        var screen = catalogs = KivoLoad.Instantiate<ChallengeCatalogs>(
            view,
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        )!;
        screen.Challenge = Challenge!;
        screen.CatalogFinishedAction = () =>
        {
            screen.Node.Destroy();
            Tween.RotateLocal(Her.Node, default, LeavePause);
            finished();
        };
        screen.Open();
    }

    /// <summary>The next step follows after a pause, unless the player has left meanwhile.</summary>
    protected void After(float seconds, Action step) =>
        Tween.Call(
            this,
            seconds,
            () =>
            {
                if (!IsLeaving)
                    step();
            }
        );

    /// <param name="aside">She stands left of a rail or a panel, not in the middle of the picture.</param>
    protected void Glide(Vector3 position, Vector3 angles, bool aside, float seconds = GlideSeconds)
    {
        Tween.Cancel(rig);
        Tween.MoveLocal(rig, position, seconds).Ease(Ease.QuadOut);
        Tween.RotateLocal(rig, aside ? angles + FurtherAside : angles, seconds).Ease(Ease.QuadOut);
        Tween
            .RotateLocal(m_MainCamera.Node, aside ? lookAside : default, seconds)
            .Ease(Ease.QuadOut);
    }

    /// <summary>The client who called before the challenge calls again, if she has something to say. Then the scene ends.</summary>
    protected void LoadPostDialog()
    {
        if (
            Challenge is { IsBeanHaveDialog: true, Row.PhonePostDialogData: { } talk }
            && PhonePostDialog.Create(Challenge, talk) is { } dialog
        )
        {
            dialog.EndAction = Leave;
            OnCall();
            Glide(PhoneTalk.View, PhoneTalk.Angles, aside: false);
        }
        else
            Leave();

        void Leave() => After(LeavePause, OnBackButtonClick);
    }

    /// <summary>The closing call begins, in the dressing room.</summary>
    protected virtual void OnCall() { }

    /// <summary>The catalogs take back what was only tried on.</summary>
    protected override void OnBackButtonClick()
    {
        if (catalogs.Live() is { } screen)
            screen.OnBackKey();
        else
            base.OnBackButtonClick();
    }

    protected override void PlayEnd()
    {
        roleControl.CurRole?.Node.SetLayer(0);
        DDNA.SceneExit(Place);
        base.PlayEnd();
    }
}

/// <summary>What the screens of a challenge share while its scene is open.</summary>
public class OutfitSceneModule : KivoSceneModuleBase
{
    protected override void InitSubModules()
    {
        base.InitSubModules();
        BindSubModule<CatalogsModule>();
        BindSubModule<MakeupModule>();
    }
}
