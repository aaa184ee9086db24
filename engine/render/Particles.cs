using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Many small pictures that fly and fade: sparks, petals, confetti. Below a canvas lengths are canvas units, elsewhere metres. The first
/// number of a pair is the least, the second the most.
/// </summary>
public sealed class Particles : Graphic
{
    struct Grain
    {
        public Vector3 Origin,
            Place,
            Speed;
        public float Age,
            Life,
            Size,
            Angle,
            Turn;
        public int Corner;
        public SKColor Colour;
    }

    /// <summary>A particle that sits on a corner of a mesh, and that its owner fades. Its angle is in degrees.</summary>
    public readonly record struct Pinned(int Corner, float Size, float Angle, SKColor Colour);

    readonly Random dice = new(1);

    [Own]
    Grain[] grains = [];

    [Own]
    MeshBuffer? mesh;

    [Own]
    float due;

    /// <summary>While this is set, the particles sit on its corners.</summary>
    [Own]
    ModelPart? bearer;

    /// <summary>A white soft spark when there is none.</summary>
    public Picture? Picture;
    public Texture? Texture;

    /// <summary>Four-pointed stars instead of soft sparks.</summary>
    public bool Glints
    {
        set => Texture = value ? Glint : null;
    }

    static Texture Glint
    {
        get
        {
            if (field.Live() is { } same)
                return same;
            field = new(64, 64) { Name = "glint", Repeats = false };
            for (int y = 0; y < 64; y++)
            for (int x = 0; x < 64; x++)
            {
                var at = Vector2.SquareRoot(Vector2.Abs(new(x - 31.5f, y - 31.5f)) / 28);
                field[x, y] = SKColors.White.WithAlpha(
                    (byte)Math.Clamp((1.1f - at.X - at.Y) * 1600, 0, 255)
                );
            }
            return field;
        }
    }

    /// <summary>How many at the start, and each second after it.</summary>
    public int Burst = 12;
    public float Rate;

    /// <summary>Seconds of emission, begun again and again with <see cref="Loop"/>.</summary>
    public float Duration = 1;
    public bool Loop;
    public bool PlaysAtOnce = true;

    public Vector2 Life = new(.6f, 1);
    public Vector2 Speed = new(60, 140);

    /// <summary>Where they fly, and how far they may stray from it, in degrees.</summary>
    public Vector3 Way = Vector3.UnitY;
    public float Spread = 180;
    public Vector3 Pull;

    /// <summary>Particles are born inside a box of this size.</summary>
    public Vector3 Area;
    public Vector2 Size = new(16, 28);

    /// <summary>Times their first size, at the end of their life.</summary>
    public float Growth = .4f;
    public Vector2 Spin;
    public List<SKColor> Colours = [SKColors.White];

    /// <summary>Stay behind when the node moves.</summary>
    public bool Trails;

    public Particles() => Touch = false;

    public int Count { get; private set; }
    public float Time { get; private set; }
    public bool IsEmitting { get; private set; }

    /// <summary>The effect plays until its last particle has faded.</summary>
    public bool IsPlaying => IsEmitting || Count > 0;

    bool IsFlat => Node.Box is not null;

    public void Play(bool below = true)
    {
        Time = due = 0;
        IsEmitting = true;
        Emit(Burst);
        if (below)
            foreach (var other in Node.Below<Particles>())
                if (other != this)
                    other.Play(false);
    }

    /// <summary>Shows these in place of all that fly. They move with the mesh, and keep their looks until the next call.</summary>
    public void Pin(ModelPart on, ReadOnlySpan<Pinned> pinned)
    {
        if (pinned.Length > grains.Length)
            grains = new Grain[pinned.Length * 2];
        bearer = on;
        Count = 0;
        foreach (var (corner, size, angle, colour) in pinned)
            grains[Count++] = new()
            {
                Corner = corner,
                Size = size,
                Angle = angle,
                Colour = colour,
                Life = float.PositiveInfinity,
            };
    }

    /// <summary>Where a particle of a room is drawn.</summary>
    internal Vector3 WorldPlaceOf(int index) =>
        bearer?.WorldPlaceOf(grains[index].Corner)
        ?? (Trails ? grains[index].Place : Vector3.Transform(grains[index].Place, Node.ToWorld));

    /// <summary>What flies already flies on, unless it is cleared.</summary>
    public void Stop(bool below = true, bool clear = false)
    {
        IsEmitting = false;
        if (clear)
            Count = 0;
        if (below)
            foreach (var other in Node.Below<Particles>(true))
                if (other != this)
                    other.Stop(false, clear);
    }

    protected internal override void OnEnabled()
    {
        Scenery.Of(World).Particles.Add(this);
        if (PlaysAtOnce)
            Play(false);
    }

    protected internal override void OnDisabled()
    {
        Scenery.Of(World).Particles.Remove(this);
        Stop(false, true);
    }

    protected internal override void OnDestroyed() => mesh?.Free();

    protected internal override void OnUpdate()
    {
        float delta = World.Delta;
        for (int i = Count - 1; i >= 0; i--)
        {
            ref var g = ref grains[i];
            g.Age += delta;
            if (g.Age >= g.Life)
            {
                g = grains[--Count];
                continue;
            }
            g.Speed += Pull * delta;
            g.Place += g.Speed * delta;
            g.Angle += g.Turn * delta;
        }
        if (!IsEmitting)
            return;
        Time += delta;
        due += Rate * delta;
        Emit((int)due);
        due -= (int)due;
        if (Time < Duration)
            return;
        if (Loop)
            Play(false);
        else
            IsEmitting = false;
    }

    float Between(Vector2 pair) => pair.X + (pair.Y - pair.X) * dice.NextSingle();

    void Emit(int count)
    {
        if (Count + count > grains.Length)
            Array.Resize(ref grains, Math.Max(16, (Count + count) * 2));
        var origin = Trails ? Node.WorldPosition : default;
        for (; count > 0; count--)
            grains[Count++] = new()
            {
                Origin = origin,
                Place =
                    (IsFlat ? default : origin) // a canvas has units of its own
                    + Area
                        * new Vector3(
                            dice.NextSingle() - .5f,
                            dice.NextSingle() - .5f,
                            dice.NextSingle() - .5f
                        ),
                Speed = Stray(Vector3.Normalize(Way)) * Between(Speed),
                Life = MathF.Max(.01f, Between(Life)),
                Size = Between(Size),
                Angle = Spin == default ? 0 : dice.NextSingle() * 360,
                Turn = Between(Spin),
                Colour = Colours.Count > 0 ? Colours[dice.Next(Colours.Count)] : SKColors.White,
            };
    }

    Vector3 Stray(Vector3 way)
    {
        float angle =
            Spread
            * MathF.PI
            / 180
            * (IsFlat ? dice.NextSingle() * 2 - 1 : MathF.Sqrt(dice.NextSingle()));
        var axis = IsFlat || MathF.Abs(way.Z) < .9f ? Vector3.UnitZ : Vector3.UnitX;
        if (!IsFlat)
            axis = Vector3.Transform(
                Vector3.Normalize(Vector3.Cross(way, axis)),
                Quaternion.CreateFromAxisAngle(way, dice.NextSingle() * MathF.Tau)
            );
        return Vector3.Transform(way, Quaternion.CreateFromAxisAngle(axis, angle));
    }

    static (float Size, SKColor Colour) Look(in Grain g, float growth)
    {
        if (float.IsInfinity(g.Life))
            return (g.Size, g.Colour);
        float age = g.Age / g.Life,
            strength = MathF.Min(1, MathF.Min(age * 8, (1 - age) * 2.5f));
        return (
            g.Size * (1 + (growth - 1) * age),
            g.Colour.WithAlpha((byte)(g.Colour.Alpha * strength))
        );
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        var picture = Picture ??= new TexturePicture(Texture ?? Blob.Soft);
        var back = Trails ? Node.FromWorld : default;
        for (int i = 0; i < Count; i++)
        {
            ref readonly var g = ref grains[i];
            var (size, colour) = Look(g, Growth);
            var at = Trails ? Vector3.Transform(g.Origin, back) + g.Place : g.Place;
            var pivot = Node.Box!.Pivot;
            p.Canvas.Save();
            p.Canvas.Translate(pivot.X * width + at.X, (1 - pivot.Y) * height - at.Y);
            p.Canvas.RotateDegrees(g.Angle);
            p.Draw(picture, new(-size / 2, -size / 2, size / 2, size / 2), colour);
            p.Canvas.Restore();
        }
    }

    static Vertex[] corners = [];

    /// <summary>All that fly, as quads that face a camera.</summary>
    internal MeshBuffer? Mesh(Vector3 right, Vector3 up, out Vector3 low, out Vector3 high)
    {
        low = new(float.MaxValue);
        high = new(float.MinValue);
        if (Count == 0 || IsFlat)
            return null;
        if (corners.Length < Count * 4)
            corners = new Vertex[Count * 8];
        for (int i = 0; i < Count; i++)
        {
            ref readonly var g = ref grains[i];
            var (size, colour) = Look(g, Growth);
            var (sin, cos) = MathF.SinCos(g.Angle * MathF.PI / 180);
            var (x, y) = ((right * cos + up * sin) * size / 2, (up * cos - right * sin) * size / 2);
            var middle = WorldPlaceOf(i);
            low = Vector3.Min(low, middle - new Vector3(size));
            high = Vector3.Max(high, middle + new Vector3(size));
            for (int k = 0; k < 4; k++)
                corners[i * 4 + k] = new()
                {
                    Place = middle + ((k & 1) == 0 ? -x : x) + ((k & 2) == 0 ? -y : y),
                    Normal = up,
                    Uv = new(k & 1, 1 - (k >> 1)),
                    Colour = (uint)(
                        colour.Red | colour.Green << 8 | colour.Blue << 16 | colour.Alpha << 24
                    ),
                };
        }
        mesh ??= new();
        mesh.Fill(corners.AsSpan(0, Count * 4));
        if (mesh.Count < Count * 6)
            mesh.Fill(Quads(grains.Length));
        return mesh;
    }

    static int[] Quads(int count)
    {
        int[] triangles = new int[count * 6];
        ReadOnlySpan<int> quad = [0, 1, 2, 2, 1, 3];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = i / 6 * 4 + quad[i % 6];
        return triangles;
    }
}
