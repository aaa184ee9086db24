/*
 * Holds the parsers for sheet columns that no single member of a row can take. The static
 * constructor fills one dictionary, keyed by row type and column name, and RowMaker asks Find for
 * a parser before it falls back on reflection. A parser gets the half-made row and the text of the
 * cell, and writes its result into the row. RowMaker also calls Request directly for cells of type
 * RequestBean. An unknown enum word ends in a FormatException, which RowMaker catches and reports
 * against that cell.
 */
using Hemline;

namespace Bake;

/// <summary>Columns that stand for more than one member: rewards of a level, wishes of a client.</summary>
static class Columns
{
    /// <summary>
    /// The key holds the exact row type, so a column registered for one type is not found for a
    /// type derived from it.
    /// </summary>
    static readonly Dictionary<(Type, string), Action<object, string>> all = [];

    static Columns()
    {
        Add<MissionConfigBean>(
            "Mission",
            (row, id) => (row.queueIndex, row.index) = GameGlobalData.MissionIDToQueueIndex(id)
        );
        Add<MissionConfigBean>("Wishes", Wishes);

        AddRewards("Brands", MBLURewardType.Brand);
        Add<GameGLDLevelBean>(
            "Clients",
            (row, cell) =>
                row.RewardDatas.AddRange(
                    Words(cell)
                        .Select(id => new MBLURewardItemData(row.level, MBLURewardType.NPC, id))
                )
        );
        // The cell has the venues' names, but the reward keeps the number behind the enum member.
        Add<GameGLDLevelBean>(
            "Venues",
            (row, cell) =>
                row.RewardDatas.AddRange(
                    Words(cell)
                        .Select(name => new MBLURewardItemData(
                            row.level,
                            MBLURewardType.Venue,
                            (int)Word<VenueType>(name)
                        ))
                )
        );
        AddRewards("Cash", MBLURewardType.Cash);
        AddRewards("Tickets", MBLURewardType.Ticket);
        AddRewards("Energy", MBLURewardType.Energy);
        Add<GameGLDLevelBean>("Vouchers", Vouchers);
        AddRewards("Bottles", MBLURewardType.RewardBottle);
        Add<GameGLDLevelBean>("MaxEnergyGP", (row, cell) => More(row.RewardDatasGP, row, cell));
        Add<GameGLDLevelBean>("MaxEnergyIOS", (row, cell) => More(row.RewardDatasIOS, row, cell));
    }

    public static Action<object, string>? Find(Type row, string column) =>
        all.GetValueOrDefault((row, column));

    /// <summary>"Any Dress Glam Red": how many, category, style, colour; "Two Accessory"; "FreeStyle".</summary>
    public static RequestBean Request(string cell) => Request(Words(cell));

    public static RequestBean Request(string[] words)
    {
        // The patterns fix the number of words too: "Two Accessory" has two and matches the
        // second, while the four of "Any Dress Glam Red" fall through to Custom.
        var type = words switch
        {
            ["FreeStyle"] => RequestType.FreeStyle,
            [_, "Accessory"] => RequestType.Accessory,
            _ => RequestType.Custom,
        };
        // A FreeStyle request has no word for an amount, so words[0] must not be parsed as one
        // there. The three IDs start as Any and stay so unless the type is Custom.
        var request = new RequestBean
        {
            Amount =
                type == RequestType.FreeStyle ? RequestAmount.Any : Word<RequestAmount>(words[0]),
            Type = type,
            CategoryID = CatalogsCategoryID.Any,
            FeatureID = CatalogsFeatureID.Any,
            ColorID = CatalogsColorID.Any,
        };
        // The amount is cut off first: of "Any Dress Glam Red", Wish gets Dress, Glam and Red.
        if (request.Type == RequestType.Custom)
            (request.CategoryID, request.FeatureID, request.ColorID) = Wish(words[1..]);
        return request;
    }

    /// <summary>"Dress Romantic Red; Shoes; Any Glam": what is left out may be anything.</summary>
    static void Wishes(MissionConfigBean row, string cell)
    {
        // This runs before the first demand is changed, and also for an empty cell, where the loop
        // then adds nothing.
        row.CheckDemandInit();
        foreach (string wish in cell.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var (category, feature, color) = Wish(Words(wish));
            row.ChangeRequiredDemand(category, feature, color);
        }
    }

    public static (
        CatalogsCategoryID Category,
        CatalogsFeatureID Feature,
        CatalogsColorID Color
    ) Wish(string[] words)
    {
        var feature = CatalogsFeatureID.Any;
        var color = CatalogsColorID.Any;
        // Style and colour may come in either order, because each word is tried as a colour first
        // and as a style only when that fails. A later word of the same kind replaces an earlier
        // one.
        foreach (string word in words[1..])
            if (Enum.TryParse<CatalogsColorID>(word, out var c))
                color = c;
            else
                feature = Word<CatalogsFeatureID>(word);
        return (Word<CatalogsCategoryID>(words[0]), feature, color);
    }

    /// <summary>Vouchers take the place of the level's energy, which comes back when nobody needs them any more.</summary>
    static void Vouchers(GameGLDLevelBean row, string cell)
    {
        if (cell == "")
            return;
        // The energy must already be in RewardDatas, so the Energy cell has to be handled before
        // the Vouchers cell of the same row.
        var energy =
            row.RewardDatas.Find(reward => reward.rewardType == MBLURewardType.Energy)
            ?? throw new FormatException("vouchers need energy beside them");
        row.RewardDatas.Remove(energy);
        // The energy's amount moves into the text parameter: energy 20 with a Vouchers cell of 2
        // becomes one reward with "20" and 2.
        row.RewardDatas.Add(
            new()
            {
                level = row.level,
                rewardType = MBLURewardType.Voucher,
                rewardParamStr = energy.rewardParamInt.ToString(),
                rewardParamInt = int.Parse(cell),
            }
        );
    }

    /// <summary>
    /// Each number in the cell becomes a reward of its own, so "100 50" adds two. An empty cell has
    /// no words and adds none.
    /// </summary>
    static void AddRewards(string column, MBLURewardType type) =>
        Add<GameGLDLevelBean>(
            column,
            (row, cell) =>
                row.RewardDatas.AddRange(
                    Words(cell)
                        .Select(amount => new MBLURewardItemData(
                            row.level,
                            type,
                            int.Parse(amount)
                        ))
                )
        );

    static void More(List<MBLURewardItemData> rewards, GameGLDLevelBean row, string cell)
    {
        if (cell != "")
            rewards.Add(new(row.level, MBLURewardType.MaxEnergy, int.Parse(cell)));
    }

    /// <summary>
    /// The cast lets parsers be written for their own row type and still share one dictionary.
    /// Adding the same type and column again replaces the earlier parser.
    /// </summary>
    static void Add<TRow>(string column, Action<TRow, string> take) =>
        all[(typeof(TRow), column)] = (row, cell) => take((TRow)row, cell);

    static string[] Words(string cell) => cell.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// TryParse also accepts plain numbers, so IsDefined is needed to refuse a number that belongs
    /// to no member.
    /// </summary>
    static T Word<T>(string word)
        where T : struct, Enum =>
        Enum.TryParse<T>(word, out var value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"'{word}' is no {typeof(T).Name}");
}
