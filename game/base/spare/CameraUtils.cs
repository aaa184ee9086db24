using System.Numerics;

namespace Hemline.Spare;

public static class CameraUtils
{
    public static Camera CloneCamera(Camera camera)
    {
        var copy = camera.Node.Clone(camera.Node.Parent);
        copy.Name = camera.Node.Name + "_clone";
        return copy.Get<Camera>()!;
    }

    public static Camera? CloneMainCamera() =>
        KivoMainController.MainCamera is { } camera ? CloneCamera(camera) : null;

    public static List<Camera> CloneCameras(IEnumerable<Camera> cameras) =>
        [.. cameras.Select(CloneCamera)];

    /// <summary>Half of what the camera sees at a depth, in world units.</summary>
    /// <param name="cameraDepth">Where the camera is taken to stand; the default is where it stands.</param>
    public static Vector2 GetViewportCenterInWorldPoint(
        Camera camera,
        float depth,
        float cameraDepth = float.PositiveInfinity
    )
    {
        if (float.IsPositiveInfinity(cameraDepth))
            cameraDepth = camera.Node.WorldPosition.Z;
        float half =
            camera.HalfHeight > 0
                ? camera.HalfHeight
                : MathF.Tan(camera.View * MathF.PI / 360) * MathF.Abs(depth - cameraDepth);
        return new(half * camera.Aspect, half);
    }

    /// <summary>The same at the depth of the world's zero.</summary>
    public static Vector2 GetScreenCenterInWorldPoint(Camera camera) =>
        GetViewportCenterInWorldPoint(camera, 0);

    // Where the camera stands when its view touches an edge of the scene.

    public static float GetLeftMostCameraPosInScene(
        Camera camera,
        Vector3 edge,
        float cameraDepth = float.PositiveInfinity
    ) => edge.X + GetViewportCenterInWorldPoint(camera, edge.Z, cameraDepth).X;

    public static float GetRightMostCameraPosInScene(
        Camera camera,
        Vector3 edge,
        float cameraDepth = float.PositiveInfinity
    ) => edge.X - GetViewportCenterInWorldPoint(camera, edge.Z, cameraDepth).X;

    public static float GetTopMostCameraPosInScene(
        Camera camera,
        Vector3 edge,
        float cameraDepth = float.PositiveInfinity
    ) => edge.Y - GetViewportCenterInWorldPoint(camera, edge.Z, cameraDepth).Y;

    public static float GetBottomMostCameraPosInScene(
        Camera camera,
        Vector3 edge,
        float cameraDepth = float.PositiveInfinity
    ) => edge.Y + GetViewportCenterInWorldPoint(camera, edge.Z, cameraDepth).Y;

    /// <summary>Moves the camera so that it never looks over the scene's edges. A scene that is smaller than the view is held at its near edge.</summary>
    /// <param name="cameraTransform">What moves: the camera itself, or what carries it.</param>
    public static void FixCameraToBoundries(
        Camera camera,
        Node cameraTransform,
        SceneEdges edges,
        bool allowHorizontalMove = true,
        bool allowVerticalMove = true
    )
    {
        var at = cameraTransform.WorldPosition;
        if (allowHorizontalMove)
            at.X = Fix(
                at.X,
                GetLeftMostCameraPosInScene(camera, edges.left),
                GetRightMostCameraPosInScene(camera, edges.right)
            );
        if (allowVerticalMove)
            at.Y = Fix(
                at.Y,
                GetBottomMostCameraPosInScene(camera, edges.bottom),
                GetTopMostCameraPosInScene(camera, edges.top)
            );
        cameraTransform.WorldPosition = at;
    }

    static float Fix(float at, float low, float high) =>
        at < low ? low
        : at > high ? high
        : at;
}

/// <summary>A point on each border of a scene.</summary>
public readonly record struct SceneEdges(Vector3 left, Vector3 right, Vector3 top, Vector3 bottom);

/// <summary>What a scene says about the way its camera moves; <see cref="CameraUtils.FixCameraToBoundries"/> wants it.</summary>
public sealed class CameraMovementData : Component
{
    public Camera? contentCamera;
    public Node? cameraTransform;
    public bool allowHorizontalMove,
        allowVerticalMove;
}

/// <summary>Takes a picture of what another camera sees, whenever it is told to.</summary>
public sealed class CaptureCamera : IDisposable
{
    readonly Camera camera;

    /// <summary>The main camera's picture.</summary>
    public CaptureCamera()
        : this(KivoMainController.MainCamera!) { }

    public CaptureCamera(Camera original)
    {
        camera = CameraUtils.CloneCamera(original);
        camera.Films = false;
        camera.Film = Device.Screen;
    }

    /// <summary>The last picture.</summary>
    public Texture? Texture => camera.Target;

    public Texture? Capture() => camera.Render();

    public void Dispose() => camera.Node.Destroy();
}
