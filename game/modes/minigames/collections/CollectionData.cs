namespace Hemline;

/// <summary>What the views of the collections share during a visit, and the steps of the two lessons that lead through them.</summary>
public sealed class CollectionData
{
    public const string Place = nameof(DDNASceneName.collection_scene);
    const string Lesson = "premiumCollections",
        FestivalLesson = "40Hearts";

    /// <summary>The signal carries the id of a piece that was just won.</summary>
    public readonly Signal<string> CollectionRewardItemIdSignal = new();

    /// <summary>This visit belongs to the festival's lesson.</summary>
    public bool IsFestivalGuide;

    static GameGLDControl Game => GameGLDControl.Instance!;

    static GameGLDFirstFlowUnit Flow => Game.FirstFlowUnit;

    /// <summary>What analytics calls the card game of a brand.</summary>
    public static string PlaceOf(int brand) => $"{DDNASceneName.playScreen}_{brand}";

    /// <summary>Vouchers of the brand can be had now.</summary>
    public static bool IsObtainable(int brand) =>
        Game.CollectionUnit.CollectionBasicBrandIds.Contains(brand)
        || CatalogsDataExtension.IsCurFestivalCollection(brand) && GameGlobalData.IsFestival
        || CatalogsDataExtension.IsColoringCollection(brand)
            && Game.ColoringUnit.IsWithInColoring()
            && Game.ColoringUnit.CurBean?.ConfigBean?.RewardBrandID == brand;

    /// <summary>The festival's currency would buy a voucher of the brand.</summary>
    public static bool IsAffordable(int brand) =>
        brand == CatalogsBrandID.Festival && Game.FestivalUnit.IsEnoughCurrency();

    bool IsAt(CollectionFistFlowStep step) =>
        !IsFestivalGuide && Flow.CurCollectionFistFlowStep == step;

    bool IsAt(FestivalFistFlowStep step) =>
        IsFestivalGuide && Flow.festivalGuideCollectionFistFlowStep == step;

    public bool PointsAtEntry(int brand) =>
        IsAt(CollectionFistFlowStep.None) && brand == Game.CollectionUnit.GetGuideBrand()
        || IsAt(FestivalFistFlowStep.HUD) && brand == CatalogsBrandID.Festival;

    public bool PointsAtPlay(int brand) =>
        IsAt(CollectionFistFlowStep.Collection) && brand == Game.CollectionUnit.GetGuideBrand()
        || IsAt(FestivalFistFlowStep.Collection);

    public void OnGameOpened()
    {
        const string step = "collection_screen_click_button";
        if (IsAt(CollectionFistFlowStep.None))
            Reach(CollectionFistFlowStep.Collection, 1, step);
        else if (IsAt(FestivalFistFlowStep.HUD))
            Reach(FestivalFistFlowStep.Collection, 2, step);
    }

    public void OnPlayed()
    {
        const string step = "mini_game_click_play_button";
        if (IsAt(CollectionFistFlowStep.Collection))
            Reach(CollectionFistFlowStep.MiniGame, 2, step);
        else if (IsAt(FestivalFistFlowStep.Collection))
            Reach(FestivalFistFlowStep.MiniGame, 3, step);
    }

    /// <summary>True when this deal ends a lesson: a hand then goes over the cards.</summary>
    public bool OnDealt()
    {
        if (IsAt(CollectionFistFlowStep.MiniGame))
            Reach(CollectionFistFlowStep.Finish, 2, $"finish_{Lesson}_tutorial");
        else if (IsAt(FestivalFistFlowStep.Store))
        {
            Reach(FestivalFistFlowStep.Finish, 5, $"finish_{FestivalLesson}_tutorial");
            Flow.ChangeCollectionState(CollectionFistFlowStep.Finish, save: true);
        }
        else
            return false;
        return true;
    }

    /// <summary>Whoever has the whole festival collection needs no lesson about it.</summary>
    public static void OnBrandLeft(int brand)
    {
        if (brand == CatalogsBrandID.Festival && Game.CollectionUnit.IsGetAllDressOfBrand(brand))
            Flow.ChangeFestivalState(FestivalFistFlowStep.Finish);
    }

    static void Reach(CollectionFistFlowStep step, int id, string name)
    {
        Flow.ChangeCollectionState(step, save: true);
        DDNA.TutorialStep(Lesson, id, name);
    }

    static void Reach(FestivalFistFlowStep step, int id, string name)
    {
        Flow.ChangeFestivalState(step);
        DDNA.TutorialStep(FestivalLesson, id, name);
    }
}
