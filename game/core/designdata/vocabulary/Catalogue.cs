/*
 * Numbers what a wish can ask for. In categories, styles and colours the real choices start at 0
 * and Any and None lie below, so a test for >= 0 finds a real choice. The names count too: they
 * become text keys, and for colours and styles also the IDs of their word forms, so a renamed
 * member loses its texts.
 */
namespace Hemline;

/// <summary>
/// Grammar finds a noun's gender at value + 1, so Dress reads the second letter of a language's
/// string. A new or moved member needs the same change in those strings.
/// </summary>
public enum CatalogsCategoryID
{
    Any = -2,
    None,
    Dress,
    Shirt,
    Skirt,
    Pants,
    Shoes,
    Coat,
    Shades,
    Earring,
    Necklace,
    Bracelet,
    Bag,
    Accessories,
}

/// <summary>The styles that clients ask for.</summary>
public enum CatalogsFeatureID
{
    Any = -2,
    None,
    Romantic,
    Swag,
    Casual,
    Glam,
    Party,
    Denim,
    Sporty,
    Sparkle,
    Sneakers,
    Designer,
}

public enum CatalogsColorID
{
    Any = -2,
    None,
    Red,
    Pink,
    Orange,
    Yellow,
    Green,
    Blue,
    Purple,
    Silver,
    Gold,
    White,
    Grey,
    Black,
    Brown,
    Multicolor,
}

/// <summary>Modes in which a piece may be worn.</summary>
[Flags]
public enum ItemUseRange
{
    /// <summary>
    /// Single bits, so that modes combine: NormalMission with TLE is 5.
    /// </summary>
    None = 0,
    NormalMission = 1,
    PersonalCloset = 2,
    TLE = 4,
    OOTD = 8,
    PickStyle = 16,
    Others = 32,
}

/// <summary>The styles that a jury scores.</summary>
public enum OutfitStyleID
{
    /// <summary>
    /// None is 0 in this enum, so &gt;= 0 does not mean a real style here.
    /// </summary>
    Any = -1,
    None,
    Simple,
    Elegant,
    Cute,
    Trendy,
    Sexy,
}

public enum OutfitBackground
{
    None,
    PoolParty,
    CruiseShip,
    Club,
    RedCarpet,
    Street,
    Villa,
}
