namespace Hemline;

/// <summary>The scene in which one picture is painted. Without a picture that can be read it leads home again.</summary>
public sealed class ColoringSceneManager : GameGenericSceneBase
{
    [Inject]
    PaintManager paint = null!;

    [Bind]
    LoadManager loader = null!;

    string sceneName = "ColorbyNumbers";
    ColoringPaintControl? easel;

    /// <summary>Nobody stands at the easel.</summary>
    protected override void initCharacter() { }

    protected override void Start()
    {
        base.Start();
        if (GLDControl.ColoringUnit.CurBean?.CurPictureBean is not { ConfigBean: { } row } picture)
        {
            GoHome();
            return;
        }
        sceneName += $"{(char)('A' + (int)row.MissionType)}tab";
        paint.StartLevel(loader, picture, () => easel = ColoringPaintControl.Create(), GoHome);
    }

    /// <summary>A change of scene that is asked for during another is dropped.</summary>
    void GoHome() =>
        StartRoutine(
            KivoWait.WaitForFunc(
                static () => KivoMainController.sceneSwitchControl != null,
                OnBackButtonClick
            )
        );

    protected override void OnBackButtonClick()
    {
        if (easel.Live()?.ConfirmsLeaving() != false)
            base.OnBackButtonClick();
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        DDNA.SceneEntered(sceneName);
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        DDNA.SceneExit(sceneName);
    }
}

public sealed class ColoringSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<PaintManager>();
    }
}
