namespace Hemline;

/// <summary>The salon has tabs for the first eight.</summary>
public enum DecorationCategory
{
    Bag,
    Bracelet,
    Earring,
    Haircolor,
    Haircolorstripe,
    Hairstyle,
    Necklace,
    Shades,
    Coat,
    Dress,
    Pants,
    Shirt,
    Shoes,
    Skincolor,
    Skirt,
}

/// <summary>One tab of the salon.</summary>
public sealed record DecorationCategoryData(
    DecorationCategory CategoryID,
    string m_IconNormalPath,
    int ItemCount = 6
)
{
    public string m_IconSelectPath => $"{m_IconNormalPath}_s";
    public string m_ItemTemplates => "Decoration_Item";

    /// <summary>No tab has a scene or a clip of its own.</summary>
    public string sceneID => "";
    public string m_Animation => "";

    /// <summary>Whatever is not worn at the head needs a step back to be seen.</summary>
    public bool IsClose =>
        CategoryID is not (DecorationCategory.Bag or DecorationCategory.Bracelet);
}

/// <summary>The salon's tabs, in their order on the screen.</summary>
public sealed class DecorationData
{
    readonly List<DecorationCategoryData> categoryList =
    [
        new(DecorationCategory.Shades, "icon_sunglasses"),
        new(DecorationCategory.Bracelet, "icon_bracelets"),
        new(DecorationCategory.Earring, "icon_earrings"),
        new(DecorationCategory.Necklace, "icon_necklaces"),
        new(DecorationCategory.Bag, "icon_bags"),
        new(DecorationCategory.Hairstyle, "icon_hairstyle", 10),
        new(DecorationCategory.Haircolor, "icon_haircolor"),
        new(DecorationCategory.Haircolorstripe, "icon_haircolorstripes"),
    ];

    public DecorationCategoryData? GetCategoryData(DecorationCategory category) =>
        categoryList.Find(data => data.CategoryID == category);

    public DecorationCategory[] GetCategoryArray() =>
        [.. categoryList.Select(static data => data.CategoryID)];
}

public sealed class DecorationCategoryBtnClickSignal : Signal<DecorationCategoryButton>;

public sealed class DecorationItemBtnClickSignal : Signal<DecorationItemButton>;

/// <summary>A module for scenes in which the salon can open.</summary>
public sealed class DecorationModule : KivoModuleBase
{
    protected override void InitSignals()
    {
        Bind<DecorationCategoryBtnClickSignal>();
        Bind<DecorationItemBtnClickSignal>();
    }

    protected override void InitDatas() => Bind<DecorationData>();
}
