using System.Numerics;

namespace Hemline;

/// <summary>
/// The scene of a runway event. One load shows one step: the line-up, the dress-up screen or the show. A step leads to the next by
/// setting a flag of the job and entering the scene again.
/// </summary>
public class GameTimeLimitSceneManager : GameGenericSceneBase
{
    const float SetUpSeconds = .5f;

    /// <summary>The line-up stands on the near half of the catwalk, clear of the hoops.</summary>
    static readonly Vector3 BesideTheLineUp = new(4.5f, 0, 0),
        FromTheFront = new(36, 118, 0);

    [Inject]
    KivoSceneInitFinishSignal initSignal = null!;

    [Inject]
    protected TimeLimitModuleData ModuleData = null!;

    [Bind]
    Model m_Building = null!;

    [Bind]
    Audience m_Customers = null!;

    [Bind]
    Light sun = null!;

    TimeLimitStyleControl? styleControl;
    TimeLimitCatalogsControl? catalogsControl;
    TimeLimitShowControl? showControl;
    string ddnaSceneName = "";
    bool opensOnShow;

    /// <summary>What stands before the step in the scene's name for analytics.</summary>
    protected virtual string ReportedAs => "TimeLimit";

    /// <summary>Glitter drifts down in every step, and not only in the show.</summary>
    protected virtual bool AlwaysGlitters => false;

    /// <summary>Null when nothing is there to be played.</summary>
    protected virtual RunwayJob? FindJob() => TimeLimitJob.Running(GLDControl);

    protected override void initUI()
    {
        base.initUI();
        BackSceneID = KivoSceneID.CoverPage;
        Tween.Call(Node, SetUpSeconds, initFinish).Unscaled();
        if (FindJob() is not { } job)
        {
            Log.Warning("the runway has no job");
            return;
        }
        ModuleData.Job = job;
        ddnaSceneName = $"{ReportedAs}_{BuildStep(job)}";
        if (opensOnShow || AlwaysGlitters)
            KivoLoad.Instantiate(
                "Particle_System_TimeLimit_Show_001",
                Node,
                KivoLoad.TransStayOption.Local
            );
        DDNA.SceneEntered(ddnaSceneName);
    }

    void initFinish() => initSignal.Dispatch(true);

    /// <summary>Answers the step's name.</summary>
    string BuildStep(RunwayJob job)
    {
        if (job.IsStyleNext)
        {
            job.IsStyleNext = false;
            m_Building.Mesh = "rooms/stage";
            catalogsControl = Load<TimeLimitCatalogsControl>("Catalogs");
            return "Catalog";
        }
        m_Building.Mesh = "rooms/runway_" + job.Place;
        opensOnShow = job.IsShowNext && job.ModelsDressIds.Count > 0;
        job.IsShowNext = false;
        if (opensOnShow)
        {
            sun.Node.Turn = FromTheFront;
            m_Customers.Show("rooms/audience_" + job.Place);
            showControl = Load<TimeLimitShowControl>("Show");
            return "Show";
        }
        m_Building.Node.Position = BesideTheLineUp;
        styleControl = Load<TimeLimitStyleControl>("Style");
        return "Style";

        T? Load<T>(string step)
            where T : class =>
            KivoLoad.Instantiate<T>(
                $"Prefab_{job.Scene}{step}",
                KivoMainController.Canvas_UI,
                KivoLoad.TransStayOption.Local
            );
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (ddnaSceneName == "")
        {
            StartRoutine(KivoWait.WaitForFrame(1, EnterNextScene));
            return;
        }
        styleControl?.StartEnterAnimtion();
        catalogsControl?.FadeOut();
        GlobalData.AddForEnterPc();
    }

    protected override void PlaySceneBgMusic()
    {
        if (opensOnShow)
            KivoAudio.PlayBgMusic("bgm/venue3");
        else
            base.PlaySceneBgMusic();
    }

    protected override void OnBackButtonClick()
    {
        if (catalogsControl is { } dressUp)
            dressUp.OnBackKey();
        else if (showControl?.OnBackKey() != true)
            base.OnBackButtonClick();
    }

    protected override void OnButtonClickWithButtonName(
        KivoUINormalButton button,
        string pButtonName
    )
    {
        if (pButtonName == "btnBackScene")
            GoHome();
    }

    public virtual void GoHome() => KivoMainController.EnterScene(KivoSceneID.CoverPage);

    protected override void PlayEnd()
    {
        base.PlayEnd();
        if (ddnaSceneName != "")
            DDNA.SceneExit(ddnaSceneName);
        Photos.Free(ModuleData.PhotoSprites);
    }
}

/// <summary>The same scene for the tour's chosen card.</summary>
public sealed class GameFashionTourSceneManager : GameTimeLimitSceneManager
{
    protected override string ReportedAs => "fashionTour";

    /// <summary>A processor would draw such a scene at rest for half as long again.</summary>
    protected override bool AlwaysGlitters => Renderer.Quality == RenderQuality.Full;

    protected override RunwayJob? FindJob()
    {
        var job = FashionTourJob.Chosen(GLDControl);
        job?.Begin();
        return job;
    }

    public override void GoHome()
    {
        ModuleData.Job.Leave();
        base.GoHome();
    }
}
