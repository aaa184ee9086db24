namespace Hemline;

/// <summary>A bottle of the right colour opens a variant of a piece.</summary>
public static class ColorBottles
{
    public const string ButtonId = "colorUnlockButton";

    public static string Sprite(CatalogsColorID colour) =>
        $"icon_color_bottles_{CatalogsDataExtension.GetIconResName(colour, plain: true)}_s";

    /// <summary>Without such a bottle it leads to the store, and answers false.</summary>
    public static bool Spend(GameGLDControl game, KivoDressItemHolder item, Node tapped)
    {
        var colours = game.ColorFeatureUnit;
        if (colours.GetBottleCount(item.ColorID) < 1)
        {
            if (GameGlobalData.IsAssignedBottleFeature)
                GameGlobalData.AssignedColorBottleId = item.ColorID;
            CatalogsReport.ToStore(MainStoreType.ColorBottleStore, DDNAView.CurSceneName, ButtonId);
            return false;
        }
        game.Together(() =>
        {
            colours.UnlcokItemHolder(colours.GetShowItemHolder(item.id) ?? item.id, item.id, true);
            colours.ChangeBottleCount(item.ColorID, -1, true);
        });
        CatalogsEffects.Unlocked(tapped);
        KivoAudio.PlaySound(KivoAudioID.Common_Star_Show_121);
        return true;
    }
}
