/*
 * Supplies the concrete kinds of KivoTween: opacity, colour, offset, place, turn and scale. Each
 * gives two default ends, reads the present value in Now, writes one in Set and makes the tween in
 * Go, while the base class decides when these are called. A null Now means that the node has no
 * such value; the base then calls neither Set nor Go, and so some kinds can use the component
 * without a check.
 */
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Fades by the node's <see cref="Fade"/>, or else what it paints.</summary>
public sealed class KivoTweenAlpha() : KivoTween<float>(0, 1)
{
    /// <summary>
    /// A tint's opacity is a byte, so it is brought to the range 0 to 1: 255 reads as 1.
    /// </summary>
    protected override float? Now =>
        Node.Get<IFading>()?.Alpha ?? Node.Get<ITinted>()?.Tint.Alpha / 255f;

    protected override void Set(float value)
    {
        // Keeps the product below within a byte. On a tint .5 becomes 128, which reads back as
        // about .502, so IsAtStart is false for such an end; 0 and 1 come back exactly.
        value = Math.Clamp(value, 0, 1);
        if (Node.Get<IFading>() is { } fading)
            fading.Alpha = value;
        else if (Node.Get<ITinted>() is { } tinted)
            tinted.Tint = tinted.Tint.WithAlpha((byte)MathF.Round(value * 255));
    }

    protected override Tween Go(float end, float time) => Tween.Alpha(Node, end, time);
}

public sealed class KivoTweenColor() : KivoTween<SKColor>(SKColor.Empty, SKColors.White)
{
    protected override SKColor? Now => Node.Get<ITinted>()?.Tint;

    protected override void Set(SKColor value) => Node.Get<ITinted>()!.Tint = value;

    protected override Tween Go(SKColor end, float time) => Tween.Color(Node, end, time);
}

/// <summary>Moves a node away from the edges that it clings to.</summary>
public sealed class KivoTweenAnchoredPosition() : KivoTween<Vector2>(Vector2.Zero, Vector2.One)
{
    protected override Vector2? Now => Node.Box?.Offset;

    protected override void Set(Vector2 value) => Node.Box!.Offset = value;

    protected override Tween Go(Vector2 end, float time) => Tween.Anchored(Node, end, time);
}

public sealed class KivoTweenPosition() : KivoTween<Vector3>(Vector3.Zero, Vector3.One)
{
    public bool isLocal = true;

    /// <summary>
    /// Never null, so this kind always has something to move.
    /// </summary>
    protected override Vector3? Now => isLocal ? Node.Position : Node.WorldPosition;

    protected override void Set(Vector3 value)
    {
        // Moves by the difference, which brings the node to the value itself.
        if (isLocal)
            Node.MoveBy(value - Node.Position);
        else
            Node.WorldPosition = value;
    }

    protected override Tween Go(Vector3 end, float time) =>
        isLocal ? Tween.MoveLocal(Node, end, time) : Tween.Move(Node, end, time);
}

/// <summary>Turns a node, in degrees.</summary>
public sealed class KivoTweenRotate() : KivoTween<Vector3>(Vector3.Zero, Vector3.One)
{
    public bool isLocal = true;

    protected override Vector3? Now => Node.Turn;

    protected override void Set(Vector3 value) => Node.Turn = value;

    protected override Tween Go(Vector3 end, float time) =>
        isLocal ? Tween.RotateLocal(Node, end, time) : Tween.Rotate(Node, end, time);
}

/// <summary>
/// With these ends and the base's default mode the node swells by a tenth and shrinks back.
/// </summary>
public sealed class KivoTweenScale() : KivoTween<Vector3>(Vector3.One, new(1.1f))
{
    protected override Vector3? Now => Node.Scale;

    protected override void Set(Vector3 value) => Node.Scale = value;

    protected override Tween Go(Vector3 end, float time) => Tween.Scale(Node, end, time);
}
