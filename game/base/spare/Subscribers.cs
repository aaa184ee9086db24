namespace Hemline.Spare;

public enum CollectionAction
{
    Add,
    Move,
    Remove,
    Replace,
    Reset,
}

public delegate void CollectionChangedEventHandler<TItem>(
    object sender,
    CollectionAction action,
    ICollection<TItem> oldItems,
    ICollection<TItem> newItems
);

/// <summary>Who wants to hear of a collection's changes. Whoever changes it tells them.</summary>
public sealed class Subscribers<TItem>
{
    readonly List<CollectionChangedEventHandler<TItem>> handlers = [];
    readonly WeakDelegateEvent<CollectionChangedEventHandler<TItem>> retained = new();

    public void Subscribe(CollectionChangedEventHandler<TItem> handler)
    {
        if (!handlers.Contains(handler))
            handlers.Add(handler);
    }

    /// <summary>Tells the subscriber of changes for as long as the retainer lives.</summary>
    public void Subscribe(IRetainer retainer, CollectionChangedEventHandler<TItem> handler)
    {
        retainer.Retain(handler);
        retained.Add(handler);
    }

    public void UnSubscribe(CollectionChangedEventHandler<TItem> handler) =>
        handlers.Remove(handler);

    /// <summary>All methods of that object.</summary>
    public void UnSubscribe(object target) => handlers.RemoveAll(h => h.Target == target);

    public void Notify(
        object sender,
        CollectionAction action,
        ICollection<TItem> oldItems,
        ICollection<TItem> newItems
    )
    {
        foreach (var handler in handlers.ToArray())
            handler(sender, action, oldItems, newItems);
        retained.Invoke(handler => handler(sender, action, oldItems, newItems));
    }
}
