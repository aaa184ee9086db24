namespace Hemline;

public sealed class DressItemPriceBean
{
    public string ID = "";
    public int cashCost;
    public int cashSell;
    public int unlockGem;
    public int order;

    /// <summary>0 for a piece without colour variants, 1 and 3 for the shown piece of a set, 2 and 4 for its variants.</summary>
    public int colorGroup;
    public ItemUseRange useRange;
    public List<OutfitStyleID> StyleIds = [];

    /// <summary>The points for Simple, Elegant, Cute, Trendy and Sexy.</summary>
    public List<int> StyleScores = [];
    public int OutfitHeart;
}
