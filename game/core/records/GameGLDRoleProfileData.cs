using Newtonsoft.Json;

namespace Hemline;

/// <summary>Somebody in the style ranking: the player and 49 others.</summary>
public sealed class GameGLDRoleProfileData
{
    public string RoleKey = "";
    public string NickName = "";

    /// <summary>The player's, until she names herself.</summary>
    public const string Unnamed = "You";
    public int RankingChange;
    public int Ranking;

    /// <summary>Cash.</summary>
    public KivoCurrencyData Currency = new();

    /// <summary>Likes.</summary>
    public KivoNumericalLevelData Fans = new();
    public int OotdRankScore;
    public bool IsSilhouette;

    /// <summary>The name as boards and settings show it.</summary>
    [JsonIgnore]
    public string ShownName => NickName == Unnamed ? Language.Get("game_txt_common_you") : NickName;

    public string RankIconAssetPath => $"RankIcons/{(IsSilhouette ? "role_silhouette" : RoleKey)}";
}
