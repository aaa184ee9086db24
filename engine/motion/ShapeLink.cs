/*
 * Turns the shape names of a mesh into numbers once, so that Strength can work each frame from
 * numbers alone. Of keeps the parsed links for as long as the mesh lives.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>How the strength of one shape of a mesh follows from those of the face; see <see cref="ShapeMix"/>. Names are looked up only once.</summary>
readonly struct ShapeLink
{
    static readonly Dictionary<string, int> numbers = [];
    static readonly ConditionalWeakTable<MeshData, ShapeLink[]> known = [];

    readonly int one,
        other;
    readonly bool half;

    ShapeLink(string shape)
    {
        // a/2 gives half with a; a*b gives a and b; a plain name leaves other at -1.
        half = shape.EndsWith("/2", StringComparison.Ordinal);
        int cut = shape.IndexOf('*');
        one = Number(
            half ? shape[..^2]
            : cut < 0 ? shape
            : shape[..cut]
        );
        other = cut < 0 ? -1 : Number(shape[(cut + 1)..]);
    }

    public static int Number(string shape)
    {
        // Numbers count up from 0 in order of first asking and stay fixed afterwards.
        if (!numbers.TryGetValue(shape, out int number))
            numbers[shape] = number = numbers.Count;
        return number;
    }

    public static ShapeLink[] Of(MeshData mesh) =>
        known.GetValue(mesh, static m => Array.ConvertAll(m.Shapes, s => new ShapeLink(s.Name)));

    public float Strength(FaceShapes face)
    {
        float strength = face.Shown(one);
        // The half shape peaks midway: strength 0 gives 0, .25 gives .5, .5 gives 1, and 1 gives 0
        // again.
        return half ? Math.Max(0, 1 - Math.Abs(2 * strength - 1))
            : other < 0 ? strength
            : strength * face.Shown(other);
    }
}
