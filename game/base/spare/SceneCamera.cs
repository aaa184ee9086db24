using System.Numerics;

namespace Hemline.Spare;

/// <summary>Keeps its camera before a background, in the distance that its frame asks for.</summary>
public sealed class SceneCamera : Component
{
    public Node? background;
    public float orthographicSize;
    public Vector3 normal = Vector3.UnitZ;

    protected override void OnLateUpdate() => UpdateCamera();

    public void UpdateCamera()
    {
        if (Node.Get<Camera>() is not { } camera)
            return;
        var anchor = background?.WorldPosition ?? default;
        var way = background is null ? normal : Vector3.Transform(normal, background.WorldRotation);
        float distance =
            orthographicSize
            * MathF.Max(camera.Aspect, 1)
            * .5f
            * MathF.Tan(camera.View * MathF.PI / 180);
        Node.WorldPosition = anchor - way * distance;
    }
}
