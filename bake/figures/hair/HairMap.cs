using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// A hairstyle's second coordinates, for paint: a disc with the crown in its middle, the forehead above it, the figure's left to the right
/// and the tips at the rim. It has no seam and never repeats. Locks that lie on each other share their place, so paint soaks through.
/// </summary>
static class HairMap
{
    /// <summary>The distance from the middle of the skull to hair that lies close to it, in head space.</summary>
    const float Skull = 0.11f;

    /// <summary>Lays all meshes of one hairstyle on one disc, which the longest hair just fills.</summary>
    public static void Spread(Head head, Draft[] drafts)
    {
        Vector2 Of(Vertex vertex) => FromCrown(head.ToHead(vertex.Place) - Scalp.Centre);
        float reach = drafts
            .SelectMany(draft => draft.Vertices)
            .Select(v => Of(v).Length())
            .DefaultIfEmpty(1)
            .Max();
        foreach (var draft in drafts)
            draft.Vertices = draft.Vertices.ConvertAll(v =>
                v with
                {
                    Uv2 = new Vector2(0.5f) + Of(v) * (0.49f / reach),
                }
            );
    }

    /// <summary>The way from the crown, over the head and on down to where hair hangs.</summary>
    static Vector2 FromCrown(Vector3 at)
    {
        var level = new Vector2(at.X, -at.Z);
        float way = Atan2(level.Length(), at.Y) * Sqrt(Skull * Max(Skull, at.Length()));
        return level * (way / Max(level.Length(), 1e-6f));
    }
}
