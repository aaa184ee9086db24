/*
 * Keeps the table of scenes and the one current scene module, and brings in or removes that module
 * along with its scene. A subclass fills the table in InitSceneModuleDatas, and StartGame gives
 * the first row its module. KivoSceneSwitchControl drives a change in a fixed order:
 * ClearCurrSceneAsync, UnloadCurrScene, then LoadScene. The module is added before its scene file
 * is loaded, because the scene's view has it injected.
 */
using System.Collections;

namespace Hemline;

/// <summary>Knows all scenes, and brings each with its module.</summary>
public abstract class KivoStartModule : KivoModuleBase
{
    const string EMPTY_SCENE_NAME = "Empty";

    /// <summary>
    /// Keeps the rows in the order in which they were added; StartGame takes the one at index 0.
    /// </summary>
    readonly OrderedDictionary<KivoSceneID, KivoSceneModuleData> configDataDic = [];
    KivoSceneModuleBase? currSceneModule;

    /// <summary>The first row is the scene that a run begins with.</summary>
    public IReadOnlyDictionary<KivoSceneID, KivoSceneModuleData> SceneConfigDataDic =>
        configDataDic;

    protected abstract void InitSceneModuleDatas();

    /// <summary>
    /// Add throws on a second row with the same sceneId, so an ID has one row at most.
    /// </summary>
    protected void AddSceneModuleData(KivoSceneModuleData moduleData) =>
        configDataDic.Add(moduleData.sceneId, moduleData);

    public KivoSceneModuleData? GetSceneModuleData(KivoSceneID sceneId)
    {
        if (configDataDic.TryGetValue(sceneId, out var data))
            return data;
        Log.Error(
            $"{GetType().Name}->AddSceneModule: can NOT found scene module for scene [{sceneId}]!"
        );
        return null;
    }

    /// <summary>There is a row and a scene for it.</summary>
    public bool CanEnter(KivoSceneID sceneId)
    {
        if (GetSceneModuleData(sceneId) is not { } data)
            return false;
        if (ResourceManager.HasScene(data.sceneName))
            return true;
        Host.Current.Scenes.Refuse(data.sceneName);
        return false;
    }

    /// <summary>
    /// Asks the table directly, so a missing row gives false without an error in the log, and the
    /// cover does not wait.
    /// </summary>
    public bool GetSceneWaitInit(KivoSceneID sceneId) =>
        configDataDic.TryGetValue(sceneId, out var data) && data.waitInit;

    /// <summary>The cover for a change to this scene; null is the common one.</summary>
    public virtual string? GetTransitionAssetPath(KivoSceneID sceneId) => null;

    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<KivoPopupShowSignal>();
        Bind<KivoPopupClosedSignal>();
        Bind<KivoRemovePopupSignal>();
        // The loading signals are bound here rather than in a scene's module, because a switch
        // dispatches one before that module is replaced and the other after.
        Bind<KivoSceneLoadingFinishSignal>();
        Bind<KivoSceneInitFinishSignal>();
        Bind<KivoSceneLoadingStartSignal>();
        BindCommand<PauseGameMusicSignal, KivoAudioMuteCommand>();
    }

    protected override void InitSubModules()
    {
        base.InitSubModules();
        BindSubModule<KivoLocalizationModule>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        InitSceneModuleDatas();
    }

    /// <summary>The first scene is there already; it gets its module.</summary>
    public virtual void StartGame()
    {
        // GetAt throws on an empty table, so the subclass must have added at least one row.
        var first = configDataDic.GetAt(0).Value;
        LoadSceneModule(first.sceneId);
        Log.Plain(
            $"---- START FIRST SCENE: [{first.sceneId}<{first.sceneName}>] --------------------------"
        );
    }

    bool LoadSceneModule(KivoSceneID sceneId)
    {
        if (GetSceneModuleData(sceneId) is not { } data)
            return false;
        currSceneModule = Container.AddModule<KivoSceneModuleBase>(
            data.moduleType,
            data.moduleAssetPath
        );
        if (currSceneModule is null)
            return false;
        // The scene's view reads Data.sceneId in OnRegister, so Data must be set before the scene
        // file is loaded.
        currSceneModule.Data = data;
        return true;
    }

    void UnloadCurrSceneModule()
    {
        if (currSceneModule is null)
            return;
        Container.RemoveModule<KivoSceneModuleBase>();
        currSceneModule = null;
    }

    /// <summary>
    /// Without a row or a module nothing is loaded, so after UnloadCurrScene the Empty scene stays.
    /// </summary>
    public void LoadScene(KivoSceneID sceneId)
    {
        if (LoadSceneModule(sceneId))
            ResourceManager.LoadScene(CurrSceneFile);
    }

    public IEnumerator LoadSceneAsync(KivoSceneID sceneId)
    {
        if (LoadSceneModule(sceneId))
            yield return ResourceManager.LoadSceneAsync(CurrSceneFile);
    }

    /// <summary>
    /// May be read only after LoadSceneModule has returned true; otherwise currSceneModule can be
    /// null.
    /// </summary>
    string CurrSceneFile => currSceneModule!.Data.sceneName;

    public IEnumerator UnloadCurrSceneAsync()
    {
        // Waits until the Empty scene is loaded, and only then lets the module go.
        yield return Host.Current.Scenes.LoadLater(EMPTY_SCENE_NAME);
        UnloadCurrSceneModule();
    }

    public void UnloadCurrScene()
    {
        Host.Current.Scenes.Load(EMPTY_SCENE_NAME);
        UnloadCurrSceneModule();
    }

    /// <summary>The scene cleans up, then it goes.</summary>
    public IEnumerator ClearCurrSceneAsync()
    {
        // Without a module, the unloading below is skipped as well.
        if (currSceneModule is null)
            yield break;
        try
        {
            // A view that has not registered, or is no longer live, is passed over.
            currSceneModule.SceneManager.Live()?.Clear();
        }
        catch (Exception fault)
        {
            // The change goes on: else the cover would stay for good.
            Log.Error($"{currSceneModule.Data.sceneName} did not clean up: {fault}");
        }
        var scenes = Host.Current.Scenes;
        if (scenes.Current is { } current)
            scenes.Unload(current);
        // Lets a frame pass after the unload request before the caller goes on.
        yield return null;
    }
}
