/*
 * Gives places on the body a bit each, so that IsCoverLayerConflicted finds a clash with one AND:
 * Dress & Top_Coat leaves 1 << 10, which is not 0. Names in coverLayerId are parsed to these
 * members, so renaming one breaks data that uses it.
 */
namespace Hemline;

/// <summary>What a piece covers. Two pieces that share a layer cannot be worn together.</summary>
[Flags]
public enum KivoDressCoverLayer
{
    None = 0,
    Head_Skin = 1,
    Head_Eyeball = 1 << 1,
    Head_Eyebrow = 1 << 2,
    Head_Eyelash = 1 << 3,
    Head_Hair = 1 << 4,
    Head_Hat = 1 << 5,
    Head_Glasses = 1 << 6,
    Head_Earring = 1 << 7,
    Top_Skin = 1 << 8,
    Top_Underwear = 1 << 9,
    Top_Coat = 1 << 10,
    Top_Necklace = 1 << 11,
    Top_Bracelet = 1 << 12,
    Top_Gloves = 1 << 13,
    Bottom_Skin = 1 << 14,
    Bottom_Underwear = 1 << 15,
    Bottom_Stocking = 1 << 16,
    Bottom_Pants = 1 << 17,
    Bottom_Shoes = 1 << 18,
    Top_Backpack = 1 << 19,
    Other_Prop = 1 << 20,
    Head_headphone = 1 << 21,
    hand_tracker = 1 << 23,
    /// <summary>
    /// Skips bit 23, which is hand_tracker, so the two do not conflict.
    /// </summary>
    Hand_smartwatch = 1 << 22 | 1 << 24 | 1 << 25,
    Body = Top_Skin | Bottom_Skin,
    Dress = Top_Underwear | Top_Coat | Bottom_Pants,
    Spa_Hat = Head_Hair | Head_Hat,
    Other_Prop_Glasses = Other_Prop | Head_Glasses,
}
