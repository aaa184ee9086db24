using Engine.Stored;

namespace Hemline.Spare;

/// <summary>A row, card or cell that shows one record.</summary>
public interface IGenericListData<in TData>
{
    void SetData(TData data);
}

/// <summary>Something in a list that can be asked for by its id.</summary>
public interface IIdentifiable<TDataId>
{
    TDataId GetId();
    bool Identify(TDataId other);
}

/// <summary>What an item is made from: a node to be copied, or else a stored view.</summary>
public sealed class TemplateData
{
    public Node? itemTemplate;
    public string itemTemplatePath = "";

    public bool IsEmpty => itemTemplate is null && itemTemplatePath == "";

    public Node? Create(Node parent)
    {
        var node =
            itemTemplate?.Clone(parent)
            ?? (IsEmpty ? null : FrameworkResources.Find<Plan>(itemTemplatePath)?.Create(parent));
        node?.Active = true;
        return node;
    }
}

/// <summary>Keeps one view for each record.</summary>
public abstract class GenericViewList<TItemView, TItemData, TDataId> : Component
    where TItemView : class
{
    readonly List<TItemView> views = [];

    /// <summary>Empty: the first item looks like the others.</summary>
    public TemplateData templateDataFirst = new();
    public TemplateData templateData = new();

    /// <summary>The items' nodes, in the order of the items. A view may bring some along.</summary>
    public List<Node> itemObjectList = [];

    public event Action<TItemView> ItemAddedAction = static _ => { };
    public event Action<TItemView> ItemRemovedAction = static _ => { };

    public IReadOnlyList<TItemView> ItemList => views;

    protected override void OnCreated()
    {
        var placed = itemObjectList;
        itemObjectList = [];
        foreach (var node in placed)
            Adopt(node);
    }

    protected override void OnDestroyed()
    {
        Reset();
        ItemAddedAction = ItemRemovedAction = static _ => { };
    }

    public void LoadTemplate(string path) => templateData = new() { itemTemplatePath = path };

    public void SetItems(IEnumerable<TItemData> data)
    {
        Reset();
        AddItems(data);
    }

    public void AddItems(IEnumerable<TItemData> data) => data.ForEach(record => AddItem(record));

    public TItemView? AddItem(TItemData data)
    {
        var view = AddItem();
        (view as IGenericListData<TItemData>)?.SetData(data);
        return view;
    }

    /// <summary>Null, logged, when the template is missing or shows no such item.</summary>
    public TItemView? AddItem()
    {
        var template =
            views.Count == 0 && !templateDataFirst.IsEmpty ? templateDataFirst : templateData;
        if (template.Create(Node) is { } node)
            return Adopt(node);
        CoreLogger.LogError("GenericViewList", $"no item template '{template.itemTemplatePath}'");
        return null;
    }

    TItemView? Adopt(Node node)
    {
        if (node.Get<TItemView>() is not { } view)
        {
            CoreLogger.LogError(
                "GenericViewList",
                $"AddItem {node.Name} missing component {typeof(TItemView).Name}"
            );
            node.Destroy();
            return null;
        }
        views.Add(view);
        itemObjectList.Add(node);
        OnItemAdded(view, node);
        return view;
    }

    protected virtual void OnItemAdded(TItemView itemView, Node itemGo) =>
        ItemAddedAction(itemView);

    protected virtual void OnItemRemoved(TItemView itemView, Node itemGo) =>
        ItemRemovedAction(itemView);

    /// <summary>-1 when there is none.</summary>
    public int GetItemIndexById(TDataId id) =>
        views.FindIndex(view => view is IIdentifiable<TDataId> item && item.Identify(id));

    public TItemView? GetItemById(TDataId id) => views.ElementAtOrDefault(GetItemIndexById(id));

    public void RemoveItemById(TDataId id) => RemoveItemAt(GetItemIndexById(id));

    /// <summary>An index that does not exist changes nothing.</summary>
    public void RemoveItemAt(int index)
    {
        if (views.ElementAtOrDefault(index) is not { } view)
            return;
        OnItemRemoved(view, itemObjectList[index]);
        itemObjectList[index].Destroy();
        itemObjectList.RemoveAt(index);
        views.RemoveAt(index);
    }

    public void Reset()
    {
        while (views.Count > 0)
            RemoveItemAt(views.Count - 1);
    }
}

public abstract class GenericViewList<TItemView, TItemData>
    : GenericViewList<TItemView, TItemData, string>
    where TItemView : class;

public sealed class GenericViewList : GenericViewList<Component, object>;
