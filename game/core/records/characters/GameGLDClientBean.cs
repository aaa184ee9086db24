using Newtonsoft.Json;

namespace Hemline;

/// <summary>A client: a row of the table, or a mission's own copy that may be made up.</summary>
public sealed class GameGLDClientBean : GameGLDCharacterBean
{
    public string ClientID = "";

    [TextKey("first")]
    public string ClientFirstName = "";

    [TextKey("family")]
    public string ClientFamilyName = "";

    [TextKey("about")]
    public string ClientDescription = "";

    /// <summary>The number in the names of her pictures.</summary>
    public int ClientIndex;
    public bool IsShowUI;

    /// <summary>Below 0 she is missing from the list of clients.</summary>
    public int ClientOrder;
    public int LevelUnlock;
    public List<string> DressIds = [];

    public GameGLDClientBean()
    {
        RoleId = GameRoleID.Client;
        RoleConfigId = "client";
    }

    [JsonIgnore]
    public string ClientName => $"{Language.Get(ClientFirstName)} {Language.Get(ClientFamilyName)}";

    /// <summary>A copy to make up. It starts without eye shadow.</summary>
    public GameGLDClientBean Clone()
    {
        var copy = (GameGLDClientBean)MemberwiseClone();
        copy.DressIds = [.. DressIds];
        copy.EyeshadowIndex = 0;
        return copy;
    }
}
