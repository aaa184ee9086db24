namespace Hemline;

/// <summary>What the views of one load of a runway scene share.</summary>
public sealed class TimeLimitModuleData
{
    /// <summary>The scene sets it before it makes any view.</summary>
    public RunwayJob Job = null!;

    /// <summary>The photos of the show. The scene frees them when it ends.</summary>
    public readonly List<Picture> PhotoSprites = [];

    /// <summary>Top, bottom and shoes of a model who is not styled yet.</summary>
    public readonly List<string> ModleDefaultDressIds = [.. GameGLDConfig.MODEL_BIKINI_DRESS_IDS];
}

public class TimeLimitSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<TimeLimitModuleData>();
        Bind<CatalogsData>();
    }
}

public sealed class FashionTourSceneModule : TimeLimitSceneModule;
