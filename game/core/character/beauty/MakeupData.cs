using System.Numerics;
using SkiaSharp;

namespace Hemline;

public enum MakeupCategory
{
    Hair,
    Eyes,
    Lips,
    Eyelash,
    Eyeliner,
    Paint,
    EyeShadow,
    None,
}

/// <summary>A tab of the make-up table.</summary>
public sealed record MakeupCategoryData(MakeupCategory CategoryID, string m_IconNormalPath)
{
    public string m_IconSelectPath => $"{m_IconNormalPath}_s";
    public string m_ItemTemplates => "MakeupItem";
}

/// <summary>One choice; numbers begin with 1.</summary>
public sealed record MakeupItemData(MakeupCategory category, int index, string preFixIconName)
{
    public string Icon => $"{preFixIconName}_{index:D3}";
}

/// <summary>All that can be chosen at the make-up table, and how a client moves her head there.</summary>
public sealed class MakeupData
{
    /// <summary>Hairstyles up to this number are offered. Later ones belong to clients, and the last ones to men.</summary>
    public const int HairStyles = 17;

    static readonly (MakeupCategory Category, string Tab, string Icons, int Count)[] table =
    [
        (MakeupCategory.Hair, "hair", "icon_hair", HairStyles),
        (MakeupCategory.Eyes, "eye", "eyecolor", 18),
        (MakeupCategory.Lips, "lipstick", "lipstick", 18),
        (MakeupCategory.EyeShadow, "eyeshadow", "eyeshadow", 18),
    ];

    readonly List<MakeupCategoryData> categoryList =
    [
        .. table.Select(static row => new MakeupCategoryData(row.Category, row.Tab)),
    ];

    readonly Dictionary<MakeupCategory, List<MakeupItemData>> makeupItemDic = table.ToDictionary(
        static row => row.Category,
        static row =>
            Enumerable
                .Range(1, row.Count)
                .Select(index => new MakeupItemData(row.Category, index, row.Icons))
                .ToList()
    );

    public readonly KVAnimationData Head_Standby = new("head_standby"),
        Head_Eye = new("head_eye"),
        Head_Hair = new("head_hair"),
        Head_Mouth = new("head_mouth"),
        Head_Pose01 = new("head_pose01"),
        Head_Pose02 = new("head_pose02"),
        Head_Pose03 = new("head_pose03");

    public List<MakeupCategoryData> GetMakeupCategoryDataList() => categoryList;

    public MakeupCategoryData? GetMakeupCategoryData(MakeupCategory category) =>
        categoryList.Find(tab => tab.CategoryID == category);

    public List<MakeupItemData> GetMakeupItemDatas(MakeupCategory category) =>
        makeupItemDic.GetValueOrDefault(category) ?? [];

    /// <summary>Colour number n is at n - 1.</summary>
    public List<SKColor> GetMakeupHairColorList() => HairColorData.Instance.Swatches;

    public Vector2 GetGridSize(MakeupCategory category) =>
        new(121, category == MakeupCategory.Hair ? 154 : 121);
}
