namespace Hemline;

/// <summary>The way to where vouchers are spent, for whatever lies over another screen.</summary>
public static class CollectionsDoor
{
    /// <summary>The name of all packs of vouchers in analytics.</summary>
    public const string Place = "collectionsPopUp";

    /// <summary>False when the player stays, since the screen below asks first whether she gives up what she has there.</summary>
    public static bool ConfirmsLeaving() =>
        Host.Current.World.First<IStake>()?.ConfirmsLeaving() != false;

    /// <summary>False when she stays.</summary>
    public static bool Enter()
    {
        if (GameGlobalData.Instance?.CurSceneID == KivoSceneID.Collection)
            return true;
        if (!ConfirmsLeaving())
            return false;
        DDNAView.SceneEnterSource = Place;
        KivoRoot.GetInstance<JumpToAnotherSceneSignal>()?.Dispatch(KivoSceneID.Collection);
        KivoMainController.EnterScene(KivoSceneID.Collection); // a screen that had to tidy up has left by now
        return true;
    }
}
