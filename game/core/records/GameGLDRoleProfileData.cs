namespace Hemline;

/// <summary>Somebody in the style ranking: the player and 49 others.</summary>
public sealed class GameGLDRoleProfileData
{
    public string RoleKey = "";
    public string NickName = "";
    public int RankingChange;
    public int Ranking;

    /// <summary>Cash.</summary>
    public KivoCurrencyData Currency = new();

    /// <summary>Likes.</summary>
    public KivoNumericalLevelData Fans = new();
    public int OotdRankScore;
    public bool IsSilhouette;

    public string RankIconAssetPath => $"RankIcons/{(IsSilhouette ? "role_silhouette" : RoleKey)}";
}
