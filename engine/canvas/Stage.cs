using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>All canvases of a world in front of one window: lays them out, paints them in their order, finds what lies under a finger.</summary>
public sealed class Stage
{
    public const float Height = 768;

    static readonly ConditionalWeakTable<World, Stage> stages = [];
    readonly List<Canvas> canvases = [];
    readonly List<Backdrop> backdrops = [];
    readonly Painter painter = new();
    Backdrop? gone;
    int goneIn; // the frame in which it went
    bool isResized,
        hasRoom; // the game's start has none yet

    Stage(World world)
    {
        World = world;
        Touches = new(this);
        world.Layout += Arrange;
        world.Layout += Refilm; // not before: the frame may switch the room off, or on again
    }

    public World World { get; }
    internal Touches Touches { get; }

    public static Stage Of(World world)
    {
        if (!stages.TryGetValue(world, out var stage))
            stages.Add(world, stage = new(world));
        return stage;
    }

    /// <summary>In canvas units.</summary>
    public float Width => PixelWidth / Scale;

    /// <summary>Pixels in a canvas unit.</summary>
    public float Scale => PixelHeight / Height;
    public int PixelWidth { get; private set; } = 1366;
    public int PixelHeight { get; private set; } = 768;

    /// <summary>Lowest first: the order of painting.</summary>
    public Items<Canvas> Canvases => new(canvases);

    public void Resize(int width, int height)
    {
        if ((width, height) == (PixelWidth, PixelHeight))
            return;
        PixelWidth = Math.Max(1, width);
        PixelHeight = Math.Max(1, height);
        isResized = true;
    }

    /// <summary>The backdrops film anew. While the room behind them is switched off, their old picture stretches.</summary>
    void Refilm()
    {
        bool isRoomOn = Scenery.Of(World).Cameras.Exists(static c => c.Target is null);
        hasRoom |= isRoomOn;
        if (!isResized || hasRoom && !isRoomOn)
            return;
        isResized = false;
        foreach (var backdrop in backdrops)
            backdrop.Forget();
    }

    internal void Add(Canvas canvas) => canvases.Add(canvas);

    internal void Remove(Canvas canvas) => canvases.Remove(canvas);

    internal void Add(Backdrop backdrop) => backdrops.Add(backdrop);

    internal void Remove(Backdrop backdrop) => backdrops.Remove(backdrop);

    /// <summary>Those of popups that are hidden until another one has closed.</summary>
    internal List<Backdrop> Resting { get; } = [];

    /// <summary>A backdrop goes that has covered everything. Another one may stand there before anybody looks.</summary>
    internal void Leave(Backdrop backdrop)
    {
        gone?.Forget();
        gone = backdrop;
        goneIn = World.Frame;
    }

    internal List<Curtain> Curtains { get; } = [];

    internal List<Blind> Blinds { get; } = [];

    /// <summary>Which part of the window shows the world. The rest lies behind blinds.</summary>
    internal Area Open
    {
        get
        {
            float left = 0,
                right = Width;
            foreach (var blind in Blinds)
            {
                var hidden = blind.Hides;
                if (hidden.Top > 0 || hidden.Bottom < Height)
                    continue;
                if (hidden.Left <= left)
                    left = MathF.Max(left, hidden.Right);
                else if (hidden.Right >= right)
                    right = MathF.Min(right, hidden.Left);
            }
            return new((int)(left * Scale), 0, (int)MathF.Ceiling(right * Scale), PixelHeight);
        }
    }

    internal List<ShaderProcessor> Passes { get; } = [];

    /// <summary>The cover between two scenes hides everything.</summary>
    public bool IsCurtained => Curtains.Exists(static c => c.IsClosed);

    /// <summary>The last picture of the world is finished: a closed curtain may open. Without a renderer it always is.</summary>
    public bool IsSeenWhole { get; internal set; } = true;

    /// <summary>The time stamp after which canvases behind a closed curtain leave out the rest.</summary>
    internal long Deadline { get; set; } = long.MaxValue;

    /// <summary>The canvas whose curtain hides all those before it; 0 when none does.</summary>
    int FirstSeen()
    {
        foreach (var curtain in Curtains)
            if (curtain.IsClosed && curtain.Node.Above<Canvas>() is { } canvas)
                return canvases.IndexOf(canvas);
        return 0;
    }

    /// <summary>Something stands before the whole world: 3D need not be drawn.</summary>
    public bool IsCovered => FirstToPaint() > 0 || backdrops.Exists(static b => b.Covers);

    /// <summary>What a finished backdrop hides is not painted.</summary>
    int FirstToPaint()
    {
        for (int i = canvases.Count - 1; i > 0; i--)
            foreach (var backdrop in backdrops)
                if (backdrop.Covers && backdrop.Node.Above<Canvas>() == canvases[i])
                    return i;
        return 0;
    }

    /// <summary>The one that films what lies behind all popups.</summary>
    internal Backdrop? Lowest => backdrops.Count > 0 ? backdrops[0] : null;

    /// <summary>The backdrop of the popup which opened last.</summary>
    internal Backdrop? Highest => backdrops.Count > 0 ? backdrops[^1] : null;

    internal Backdrop? Below(Backdrop backdrop)
    {
        int place = backdrops.IndexOf(backdrop);
        return place > 0 ? backdrops[place - 1] : null;
    }

    /// <summary>Runs by itself at the end of each frame; earlier when somebody asks for a size.</summary>
    public void Arrange()
    {
        foreach (var canvas in canvases)
            if (IsRoot(canvas.Node))
                Arrange(canvas.Node);
        Sort();
    }

    internal void Arrange(Node root)
    {
        root.Box ??= new();
        root.Box.Size = new(Width, Height);
        Layout.Arrange(root);
    }

    static bool IsRoot(Node node) => node.Parent?.Box is null;

    void Sort() // few, and nearly always in order already
    {
        for (int i = 1; i < canvases.Count; i++)
        for (int k = i; k > 0 && Precedes(canvases[k], canvases[k - 1]); k--)
            (canvases[k], canvases[k - 1]) = (canvases[k - 1], canvases[k]);
    }

    static bool Precedes(Canvas a, Canvas b) =>
        a.Overlay != b.Overlay ? b.Overlay
        : a.Level != b.Level ? a.Level < b.Level
        : IsEarlier(a.Node, b.Node);

    static bool IsEarlier(Node a, Node b)
    {
        int deepA = Depth(a),
            deepB = Depth(b);
        for (; deepA > deepB; deepA--)
            if ((a = a.Parent!) == b)
                return false;
        for (; deepB > deepA; deepB--)
            if ((b = b.Parent!) == a)
                return true;
        while (a.Parent != b.Parent)
            (a, b) = (a.Parent!, b.Parent!);
        return a.Index < b.Index;
    }

    static int Depth(Node node)
    {
        int depth = 0;
        for (var above = node.Parent; above is not null; above = above.Parent)
            depth++;
        return depth;
    }

    /// <summary>Paints everything over what the surface shows already.</summary>
    public void Paint(SKCanvas target)
    {
        foreach (var pass in Passes)
            pass.Run(target);
        if (gone is not null)
        {
            if (World.Frame <= goneIn + 1) // frames may pass without being painted
                Lowest?.Follow(gone);
            if (gone != Lowest)
                gone.Forget();
            gone = null;
        }
        painter.Begin(target, Scale);
        var relief = Lowest is { Relieves: true, Covers: true } lowest ? lowest : null;
        int seen = FirstSeen();
        for (int i = FirstToPaint(); i < canvases.Count; i++)
        {
            if (relief?.Node.Above<Canvas>() == canvases[i])
                relief.Hold(target, PixelWidth, PixelHeight);
            painter.Deadline = i < seen ? Deadline : long.MaxValue;
            painter.Sheet(canvases[i].Node, ToStage(canvases[i].Node));
        }
        IsSeenWhole &= !painter.HasGaps;
    }

    /// <summary>A picture of one branch alone, as large as its own rectangle times a scale.</summary>
    public SKImage Film(Node node, float scale = 1, SKColor ground = default)
    {
        node.LayOut();
        var size = node.Box!.Size * scale;
        using var surface = SKSurface.Create(
            new SKImageInfo(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y))
        );
        surface.Canvas.Clear(ground);
        using var own = new Painter();
        own.Begin(surface.Canvas, scale);
        own.Whole = true;
        own.Sheet(node, Matrix3x2.Identity);
        return surface.Snapshot();
    }

    /// <summary>The place in the world of what a canvas shows at a screen point, and back.</summary>
    public Vector3 ToWorld(Vector2 screen) =>
        new((screen / Scale - new Vector2(Width, Height) / 2) * Node.CanvasUnit, 0);

    public Vector2 ToScreen(Vector3 world) =>
        (new Vector2(world.X, world.Y) / Node.CanvasUnit + new Vector2(Width, Height) / 2) * Scale;

    /// <summary>What a finger there would touch.</summary>
    public Node? NodeAt(Vector2 screen) => new HitTest(this, screen).Run();

    /// <summary>Leads from a node's upper left corner to the stage's, in canvas units. A canvas below no other lies in the middle.</summary>
    internal Matrix3x2 ToStage(Node node) =>
        node.Parent is { Box: { } above } parent
            ? Geometry.Place(node, Geometry.Pivot(above)) * ToStage(parent)
            : Geometry.Place(node, new(Width / 2, Height / 2));

    /// <summary>A screen point seen from a node's upper left corner.</summary>
    internal Vector2? Inside(Node node, Vector2 screen) =>
        Matrix3x2.Invert(ToStage(node), out var back)
            ? Vector2.Transform(new(screen.X / Scale, Height - screen.Y / Scale), back)
            : null;
}
