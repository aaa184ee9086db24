namespace Hemline;

/// <summary>What a change of clothes comes to: first these come off, then those go on.</summary>
public sealed record DressPlan(List<KivoDressItemHolder> Off, List<KivoDressItemHolder> On);

/// <summary>
/// What one character wears, and what happens when that changes. Pieces that share a cover layer displace each other. Main pieces are
/// remembered when they come off, come back when there is room, and come off only when something takes their place.
/// </summary>
public sealed class KivoRoleDressData(
    Dictionary<string, KivoDressItemHolder> itemHolderDic,
    List<string> basicItemIds
)
{
    readonly Dictionary<string, KivoDressItemModelSet> worn = [];

    /// <summary>One for each value of cover layers; the one that came off last is the first.</summary>
    readonly List<KivoDressItemHolder> remembered = [];

    /// <summary>A new piece takes the place in this order that was freed last.</summary>
    public Dictionary<string, KivoDressItemModelSet>.ValueCollection Worn => worn.Values;

    IEnumerable<KivoDressItemHolder> Dressed => worn.Values.Select(static set => set.ItemHolder);

    IEnumerable<KivoDressItemHolder> Basics =>
        Enumerable
            .Reverse(basicItemIds)
            .Select(id => itemHolderDic.GetValueOrDefault(id))
            .OfType<KivoDressItemHolder>()
            .Where(static item => item.IsMain);

    public KivoDressItemModelSet? GetDress(string itemId) => worn.GetValueOrDefault(itemId);

    public void AddDress(KivoDressItemModelSet modelSet) => worn[modelSet.ItemHolder.id] = modelSet;

    public void RemoveDress(string itemId)
    {
        if (!worn.Remove(itemId, out var set) || set.ItemHolder is not { IsMain: true } item)
            return;
        remembered.RemoveAll(other => other.CoverLayer == item.CoverLayer);
        remembered.Insert(0, item);
    }

    /// <summary>Finds a mesh by its name. Of two with one name, that of a main piece: the body's own foot, not the shoe's.</summary>
    public ModelPart? GetRenderer(string rendererName) =>
        worn
            .Values.OrderBy(static set => !set.ItemHolder.IsMain)
            .SelectMany(static set => set.ItemRenderers)
            .FirstOrDefault(mesh => mesh.Name == rendererName);

    /// <summary>Of two wanted pieces that do not go together the later is worn; both displace what they touch.</summary>
    public DressPlan PrepareAddDressItems(IEnumerable<string> itemIds)
    {
        var wanted = Find(itemIds, nameof(PrepareAddDressItems));
        List<KivoDressItemHolder> off =
        [
            .. wanted.SelectMany(item => Dressed.Where(old => Conflict(item, old))).Distinct(),
        ];
        return new(off, Fill([.. Enumerable.Reverse(wanted), .. remembered, .. Basics], off));
    }

    public DressPlan PrepareRemoveDressItems(IEnumerable<string> itemIds)
    {
        List<KivoDressItemHolder> off =
        [
            .. Find(itemIds, nameof(PrepareRemoveDressItems)).Distinct(),
        ];
        var on = Fill(
            [.. remembered.Except(off), .. Basics, .. off.Where(static item => item.IsMain)],
            off
        );
        return new([.. off.Except(on)], [.. on.Except(off)]);
    }

    /// <summary>The candidates that find room beside what stays on and beside the earlier ones.</summary>
    List<KivoDressItemHolder> Fill(
        List<KivoDressItemHolder> candidates,
        List<KivoDressItemHolder> off
    )
    {
        var taken = Dressed.Except(off).ToList();
        int kept = taken.Count;
        foreach (var item in candidates)
            if (!taken.Exists(other => Conflict(item, other)))
                taken.Add(item);
        return taken[kept..];
    }

    static bool Conflict(KivoDressItemHolder a, KivoDressItemHolder b) =>
        a == b || a.IsCoverLayerConflicted(b);

    List<KivoDressItemHolder> Find(IEnumerable<string> ids, string asker)
    {
        var items = new List<KivoDressItemHolder>();
        foreach (string id in ids)
            if (itemHolderDic.TryGetValue(id, out var item))
                items.Add(item);
            else
                Log.Error(
                    $"{nameof(KivoRoleDressData)}->{asker}: item [{id}] NOT exists in asset config !"
                );
        return items;
    }
}
