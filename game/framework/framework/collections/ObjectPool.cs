using Engine.Stored;

namespace Hemline;

/// <summary>Keeps hidden copies of stored views for reuse. The copy that has been free the longest is reused first.</summary>
public sealed class ObjectPool : Component
{
    readonly Dictionary<string, Queue<Node>> free = [];
    readonly Dictionary<Node, string> allocated = [];

    public bool IsInPool(string path) => free.ContainsKey(path);

    public bool IsInstanceAllocated(Node instance) => allocated.ContainsKey(instance);

    public Node Allocate(string path)
    {
        var copies = Free(path);
        var instance = copies.Count > 0 ? copies.Dequeue() : Make(path);
        allocated[instance] = path;
        instance.Active = true;
        return instance;
    }

    /// <summary>A copy comes back, or a stranger is destroyed. One that is back already stays as it is.</summary>
    public void Release(Node instance)
    {
        if (free.Values.Any(copies => copies.Contains(instance)))
            return;
        if (!allocated.Remove(instance, out var path))
        {
            instance.Destroy();
            return;
        }
        instance.Active = false;
        instance.MoveTo(Node);
        Free(path).Enqueue(instance);
    }

    public void AddToPool(string path, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var instance = Make(path);
            allocated[instance] = path;
            Release(instance);
        }
    }

    /// <summary>Copies that are in use stay where they are and are destroyed when they come back.</summary>
    public void RemoveFromPool(string path)
    {
        foreach (var (instance, _) in allocated.Where(a => a.Value == path).ToList())
            allocated.Remove(instance);
        if (free.Remove(path, out var copies))
            foreach (var copy in copies)
                copy.Destroy();
    }

    public void RemoveFromPoolAll()
    {
        foreach (
            var instance in free
                .Values.SelectMany(static copies => copies)
                .Concat(allocated.Keys)
                .ToList()
        )
            instance.Destroy();
        free.Clear();
        allocated.Clear();
    }

    Queue<Node> Free(string path) =>
        free.TryGetValue(path, out var copies) ? copies : free[path] = new();

    Node Make(string path) =>
        (
            GameApplication.Instance.AssetManager.GetResource<Plan>(path)
            ?? throw new InvalidOperationException($"no view '{path}' to pool")
        ).Create(Node);
}
