/*
 * Keeps the records of the player's characters and of her clients, from which figures are dressed
 * and made up. InitConfig fills the client table from the configuration; ValidateInit completes
 * the saved state with default characters, a list of purchased pieces and a selected character.
 * The order inside ValidateInit matters, because purchases are gathered from the characters'
 * outfits and the selection is looked up among the characters. Characters live in the saved state,
 * clients only in the table in memory.
 */
using SkiaSharp;
using static Hemline.GameGLDConfig;

namespace Hemline;

/// <summary>What a character may not be without.</summary>
public enum DressType
{
    /// <summary>
    /// The values serve as indexes into the outfits of GetRoleDefaultTDress, so their order has to
    /// match those lists: Shoes is 2 and picks the third piece.
    /// </summary>
    Top,
    Bottom,
    Shoes,
}

/// <summary>Who people are and how they look: the player's five characters and her clients.</summary>
public sealed partial class GameGLDCharacterUnit : GameGLDControlUnitBase
{
    /// <summary>
    /// Ordered as DressType is: shirt, pants, shoes. Defaults and GetDefaultBasicDressIds give out
    /// copies, so that a changed outfit leaves this shared list as it was.
    /// </summary>
    static readonly List<string> basic =
    [
        EMPLOYEE_DEF_CASUAL_SHIRT_001_003,
        EMPLOYEE_DEF_SWAG_PANTS_001_001,
        EMPLOYEE_DEF_CASUAL_SHOES_002_002,
    ];

    /// <summary>
    /// Each read builds new objects, so the ones that ValidateInit puts into the saved state are
    /// not shared with a later read. RoleConfigId is missing here because ValidateInit derives it.
    /// An outfit may have just two pieces, a dress and shoes, so these lists cannot be indexed by
    /// DressType.
    /// </summary>
    static GameGLDEmployeeBean[] Defaults =>
        [
            new()
            {
                RoleId = GameRoleID.Kivo,
                roleNickName = "Nell",
                SkinColor = Skin(0.631f, 0.596f, 0.596f),
                HairColor = 1,
                HairShape = 1,
                roleCurDressIds = [.. basic],
            },
            new()
            {
                RoleId = GameRoleID.Kivo2,
                roleNickName = "Imani",
                SkinColor = Skin(0.573f, 0.486f, 0.416f),
                HairColor = 20,
                HairShape = 4,
                roleCurDressIds =
                [
                    EMPLOYEE_DEF_CASUAL_SHIRT_001_005,
                    EMPLOYEE_DEF_SWAG_PANTS_001_003,
                    basic[2],
                ],
            },
            new()
            {
                RoleId = GameRoleID.Kivo3,
                roleNickName = "Kaveri",
                SkinColor = Skin(0.456f, 0.349f, 0.215f),
                HairColor = 20,
                HairShape = 3,
                roleCurDressIds =
                [
                    EMPLOYEE_DEF_CASUAL_SHIRT_001_002,
                    EMPLOYEE_DEF_SWAG_PANTS_001_002,
                    basic[2],
                ],
            },
            new()
            {
                RoleId = GameRoleID.Kivo4,
                roleNickName = "Suyin",
                SkinColor = Skin(0.612f, 0.597f, 0.587f),
                HairColor = 22,
                HairShape = 4,
                FaceshapeIndex = 14,
                SkinIndex = 14,
                EyecolorIndex = 4,
                EyelashIndex = 8,
                LipstickColorIndex = 0,
                roleCurDressIds =
                [
                    EMPLOYEE_DEF_CASUAL_DRESS_002_001,
                    EMPLOYEE_DEF_DESIGNER_SHOES_004_001,
                ],
            },
            new()
            {
                RoleId = GameRoleID.Kivo5,
                roleNickName = "Freya",
                SkinColor = Skin(0.631f, 0.596f, 0.596f),
                HairColor = 22,
                HairShape = 17,
                FaceshapeIndex = 15,
                SkinIndex = 15,
                EyecolorIndex = 8,
                EyelashIndex = 8,
                LipstickColorIndex = 18,
                roleCurDressIds =
                [
                    EMPLOYEE_DEF_CASUAL_SHIRT_005_001,
                    EMPLOYEE_DEF_CASUAL_PANTS_004_002,
                    EMPLOYEE_DEF_CASUAL_SHOES_001_001,
                ],
            },
        ];

    /// <summary>
    /// Keyed by ClientID.
    /// </summary>
    readonly Dictionary<string, GameGLDClientBean> clients = [];

    protected override string Key => "GameGLDCharacterUnit";

    GameGLDCharacterData Data => GLDStateModel.CharacterData;

    /// <summary>The player's characters by their role key.</summary>
    public Dictionary<string, GameGLDEmployeeBean> EmployeeBeans => Data.SavedEmployeeBeansDic;
    /// <summary>
    /// Non-null only once ValidateInit has chosen a character; do not read it earlier.
    /// </summary>
    public GameGLDEmployeeBean SelectEmployeeBean => Data.SelectedEmployeeBean!;

    /// <summary>
    /// Channels run from 0 to 1 and become bytes, so 0.631 ends up at about 161 of 255. The colour
    /// is opaque.
    /// </summary>
    static SKColor Skin(float r, float g, float b) => (SKColor)new SKColorF(r, g, b);

    protected override void InitConfig()
    {
        // TryAdd keeps the first of two clients with the same ID and lets a repeated run pass
        // without an exception.
        foreach (var client in GLDSync.Client.data)
            clients.TryAdd(client.ClientID, client);
    }

    protected override void ValidateInit()
    {
        // Defaults go only into a state without any characters; existing ones are not topped up or
        // overwritten.
        if (EmployeeBeans.Count == 0)
            foreach (var employee in Defaults)
            {
                // Kivo2 becomes "kivo2", whatever the language of the device.
                employee.RoleConfigId = employee.RoleId.ToString().ToLowerInvariant();
                EmployeeBeans[employee.RoleKey] = employee;
            }
        // Starting outfits count as purchased. Distinct is needed because characters share pieces:
        // basic[2] is in three default outfits but is listed once.
        if (Data.PcPurchasedItemList.Count == 0)
            Data.PcPurchasedItemList =
            [
                .. EmployeeBeans.Values.SelectMany(employee => employee.roleCurDressIds).Distinct(),
            ];
        // The selected character and her entry are one object, so that a change to one shows in the other.
        Data.SelectedEmployeeBean =
            GetEmployeeBeanByRoleKey(Data.SelectedEmployeeBean?.RoleKey ?? "")
            ?? EmployeeBeans.Values.First();
    }

    /// <summary>
    /// A role that nobody has leaves the selection unchanged and saves nothing. Otherwise the entry
    /// itself is selected, not a copy, which keeps the two one object.
    /// </summary>
    public void ChangeSelectEmployee(GameRoleID role)
    {
        if (EmployeeBeans.Values.FirstOrDefault(e => e.RoleId == role) is not { } employee)
            return;
        Data.SelectedEmployeeBean = employee;
        Owner.SaveState();
    }

    /// <summary>
    /// Null for an unknown key; the key itself must not be null, or the lookup throws.
    /// </summary>
    public GameGLDEmployeeBean? GetEmployeeBeanByRoleKey(string key) =>
        EmployeeBeans.GetValueOrDefault(key);

    /// <summary>The caller saves.</summary>
    public void SynchronizeBeansDataToDic() =>
        EmployeeBeans[SelectEmployeeBean.RoleKey] = SelectEmployeeBean;

    /// <summary>
    /// A null ID is caught first because the dictionary would throw on it. An unknown ID gives null
    /// as well.
    /// </summary>
    public GameGLDClientBean? GetClientBeanByID(string? id) =>
        id is null ? null : clients.GetValueOrDefault(id);

    public List<GameGLDClientBean> GetAllClients() => [.. clients.Values];

    /// <summary>Faces of their own; the other three share one.</summary>
    public static bool IsEmployeeNeedSetFaceShape(GameRoleID role) =>
        role is GameRoleID.Kivo4 or GameRoleID.Kivo5;

    /// <summary>
    /// A copy, which the caller may change without touching the shared list.
    /// </summary>
    public List<string> GetDefaultBasicDressIds() => [.. basic];

    /// <summary>What a character puts on when she would be without.</summary>
    public string? GetRoleDefaultTDress(string? roleKey, DressType type) =>
        roleKey switch
        {
            "kivo|Kivo" => basic,
            "kivo2|Kivo2" =>
            [
                EMPLOYEE_DEF_CASUAL_SHIRT_001_005,
                EMPLOYEE_DEF_SWAG_PANTS_001_003,
                basic[2],
            ],
            "kivo3|Kivo3" or "kivo4|Kivo4" or "kivo5|Kivo5" =>
            [
                EMPLOYEE_DEF_CASUAL_SHIRT_001_002,
                EMPLOYEE_DEF_SWAG_PANTS_001_002,
                basic[2],
            ],
            _ => (List<string>)[],
        }
            is { Count: > 0 } outfit
            ? outfit[(int)type]
            : null;
}
