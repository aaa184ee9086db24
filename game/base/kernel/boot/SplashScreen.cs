using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>One picture and how long it stays.</summary>
public sealed class SplashScreenSegment
{
    public Texture? sprite;
    public float delay = 1;
}

/// <summary>How one picture turns into the next.</summary>
public sealed class Transition
{
    /// <summary>
    /// It blends "_tex1", which was seen before, into what is seen now, while "_now" goes from "_startTime" to "_endTime". Without it a picture
    /// changes at once.
    /// </summary>
    public Material? effect;

    /// <summary>In seconds.</summary>
    public float duration = 2;
}

/// <summary>
/// Fills the screen with pictures, one after another, for as long as its queue has work. The last one stays until the end. They stand in the
/// world, where the first camera beside the splash screen sees them.
/// </summary>
public sealed class SplashScreen : TaskQueue
{
    static readonly ModuleLog log = new(CoreLogger.RegisterModule(nameof(SplashScreen)));

    /// <summary>The camera sees each picture from its upper edge to its lower one.</summary>
    public bool autoFit = true;
    public List<SplashScreenSegment> segments = [];

    /// <summary>After the last picture begins the first.</summary>
    public bool cyclic;
    public Transition transition = new();

    Plate picture = null!;
    Camera camera = null!;
    ShaderProcessor? processor;
    Target? before;
    double changedAt;

    /// <summary>The queue is empty and the last picture has had its time.</summary>
    public event Action Done = static () => { };

    protected override void Start()
    {
        picture = new Node(World, Node) { Name = "picture", Turn = new(0, 180, 0) }.Add<Plate>();
        camera =
            Node.Parent?.FirstBelow<Camera>()
            ?? new Node(World, Node.Parent) { Name = "Splash_Camera" }.Add<Camera>();
        camera.Node.WorldPosition = new(0, 0, -1);
        if (camera.HalfHeight == 0)
            camera.HalfHeight = Stage.Height / 2 * Node.CanvasUnit;
        if (transition.effect is { } effect)
            Prepare(effect.Copy());
        base.Start();
    }

    void Prepare(Material blend)
    {
        before = new((int)Device.Screen.X, (int)Device.Screen.Y);
        blend.Set("_tex1", before);
        blend.Set("_startTime", 0f);
        blend.Set("_endTime", transition.duration);
        blend.Set("_now", transition.duration);
        processor = camera.Node.GetOrAdd<ShaderProcessor>();
        processor.material = blend;
    }

    protected override void OnUpdate()
    {
        if (changedAt > 0)
            processor.Live()?.material?.Set("_now", (float)(World.Time - changedAt));
    }

    public override void ManualStart()
    {
        StartRoutine(ShowSplashScreen());
        base.ManualStart();
    }

    IEnumerator ShowSplashScreen()
    {
        int tasks = Count,
            shown = 0;
        Show(null);
        log.Debug($"starting with {segments.Count} sprites and {tasks} tasks...");
        for (; Count > 0; shown++)
        {
            if (Segment(shown) is not { } segment || segment.sprite == picture.Texture)
            {
                yield return null;
                continue;
            }
            if (before is not null)
                camera.Render(before);
            if (picture.Texture is not null)
                changedAt = World.Time;
            yield return null;
            log.Debug("setting new sprite");
            Show(segment.sprite);
            yield return Engine.Wait.Seconds(
                processor is null ? segment.delay : MathF.Max(segment.delay, transition.duration)
            );
        }
        log.Debug(
            segments.Count == 0
                ? $"finished with 0 sprites and {tasks} tasks"
                : $"done showing {shown} sprites out of {segments.Count}, with {tasks} tasks"
        );
        Done();
    }

    SplashScreenSegment? Segment(int place) =>
        segments.Count == 0 ? null
        : cyclic ? segments[place % segments.Count]
        : segments[Math.Min(place, segments.Count - 1)];

    void Show(Texture? sprite)
    {
        picture.Texture = sprite;
        picture.Alpha = sprite is null ? 0 : 1;
        if (sprite is null)
            return;
        var size = sprite.Size * Node.CanvasUnit;
        picture.Node.Scale = new(size, 1);
        if (autoFit)
            camera.HalfHeight = size.Y / 2;
    }

    protected override void OnDestroyed()
    {
        before?.Destroy();
        base.OnDestroyed();
    }

    static void Sample(SplashScreen splash) =>
        splash.Enqueue(static () => EnumerableAction.WaitFor(static () => false, 8), "a long wait");
}
