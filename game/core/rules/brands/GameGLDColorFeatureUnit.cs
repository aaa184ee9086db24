namespace Hemline;

/// <summary>Colour variants: the catalogue shows one piece of a family, and a bottle of the right colour opens another one.</summary>
public sealed partial class GameGLDColorFeatureUnit : GameGLDControlUnitBase
{
    const int SuffixLength = 4;

    /// <summary>How often each colour is in a full bag, from red to multicolour.</summary>
    public static IReadOnlyList<int> FullBag { get; } =
    [16, 16, 16, 16, 16, 16, 16, 7, 7, 13, 16, 13, 16, 16];

    /// <summary>Families by their shown piece.</summary>
    readonly Dictionary<string, List<KivoDressItemHolder>> families = [];

    protected override string Key => "GameGLDColorFeatureUnit";

    protected override int GetPart() => 2;

    Dictionary<string, int> Bag => GLDStateModel2.ColorFeatureData.BottleProbablityDic;
    GameGLDRoleOtherData Purse => GLDStateModel.RoleOtherData;

    protected override void ValidateInit()
    {
        families.Clear();
        foreach (
            var family in Owner
                .ConfigHolder.ItemHolderDic.Values.Where(item => item.colorGroup > 0)
                .GroupBy(Family)
        )
            // A family of six is two sets: groups 1 and 2, groups 3 and 4.
            if (family.Count() is 3 or 6)
                foreach (var set in family.GroupBy(item => (item.colorGroup + 1) / 2))
                    AddSet([.. set]);
            else
                Log.Error($"{family.Key}: a colour family has three or six pieces");
    }

    void AddSet(List<KivoDressItemHolder> set)
    {
        var shown = set.FindAll(item => item.colorGroup % 2 == 1);
        if (shown.Count == 1 && set.Exists(IsColorVariation))
            families[shown[0].id] = set;
    }

    /// <summary>All colours of a piece share it.</summary>
    public static string Family(KivoDressItemHolder item) => item.id[..^SuffixLength];

    /// <summary>Variants are shown only to their owners.</summary>
    public bool IsCanShow(KivoDressItemHolder item) =>
        item.colorGroup is 0 or 1 or 3 || Owner.BrandUnit.isRewardedDress(item.id);

    /// <summary>A variant that is still closed.</summary>
    public bool IsColorVariation(KivoDressItemHolder item) =>
        item.colorGroup is 2 or 4 && !Owner.BrandUnit.isRewardedDress(item.id);

    /// <summary>Its brand's price does not open it: a bottle does.</summary>
    public bool NeedsBottle(KivoDressItemHolder item) =>
        GameGlobalData.IsBottleFeature && IsColorVariation(item);

    public bool IsOpenColorFeature() =>
        GameGlobalData.IsBottleFeature
        && (
            Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.START_COLOR_FEATURE_LEVEL
            || Purse.havedBottle
        );

    /// <summary>The piece has variants to open.</summary>
    public bool IsColorFeature(string item) =>
        families.GetValueOrDefault(item)?.Exists(IsColorVariation) == true;

    public List<KivoDressItemHolder>? GetColorFeatureItemHolders(string shown) =>
        families.GetValueOrDefault(shown);

    public string? GetShowItemHolder(string item) =>
        families.FirstOrDefault(family => family.Value.Exists(piece => piece.id == item)).Key;

    /// <summary>Opens a variant. The bottle is the caller's business.</summary>
    public void UnlcokItemHolder(string showId, string itemId, bool save)
    {
        Owner.BrandUnit.RewardDressIds([itemId], save: true);
        if (GetColorFeatureItemHolders(showId)?.Exists(IsColorVariation) == false)
            families.Remove(showId);
        Save2If(save);
    }

    public int GetBottleCount(CatalogsColorID color) =>
        Purse.BottleData.GetValueOrDefault(Name(color));

    public int GetAllBottlesCount() => Purse.BottleData.Values.Sum();

    /// <summary>Bottles come all together or not at all: ask before promising or charging for so many.</summary>
    public bool HasRoomForBottles(int count) => GetNeedBottles().Count >= count;

    /// <summary>The colour of each closed variant that no bottle is there for. Pieces of brands that she will have later need theirs, too.</summary>
    /// <param name="now">Only what a bottle would open at once: pieces of brands that she owns.</param>
    /// <param name="drawn">Bottles that she is about to get.</param>
    public List<CatalogsColorID> GetNeedBottles(
        bool now = false,
        List<CatalogsColorID>? drawn = null
    ) =>
        [
            .. families
                .Values.SelectMany(static set => set)
                .Where(item =>
                    IsColorVariation(item)
                    && (!now || Owner.BrandUnit.IsBrandPurchase(item.BrandID))
                )
                .GroupBy(static item => item.ColorID, static item => item.ColorID)
                .SelectMany(same =>
                    same.Skip(
                        GetBottleCount(same.Key) + (drawn?.Count(color => color == same.Key) ?? 0)
                    )
                ),
        ];

    public void ChangeBottleCount(CatalogsColorID color, int pAdd, bool save)
    {
        if (pAdd == 0)
            return;
        Purse.havedBottle |= pAdd > 0;
        Purse.BottleData[Name(color)] = Math.Max(GetBottleCount(color) + pAdd, 0);
        SaveIf(save);
    }

    public void RewardBottles(List<CatalogsColorID> colors, bool save)
    {
        foreach (var color in colors)
            ChangeBottleCount(color, 1, save: false);
        SaveIf(save);
    }

    /// <summary>
    /// Draws colours from a bag, so that no colour stays away for long, and only those that open something: at once, or else in a brand that she
    /// will have later. The caller gives the bottles, and asks before whether so many are needed.
    /// </summary>
    public List<CatalogsColorID> TryGetRandomBottles(
        int pCount,
        CatalogsColorID pAssignedColorId = CatalogsColorID.None
    )
    {
        if (Bag.Values.Sum() < pCount)
            Refill();
        var drawn = new List<CatalogsColorID>();
        if (pAssignedColorId != CatalogsColorID.None && GameGlobalData.IsAssignedBottleFeature)
        {
            drawn.Add(pAssignedColorId);
            GameGlobalData.ClearAssignedColorBottleId();
            pCount--;
        }
        for (int i = 0; i < pCount; i++)
        {
            // The very first bottle fits a piece that the first lessons show.
            var color = i == 0 && !Purse.havedBottle ? CatalogsColorID.Purple : Draw(drawn);
            Bag[Name(color)] = Math.Max(LeftOf(color) - 1, 0);
            drawn.Add(color);
        }
        Owner.SaveState2();
        return drawn;
    }

    CatalogsColorID Draw(List<CatalogsColorID> drawn)
    {
        var needs = GetNeedBottles(now: true, drawn);
        if (needs.Count == 0)
            needs = GetNeedBottles(now: false, drawn);
        if (Left().Count == 0)
            Refill();
        return Chance.Of(Left());

        List<CatalogsColorID> Left() =>
            [
                .. Enumerable
                    .Range(0, FullBag.Count)
                    .Select(static color => (CatalogsColorID)color)
                    .Where(color => LeftOf(color) > 0)
                    .Where(color => needs.Count == 0 || needs.Contains(color)),
            ];
    }

    int LeftOf(CatalogsColorID color) => Bag.GetValueOrDefault(Name(color));

    void Refill()
    {
        for (int color = 0; color < FullBag.Count; color++)
            Bag[color.ToString()] = Bag.GetValueOrDefault(color.ToString()) + FullBag[color];
    }

    static string Name(CatalogsColorID color) => ((int)color).ToString();
}
