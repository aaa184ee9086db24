using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>What a camera finds on its ground before it draws.</summary>
public enum Clearing
{
    Colour,

    /// <summary>Draws over the earlier cameras' picture.</summary>
    Depth,
    Nothing,
}

/// <summary>Looks along its node's own forward axis, at the screen or into a picture of its own.</summary>
public sealed class Camera : Component
{
    /// <summary>The angle from the lower to the upper edge, in degrees.</summary>
    public float View { get; set; } = 35;

    /// <summary>Half the height that is seen without perspective; 0 draws with perspective.</summary>
    public float HalfHeight { get; set; }
    public float Near { get; set; } = .05f;
    public float Far { get; set; } = 60;
    public Layers Sees { get; set; } = Layers.All;
    public Clearing Clearing { get; set; }

    /// <summary>The colour behind everything. It may be clear, for pictures that canvases lay over something.</summary>
    public SKColor Ground { get; set; } = new(0xFF93B3A2);

    /// <summary>Later cameras draw over earlier ones.</summary>
    public float Order { get; set; }

    /// <summary>The part of the screen or picture, counted from the lower left: 0 0 1 1 is all of it.</summary>
    public Vector4 Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>The camera always looks there.</summary>
    public Node? Aim { get; set; }

    /// <summary>The size of a picture of its own, in pixels. The camera then stays off the screen.</summary>
    public Vector2 Film
    {
        get;
        set
        {
            field = value;
            if (ownsTarget)
                target.Live()?.Destroy();
            target = null;
        }
    }

    /// <summary>Samples for each pixel of the camera's own picture: 4 give soft edges.</summary>
    public int Samples { get; set; } = 4;

    /// <summary>
    /// So many frames more nobody sees its own picture. Where a processor draws they are short, and leave it unfinished: shaders and
    /// textures are made little by little, not all in the first frame that shows it.
    /// </summary>
    public int Unseen { get; set; }

    /// <summary>Switched off, it draws only when <see cref="Render()"/> is called.</summary>
    public bool Films { get; set; } = true;

    [Own]
    Target? target;

    [Own]
    bool ownsTarget;

    [Own]
    internal KeptRoom? Kept;

    /// <summary>Called each time the camera has drawn, before its picture is finished.</summary>
    public event Action? Drawn;

    /// <summary>The picture that this camera draws into; null draws on the screen. Cameras may share one.</summary>
    public Target? Target
    {
        get
        {
            if (target.Live() is null && !IsGone && Film.X >= 1 && Film.Y >= 1)
            {
                target = new((int)Film.X, (int)Film.Y, Samples) { Name = Node.Name };
                ownsTarget = true;
            }
            return target.Live();
        }
        set
        {
            if (ownsTarget && value != target)
                target.Live()?.Destroy();
            target = value;
            ownsTarget = false;
        }
    }

    internal void HasDrawn() => Drawn?.Invoke();

    /// <summary>Draws now, into its own picture.</summary>
    public Texture? Render()
    {
        if (Target is { } picture && Gpu.IsThere)
            Renderer.Draw(this, picture);
        return Target;
    }

    /// <summary>Draws now, into somebody else's picture.</summary>
    public void Render(Target picture)
    {
        var own = target;
        target = picture;
        Render();
        target = own;
    }

    /// <summary>The size of the camera's own picture or of the screen, in pixels.</summary>
    public Vector2 PictureSize => Target?.Size ?? Device.Screen;

    /// <summary>The viewport in pixels, from the lower left.</summary>
    public (Vector2 From, Vector2 Size) Pixels =>
        (
            new Vector2(Viewport.X, Viewport.Y) * PictureSize,
            new Vector2(Viewport.Z, Viewport.W) * PictureSize
        );

    public float Aspect => Pixels.Size.X / MathF.Max(1, Pixels.Size.Y);

    internal Matrix4x4 Eye
    {
        get
        {
            var place = Node.WorldPosition;
            var turn = Node.WorldRotation;
            return Matrix4x4.CreateLookAt(
                place,
                place + Vector3.Transform(Vector3.UnitZ, turn),
                Vector3.Transform(Vector3.UnitY, turn)
            );
        }
    }

    internal Matrix4x4 Lens =>
        HalfHeight > 0
            ? Matrix4x4.CreateOrthographic(HalfHeight * 2 * Aspect, HalfHeight * 2, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfView(
                Math.Clamp(View, 1, 175) * MathF.PI / 180,
                Aspect,
                MathF.Max(Near, .001f),
                Far
            );

    /// <summary>0 0 is the viewport's lower left corner, 1 1 its upper right; z is the distance from the camera.</summary>
    public Vector3 ToViewport(Vector3 world)
    {
        var eye = Vector3.Transform(world, Eye);
        var p = Vector4.Transform(new Vector4(eye, 1), Lens);
        float w = HalfHeight > 0 || MathF.Abs(p.W) < 1e-6f ? 1 : p.W;
        return new(p.X / w * .5f + .5f, p.Y / w * .5f + .5f, -eye.Z);
    }

    /// <summary>The place on the screen, in pixels from the lower left.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var p = ToViewport(world);
        var (from, size) = Pixels;
        return new(from + new Vector2(p.X, p.Y) * size, p.Z);
    }

    public Vector3 FromViewport(Vector3 point)
    {
        float up = HalfHeight > 0 ? HalfHeight : MathF.Tan(View * MathF.PI / 360) * point.Z;
        var eye = new Vector3((point.X * 2 - 1) * up * Aspect, (point.Y * 2 - 1) * up, -point.Z);
        return Vector3.Transform(
            eye,
            Matrix4x4.Invert(Eye, out var back) ? back : Matrix4x4.Identity
        );
    }

    public Vector3 FromScreen(Vector3 pixel)
    {
        var (from, size) = Pixels;
        return FromViewport(new((new Vector2(pixel.X, pixel.Y) - from) / size, pixel.Z));
    }

    /// <summary>The ray from the camera through a pixel.</summary>
    public Ray RayThrough(Vector2 pixel)
    {
        var near = FromScreen(new(pixel, Near));
        return new(near, Vector3.Normalize(FromScreen(new(pixel, Near + 1)) - near));
    }

    public void LookAt(Vector3 point) => Node.LookAt(point);

    protected internal override void OnEnabled() => Scenery.Of(World).Cameras.Add(this);

    protected internal override void OnDisabled() => Scenery.Of(World).Cameras.Remove(this);

    protected internal override void OnLateUpdate()
    {
        if (Aim.Live() is { } there)
            LookAt(there.WorldPosition);
    }

    protected internal override void OnDestroyed()
    {
        if (ownsTarget)
            target.Live()?.Destroy();
        Kept?.Free();
    }
}
