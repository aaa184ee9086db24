using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>Both ears, as rings that run from the skull over the rim and down into the hollow. A field would need far more triangles.</summary>
static class Ears
{
    /// <summary>The rim from its root in front, over the top and round the lobe: to the front and up in face space, and how far it stands off.</summary>
    static readonly Vector3[] outline =
    [
        new(-3, 30, 0),
        new(-4.5f, 43, 4),
        new(-10, 51, 8.5f),
        new(-18, 53, 12),
        new(-26, 48.5f, 14),
        new(-30, 39, 14),
        new(-29, 28, 12.5f),
        new(-24, 18, 9.5f),
        new(-19, 9, 7),
        new(-13, 4, 5),
        new(-7, 6.5f, 2),
        new(-4, 17, -1),
    ];

    /// <summary>The same with one more point between any two, on the curve through them: at the make-up table corners would show.</summary>
    static readonly Vector3[] smooth =
    [
        .. outline.SelectMany(
            (point, i) => new[] { point, Between(At(i - 1), point, At(i + 1), At(i + 2)) }
        ),
    ];

    const float Ahead = 8;

    static readonly Vector3 hollow = new(-11.5f, 26, 3.5f);

    /// <summary>Each ring's size, how far it lies above the rim, and the light that gets there: root, back, rim, groove, ridge, hollow.</summary>
    static readonly (float Size, float Out, float Light)[] rings =
    [
        (0.74f, -15, 0.6f),
        (1, -1.6f, 0.92f),
        (0.92f, 1.4f, 1),
        (0.77f, -1.4f, 0.62f),
        (0.60f, 0.9f, 1),
        (0.36f, -2.6f, 0.5f),
    ];

    /// <param name="near">A crowd's ears end at the rim.</param>
    public static Draft Make(Body body, bool near)
    {
        var ears = new Draft("Head", "");
        var (bones, weights) = new BoneShares(Bone.Head).Pack();
        float side = body.Head.Skull.At(1.629f).HalfWidth * 1000;
        var used = near ? rings : rings[..2];
        var rim = near ? smooth : [.. outline.Where((_, i) => i % 2 == 1)];
        foreach (int mirror in (int[])[1, -1])
        {
            int first = ears.Vertices.Count;
            void Put(Vector3 at, float light) =>
                ears.Add(
                    new()
                    {
                        Place = body.Head.FromFace(new(mirror * (side + at.Z), at.Y, at.X + Ahead)),
                        Tangent = Vector3.UnitY,
                        Colour = Draft.Colour(light, Mix(-0.3f, 0.62f, light)),
                        Bones = bones,
                        Weights = weights,
                    }
                );
            foreach (var (size, lift, light) in used)
            foreach (var point in rim)
            {
                // The lobe is smooth, and in front the ear grows out of the cheek.
                float carved = size < 0.9f && lift > -9 ? Step(6, 20, point.Y) : 1;
                Put(
                    Vector3.Lerp(hollow, point, size) + Vector3.UnitZ * Mix(1.2f, lift, carved),
                    point.Z <= 0 && size > 0.7f ? 1 : Mix(1, light, carved)
                );
            }
            Put(hollow - Vector3.UnitZ * 3, 0.3f);
            Join(ears, first, used.Length, rim.Length, mirror);
        }
        SmoothNormals(ears);
        return ears;
    }

    static Vector3 At(int point) => outline[(point + outline.Length) % outline.Length];

    static Vector3 Between(Vector3 before, Vector3 a, Vector3 b, Vector3 after) =>
        (9 * (a + b) - before - after) / 16;

    static void Join(Draft ears, int first, int count, int around, int mirror)
    {
        void Triangle(int a, int b, int c) =>
            ears.Triangle(a, mirror > 0 ? c : b, mirror > 0 ? b : c);
        for (int ring = 0; ring < count; ring++)
        for (int i = 0; i < around; i++)
        {
            int a = first + ring * around + i,
                b = first + ring * around + (i + 1) % around;
            Triangle(a, b, ring == count - 1 ? first + count * around : a + around);
            if (ring < count - 1)
                Triangle(b, b + around, a + around);
        }
    }

    static void SmoothNormals(Draft ears)
    {
        var normals = new Vector3[ears.Vertices.Count];
        foreach (int[] corners in ears.Triangles.Chunk(3))
        {
            var places = Array.ConvertAll(corners, i => ears.Vertices[i].Place);
            foreach (int i in corners)
                normals[i] += Vector3.Normalize(
                    Vector3.Cross(places[1] - places[0], places[2] - places[0])
                );
        }
        ears.Vertices =
        [
            .. ears.Vertices.Select((v, i) => v with { Normal = Vector3.Normalize(normals[i]) }),
        ];
    }
}
