/*
 * Turns targetAnimObj a little on each update, unless stopEffect is set or the target is gone.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>Keeps another part spinning about its own axes.</summary>
public sealed class UIAutoRotate : Component
{
    public Node? targetAnimObj;
    public bool stopEffect;
    public Vector3 rotateAxis = Vector3.UnitY;

    /// <summary>Degrees a second.</summary>
    public float rotateSpeed = 60;

    public void ShowEffect(bool stop) => stopEffect = stop;

    protected override void OnUpdate()
    {
        if (stopEffect || targetAnimObj.Live() is not { } target)
            return;
        // The axis is not normalised, so its length counts: (0, 2, 0) at speed 60 makes 120
        // degrees a second.
        var by = rotateAxis * (World.Delta * rotateSpeed * KivoMath.Degree);
        // The step is the right-hand factor, which applies it in the target's own frame.
        target.Rotation *= Quaternion.CreateFromYawPitchRoll(by.Y, by.X, by.Z);
    }
}
