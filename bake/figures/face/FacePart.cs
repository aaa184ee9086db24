using System.Numerics;

namespace Bake;

/// <summary>A mesh that moves with the face. Its places are worked out for any state of the face; the game gets them as shapes.</summary>
public abstract class FacePart(Draft draft)
{
    /// <summary>Smaller moves of a corner are left out, in metres; a shape that has no larger ones is not needed at all.</summary>
    const float Seen = 0.00006f,
        Needed = 0.0004f;

    public Draft Draft => draft;

    /// <summary>Where every vertex lies, in the body's space.</summary>
    protected abstract Vector3[] Places(FaceState face);

    /// <summary>How normals differ between two forms of the mesh.</summary>
    protected virtual Vector3[] NormalChange(Vector3[] rest, Vector3[] moved) =>
        new Vector3[rest.Length];

    /// <summary>
    /// One shape for each strength, named like it. Blinking lids run over the ball, so a second one mends them half way ("BlinkL/2"). Where
    /// two strengths together do not give their sum, a shape named after both ("BlinkL*Squint") holds the difference.
    /// </summary>
    public void AddShapes(FaceState rest, bool pairs = true)
    {
        var still = Places(rest);
        var turn = NormalChange([.. draft.Vertices.Select(v => v.Place)], still);
        for (int i = 0; i < still.Length; i++)
            draft.Vertices[i] = draft.Vertices[i] with
            {
                Place = still[i],
                Normal = Vector3.Normalize(draft.Vertices[i].Normal + turn[i]),
            };

        Vector3[] Change(FaceState face)
        {
            var moved = Places(face);
            for (int i = 0; i < moved.Length; i++)
                moved[i] -= still[i];
            return moved;
        }

        string[] names = FaceState.OfFace;
        var single = new Vector3[names.Length][];
        Parallel.For(
            0,
            names.Length,
            i => single[i] = Change(rest.With(names[i], rest[names[i]] + 1))
        );
        var changes = names.Select((name, i) => (name, single[i])).ToList();
        foreach (string name in (string[])[nameof(FaceState.BlinkL), nameof(FaceState.BlinkR)])
        {
            var whole = single[Array.IndexOf(names, name)];
            changes.Add(
                (
                    $"{name}/2",
                    [.. Change(rest.With(name, 0.5f)).Select((change, i) => change - whole[i] / 2)]
                )
            );
        }

        if (pairs)
        {
            var both = (
                from a in Enumerable.Range(0, names.Length)
                from b in Enumerable.Range(a + 1, names.Length - a - 1)
                where b >= FaceState.Features.Length
                select (a, b)
            ).ToArray();
            var extra = new Vector3[both.Length][];
            Parallel.For(
                0,
                both.Length,
                i =>
                {
                    var (a, b) = both[i];
                    var state = rest.With(names[a], rest[names[a]] + 1);
                    extra[i] = Change(state.With(names[b], state[names[b]] + 1));
                    for (int k = 0; k < extra[i].Length; k++)
                        extra[i][k] -= single[a][k] + single[b][k];
                }
            );
            for (int i = 0; i < both.Length; i++)
                changes.Add(($"{names[both[i].a]}*{names[both[i].b]}", extra[i]));
        }

        var shapes = new Shape?[changes.Count];
        Parallel.For(
            0,
            shapes.Length,
            i => shapes[i] = Shape(changes[i].Item1, still, changes[i].Item2)
        );
        draft.Shapes.AddRange(shapes.OfType<Shape>());
    }

    Shape? Shape(string name, Vector3[] still, Vector3[] change)
    {
        if (change.Max(c => c.LengthSquared()) < Needed * Needed)
            return null;
        var moved = new Vector3[still.Length];
        for (int i = 0; i < moved.Length; i++)
            moved[i] = still[i] + change[i];
        var normals = NormalChange(still, moved);
        int[] corners =
        [
            .. Enumerable
                .Range(0, still.Length)
                .Where(i =>
                    change[i].LengthSquared() > Seen * Seen || normals[i].LengthSquared() > 0.0004f
                ),
        ];
        return new(
            name,
            corners,
            [.. corners.Select(i => change[i])],
            [.. corners.Select(i => normals[i])]
        );
    }
}
