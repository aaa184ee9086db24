/*
 * Translates between cells of a designers' tab and the single text that a table of ours holds.
 * Each Form is a pair: Take turns cells into our text, Give turns our text into cells. Find picks
 * one by name, or else by the number of cells and the member's type. TabLayout keeps it with each
 * field, calls Take with trimmed cells on import and Give on export, and reports a FormatException
 * from Take under the field's column.
 */
using System.Globalization;
using Hemline;

namespace Bake;

/// <summary>How cells of the designers' tabs say what a cell of ours says, and back.</summary>
sealed record Form(Func<string[], string> Take, Func<string, string[]> Give)
{
    const int SecondsAnHour = 3600;

    /// <summary>
    /// The cell holds the position in this list, so the order matters: 3 is Hard.
    /// </summary>
    static readonly string[] difficulties = ["None", "Easy", "Middle", "Hard"];
    /// <summary>
    /// Leaves out the name with the lowest value. The order here decides which cell belongs to
    /// which place, for TakeFlags and GiveFlags alike.
    /// </summary>
    static readonly string[] places = Enum.GetNames<ItemUseRange>()[1..];

    static readonly Form plain = One(static cell => cell, static text => text);

    static readonly Form flag = One(
        static cell => Number(cell) == 1 ? "yes" : "no",
        static text => text == "yes" ? "1" : "0"
    );

    /// <summary>A list within one cell.</summary>
    static readonly Form commas = One(
        static cell => string.Join(' ', cell.Split(',', RowMaker.Trimmed)),
        static text => text.Replace(' ', ',')
    );

    /// <summary>
    /// Keys are the third word of a line in the tabs' layout. "from" and "to" work as two fields on
    /// the same cells: 20-35 is taken as 20 and as 35. On the way back they give 20 and -35, which
    /// TabLayout.Give appends to one cell, so "from" has to stand before "to" in the layout.
    /// </summary>
    static readonly Dictionary<string, Form> named = new()
    {
        ["energy"] = One(
            static cell => cell == "energy" ? "yes" : "no",
            static text => text == "yes" ? "energy" : "cash"
        ),
        ["hours"] = One(
            static cell => Text(Number(cell) * SecondsAnHour),
            static text => Text(Number(text) / SecondsAnHour)
        ),
        ["percent"] = One(static cell => cell.Replace("%", ""), static text => text + "%"),
        ["difficulty"] = One(
            static cell =>
                difficulties.ElementAtOrDefault(Number(cell))
                ?? throw new FormatException($"'{cell}' is no difficulty from 0 to 3"),
            static text => Text(Array.IndexOf(difficulties, text))
        ),
        ["order"] = new(
            static cells =>
                GameGlobalData.QueueIndexToMissionID(Number(cells[0]), Number(cells[1])),
            Order
        ),
        ["zeros"] = new(
            static cells => string.Join(' ', cells.Select(static cell => cell == "" ? "0" : cell)),
            static text => text.Split(' ')
        ),
        // Both ends of a range share its cell.
        ["from"] = new(
            static cells => string.Join(' ', cells.Select(static cell => Range(cell)[0])),
            static text => text.Split(' ')
        ),
        ["to"] = new(
            static cells => string.Join(' ', cells.Select(static cell => Range(cell)[1])),
            static text => [.. text.Split(' ').Select(static end => "-" + end)]
        ),
        ["flags"] = new(TakeFlags, GiveFlags),
        ["wishes"] = new(
            static cells => Groups(cells, 3, static wish => Wish(wish)),
            static text =>
                [
                    .. Parts(text)
                        .Select(Columns.Wish)
                        .SelectMany(static wish =>
                            (string[])[$"{wish.Category}", $"{wish.Feature}", $"{wish.Color}"]
                        ),
                ]
        ),
        ["requests"] = new(
            static cells => Groups(cells, 5, Request),
            static text =>
                [
                    .. Parts(text)
                        .Select(Columns.Request)
                        .SelectMany(static wish =>
                            (string[])
                                [
                                    $"{wish.Amount}",
                                    $"{wish.Type}",
                                    $"{wish.CategoryID}",
                                    $"{wish.FeatureID}",
                                    $"{wish.ColorID}",
                                ]
                        ),
                ]
        ),
    };

    /// <param name="name">Empty for the usual one, which follows from the member's type and from how many cells there are.</param>
    /// <param name="type">Null for a column that stands for more than one member.</param>
    public static Form Find(string name, Type? type, int cells, bool leavesOut) =>
        name != ""
            ? named.GetValueOrDefault(name)
                ?? throw new FormatException($"no form of a cell is called '{name}'")
        : cells > 1 ? Words(leavesOut)
        : type == typeof(bool) ? flag
        : type?.IsGenericType == true ? commas
        : plain;

    /// <summary>
    /// Reads the first cell only and gives exactly one back.
    /// </summary>
    static Form One(Func<string, string> take, Func<string, string> give) =>
        new(cells => take(cells[0]), text => [give(text)]);

    /// <summary>Each word has a cell.</summary>
    static Form Words(bool leavesOut) =>
        new(
            cells => RowMaker.Join(leavesOut ? cells.Where(static cell => cell != "") : cells),
            RowMaker.Split
        );

    /// <summary>
    /// Gives the queue first and the index second, as "order" takes them.
    /// </summary>
    static string[] Order(string id)
    {
        var (queue, index) = GameGlobalData.MissionIDToQueueIndex(id);
        return [Text(queue), Text(index)];
    }

    /// <summary>Where a piece may appear: a 1 in the cell of each place.</summary>
    static string TakeFlags(string[] cells)
    {
        // A place's position is its cell's position, so there must be a cell for each place. 0, 1,
        // 1 followed by zeros gives the second and third names; an empty cell throws in Number.
        string[] set = [.. places.Where((_, at) => Number(cells[at]) == 1)];
        return set.Length > 0 ? string.Join(' ', set) : nameof(ItemUseRange.None);
    }

    static string[] GiveFlags(string text)
    {
        var range = (ItemUseRange)RowMaker.Cell(typeof(ItemUseRange), text);
        // One cell per place, 0 included, so that the cells line up with those that TakeFlags
        // reads.
        return Array.ConvertAll(
            places,
            place => range.HasFlag(Enum.Parse<ItemUseRange>(place)) ? "1" : "0"
        );
    }

    /// <summary>
    /// A group whose first cell is empty is an unused slot and drops out. With a size of 3, the
    /// cells A, Any, B and three empty ones become "A B".
    /// </summary>
    static string Groups(string[] cells, int size, Func<string[], string> read) =>
        string.Join("; ", cells.Chunk(size).Where(static group => group[0] != "").Select(read));

    /// <summary>
    /// Undoes Groups: "A B; C" becomes the words A, B and the word C.
    /// </summary>
    static string[][] Parts(string text) =>
        [
            .. text.Split(';', RowMaker.Trimmed)
                .Select(static part => part.Split(' ', RowMaker.Trimmed)),
        ];

    /// <summary>What may be anything goes without saying, but for the category.</summary>
    static string Wish(ReadOnlySpan<string> words) =>
        string.Join(
            ' ',
            [words[0], .. words[1..].ToArray().Where(static w => w is not ("" or "Any"))]
        );

    /// <summary>
    /// The words are amount, type, category, feature and colour. Custom leaves its type unsaid,
    /// Accessory keeps amount and type, and FreeStyle keeps the type alone. Its amount cell must
    /// still be filled, or Groups skips it.
    /// </summary>
    static string Request(string[] words) =>
        words[1] switch
        {
            nameof(RequestType.Custom) => $"{words[0]} {Wish(words.AsSpan(2))}",
            nameof(RequestType.Accessory) => $"{words[0]} {words[1]}",
            nameof(RequestType.FreeStyle) => words[1],
            _ => throw new FormatException($"'{words[1]}' is no {nameof(RequestType)}"),
        };

    /// <summary>
    /// Exactly two ends: 20 or 1-2-3 throws. The ends stay text and are not checked as numbers
    /// here.
    /// </summary>
    static string[] Range(string cell) =>
        cell.Split('-', RowMaker.Trimmed) is { Length: 2 } ends
            ? ends
            : throw new FormatException($"'{cell}' should be like 20-35");

    /// <summary>
    /// Throws FormatException for an empty cell and OverflowException for too large a number;
    /// TabLayout.Take reports both.
    /// </summary>
    static int Number(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
