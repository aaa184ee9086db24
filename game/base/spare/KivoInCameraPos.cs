using System.Numerics;

namespace Hemline.Spare;

/// <summary>A point as one camera sees it.</summary>
public sealed class KivoInCameraPos(Vector3 pos, Camera? camera = null, Node? trans = null)
{
    public Vector3 Pos => pos;

    /// <summary>Whose space the point is in; null for the world's.</summary>
    public Node? Trans => trans.Live();
    public Camera InCamera => camera.Live() ?? KivoMainController.MainCamera!;
    public Vector3 WorldPos => Trans is { } space ? Vector3.Transform(pos, space.ToWorld) : pos;
    public Vector3 ScreenPos => InCamera.ToScreen(WorldPos);

    public Vector3 GetPosByCamera(Camera other) =>
        KivoRay.ConvertCameraPos(WorldPos, InCamera, other);
}
