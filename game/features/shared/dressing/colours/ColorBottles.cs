namespace Hemline;

/// <summary>A bottle of the right colour opens a variant of a piece.</summary>
public static class ColorBottles
{
    public const string ButtonId = "colorUnlockButton";

    /// <summary>The colour for which a piece has sent her to the store, unless she got its bottle elsewhere. The first bottle that she buys has it.</summary>
    public static CatalogsColorID Asked =>
        GameGLDControl
            .Instance!.ColorFeatureUnit.GetNeedBottles()
            .Contains(GameGlobalData.AssignedColorBottleId)
            ? GameGlobalData.AssignedColorBottleId
            : CatalogsColorID.None;

    public static string Sprite(CatalogsColorID colour) =>
        $"icon_color_bottles_{CatalogsDataExtension.GetIconResName(colour, plain: true)}_s";

    /// <summary>Pays a bottle of the piece's colour. Without one it leads to the store, and answers false.</summary>
    public static bool Spend(GameGLDControl game, KivoDressItemHolder item, Node tapped)
    {
        var colours = game.ColorFeatureUnit;
        var bottle = new Cost(CommonRewardType.bottle, 1, (int)item.ColorID);
        if (!game.Purse.Pay([bottle], Open))
        {
            if (GameGlobalData.IsAssignedBottleFeature)
                GameGlobalData.AssignedColorBottleId = item.ColorID;
            MainStoreControl.Create(
                MainStoreType.ColorBottleStore,
                DDNAView.CurSceneName,
                ButtonId
            );
            return false;
        }
        CatalogsEffects.Unlocked(tapped);
        KivoAudio.PlaySound(KivoAudioID.Common_Star_Show_121);
        return true;

        void Open() =>
            colours.UnlcokItemHolder(
                colours.GetShowItemHolder(item.id) ?? item.id,
                item.id,
                save: true
            );
    }
}
