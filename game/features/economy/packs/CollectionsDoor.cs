namespace Hemline;

/// <summary>The way from an opened pack to where vouchers are spent.</summary>
public static class CollectionsDoor
{
    /// <summary>The name of all packs of vouchers in analytics.</summary>
    public const string Place = "collectionsPopUp";

    public static bool Exists => Host.Current.Scenes.Exists(nameof(KivoSceneID.Collection));

    public static void Enter()
    {
        if (!Exists || GameGlobalData.Instance?.CurSceneID == KivoSceneID.Collection)
            return;
        DDNAView.SceneEnterSource = Place;
        KivoMainController.EnterScene(KivoSceneID.Collection);
    }
}
