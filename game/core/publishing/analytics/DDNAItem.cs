namespace Hemline;

/// <summary>So many of one thing, in a transaction. Clothes also have an id, their features as a tag, and 1 when the client asked for them.</summary>
public sealed record DDNAItem(
    int itemAmount,
    string itemName,
    string itemType,
    string itemID = "NA",
    string itemTag = "NA",
    int itemRequirement = 0
)
{
    internal Dictionary<string, object?>? GetData() =>
        itemID == "NA"
            ? QXPAnalyticsHelper.GenerateItem(itemAmount, itemName, itemType)
            : QXPAnalyticsHelper.GenerateItem(
                itemAmount,
                $"{itemID}/{itemTag}",
                $"{itemType}/{itemName}/{itemRequirement}"
            );
}
