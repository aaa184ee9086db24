namespace Hemline;

/// <summary>Clothes and brands that the player owns.</summary>
public sealed class GameGLDBrandData
{
    public Dictionary<string, bool> WearedDressIds = [];

    /// <summary>Owned piece by piece.</summary>
    public List<string> RewardDressIds = [];

    /// <summary>The pieces that are set aside as somebody's prize; no other prize takes them.</summary>
    public List<string> ExcludeUnRewardDressIds = [];
    public List<int> PurBrands = [];

    /// <summary>Brands that are no longer new; null in records from before anybody asked.</summary>
    public List<int>? TrackedBrandIds;
}
