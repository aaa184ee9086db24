using Engine.Stored;

namespace Hemline;

/// <summary>A row, card or cell that shows one record.</summary>
public interface IGenericListData<in TData>
{
    void SetData(TData data);
}

/// <summary>Something in a list that can be asked for by its id.</summary>
public interface IIdentifiable<in TId>
{
    bool Identify(TId other);
}

/// <summary>Keeps one view for each record, all made from the same stored view.</summary>
public abstract class GenericViewList<TItemView, TItemData> : Component
    where TItemView : class
{
    readonly List<(TItemView View, Node Node)> items = [];

    /// <summary>The view of an item, and of the first one if that looks different.</summary>
    public string itemTemplatePath = "";
    public string firstTemplatePath = "";

    public event Action<TItemView> ItemAdded = static _ => { };
    public event Action<TItemView> ItemRemoved = static _ => { };

    public IEnumerable<TItemView> ItemList => items.Select(static i => i.View);
    public int Count => items.Count;

    public void SetItems(IEnumerable<TItemData> data)
    {
        Clear();
        foreach (var record in data)
            AddItem(record);
    }

    /// <summary>Null, logged, when the view is missing or shows no such item.</summary>
    public TItemView? AddItem(TItemData data)
    {
        var path =
            items.Count == 0 && firstTemplatePath != "" ? firstTemplatePath : itemTemplatePath;
        var node = GameApplication.Instance.AssetManager.GetResource<Plan>(path)?.Create(Node);
        if (node?.Get<TItemView>() is not { } view)
        {
            Log.Error($"'{path}' has no {typeof(TItemView).Name} to list", GetType().Name);
            node?.Destroy();
            return null;
        }
        items.Add((view, node));
        ItemAdded(view);
        (view as IGenericListData<TItemData>)?.SetData(data);
        return view;
    }

    public int GetItemIndexById<TId>(TId id) =>
        items.FindIndex(i => i.View is IIdentifiable<TId> item && item.Identify(id));

    /// <summary>An index that does not exist changes nothing.</summary>
    public void RemoveItemAt(int index)
    {
        if (index < 0 || index >= items.Count)
            return;
        var (view, node) = items[index];
        items.RemoveAt(index);
        ItemRemoved(view);
        node.Destroy();
    }

    public void Clear()
    {
        while (items.Count > 0)
            RemoveItemAt(items.Count - 1);
    }
}

/// <summary>Shows one of several views at a time.</summary>
public sealed class ViewToggle : Component
{
    public List<Node> views = [];

    public void OpenView(int index)
    {
        for (int i = 0; i < views.Count; i++)
            views[i].Active = i == index;
    }
}
