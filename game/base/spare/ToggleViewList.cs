/*
 * Adds a single choice to a generic item list and mirrors it onto toggles. Select stores the
 * chosen item and sets each node on or off through Show, which the toggle lists implement. The
 * nodes' own events lead back into SelectItemByIndex, so a tap and a call from code take the same
 * path. ItemList and itemObjectList must stay parallel, since Select pairs them by position.
 */
namespace Hemline.Spare;

/// <summary>A list of which one item is chosen. The choice stays with its item when others are removed.</summary>
public abstract class SelectionViewList<TItem, TData, TDataId>
    : GenericViewList<TItem, TData, TDataId>
    where TItem : class
{
    public event Action<TItem> ToggleSelectedEvent = static _ => { };

    public TItem? SelectedItem { get; protected set; }

    /// <summary>-1 for none.</summary>
    public int SelectedIndex => ItemList.FirstIndex(item => item == SelectedItem);

    /// <summary>An index that does not exist changes nothing.</summary>
    public virtual void SelectItemByIndex(int value, bool allowEventDispatch = true)
    {
        // A negative index or one past the end gives null here, so the -1 of a failed IndexOf ends
        // the call.
        if (ItemList.ElementAtOrDefault(value) is not { } item)
            return;
        Select(item);
        if (allowEventDispatch)
            ToggleSelectedEvent(item);
    }

    public void SelectItemById(TDataId id, bool allowEventDispatch = true) =>
        SelectItemByIndex(GetItemIndexById(id), allowEventDispatch);

    /// <summary>
    /// Switches every node off and raises neither selection event.
    /// </summary>
    public void ResetSelected() => Select(null);

    void Select(TItem? item)
    {
        // Stored before the nodes are set. If a setter raises Changed, the handler in
        // ToggleViewList then finds the new choice in place: the toggle going on is not selected
        // twice, and the one going off is not taken for a deselection.
        SelectedItem = item;
        for (int i = 0; i < ItemList.Count; i++)
            Show(itemObjectList[i], ItemList[i] == item);
    }

    protected abstract void Show(Node itemGo, bool isSelected);

    protected override void OnItemRemoved(TItem itemView, Node itemGo)
    {
        base.OnItemRemoved(itemView, itemGo);
        // No event tells of this; SelectedIndex simply reads -1 from here on.
        if (itemView == SelectedItem)
            SelectedItem = null;
    }
}

/// <summary>A list of toggles, beside their <see cref="ToggleGroup"/>.</summary>
public class ToggleViewList<TItem, TData, TDataId> : SelectionViewList<TItem, TData, TDataId>
    where TItem : class
{
    /// <summary>Raised only in a group that allows none.</summary>
    public event Action<TItem> ToggleUnSelectedEvent = static _ => { };

    /// <summary>
    /// Choosing the chosen item again raises no event. This also stops the round trip from Select
    /// through a toggle's Changed and back.
    /// </summary>
    public override void SelectItemByIndex(int value, bool allowEventDispatch = true)
    {
        if (value != SelectedIndex)
            base.SelectItemByIndex(value, allowEventDispatch);
    }

    protected override void Show(Node itemGo, bool isSelected) =>
        itemGo.Get<Toggle>()?.On = isSelected;

    protected override void OnItemAdded(TItem itemView, Node itemGo)
    {
        base.OnItemAdded(itemView, itemGo);
        if (itemGo.Get<Toggle>() is not { } toggle)
        {
            CoreLogger.LogError("ToggleViewList", "ImplementToggle missing Toggle component");
            return;
        }
        // Reset before the handler is attached, so that it cannot hear of it.
        toggle.On = false;
        toggle.Changed += on =>
        {
            // The index is looked up at each change, because removals shift the nodes behind them.
            if (on)
                SelectItemByIndex(itemObjectList.IndexOf(itemGo));
            else if (itemView == SelectedItem && Node.Get<ToggleGroup>() is { AllowNone: true })
            {
                SelectedItem = null;
                ToggleUnSelectedEvent(itemView);
            }
        };
    }
}

public sealed class ToggleViewList : ToggleViewList<Component, object, string>;

/// <summary>A list of <see cref="GoToggle"/>s. A tap on the chosen one is announced again.</summary>
public class GoToggleViewList<TItem, TData, TDataId> : SelectionViewList<TItem, TData, TDataId>
    where TItem : class
{
    protected override void Show(Node itemGo, bool isSelected) =>
        itemGo.Get<GoToggle>()?.IsOn = isSelected;

    protected override void OnItemAdded(TItem itemView, Node itemGo)
    {
        base.OnItemAdded(itemView, itemGo);
        itemGo
            .Get<GoToggle>()
            ?.ToggleEvent += _ => SelectItemByIndex(itemObjectList.IndexOf(itemGo));
    }
}

public sealed class GoToggleViewList : GoToggleViewList<Component, object, string>;
