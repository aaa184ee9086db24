using System.Numerics;
using Engine.Stored;

namespace Hemline;

/// <summary>Keeps hidden copies of stored views for reuse. The copy that has been free the longest is reused first.</summary>
public sealed class ObjectPool : Component
{
    /// <summary>The path of a stored view, or a node to be copied.</summary>
    public readonly record struct Template(string? Path, Node? Original)
    {
        public static implicit operator Template(string path) => new(path, null);

        public static implicit operator Template(Node original) => new(null, original);
    }

    readonly Dictionary<Template, Queue<Node>> free = [];
    readonly Dictionary<Node, Template> allocated = [];

    public bool IsInPool(Template template) => free.ContainsKey(template);

    public bool IsInstanceAllocated(Node instance) => allocated.ContainsKey(instance);

    public Node Allocate(Template template)
    {
        var copies = Free(template);
        var instance = copies.Count > 0 ? copies.Dequeue() : Make(template);
        allocated[instance] = template;
        instance.Active = true;
        return instance;
    }

    public Node Allocate(Template template, Vector3 position, Quaternion rotation)
    {
        var instance = Allocate(template);
        instance.WorldPosition = position;
        instance.WorldRotation = rotation;
        return instance;
    }

    /// <summary>A copy comes back, or a stranger is destroyed. One that is back already stays as it is.</summary>
    public void Release(Node instance)
    {
        if (free.Values.Any(copies => copies.Contains(instance)))
            return;
        if (!allocated.Remove(instance, out var template))
        {
            instance.Destroy();
            return;
        }
        instance.Active = false;
        instance.MoveTo(Node);
        Free(template).Enqueue(instance);
    }

    public void AddToPool(Template template, int count)
    {
        for (int i = 0; i < count; i++)
        {
            var instance = Make(template);
            allocated[instance] = template;
            Release(instance);
        }
    }

    /// <summary>Copies that are in use stay where they are and are destroyed when they come back.</summary>
    public void RemoveFromPool(Template template)
    {
        foreach (var (instance, _) in allocated.Where(a => a.Value == template).ToList())
            allocated.Remove(instance);
        if (free.Remove(template, out var copies))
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

    public void DebugPrint()
    {
        Log.Plain("============DebugPrint");
        foreach (var (template, copies) in free)
            Log.Plain($"========={template.Path ?? template.Original!.Name} {copies.Count}");
    }

    Queue<Node> Free(Template template) =>
        free.TryGetValue(template, out var copies) ? copies : free[template] = new();

    Node Make(Template template) =>
        template.Original?.Clone(Node)
        ?? GameApplication.Instance.AssetManager.GetResource<Plan>(template.Path!)?.Create(Node)
        ?? throw new InvalidOperationException($"no view '{template.Path}' to pool");
}
