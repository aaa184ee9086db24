/*
 * Sets up what the game's scenes share: the table of scenes, the signals and their commands, the
 * data models and the modules that last for the run. The base class drives it through the
 * overridden hooks, and one order among them matters: InitDatas creates globalData, which
 * InitSubModules and GetTransitionAssetPath then use without a null check. StartGame comes once
 * these are in place; it ties the audio switch to the event system, sets up the device and starts
 * loading the dress configuration beside the game.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// The game itself: its scenes, and what all of them share. A scene's row names its module's class, so that a feature only has to bring
/// that class and its file in content/scenes.
/// </summary>
public sealed class GameStartModule : KivoStartModule
{
    /// <summary>These modules last for the whole run, and are taken in in this order.</summary>
    static readonly string[] subModules =
    [
        "KivoAssetModule",
        "MBGoldModule",
        "EnergyModule",
        "MBLevelbarModule",
        "GameGLDModule",
        "CDPModule",
        "GameActivityModule",
    ];

    /// <summary>An order leads to and fro between these rooms of the shop. A curtain parts them.</summary>
    static readonly KivoSceneID[] rooms =
    [
        KivoSceneID.CoverPage,
        KivoSceneID.Catalogs,
        KivoSceneID.PersonalCloset,
    ];

    /// <summary>
    /// Null until InitDatas has run, in spite of its type.
    /// </summary>
    GameGlobalData globalData = null!;

    public GameGLDControl? GLDControl => KivoRoot.GetInstance<GameGLDControl>();

    protected override void InitSceneModuleDatas()
    {
        Scene(KivoSceneID.Loading, "Loading");
        Scene(KivoSceneID.CoverPage, "Home", "HomeSceneModule", wait: true);
        Scene(KivoSceneID.CoverShoot, "Covershoot", "CovershootSceneModule", wait: true);
        Scene(KivoSceneID.Shelt, "Shelt", "SheltSceneModule");
        Scene(KivoSceneID.Catalogs, "Catalogs", "CatalogsSceneModule");
        Scene(KivoSceneID.TimeLimit, "TimeLimit", "TimeLimitSceneModule", wait: true);
        Scene(KivoSceneID.PersonalCloset, "PersonalCloset", "HomeSceneModule");
        Scene(KivoSceneID.Ootd, "Ootd", "OotdSceneModule");
        Scene(KivoSceneID.OotdVote, "OotdVote");
        Scene(KivoSceneID.Collection, "Collection", "CollectionSceneModule");
        Scene(KivoSceneID.BagMinigame, "BagMinigame", "BagMinigameSceneModule");
        Scene(KivoSceneID.CoverDesign, "CoverDesign", "CoverDesignSceneModule", wait: true);
        Scene(KivoSceneID.PickStyle, "PickStyle", "PickStyleSceneModule", wait: true);
        Scene(KivoSceneID.QuickStyle, "QuickStyle", "QuickStyleSceneModule", wait: true);
        Scene(KivoSceneID.FashionTour, "FashionTour", "FashionTourSceneModule", wait: true);
        Scene(KivoSceneID.Outfit, "Outfit", "OutfitSceneModule");
        Scene(KivoSceneID.Coloring, "Coloring", "ColoringSceneModule");
    }

    void Scene(KivoSceneID id, string name, string module = "", bool wait = false)
    {
        // The class is looked up by its name as a string, so renaming a module breaks this without
        // an error from the compiler. An empty name, as for Loading and OotdVote, skips the lookup
        // and leaves the type null.
        var type = module == "" ? null : Subsystems.Find<KivoSceneModuleBase>(module);
        AddSceneModuleData(new(id, name, type) { waitInit = wait });
    }

    public override string? GetTransitionAssetPath(KivoSceneID sceneId)
    {
        var from = globalData.CurSceneID;
        // The test for rooms comes first, so even a change from Catalogs to Catalogs gets the
        // drape. The veil is left for other scenes that follow themselves, such as Ootd to Ootd.
        // Any other pair, such as Catalogs to Ootd, gives null.
        return rooms.Contains(from) && rooms.Contains(sceneId) ? "UI Scene Drape"
            : from == sceneId ? "UI Scene Veil"
            : null;
    }

    protected override void InitSignals()
    {
        // The base has to bind first, or the music command below would have nothing to replace.
        base.InitSignals();
        BindCommand<PauseGameMusicSignal, GameAudioMuteCommand>(); // takes the place of the common one
        BindCommand<SaveImageSignal, SaveImageCommand>();
        BindCommand<RequestGeneralLocalNotificationSignal, GameGLDNotificationCommand>();
        Bind<PlayerNickNameChangeSignal>();
        Bind<StorePurchaseSuccessSignal>();
        Bind<JumpToAnotherSceneSignal>();
        Bind<MainStorePurchaseFinishedSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        globalData = new();
        // One object stands under both types, so whoever asks for the common data and whoever asks
        // for the game's own see the same state.
        BindValue<KivoGlobalData>(globalData);
        BindValue(globalData);
        Bind<GameCommonStateModel>();
        Bind<GameStoreData>();
        Bind<GameRecordStateModel>();
        BindType<IKivoAudioData, GameAudioData>();
    }

    protected override void InitSubModules()
    {
        base.InitSubModules();
        AddSubModules(subModules);
        // Read only after the modules are added, since the property looks the control up anew at
        // each call and gives null while there is none.
        globalData.GLDControl = GLDControl;
    }

    public override void StartGame()
    {
        base.StartGame();
        // The event speaks of pausing, hence the negation: audio switched off arrives as true.
        KivoAudio.Instance!.Switched += static isOn =>
            ZuzuEventSystem.Instance.PauseGameMusicEventNotification(
                ZuzuEventSystem.PlaysMusic,
                !isOn,
                KivoAudio.MUSIC_PAUSE_CALLER_IN_GAMEPLAY
            );
        Device.FrameRate = 30;
        Input.MultiTouch = false;
        Node.Add<CareerSwitch>();
        // StartGame does not wait for this routine, so the game can already be running while the
        // dress configuration is still loading.
        StartRoutine(InitAssets());
    }

    IEnumerator InitAssets()
    {
        Node.GetOrAdd<DDNAView>();
        yield return GameAssetHelperSample.Instance.LoadDressConfig();
    }
}
