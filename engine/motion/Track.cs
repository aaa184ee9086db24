using System.Numerics;

namespace Engine;

/// <summary>What a track moves. The first three belong to figures, the others to nodes.</summary>
public enum Aspect : byte
{
    /// <summary>A bone's turn within its parent.</summary>
    Bone,

    /// <summary>How far a bone's joint is moved.</summary>
    Shift,

    /// <summary>The strength of a shape of the face.</summary>
    Shape,

    // Away from where the node stands without the clip, in its parent's units and in degrees.
    Place,
    X,
    Y,
    Turn,
    Spin,

    // As written.
    Scale,
    ScaleX,
    ScaleY,
    Alpha,
    Tint,
    Fill,

    /// <summary>On above one half.</summary>
    Active,
}

/// <summary>The keys of one thing that a clip moves. Every value has four numbers; most aspects use only the first.</summary>
public sealed class Track(
    string target,
    Aspect aspect,
    float[] times,
    Vector4[] values,
    Ease[]? eases = null
)
{
    /// <summary>A bone, a shape, or a node below the player; empty for the player's own node.</summary>
    public readonly string Target = target;
    public readonly Aspect Aspect = aspect;
    public readonly float[] Times = times;
    public readonly Vector4[] Values = values;

    /// <summary>How each key is reached from the one before; null: evenly.</summary>
    public readonly Ease[]? Eases = eases;

    public Vector4 At(float time)
    {
        int next = Array.BinarySearch(Times, time);
        if (next >= 0)
            return Values[next];
        next = ~next;
        if (next == 0)
            return Values[0];
        if (next == Times.Length)
            return Values[^1];
        float share = (time - Times[next - 1]) / (Times[next] - Times[next - 1]);
        return Mix(
            Aspect,
            Values[next - 1],
            Values[next],
            Eases is null ? share : Eases[next].At(share)
        );
    }

    internal static Vector4 Mix(Aspect aspect, Vector4 from, Vector4 to, float share)
    {
        if (aspect == Aspect.Active)
            return share < 1 ? from : to;
        if (aspect != Aspect.Bone)
            return from + (to - from) * share;
        if (Vector4.Dot(from, to) < 0) // the same turn, but the long way round
            to = -to;
        return Vector4.Normalize(from + (to - from) * share);
    }
}

/// <summary>At this time of a clip, a method of one of the player's components is called.</summary>
public sealed record ClipEvent(float Time, string Method, string Argument = "");
