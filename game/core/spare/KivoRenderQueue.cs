namespace Hemline.Spare;

/// <summary>A place in the order of drawing: a named one, and so many steps after it.</summary>
public sealed class KivoRenderQueue(RenderQueue queue, int offset)
{
    /// <summary>For views, which fill what they name.</summary>
    KivoRenderQueue()
        : this(RenderQueue.Transparent, 0) { }

    public RenderQueue Queue { get; private set; } = queue;
    public int Offset { get; private set; } = offset;
    public int Value => GetQueueValue(Queue) + Offset;

    public void Set(RenderQueue queue, int offset)
    {
        Queue = queue;
        Offset = offset;
    }

    /// <summary>GeometryLast counts as Geometry, and so does a number without a name.</summary>
    public static int GetQueueValue(RenderQueue queue) =>
        (int)(
            Enum.IsDefined(queue) && queue != RenderQueue.GeometryLast
                ? queue
                : RenderQueue.Geometry
        );
}

/// <summary>Gives a material its place in the order of drawing.</summary>
public sealed class KivoRenderQueueSetter : Component
{
    public bool ExecuteOnStart { get; set; } = true;
    public KivoRenderQueue TargetQueue { get; private set; } = new(RenderQueue.Transparent, 0);

    /// <summary>The material of the model on this node, unless one is given.</summary>
    public Material? TargetMaterial
    {
        get => field ??= Node?.Get<Model>()?.Material;
        set;
    }

    protected override void Start()
    {
        if (ExecuteOnStart)
            Execute();
    }

    public void Execute() => TargetMaterial?.Order = TargetQueue.Value;

    public void SetQueue(RenderQueue queue, int offset)
    {
        TargetQueue = new(queue, offset);
        Execute();
    }
}
