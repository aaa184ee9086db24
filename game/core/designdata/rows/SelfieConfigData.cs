namespace Hemline;

/// <summary>The brand promotion of a level.</summary>
public sealed class SelfieConfigData
{
    public int level;
    public int energyCost;
    public int postLikes;
    public SelfieConfigItemData ConfigItem = new();
}
