/*
 * Checks the loaded tables against each other and yields one readable line for each fault. The
 * constructor collects the known IDs into sets, and References walks all tables by reflection to
 * find names that are not in them. The other methods each test one rule of the game, such as
 * prices, energy, chances or colour families. Find runs them all; those that need clothes share
 * one holder built from the tables. The tables must be loaded before an object is made, because
 * the sets are filled then and not refreshed.
 */
using System.Collections;
using System.Reflection;
using Hemline;

namespace Bake;

/// <summary>Looks for what the tables name but nobody has, and for rows that the rules could not live with.</summary>
sealed class TableFaults
{
    readonly HashSet<string> items = [.. GLDSync.Items.data.Select(row => row.ID)];
    readonly HashSet<string> clients = [.. GLDSync.Client.data.Select(row => row.ClientID)];
    readonly HashSet<int> brands = [.. GLDSync.Brand.data.Select(row => row.brandId)];
    /// <summary>
    /// Looks come from two tables, and a ClothesIds entry may name a row of either. The talks below
    /// are pooled in the same way.
    /// </summary>
    readonly HashSet<string> looks =
    [
        .. GLDSync.PickStyleClothes.data.Select(row => row.ConfigID),
        .. GLDSync.QuickStyleClothes.data.Select(row => row.ConfigID),
    ];
    readonly HashSet<string> talks =
    [
        .. GLDSync.OOTDDialog.data.Select(row => row.Id),
        .. GLDSync.OutfitDialog.data.Select(row => row.Id),
    ];

    public IEnumerable<string> Find()
    {
        var clothes = KivoAssetConfigHolder.FromTables();
        // The list is built in full before it is returned, so all checks have run once Find is
        // back.
        return
        [
            .. References(),
            .. Pieces(),
            .. Orders(clothes),
            .. ChallengeFaults.Find(clothes),
            .. AchievementFaults.Find(clothes),
            .. Covers(clothes),
            .. Families(),
            .. Bottles(),
            .. Sums(),
            .. Levels(),
            .. Leagues(),
            .. Presents(),
            .. Energy(),
            .. Stars(),
        ];
    }

    /// <summary>A career on another computer names clothes by their short numbers, and a brand sells all that it has.</summary>
    static IEnumerable<string> Pieces()
    {
        foreach (var twins in GLDSync.Items.data.GroupBy(piece => piece.ShortID))
            if (twins.Count() > 1)
                yield return $"items {string.Join(", ", twins.Select(piece => piece.ID))}: the same ShortID, {twins.Key}";
        // Only pieces with a BrandID of zero or more need a price; a negative one means that the
        // piece belongs to no brand.
        var priced = GLDSync.ItemsPrice.data.Select(piece => piece.ID).ToHashSet();
        foreach (var piece in GLDSync.Items.data)
            if (piece.BrandID >= 0 && !priced.Contains(piece.ID))
                yield return $"items {piece.ID}: items_price has no row for it";
        var unbranded = GLDSync.Items.data.Where(piece => piece.BrandID < 0).ToLookup(p => p.ID);
        foreach (var piece in GLDSync.ItemsPrice.data)
            if (piece.unlockGem > 0 && unbranded.Contains(piece.ID))
                yield return $"items_price {piece.ID}: it costs gems, but belongs to no brand";
    }

    /// <summary>A battle's card has room for five stars, and a piece without any would look worthless.</summary>
    static IEnumerable<string> Stars() =>
        GLDSync
            .ItemsPrice.data.Where(piece => piece.OutfitHeart is < 1 or > 5)
            .Select(piece =>
                $"items_price {piece.ID}: its points make {piece.OutfitHeart} stars, not one to five"
            );

    /// <summary>Rivals' likes rise from the first league's last place to the last league's first.</summary>
    static IEnumerable<string> Leagues()
    {
        var rows = GLDSync.GeneralRank.data;
        // Each row is paired with the next, so the rows must stand in rising order. Equal numbers
        // are a fault too: after 100, another 100 is reported on the second row.
        return rows.Zip(rows.Skip(1))
            .Where(pair => pair.First.LikeFlag >= pair.Second.LikeFlag)
            .Select(pair => $"general_rank {pair.Second.RewardDataId} asks for too few likes");
    }

    /// <summary>A missed day of the festival is made up for gems, which must not buy fewer gems.</summary>
    static IEnumerable<string> Presents()
    {
        int[] prices = GameGLDConfig.FESTIVAL_CALENDER_REMEDY_SIGN;
        // The index counts all rows of the calendar, not only those with gems, because it is taken
        // before the filter. Rows beyond the end of the price list use its last price: with three
        // prices, the sixth row uses the third. A gift equal to the price is reported as well.
        return GLDSync
            .FestivalCalendar.data.Where(
                (day, missed) =>
                    day.rewardType == CommonRewardType.gem
                    && day.remedyRewardCount <= prices[Math.Min(missed, prices.Length - 1)]
            )
            .Select(day =>
                $"calendar_festival {day.ConfigID}: made up late it may cost more gems than it gives"
            );
    }

    IEnumerable<string> References()
    {
        // Properties that are null or have no "data" are passed over. A new table with "data" is
        // therefore checked without being listed here.
        foreach (var table in typeof(GLDSync).GetProperties())
            if (table.GetValue(null) is { } rows && rows.GetType().GetProperty("data") is { } data)
                foreach (object row in (IEnumerable)data.GetValue(rows)!)
                foreach (string fault in References(row))
                    yield return $"{table.Name}, {(row as MissionConfigBean)?.MissionID ?? Start(Json.Write(row))}: {fault}";
    }

    /// <summary>
    /// Members are judged by their names alone, so a new member that refers to another table is
    /// checked only if its name is in the switch below.
    /// </summary>
    IEnumerable<string> References(object row)
    {
        foreach (
            var member in row.GetType().GetMembers().Where(m => m is FieldInfo or PropertyInfo)
        )
        {
            // Properties without a setter are not read and count as null, so that no computed
            // property runs here.
            object? value =
                member is FieldInfo field ? field.GetValue(row)
                : ((PropertyInfo)member).CanWrite ? ((PropertyInfo)member).GetValue(row)
                : null;
            // The first matching name decides, so a member listed by name never reaches the text
            // check at the end. That check relies on RowMaker, which stores an empty string when a
            // single text's key is unknown. Members with several texts, or marked as compact, are
            // exempt from it.
            var missing = member.Name switch
            {
                "ClientID" or "ClientId" or "ModelID" => Missing(value, clients),
                "DressIds" or "DressItems" or "ItemIds" or "ModelDressIds" => Missing(value, items),
                "ClothesIds" => Missing(value, looks),
                "PhonePreID" or "PhonePostID" => Missing(value, talks),
                "NpcId" => Missing(value, [.. GLDSync.OutfitNpc.data.Select(rival => rival.Id)]),
                "LeaderboardId" => Missing(
                    value,
                    [.. GLDSync.OutfitLeaderBoard.data.Select(board => board.Id)]
                ),
                "RewardDatas" => ((List<MBLURewardItemData>)value!).SelectMany(reward =>
                    reward.rewardType switch
                    {
                        MBLURewardType.NPC => Missing(reward.rewardParamStr, clients),
                        MBLURewardType.Brand => Missing(reward.rewardParamInt, brands),
                        _ => [],
                    }
                ),
                "ShelfName" or "LeagueNumberName" => value is string { Length: > 0 } key
                && Language.Get(key) == key
                    ? [$"the text '{key}'"]
                    : [],
                "Triggers"
                or "RewardsType"
                or "Rewards"
                or "Chances"
                or "RewardCounts"
                or "MinLikes"
                or "MaxLikes"
                or "PencilPrices" => Entries(value, 3),
                "GenderDemand" => Entries(value, 4),
                "StyleScores" => Entries(value, 5),
                "BagValues" => Entries(value, 9),
                "BrandID" or "BrandIDs" or "BrandId" or "RewardBrandID" => Missing(value, brands),
                _ => member.GetCustomAttribute<TextKeyAttribute>()
                    is { Count: 0, Compact: false } text
                && value is ""
                    ? [$"its text, '…_{text.Name}'"]
                    : [],
            };
            foreach (string name in missing)
                yield return $"{member.Name} misses {name}";
        }
    }

    /// <summary>Some lists are read by their places, so that none may be missing.</summary>
    static IEnumerable<string> Entries(object? value, int count) =>
        value is ICollection list && list.Count != count ? [$"its {count} entries"] : [];

    static string Start(string text) => text.Length > 60 ? text[..60] + "…" : text;

    /// <summary>
    /// An empty reference names nobody and is no fault. That holds for a single value only: a -1 or
    /// an empty string inside a list is looked up like any other entry. A value whose type doesn't
    /// fit the set is passed over.
    /// </summary>
    static IEnumerable<string> Missing<T>(object? value, HashSet<T> known) =>
        value switch
        {
            // People's own clothes belong to no brand.
            -1 or null or "" => [],
            T one => known.Contains(one) ? [] : [$"'{one}'"],
            IEnumerable<T> many => many.Where(one => !known.Contains(one))
                .Select(one => $"'{one}'"),
            _ => [],
        };

    /// <summary>
    /// Every order must be possible in clothes that cash opens at its level, also for somebody who has spent it all.
    /// It may lead to a brand that earlier levels did without, but then it pays for it. The order book promises no more than the plainest
    /// outfit brings.
    /// </summary>
    IEnumerable<string> Orders(KivoAssetConfigHolder clothes)
    {
        // Maps a brand to the level of the first order whose outfit needed it. TryAdd never lowers
        // that level afterwards, so the orders should stand in rising order of level.
        Dictionary<int, int> boughtAt = [];
        // Prizes come from brands of any level, and bottles open any colour: she may own whatever sells for least.
        var plainest = new Stylist(
            clothes.ItemHolderDic.Values.Where(item => item.IsUse(ItemUseRange.NormalMission)),
            _ => 0,
            piece => piece.cashSell
        );
        foreach (var order in GLDSync.NormalMission.data)
        {
            // Pieces without a known brand are left out, because the pattern fails on null, and so
            // are those whose brand costs gems. Colour groups 2 and 4 are the ones that bottles
            // open, so an order can't count on them. A brand is free only if an earlier level
            // bought it: first used at level 4, it still has its full price for other orders of
            // level 4 and costs nothing from level 5.
            var stylist = new Stylist(
                clothes.ItemHolderDic.Values.Where(item =>
                    item.level <= order.needLevel
                    && item.colorGroup is not (2 or 4)
                    && GLDSync.Brand.data.Find(brand => brand.brandId == item.BrandID)
                        is { UnlockPriceGem: 0 }
                ),
                brand =>
                    boughtAt.GetValueOrDefault(brand, order.needLevel) < order.needLevel
                        ? 0
                        : Price(brand),
                piece => piece.cashCost
            );
            List<DemandBean> wishes = [.. order.DemandBeans, .. order.AnyDemandBeans];
            if (stylist.Dress(wishes) is not { } outfit)
                yield return $"{order.MissionID}: no outfit at level {order.needLevel} meets the wishes";
            else
            {
                // Only the dearest brand is added, not the sum: an outfit for 300 from brands at
                // 500 and 800 needs 1100. DefaultIfEmpty makes the maximum 0 when there are no
                // brands, where Max would throw.
                int needed = outfit.Price + outfit.Brands.Select(Price).DefaultIfEmpty().Max();
                if (needed > GLDSync.CashRv.GetLimitByLevel(order.needLevel))
                    yield return $"{order.MissionID}: an empty purse needs {needed}, more than videos bring at level {order.needLevel}";
                if (outfit.BrandPrice > order.RewardCoins)
                    yield return $"{order.MissionID}: it pays {order.RewardCoins}, and needs brands for {outfit.BrandPrice}";
                // The outfit comes from the second stylist, which weighs pieces by what they sell
                // for and ignores brands and levels. The order's reward may equal the sale of that
                // outfit but not exceed it.
                int least = SaleRow.Of(plainest.Dress(wishes)!.Pieces).Sum(row => row.Price);
                if (order.RewardCoins > least)
                    yield return $"{order.MissionID}: it promises {order.RewardCoins}, and its plainest outfit sells for {least}";
                // This is done after the outfit is chosen and also when the order had a price
                // fault, so that one fault doesn't spread to later orders.
                foreach (int brand in outfit.Brands)
                    boughtAt.TryAdd(brand, order.needLevel);
            }
            foreach (string fault in Venue(order))
                yield return fault;
            // The third line, index 2, may be empty; any other empty line is reported.
            if (order.PhoneDialogs.Where((line, at) => at != 2).Contains(""))
                yield return $"{order.MissionID}: a line of the call is missing";
        }
    }

    /// <summary>
    /// An invitation needs a venue, and a venue needs likes for its event, whether or not there is
    /// an invitation. An order with neither passes.
    /// </summary>
    public static IEnumerable<string> Venue(MissionConfigBean order)
    {
        if (order.hasInvitation && order.VenueType == VenueType.None)
            yield return $"{order.MissionID} should has venueType";
        if (order.VenueType != VenueType.None && order.eventLikes == 0)
            yield return $"{order.MissionID} should has 'Event post XP' ";
    }

    /// <summary>
    /// The brand must exist. Orders sees to that by admitting only pieces whose brand was found.
    /// </summary>
    static int Price(int brand) =>
        GLDSync.Brand.data.Find(row => row.brandId == brand)!.UnlockPriceCash;

    /// <summary>A newcomer is never stopped, however fast she is; later a full bar serves three clients.</summary>
    static IEnumerable<string> Energy()
    {
        const int LastCarefreeLevel = 4;
        // Both are running totals over the levels, so the rows of Level have to be in rising
        // order.
        var (left, cap) = (
            GameGLDConfig.MAIN_ROLE_START_ENERGY,
            GameGLDConfig.MAIN_ROLE_MAX_ENERGY
        );
        foreach (int level in GLDSync.Level.data.Select(row => row.level))
        {
            var rewards = GLDSync
                .Level.GetRewardItemDatas(level)
                .ToLookup(reward => reward.rewardType, reward => reward.rewardParamInt);
            int cost = GLDSync.Level.GetNormalMissionCostEnergy(level);
            cap += rewards[MBLURewardType.MaxEnergy].Sum();
            // A level's own energy reward is counted before its orders are paid: with 30 left, a
            // reward of 10 and six orders at 5 each, 10 remain. A type without rewards adds 0, as
            // a lookup gives an empty group for a missing key.
            left +=
                rewards[MBLURewardType.Energy].Sum()
                - cost * GLDSync.NormalMission.data.Count(order => order.needLevel == level);
            if (level <= LastCarefreeLevel && left < 0)
                yield return $"level {level}: a newcomer lacks {-left} energy";
            // At a cost of 10 and three orders at once, a limit of 30 passes, while 25 is too low
            // and 32 is no multiple of five. Unlike the check above, this one holds for each
            // level.
            if (cap % 5 != 0 || cap < cost * GameGLDConfig.MAX_MISSION_COUNT)
                yield return $"level {level}: an energy limit of {cap} is no step of five, or too low for three orders";
        }
    }

    /// <summary>A cover holds up its level until the model wears its brand from head to toe.</summary>
    static IEnumerable<string> Covers(KivoAssetConfigHolder clothes)
    {
        foreach (var cover in GLDSync.CoverDesign.data)
        {
            bool Has(params CatalogsCategoryID[] kinds) =>
                clothes.ItemHolderDic.Values.Any(item =>
                    item.BrandID == cover.BrandId && kinds.Contains(item.CategoryID)
                );
            // The three tests stand for top, bottom and shoes. A dress answers the first two, so a
            // brand with one dress and one pair of shoes is enough.
            if (
                !Has(CatalogsCategoryID.Dress, CatalogsCategoryID.Shirt, CatalogsCategoryID.Coat)
                || !Has(
                    CatalogsCategoryID.Dress,
                    CatalogsCategoryID.Pants,
                    CatalogsCategoryID.Skirt
                )
                || !Has(CatalogsCategoryID.Shoes)
            )
                yield return $"cover {cover.ConfigID}: its brand has no whole outfit";
        }
    }

    /// <summary>
    /// A family is the ID without its last four characters, so IDs need at least four. Count and
    /// sum together stand in for the exact set: groups 1, 2 and 2 give (3, 5) and pass, while 1, 1
    /// and 2 give (3, 4) and are reported. Six pieces are two such threes together, as 5 and 11
    /// make 16.
    /// </summary>
    static IEnumerable<string> Families() =>
        from price in GLDSync.ItemsPrice.data
        where price.colorGroup > 0
        group price.colorGroup by price.ID[..^4] into family
        where (family.Count(), family.Sum()) is not ((3, 5) or (3, 11) or (6, 16))
        select $"{family.Key}: a colour family has three or six pieces, one of each set shown";

    /// <summary>Bottles of each colour open pieces about as often as they are drawn, so that there is something to open until late.</summary>
    static IEnumerable<string> Bottles()
    {
        const float Fewest = .6f;
        // A price row has no colour, so it is joined with its item to get one. Price rows without
        // an item drop out.
        var closed = GLDSync
            .ItemsPrice.data.Where(piece => piece.colorGroup is 2 or 4)
            .Join(GLDSync.Items.data, price => price.ID, piece => piece.ID, (_, piece) => piece)
            .ToLookup(piece => piece.ColorID);
        // The position in FullBag is the number of the colour. With 10 draws, 5 pieces are too
        // few, since at least six tenths are needed; a colour without pieces counts as 0.
        foreach (var (color, draws) in GameGLDColorFeatureUnit.FullBag.Index())
            if (closed[(CatalogsColorID)color].Count() is var count && count < Fewest * draws)
                yield return $"items_price: bottles open {count} pieces in {(CatalogsColorID)color}, and {draws} are drawn";
    }

    static IEnumerable<string> Sums()
    {
        // The chances may be fractions, so their sum is compared with a small tolerance instead of
        // exactly.
        foreach (var wheel in GLDSync.SpinWheel.data.GroupBy(slot => slot.WheelType))
            if (wheel.Count() != 12 || Math.Abs(wheel.Sum(slot => slot.Chance) - 100) > 0.01)
                yield return $"wheel {wheel.Key}: {wheel.Count()} slots, {wheel.Sum(s => s.Chance)} per cent";
        // Exactly 25 and exactly 40 both pass.
        if (GemIncome.PerDay().Sum(source => source.Gems) is (< 25 or > 40) and var gems)
            yield return $"{gems:F0} free gems a day, not 25 to 40";
        // The three brackets are the places in each row's Chances, which References requires to
        // have three entries.
        for (int bracket = 0; bracket < 3; bracket++)
            if (GLDSync.OOTDRank.data.Sum(place => place.Chances[bracket]) != 100)
                yield return $"outfit of the day: the chances of bracket {bracket} are not 100 per cent";
    }

    static IEnumerable<string> Levels()
    {
        foreach (var level in GLDSync.Level.data)
            if (
                GLDSync.NormalMission.data.Count(order => order.needLevel == level.level)
                is < 5
                    or > 7
            )
                yield return $"level {level.level} should have 5 to 7 orders";
        // A level of zero or below escapes the rule about the seventh level, but still may have
        // only one cover.
        foreach (var covers in GLDSync.CoverDesign.data.GroupBy(cover => cover.needLevel))
            if (covers.Count() > 1 || covers.Key is > 0 and < 7)
                yield return $"level {covers.Key}: one cover a level, from the seventh on";
    }
}
