/*
 * Checks which pieces a character wears after a series of changes, given as a line of words. After
 * builds a small wardrobe from two JSON categories and starts with the skin alone. For each word
 * the dress data first plans what has to come off and what has to go on, and only then does the
 * loop carry the plan out.
 */
namespace Tests;

/// <summary>What displaces what, and what comes back.</summary>
public sealed class DressPlanTests
{
    /// <summary>
    /// Pieces without a layer of their own take the category's, so top and top2 compete for
    /// Top_Coat, while pin and brooch have none and go together. The number 131072 is the layer the
    /// dress calls Bottom_Pants, which is why it displaces the trousers.
    /// </summary>
    const string Main =
            """
                { "id": "clothes", "isMain": true, "coverLayerId": "Top_Coat", "itemHolders": [
                    { "id": "top" }, { "id": "top2", "cashCost": 5 },
                    { "id": "vest", "coverLayerId": "Top_Underwear" },
                    { "id": "trousers", "coverLayerId": "131072" },
                    { "id": "dress", "coverLayerId": "Top_Underwear,Top_Coat,Bottom_Pants" },
                    { "id": "skin", "coverLayerId": "Body" } ] }
                """,
        Extras =
            """
                { "id": "extras", "itemHolders": [
                    { "id": "bag", "coverLayerId": "Other_Prop" }, { "id": "pin" }, { "id": "brooch" },
                    { "id": "cape", "coverLayerId": "Top_Coat" } ] }
                """;

    /// <summary>A word puts on, a minus takes off; pieces joined by commas are asked for at once.</summary>
    [Theory]
    [InlineData("top vest trousers dress", "dress skin")]
    [InlineData("top vest trousers dress -dress", "skin top trousers vest")]
    [InlineData("top vest trousers dress top2", "skin top2 trousers vest")]
    [InlineData("top -top", "skin top")]
    [InlineData("top top2 -top2", "skin top")]
    [InlineData("top cape -cape", "skin top")]
    [InlineData("trousers dress,top", "skin top")]
    [InlineData("bag -bag -skin", "skin")]
    [InlineData("pin brooch pin nothing", "brooch pin skin")]
    public void Pieces_that_share_a_layer_displace_each_other_and_main_ones_come_back(
        string changes,
        string worn
    ) => Assert.Equal(worn.Split(' '), After(changes).Order());

    /// <summary>
    /// Removing bag and then pin frees the second and the third place. The top takes the third,
    /// freed last, and the brooch the second.
    /// </summary>
    [Fact]
    public void A_new_piece_takes_the_place_in_the_order_that_was_freed_last() =>
        Assert.Equal(
            ["skin", "brooch", "top", "vest"],
            After("skin bag pin vest -bag -pin top brooch")
        );

    static IEnumerable<string> After(string changes)
    {
        var root = new KivoAssetConfigHolder();
        root.LinkCategories([
            Json.Read<KivoDressCategoryHolder>(Main)!,
            Json.Read<KivoDressCategoryHolder>(Extras)!,
        ]);
        Assert.Equal(0, root.GetItemHolder("top2")!.cashCost); // prices come from the tables alone
        var data = new KivoRoleDressData(root.ItemHolderDic, ["skin"]);
        foreach (string change in changes.Split(' '))
        {
            string[] ids = change.TrimStart('-').Split(',');
            // The minus stands before the whole group, so it holds for every id joined by commas.
            var (off, on) =
                change[0] == '-'
                    ? data.PrepareRemoveDressItems(ids)
                    : data.PrepareAddDressItems(ids);
            // Off comes before on, so that a new piece finds its layer and its place in the order
            // already free.
            off.ForEach(item => data.RemoveDress(item.id));
            on.ForEach(item => data.AddDress(new(item, [])));
        }
        return data.Worn.Select(set => set.ItemHolder.id);
    }
}
