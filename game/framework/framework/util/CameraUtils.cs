using System.Numerics;

namespace Hemline;

public static class CameraUtils
{
    public static Camera CloneCamera(Camera camera)
    {
        var copy = camera.Node.Clone(camera.Node.Parent);
        copy.Name = camera.Node.Name + "_clone";
        return copy.Get<Camera>()!;
    }

    /// <summary>Half of what the camera sees at a depth, in world units.</summary>
    public static Vector2 HalfView(Camera camera, float depth)
    {
        float half =
            camera.HalfHeight > 0
                ? camera.HalfHeight
                : MathF.Tan(camera.View * MathF.PI / 360)
                    * MathF.Abs(depth - camera.Node.WorldPosition.Z);
        return new(half * camera.Aspect, half);
    }

    /// <summary>Moves the camera so that it never looks over the scene's edges. A scene that is smaller than the view is held at its near edge.</summary>
    public static void FixCameraToBoundries(
        Camera camera,
        Vector2 lowest,
        Vector2 highest,
        float depth,
        bool allowHorizontalMove = true,
        bool allowVerticalMove = true
    )
    {
        var half = HalfView(camera, depth);
        var at = camera.Node.WorldPosition;
        if (allowHorizontalMove)
            at.X = Fix(at.X, lowest.X + half.X, highest.X - half.X);
        if (allowVerticalMove)
            at.Y = Fix(at.Y, lowest.Y + half.Y, highest.Y - half.Y);
        camera.Node.WorldPosition = at;
    }

    static float Fix(float at, float low, float high) =>
        at < low ? low
        : at > high ? high
        : at;
}

/// <summary>Takes a picture of what another camera sees, whenever it is told to.</summary>
public sealed class CaptureCamera : IDisposable
{
    readonly Camera camera;

    public CaptureCamera(Camera original)
    {
        camera = CameraUtils.CloneCamera(original);
        camera.Films = false;
        camera.Film = Device.Screen;
    }

    public Texture? Capture() => camera.Render();

    public void Dispose() => camera.Node.Destroy();
}
