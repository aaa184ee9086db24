namespace Hemline;

/// <summary>The stage on which an order is styled. The order's state decides which screen stands on it.</summary>
public sealed class CatalogsSceneManager : GameGenericSceneBase
{
    const string OrderScreen = "Prefab_Catalogs3",
        DoubleDateScreen = "Prefab_Catalogs_DD";

    [Inject]
    CatalogsData CatalogsData = null!;

    DressUpScreen? screen;
    bool multiTouch;

    protected override void Start()
    {
        base.Start();
        BackSceneID = KivoSceneID.CoverPage;
        multiTouch = Input.MultiTouch;
        Input.MultiTouch = false;
        DDNA.SceneEntered(DDNASceneName.orderClothes);
        if (GlobalData.CurMissionBean is not { } mission)
            return;
        CatalogsData.isDoubleDate = mission.State != MissionState.Accepted;
        if (!CatalogsData.isDoubleDate)
            new OrderTill(GLDControl).Abandon(new(mission, IsDress: true)); // whatever an earlier visit has left here
        // Built behind the cover, so that the figure stands there when it opens.
        screen = KivoLoad.Instantiate<DressUpScreen>(
            CatalogsData.isDoubleDate ? DoubleDateScreen : OrderScreen,
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        if (screen is null)
        {
            Log.Warning("the catalogs have nobody to dress");
            StartRoutine(KivoWait.WaitForFrame(1, EnterNextScene));
            return;
        }
        screen.Open();
        if (!CatalogsData.isDoubleDate)
            GlobalData.AddForEnterPc();
    }

    /// <summary>From her first order nobody goes back, but the key closes a list that the lesson lets her close.</summary>
    protected override bool OnBackButtonPress()
    {
        if (GLDControl.FirstFlowUnit.isOver)
            return base.OnBackButtonPress();
        if (screen.Live()?.Bench.Open is { IsBarFree: true } list)
            list.OnClick();
        else
            backButtonService?.DefaultBackButtonAction();
        return true;
    }

    /// <summary>Leaves through the screen: it may owe the player money.</summary>
    protected override void OnBackButtonClick() => screen?.OnBackKey();

    protected override void cleanScene()
    {
        base.cleanScene();
        Input.MultiTouch = multiTouch;
    }

    protected override void OnDestroyed()
    {
        OrderClothSceneExit();
        base.OnDestroyed();
    }

    void OrderClothSceneExit()
    {
        Dictionary<string, object?> values = new()
        {
            ["sceneName"] = nameof(DDNASceneName.orderClothes),
        };
        if (
            GlobalData.CurMissionBean
                is { State: MissionState.Accepted or MissionState.Ordered } mission
            && mission.GetAllDressIds().Count > 0
        )
            values["sceneCompleted"] = 1;
        DDNA.Send(DDNAType.sceneExit, values);
    }
}
