/*
 * Copies a live camera's target into Texture when it differs; without one, the last stays.
 */
namespace Engine;

/// <summary>Shows what a camera films.</summary>
public class Film : RawPicture
{
    public Camera? Camera;

    protected internal override void OnLateUpdate()
    {
        if (Camera.Live() is { } camera && Texture != camera.Target)
            Texture = camera.Target;
    }
}
