namespace Hemline;

/// <summary>The way from an opened pack to where vouchers are spent.</summary>
public static class CollectionsDoor
{
    /// <summary>The name of all packs of vouchers in analytics.</summary>
    public const string Place = "collectionsPopUp";

    public static void Enter()
    {
        if (GameGlobalData.Instance?.CurSceneID == KivoSceneID.Collection)
            return;
        DDNAView.SceneEnterSource = Place;
        KivoMainController.EnterScene(KivoSceneID.Collection);
    }
}
