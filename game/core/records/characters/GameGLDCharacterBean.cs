using Newtonsoft.Json;

namespace Hemline;

/// <summary>How somebody looks. Numbers name textures and hair styles.</summary>
public abstract class GameGLDCharacterBean
{
    public GameRoleID RoleId;
    public string RoleConfigId = "";
    public int HairColor;
    public int HairShape;
    public int EyecolorIndex = 1;
    public int EyelashIndex = 1;
    public int LipstickColorIndex = 1;
    public int EyelinerIndex;
    public int EyeshadowIndex;
    public int FacepaintingIndex;
    public int FaceshapeIndex = 1;
    public int SkinIndex = 1;

    /// <summary>Names the figure in the scene and the outfit kept for it.</summary>
    [JsonIgnore]
    public string RoleKey => $"{RoleConfigId}|{RoleId}";
}
