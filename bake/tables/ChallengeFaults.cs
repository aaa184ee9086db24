/*
 * Checks the challenge tables and gives a line of text for each problem. Find joins four checks:
 * the boards' seats and prizes, rivals in clothes that players see first, requests that would read
 * wrongly, and battles. For a battle, the rival's outfit and the best one that a player could own
 * are rated by the same StyleScore, so that their points can be compared. The list is filled as
 * soon as Find is called, so the tables must be loaded before.
 */
using Hemline;
using static Hemline.CommonRewardType;

namespace Bake;

/// <summary>Looks for challenges that a player could not finish, understand or win, and for prizes that their boards cannot pay.</summary>
static class ChallengeFaults
{
    /// <summary>
    /// Players at each row of the board, 50 in all. Boards compares them in order, so neither the
    /// count of rows nor their sequence may differ.
    /// </summary>
    static readonly int[] seats = [1, 1, 1, 22, 25];

    public static IEnumerable<string> Find(KivoAssetConfigHolder clothes) =>
        [
            .. Boards(),
            .. Twins(clothes),
            .. GLDSync.OOTD.data.Concat<ChallengeConfig>(GLDSync.Outfit.data).SelectMany(Requests),
            .. GLDSync.Outfit.data.SelectMany(row =>
                Battle(row, clothes, !GameGlobalData.IsOutfitNoAccessories)
            ),
        ];

    static IEnumerable<string> Boards()
    {
        if (!GLDSync.OOTDRank.data.Select(row => row.PlayerCount).SequenceEqual(seats))
            yield return $"ootd_rank must seat {string.Join(", ", seats)} players";
        foreach (var row in GLDSync.OOTDRank.data.Where(row => row.FirstRewardType == item))
            yield return $"ootd_rank {row.Place}: an item can only stand in for a voucher";
        // Not the same list as for a won battle: a bottle is payable here and a ticket is not,
        // while Battle has it the other way round.
        foreach (var row in GLDSync.OutfitRank.data)
            if (row.FirstRewardType is not (cash or voucher or gem or energy or bottle))
                yield return $"outfit_rank {row.Place}: the board cannot pay {row.FirstRewardType}";
        foreach (var row in GLDSync.OutfitNpc.data)
            if (!GLDSync.Client.data.Exists(client => client.ClientID == row.NpcName))
                yield return $"outfit_npc {row.Id}: no client '{row.NpcName}' lends her face";
    }

    /// <summary>Whoever puts on the first piece that her catalogs show must not meet it on her rival.</summary>
    static IEnumerable<string> Twins(KivoAssetConfigHolder clothes)
    {
        // The piece with the lowest order in each category, among clothes of brand 0 that cost
        // cash. Accessories do not count.
        var first = clothes
            .ItemHolderDic.Values.Where(static piece =>
                piece is { BrandID: 0, cashCost: > 0 }
                && !CatalogsDataExtension.IsAccessory(piece.CategoryID)
            )
            .GroupBy(static piece => piece.CategoryID)
            .Select(static kind => kind.MinBy(static piece => piece.order)!.id)
            .ToHashSet();
        return GLDSync.OutfitNpc.data.SelectMany(rival =>
            rival
                .DressItems.Where(first.Contains)
                .Select(id => $"outfit_npc {rival.Id} wears {id}, which every player sees first")
        );
    }

    static IEnumerable<string> Requests(ChallengeConfig row)
    {
        var requests = row.RequestBeans;
        // Just custom requests are tested. One with both a category and a colour has two traits
        // and is named.
        if (requests.Exists(wish => wish.Type == RequestType.Custom && Traits(wish) > 1))
            yield return $"{row.MissionId}: a request reads as one of category, colour and style, so it may name only one";
        if (
            requests.Exists(wish => wish.IsAccRequired)
            && (
                !requests[^1].IsAccRequired
                || requests.Exists(wish => wish.Amount == RequestAmount.All)
            )
        )
            yield return $"{row.MissionId}: accessories are asked for last, and never beside All";
    }

    /// <summary>
    /// An ID below zero means that the trait is not asked for, so 0 is a real one and counts.
    /// </summary>
    static int Traits(RequestBean wish) =>
        (wish.CategoryID >= 0 ? 1 : 0)
        + (wish.ColorID >= 0 ? 1 : 0)
        + (wish.FeatureID >= 0 ? 1 : 0);

    /// <summary>A player fights about four battles a level, and owns what is free and what cash opened at earlier levels.</summary>
    static IEnumerable<string> Battle(
        OutfitConfigData row,
        KivoAssetConfigHolder clothes,
        bool hasAccessories
    )
    {
        string name = row.MissionId + (hasAccessories ? "" : " without accessories");
        // Whole division moves the level up every four battles: OutfitId 1 is fought at the
        // opening level, 2 to 5 one level later and 6 to 9 two later.
        int level = GameGLDConfig.OUTFIT_OPEN_LEVEL + (row.OutfitId + 2) / 4;
        // A brand that costs cash counts from one level after it unlocks: with lockLevel 5 its
        // pieces are owned from 6, those of a free brand from 5. Pieces of a brand that costs
        // gems, or that is not in the table, drop out.
        var owned = clothes.ItemHolderDic.Values.Where(piece =>
            piece.colorGroup is not (2 or 4)
            && (hasAccessories || !CatalogsDataExtension.IsAccessory(piece.CategoryID))
            && GLDSync.Brand.data.Find(brand => brand.brandId == piece.BrandID)
                is { UnlockPriceGem: 0 } brand
            && brand.lockLevel + (brand.UnlockPriceCash > 0 ? 1 : 0) <= level
        );
        // An unknown rival wears nothing here, and is rated as an empty outfit.
        var rival = GLDSync.OutfitNpc.data.Find(npc => npc.Id == row.NpcId)?.DressItems ?? [];
        int toBeat = new StyleScore(clothes.GetItemHolders(rival), row.StyleIds).Total;
        if (row.RewardType is not (cash or voucher or gem or energy or ticket))
            yield return $"{name}: a win cannot pay {row.RewardType}";
        // Null means that no outfit meets the requests, which is not the same as a low score.
        // Against a rival of 100 points, a best of 100 to 200 passes, while 99 and 201 are named.
        if (BestScore(row, owned.ToLookup(piece => piece.CategoryID)) is not { } best)
            yield return $"{name}: no outfit at level {level} meets the requests";
        else if (best < toBeat || best > 2 * toBeat)
            yield return $"{name}: the rival's {toBeat} points should be between half and all of the {best} that level {level} allows";
    }

    static int? BestScore(
        OutfitConfigData row,
        ILookup<CatalogsCategoryID, KivoDressItemHolder> pieces
    )
    {
        var forClothes = row.RequestBeans.FindAll(wish => !wish.IsAccRequired);
        // The strongest piece of each accessory category, rated alone. Picking them one by one,
        // like the choice in Looks, counts on points that simply add up. When accessories are off,
        // the pieces hold none and this list is empty.
        var accessories = pieces
            .Where(kind => CatalogsDataExtension.IsAccessory(kind.Key))
            .Select(kind => kind.MaxBy(piece => Points([piece]))!)
            .ToList();
        // Looks goes through a suit's categories and joins one piece of each with all looks of the
        // rest. Pieces are grouped by the requests they meet, so two categories with 3 and 2
        // groups make 6 looks, however many pieces there are. The empty look at the end is what
        // the joining starts from, and a category without pieces leaves the suit with no look. The
        // accessories are the same for all looks, so their test lets through all or none. Max over
        // int? gives null when nothing is left, where int would throw.
        return GameGLDBrandUnit
            .Suits.SelectMany(Looks)
            .Where(look => GameGLDBrandUnit.CheckRequest(look, forClothes))
            .Where(_ =>
                GameGLDBrandUnit.CheckRequest(accessories, [.. row.RequestBeans.Except(forClothes)])
            )
            .Max(look => (int?)Points([.. look, .. accessories]));

        int Points(List<KivoDressItemHolder> look) => new StyleScore(look, row.StyleIds).Total;

        // Of the pieces that meet the same requests, only the strongest matters.
        IEnumerable<List<KivoDressItemHolder>> Looks(CatalogsCategoryID[] form) =>
            form is [var category, .. var rest]
                ? from alike in pieces[category]
                    .GroupBy(piece =>
                        string.Concat(forClothes.Select(wish => wish.IsFullyMetBy(piece)))
                    )
                from look in Looks(rest)
                select (List<KivoDressItemHolder>)[alike.MaxBy(piece => Points([piece]))!, .. look]
                :
                [
                    [],
                ];
    }
}
