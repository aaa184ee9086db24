/*
 * Keeps, for each level band, the vertex that reaches furthest in each of twelve level directions.
 * Add fills the array that Corners shows and Clear empties, without copying.
 */
using System.Numerics;

namespace Engine;

/// <summary>The outermost corners of something: in each level band the furthest each way.</summary>
sealed class Outline(float top, float band, int bands)
{
    public static readonly Vector3[] Ways =
    [
        .. Enumerable
            .Range(0, 12)
            .Select(i => MathF.SinCos(i * MathF.Tau / 12))
            .Select(turn => new Vector3(turn.Cos, 0, turn.Sin)),
    ];

    readonly Vertex[] corners = new Vertex[bands * Ways.Length];

    public ReadOnlySpan<Vertex> Corners => corners;

    public void Clear() => Array.Clear(corners);

    public void Add(in Vertex corner)
    {
        // With top 1 and band .1, height .75 falls in band 2; what lies above or below the bands
        // counts in the first or last.
        int first = Math.Clamp((int)((top - corner.Place.Y) / band), 0, bands - 1) * Ways.Length;
        for (int i = 0; i < Ways.Length; i++)
        {
            ref var far = ref corners[first + i];
            // A place of zero marks an empty entry.
            if (far.Place == default || Vector3.Dot(corner.Place - far.Place, Ways[i]) > 0)
                far = corner;
        }
    }
}
