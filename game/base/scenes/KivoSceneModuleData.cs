namespace Hemline;

/// <summary>One row of the scene table.</summary>
public sealed class KivoSceneModuleData(
    KivoSceneID sceneId,
    string sceneName,
    Type? moduleType = null,
    string? modulePath = null
)
{
    public readonly KivoSceneID sceneId = sceneId;
    public readonly string sceneName = sceneName;
    public readonly Type? moduleType = moduleType;
    public readonly string? moduleAssetPath = modulePath;

    /// <summary>The cover stays until the scene says that it is ready.</summary>
    public bool waitInit;
}

/// <summary>What lives as long as one scene: its signals and shared data.</summary>
public class KivoSceneModuleBase : KivoModuleBase
{
    public KivoGenericSceneBase? SceneManager { get; set; }
    public KivoSceneModuleData Data { get; set; } = null!;
}
