using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shows a part of its first child, which is as large as its content and moves under the finger.
/// An item may take a drag for itself and hand it over later: <see cref="Begin"/>, <see cref="Drag"/> and <see cref="End"/>, an end without a beginning too.
/// </summary>
public sealed class Scroll : Graphic, IClips, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float Brake = .135f, // the part of its speed that is left after a second of coasting
        Slowest = 8,
        Fast = 300,
        Pull = 12, // how fast content returns that was pulled beyond its end
        Memory = .1f, // of so many seconds before a finger lets go its throw is made
        WheelNotch = 90,
        Roll = 18; // how fast content follows the wheel

    public bool Vertical = true,
        Horizontal;

    /// <summary>Content may be pulled beyond its end, and springs back.</summary>
    public bool Elastic = true;
    public bool Coasts = true;
    public float Radius { get; set; }

    /// <summary>How far beyond each side content still shows; shadows need it.</summary>
    public Edges Bleed;

    public Action<Vector2>? Changed;

    Vector2 before,
        pulled, // where the content would be without the drag's resistance
        rolled; // what the wheel has turned and the content has not yet followed
    bool dragging,
        thrown;
    float held;
    double last;

    public Scroll() => Colour = SKColors.Transparent;

    public Vector2 Velocity { get; set; }

    public Node? Content => Node.Children.Count > 0 ? Node.Children[0] : null;

    /// <summary>How far along its way the content is: 0 at the left and the top, 1 at the end.</summary>
    public Vector2 Place
    {
        get
        {
            var (low, high) = Limits();
            var at = At;
            return new(
                high.X == low.X ? 0 : (high.X - at.X) / (high.X - low.X),
                high.Y == low.Y ? 0 : (at.Y - low.Y) / (high.Y - low.Y)
            );
        }
        set
        {
            var (low, high) = Limits();
            At = new(high.X + (low.X - high.X) * value.X, low.Y + (high.Y - low.Y) * value.Y);
            Stop();
        }
    }

    /// <summary>Where the content's upper left corner is, seen from the window's, to the right and up.</summary>
    public Vector2 At
    {
        get
        {
            if (Content is not { Box: { } box } content)
                return default;
            var (size, own) = (content.Size, Node.Size);
            return new(
                content.Position.X - box.Pivot.X * size.X + Node.Box!.Pivot.X * own.X,
                content.Position.Y + (1 - box.Pivot.Y) * size.Y - (1 - Node.Box.Pivot.Y) * own.Y
            );
        }
        set
        {
            var move = value - At;
            if (Content is not { } content || move == default)
                return;
            content.Position += new Vector3(move, 0);
            Changed?.Invoke(Place);
        }
    }

    /// <summary>The content has grown or shrunk above what shows: it stays where it is, also under a finger.</summary>
    internal void Follow(float grown)
    {
        At += new Vector2(0, grown);
        pulled.Y += grown;
        before.Y += grown;
    }

    /// <summary>The corners between which <see cref="At"/> may rest.</summary>
    (Vector2 Low, Vector2 High) Limits()
    {
        var spare = Vector2.Max(default, (Content?.Size ?? default) - Node.Size);
        return (new(-spare.X, 0), new(0, spare.Y));
    }

    protected internal override void OnCreated()
    {
        if (Content is { Box: { } box } && box.From == new Vector2(.5f) && box.To == box.From)
            box.Cling(
                Vertical && Horizontal ? "left top"
                : Vertical ? "top wide"
                : "left tall"
            );
    }

    public void Stop() => Velocity = rolled = default;

    /// <summary>Neither a finger nor the wheel has anything to do with where it stands.</summary>
    public bool IsStill => !dragging && !Rolls && Velocity == default;

    /// <summary>The content still follows the wheel.</summary>
    internal bool Rolls => rolled != default;

    /// <summary>The list moves so fast that nobody can aim at what runs by.</summary>
    internal bool Runs => Velocity.Length() > Fast;

    /// <summary>Moves as little as possible until a node below the content is inside the window.</summary>
    public void Reveal(Node item)
    {
        var size = item.Size;
        var corner = item.ToScreen(
            new(-item.Box!.Pivot.X * size.X, (1 - item.Box.Pivot.Y) * size.Y)
        );
        if (Node.FromScreen(corner) is not { } local)
            return;
        var own = Node.Size;
        float left = local.X + Node.Box!.Pivot.X * own.X,
            top = (1 - Node.Box.Pivot.Y) * own.Y - local.Y;
        float Shift(float from, float length, float window) =>
            from < 0 ? -from
            : from + length > window ? window - from - length
            : 0;
        At += new Vector2(
            Horizontal ? Shift(left, size.X, own.X) : 0,
            Vertical ? -Shift(top, size.Y, own.Y) : 0
        );
    }

    void IBeginDrag.OnBeginDrag(PointerEvent e) => Begin(e);

    void IDrag.OnDrag(PointerEvent e) => Drag(e);

    void IEndDrag.OnEndDrag(PointerEvent e) => End(e);

    public void Begin(PointerEvent e)
    {
        if (!Enabled)
            return;
        dragging = true;
        pulled = before = At;
        held = 0;
        Stop();
    }

    public void Drag(PointerEvent e)
    {
        if (!Enabled)
            return;
        if (!dragging)
            Begin(e);
        pulled += Free(e.CanvasDelta);
        var (low, high) = Limits();
        var inside = Vector2.Clamp(pulled, low, high);
        At = Elastic ? inside + Resisted(pulled - inside, Node.Size) : inside;
    }

    public void End(PointerEvent e) => (dragging, thrown) = (false, dragging);

    void IWheel.OnWheel(PointerEvent e, float notches)
    {
        var (low, high) = Limits();
        var way = Free(Vertical ? new(0, -notches * WheelNotch) : new(notches * WheelNotch, 0));
        rolled = Vector2.Clamp(At + rolled + way, low, high) - At;
        Velocity = default;
    }

    Vector2 Free(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    /// <summary>The farther one pulls, the less it follows.</summary>
    static Vector2 Resisted(Vector2 beyond, Vector2 size) =>
        new(Resisted(beyond.X, size.X), Resisted(beyond.Y, size.Y));

    static float Resisted(float beyond, float size) =>
        size <= 0 ? 0 : (1 - 1 / (MathF.Abs(beyond) * .55f / size + 1)) * size * MathF.Sign(beyond);

    protected internal override void OnEnabled() => last = World.RealTime;

    protected internal override void OnDisabled()
    {
        dragging = thrown = false;
        rolled = default;
    }

    protected internal override void OnLateUpdate()
    {
        float passed = (float)(World.RealTime - last),
            seconds = MathF.Min(passed, .1f); // a list does not leap after a pause
        last = World.RealTime;
        if (seconds <= 0 || Content is null)
            return;
        var at = At;
        var moved = at - before;
        before = at;
        if (dragging || thrown && moved != default)
        {
            // A quick throw may begin and end within a frame or two: what it has done so far counts in full.
            held += passed;
            Velocity = Vector2.Lerp(
                Velocity,
                moved / passed,
                MathF.Min(1, passed / MathF.Min(held, Memory))
            );
            thrown = false;
            return;
        }
        thrown = false;
        if (rolled != default)
        {
            var step = rolled * (1 - MathF.Exp(-Roll * seconds));
            if ((rolled - step).Length() < 1)
                step = rolled;
            rolled -= step;
            At = before = at + step;
            return;
        }
        var (low, high) = Limits();
        var inside = Vector2.Clamp(at, low, high);
        if (at != inside) // thrown out by code or by a finger
        {
            Velocity = default;
            var next = Elastic ? Vector2.Lerp(at, inside, 1 - MathF.Exp(-Pull * seconds)) : inside;
            At = Vector2.Distance(next, inside) < .5f ? inside : next;
            return;
        }
        if (!Coasts || Velocity.Length() < Slowest)
        {
            Velocity = default;
            return;
        }
        var target = at + Free(Velocity) * seconds;
        At = Elastic ? target : Vector2.Clamp(target, low, high);
        Velocity = At == at ? default : Velocity * MathF.Pow(Brake, seconds);
    }

    SKRect IClips.Window(float width, float height) =>
        new(-Bleed.Left, -Bleed.Top, width + Bleed.Right, height + Bleed.Bottom);

    protected internal override void Paint(Painter p, float width, float height) =>
        p.Round(new(0, 0, width, height), Radius, Colour);
}
