namespace Hemline;

/// <summary>A screen of the catalogs scene.</summary>
public abstract class CatalogsScreen : GameView
{
    /// <summary>The scene's cover has opened.</summary>
    public abstract void Open();

    /// <summary>The player leaves before she is done.</summary>
    public abstract void JumpToAnotherScene(KivoSceneID scene);
}
