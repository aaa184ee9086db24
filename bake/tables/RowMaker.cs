/*
 * Builds row objects from sheet cells by reflection, and turns made rows back into cell text. Make
 * sends each cell either to a parser from Columns or to Set, which finds the member by name and
 * lets Cell convert the text to its type. When the cells are done, Make fills in what the sheet
 * left out: text keys, a client's usual lines and a piece's stars. Faults in cells go to the
 * report callback, and their row is dropped. Text and Join go the other way, from values to cells.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Hemline;
using Newtonsoft.Json;

namespace Bake;

/// <summary>Turns the cells of a sheet into the rows that the game knows.</summary>
/// <param name="report">Takes the row, the column and what is wrong.</param>
sealed class RowMaker(
    string table,
    HashSet<string> texts,
    Action<TableSheet.Row, string, string> report
)
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Entries are trimmed before empty ones are removed, so a blank between two semicolons
    /// vanishes and only Nothing can hold an empty place.
    /// </summary>
    public const StringSplitOptions Trimmed =
        StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;

    /// <summary>Keeps an empty text's place in a list. Alone in a column for texts it says that there are none.</summary>
    public const string Nothing = "-";

    /// <summary>What a piece's stars stand for on the cards of a battle.</summary>
    const int PointsForAStar = 2;

    /// <summary>The columns for whoever reads or draws from the sheet.</summary>
    static readonly string[] notes = ["Cut", "Look", "Name", "About"];

    /// <summary>
    /// Both caches are static and so shared by all RowMakers. A null here remembers that the type
    /// has no such column, which spares another search before Member throws.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), MemberInfo?> members = [];
    static readonly ConcurrentDictionary<
        Type,
        (MemberInfo Member, TextKeyAttribute Text)[]
    > textKeys = [];

    public static bool HasTexts(Type row) => TextKeys(row).Length > 0;

    /// <summary>
    /// The column is compared with the member's own name, not with the name that a JsonProperty
    /// gives it.
    /// </summary>
    public static bool IsText(Type row, string column) =>
        Array.Exists(TextKeys(row), text => text.Member.Name == column);

    static (MemberInfo Member, TextKeyAttribute Text)[] TextKeys(Type row) =>
        textKeys.GetOrAdd(
            row,
            static type =>
                [
                    .. from member in type.GetMembers(Any)
                    let text = member.GetCustomAttribute<TextKeyAttribute>()
                    where text is not null
                    select (member, text),
                ]
        );

    /// <summary>
    /// Rows with a fault come back as null and are left out here; the others keep the order of the
    /// sheet.
    /// </summary>
    public List<object> Make(TableSheet sheet, Type type) =>
        [.. sheet.Rows.Select(row => Make(row, type)).OfType<object>()];

    /// <summary>Null for a row with a fault.</summary>
    public object? Make(TableSheet.Row row, Type type)
    {
        object made = Activator.CreateInstance(type)!;
        bool whole = true;
        // The try sits inside the loop so that one bad cell doesn't hide the others: each fault in
        // the row is reported, and only then is the row given up. Exceptions of other kinds are
        // not taken for a bad cell and end the run.
        foreach (var (column, cell) in row.Cells)
            try
            {
                // A parser from Columns wins over a member of the same name. A column listed in
                // notes is skipped unless the type has a public member called so.
                if (Columns.Find(type, column) is { } special)
                    special(made, cell);
                else if (!notes.Contains(column) || type.GetMember(column).Length > 0)
                    Set(made, column, cell);
            }
            catch (Exception fault)
                when (fault is FormatException or ArgumentException or OverflowException)
            {
                report(row, column, fault.Message);
                whole = false;
            }
        // This must follow the cells, because for a lone "-" the loop has already stored the dash
        // or a list with one empty text, which is overwritten here. A column with other content
        // keeps it, and an empty one gets keys made from table, row and text name, in lower case.
        foreach (var (member, text) in TextKeys(type))
            if (TableSheet.Cell(row, member.Name) == Nothing)
                Set(made, member, Keys(text, "")); // no text is called so
            else if (!Has(member.Name))
                Set(made, member, Keys(text, $"{table}_{row.Key}_{text.Name}".ToLowerInvariant()));
        // This needs the ClientID from the cells and the DeliveryDialogs from the loop above, so
        // it can't move up.
        if (made is MissionConfigBean order && !Has(nameof(order.DeliveryDialogs)))
            AddUsualLines(order);
        // Scores that add up to 6 give 3 stars. TableFaults later reports results outside one to
        // five.
        if (made is DressItemPriceBean piece && !Has(nameof(piece.OutfitHeart)))
            piece.OutfitHeart = piece.StyleScores.Sum() / PointsForAStar;
        return whole ? made : null;

        bool Has(string column) => TableSheet.Cell(row, column) != "";
    }

    /// <summary>What a column holds; null for one that stands for more than one member.</summary>
    public static Type? TypeOf(Type row, string column) =>
        Columns.Find(row, column) is not null ? null
        : column.Split('.', 2) is [var part, var rest] ? TypeOf(TypeOf(Member(row, part)), rest)
        : TypeOf(Member(row, column));

    /// <summary>The cell that would give a made row what it has there.</summary>
    public static string Text(object row, string column) =>
        column.Split('.', 2) is [var part, var rest]
            ? Text(Get(row, Member(row.GetType(), part))!, rest)
            : Text(Get(row, Member(row.GetType(), column)));

    /// <summary>
    /// The order of the cases matters: a string is itself an IEnumerable and would otherwise be
    /// joined letter by letter. Yes, no and "30:5" are the forms that Cell reads, and null becomes
    /// an empty text.
    /// </summary>
    static string Text(object? value) =>
        value switch
        {
            string text => text,
            bool truth => truth ? "yes" : "no",
            IntPair pair => $"{pair.x}:{pair.y}",
            System.Collections.IEnumerable list => Join(list.Cast<object>().Select(Text)),
            _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
        };

    /// <summary>The words of a list in one cell.</summary>
    public static string[] Split(string cell) =>
        [
            .. cell.Split(cell.Contains(';') ? ';' : ' ', Trimmed)
                .Select(static word => word == Nothing ? "" : word),
        ];

    /// <summary>A list in one cell.</summary>
    public static string Join(IEnumerable<string> words)
    {
        string[] all = [.. words.Select(static word => word == "" ? Nothing : word)];
        // One entry with a space is enough to need semicolons, since Split would cut it at the
        // space: "Old Town" and an empty text become "Old Town; -".
        return string.Join(all.Any(static word => word.Contains(' ')) ? "; " : " ", all);
    }

    /// <summary>What a client says about her make-up is hers, not the order's, unless the order has its own fourth line.</summary>
    void AddUsualLines(MissionConfigBean order)
    {
        // Index 3 is the fourth line. If it has a key, lines four to eight are the order's own and
        // stay as they are.
        if (order.DeliveryDialogs[3] != "")
            return;
        // Indexes 3 to 7 take the keys that end in _4 to _8, so the list must have at least eight
        // places. A key without a text leaves an empty line.
        for (int line = 3; line < 8; line++)
            order.DeliveryDialogs[line] = Known(
                $"clients_{order.ClientID}_usual_{line + 1}".ToLowerInvariant()
            );
    }

    string Known(string key) => texts.Contains(key) ? key : "";

    /// <summary>Only keys that have a text.</summary>
    object Keys(TextKeyAttribute text, string key)
    {
        // A count of zero means that the member is a single string; otherwise it is a list.
        if (text.Count == 0)
            return Known(key);
        var keys = Enumerable.Range(1, text.Count).Select(line => Known($"{key}_{line}"));
        // Where places matter, a missing text stays as an empty entry. With a count of 3 and no
        // text for _2, the list has three entries, or two if it is compact.
        return (text.Compact ? keys.Where(k => k != "") : keys).ToList();
    }

    /// <param name="path">"reward", or "ConfigItem.reward" for a member's member.</param>
    static void Set(object target, string path, string cell)
    {
        // Only the first dot splits, and the rest is handled by the recursive call, so paths may
        // go deeper. The inner object must already exist, as it is never created here.
        string[] names = path.Split('.', 2);
        // The member is looked up before the cell is tested, so a misspelt column is a fault even
        // when its cell is empty. An empty cell under a valid column leaves the value that the
        // constructor gave.
        var member = Member(target.GetType(), names[0]);
        if (names.Length > 1)
            Set(Get(target, member)!, names[1], cell);
        else if (cell != "")
            Set(target, member, Cell(TypeOf(member), cell));
    }

    static MemberInfo Member(Type type, string column) =>
        members.GetOrAdd(
            (type, column),
            static key =>
                key.Item1.GetMembers(Any).FirstOrDefault(member => Name(member) == key.Item2)
        ) ?? throw new FormatException("no such column");

    /// <summary>
    /// A name from JsonProperty replaces the member's own and makes even a private member
    /// reachable. Without one, private fields, properties that can't be written and methods yield
    /// null, which matches no column.
    /// </summary>
    static string? Name(MemberInfo member) =>
        member.GetCustomAttribute<JsonPropertyAttribute>()?.PropertyName
        ?? (
            member is FieldInfo { IsPublic: true } or PropertyInfo { CanWrite: true }
                ? member.Name
                : null
        );

    static Type TypeOf(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static object? Get(object target, MemberInfo member) =>
        member is FieldInfo field
            ? field.GetValue(target)
            : ((PropertyInfo)member).GetValue(target);

    static void Set(object target, MemberInfo member, object value)
    {
        if (member is FieldInfo field)
            field.SetValue(target, value);
        else
            ((PropertyInfo)member).SetValue(target, value);
    }

    /// <summary>
    /// Converts a cell by the member's type, and calls itself for the entries of lists. The special
    /// types must come before the general conversion at the end, which can't read them.
    /// </summary>
    public static object Cell(Type type, string cell)
    {
        if (type == typeof(string))
            return cell;
        if (type == typeof(bool))
            return cell switch
            {
                "yes" => true,
                "no" => false,
                _ => throw new FormatException($"'{cell}' is neither yes nor no"),
            };
        if (type == typeof(ItemUseRange) && cell == "all")
            return Enum.GetValues<ItemUseRange>().Aggregate((all, next) => all | next);
        // Commas let the parser combine several members of a flags enum, so "A B" is read as
        // "A,B". There is no IsDefined check as in Columns.Word, because a combination need not be
        // a defined member.
        if (type.IsEnum)
            return Enum.TryParse(type, cell.Replace(' ', ','), out object? value)
                ? value
                : throw new FormatException($"'{cell}' is no {type.Name}");
        if (type == typeof(IntPair))
            return cell.Split(':') is [var x, var y]
                ? new IntPair(int.Parse(x), int.Parse(y))
                : throw new FormatException($"'{cell}' should be like 30:5");
        if (type == typeof(RequestBean))
            return Columns.Request(cell);
        if (type.IsGenericType)
        {
            var list = (System.Collections.IList)Activator.CreateInstance(type)!;
            var item = type.GenericTypeArguments[0];
            // A request has spaces within it, so a list of them is cut only at semicolons. Split
            // would break a lone "Two Accessory" into two entries.
            foreach (
                string part in item == typeof(RequestBean) ? cell.Split(';', Trimmed) : Split(cell)
            )
                list.Add(Cell(item, part));
            return list;
        }
        // The invariant culture keeps the decimal point the same on each computer. Text that
        // doesn't fit throws a FormatException or OverflowException, which Make reports.
        return Convert.ChangeType(cell, type, CultureInfo.InvariantCulture);
    }
}
