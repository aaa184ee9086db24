namespace Hemline;

/// <summary>A rival in the outfit battle.</summary>
public sealed class OutfitNpcConfigData
{
    public string Id = "";
    public string NpcName = "";
    public OutfitBackground BackgroundId;
    public List<string> DressItems = [];
}
