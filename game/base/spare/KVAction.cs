/*
 * Wraps the tween calls so that a motion and its ease fit in one call. The methods that return a
 * Tween start from the node's present state and hand the tween back, so that a caller can chain
 * more onto it or wait for it. Those that return an IEnumerator run none of their body until a
 * routine steps through them, and they end when the motion's time is over. MoveCameraRectX uses no
 * tween: it sets the viewport itself, frame by frame.
 */
using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Hemline.Spare;

/// <summary>Motions in one line. Those that give a routine do nothing until it is started.</summary>
public static class KVAction
{
    /// <summary>
    /// Cancels by node, not by tween, so it needs no handle from the call that began the motion.
    /// </summary>
    public static void Stop(Node node) => Tween.Cancel(node);

    public static Tween Move(Node node, Vector3[] path, float time, Ease ease = default) =>
        Tween.Path(node, path, time).Ease(ease);

    public static Tween Move(Node node, Vector3 to, float time, Ease ease = default) =>
        Tween.Move(node, to, time).Ease(ease);

    public static Tween MoveX(Node node, float to, float time, Ease ease = default) =>
        Tween.MoveX(node, to, time).Ease(ease);

    public static Tween MoveY(Node node, float to, float time, Ease ease = default) =>
        Tween.MoveY(node, to, time).Ease(ease);

    public static Tween MoveZ(Node node, float to, float time, Ease ease = default) =>
        Tween.MoveZ(node, to, time).Ease(ease);

    public static Tween MoveLocal(Node node, Vector3 to, float time, Ease ease = default) =>
        Tween.MoveLocal(node, to, time).Ease(ease);

    public static Tween MoveLocalX(Node node, float to, float time, Ease ease = default) =>
        Tween.MoveLocalX(node, to, time).Ease(ease);

    public static Tween MoveLocalY(Node node, float to, float time, Ease ease = default) =>
        Tween.MoveLocalY(node, to, time).Ease(ease);

    public static Tween MoveLocalZ(Node node, float to, float time, Ease ease = default) =>
        Tween.MoveLocalZ(node, to, time).Ease(ease);

    public static Tween ScaleTo(Node node, Vector3 to, float time, Ease ease = default) =>
        Tween.Scale(node, to, time).Ease(ease);

    public static Tween RotateTo(Node node, Vector3 to, float time, Ease ease = default) =>
        Tween.Rotate(node, to, time).Ease(ease);

    /// <summary>
    /// The single-axis turns go through the RotateLocal tweens, while RotateTo goes through Rotate.
    /// </summary>
    public static Tween RotateToX(Node node, float to, float time, Ease ease = default) =>
        Tween.RotateLocalX(node, to, time).Ease(ease);

    public static Tween RotateToY(Node node, float to, float time, Ease ease = default) =>
        Tween.RotateLocalY(node, to, time).Ease(ease);

    public static Tween RotateToZ(Node node, float to, float time, Ease ease = default) =>
        Tween.RotateLocalZ(node, to, time).Ease(ease);

    public static Tween Color(Node node, SKColor to, float time, Ease ease = default) =>
        Tween.Color(node, to, time).Ease(ease);

    public static Tween ScalePingPongTo(Node node, Vector3 to, float time, Ease ease = default) =>
        ScaleTo(node, to, time, ease).PingPong();

    /// <summary>Fades a picture, in real time.</summary>
    public static IEnumerator MoveImageAlpha(Graphic? image, float alpha, float time)
    {
        // A picture that is gone or a negative time ends the routine without a wait. Alpha is held
        // within 0 to 1, so 1.5 fades to 1.
        if (image.Live() is not null && time >= 0)
            yield return Until(Tween.Alpha(image!, Math.Clamp(alpha, 0, 1), time).Unscaled());
    }

    /// <summary>The camera gathers speed, and is there well before the time is over.</summary>
    public static IEnumerator MoveCameraRectX(Camera? camera, float x, float time)
    {
        if (camera == null)
            yield break;
        var world = camera.World;
        float from = camera.Viewport.X,
            progress = 0;
        // With a time of zero the loop is skipped, so nothing is divided by zero and the viewport
        // goes straight to x.
        for (double since = world.Time; world.Time - since < time; )
        {
            // Adds the whole time passed so far, not just the last frame's, which is why the speed
            // grows. With a time of 1 and a frame each .1 seconds, progress runs 0, .1, .3, .6, 1
            // and is full after .4 seconds. More frames a second fill it sooner.
            progress = MathF.Min(1, progress + (float)(world.Time - since) / time);
            camera.Viewport = camera.Viewport with { X = float.Lerp(from, x, progress) };
            yield return Wait.FrameEnd;
        }
        // Sets the exact end, since the loop may run out of time before progress reaches 1, as
        // with very few frames.
        camera.Viewport = camera.Viewport with { X = x };
    }

    /// <param name="pixels">Of a screen that is 768 high.</param>
    public static void MoveCameraRectXByPixels(
        Camera? camera,
        float pixels,
        float time,
        bool moveLeft
    )
    {
        // Turns pixels into a share of the screen's width. A screen of 2048 by 1536 counts as 1024
        // wide at a height of 768, so 256 pixels give .25. The share is the X to end at, not a
        // step from the present one.
        float way = pixels / (Device.Screen.X * 768 / Device.Screen.Y);
        // The routine belongs to the main controller, so the caller needs no component of its own
        // to run it.
        KivoMainController.Instance.StartRoutine(
            MoveCameraRectX(camera, moveLeft ? -way : way, time)
        );
    }

    public static IEnumerator MoveSceneObject(
        Node node,
        Vector3 position,
        Vector3 angles,
        float time,
        Ease ease,
        Action? end = null
    )
    {
        // Both tweens start in the same step and run side by side; the single wait below covers
        // the two because they share one time.
        Move(node, position, time, ease);
        RotateTo(node, angles, time, ease);
        yield return KivoWait.WaitForTime(time, end);
    }

    /// <summary>Moves an object to where the other one is now.</summary>
    public static IEnumerator MoveSceneObject(
        Node node,
        Node follow,
        float time,
        Ease ease,
        Action? end = null
    ) => MoveSceneObject(node, follow.WorldPosition, follow.WorldTurn, time, ease, end);

    public static IEnumerator MoveSceneObject(Node node, Vector3 localPosition, float time)
    {
        MoveLocal(node, localPosition, time);
        yield return Wait.Seconds(time);
    }

    /// <summary>
    /// Waits for the tween itself rather than for a number of seconds, so an unscaled fade is
    /// followed by its own clock.
    /// </summary>
    static Wait Until(Tween tween) => Wait.Until(() => tween.IsOver);
}
