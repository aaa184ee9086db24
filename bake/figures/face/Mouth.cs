/*
 * Builds the inside of the mouth as curved sheets in face coordinates, two for the teeth and two
 * for the tongue with its dark backdrop. Sheet samples a formula into Draft and keeps each unmoved
 * point with its Hold. Places later moves those points for a face state, so their order must stay
 * that of the vertices.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>Teeth, or the tongue and the dark behind it. Their picture has the upper teeth above, then the lower ones, then the tongue.</summary>
public sealed class Mouth : FacePart
{
    const float Line = FaceLines.MouthY;

    readonly Head head;
    readonly List<(Vector3 At, Hold Hold)> points = [];

    Mouth(Body body, string name)
        : base(new(name, "")) => head = body.Head;

    public static Mouth Teeth(Body body)
    {
        var teeth = new Mouth(body, "tooth");
        teeth.Sheet(
            15,
            3,
            Hold.Skull,
            (u, v) =>
            {
                // longer in the middle, curved like the arch that they stand on
                float a = u * 2 - 1;
                // Dividing by Sin(1.35f) makes the row end at exactly 27 on either side. In the
                // middle a tooth reaches from Line + 9 to Line - 4.2, at the ends only to Line +
                // 0.3.
                return new(
                    27 * Sin(a * 1.35f) / Sin(1.35f),
                    Line + 9 - (13.2f - 4.5f * a * a) * v,
                    46 + 28.5f * Cos(a * 1.35f) + 0.6f * v
                );
            },
            (u, v) => new(u, 0.42f * v),
            (u, v) => 0.40f + 0.60f * (1 - Pow(Abs(u * 2 - 1), 2.2f))
        );
        teeth.Sheet(
            13,
            2,
            Hold.Jaw,
            (u, v) =>
            {
                float a = u * 2 - 1;
                // The front is at depth 71.5, 3 behind the upper row's 74.5, so the two can
                // overlap in height without touching.
                return new(
                    15 * Sin(a * 1.25f) / Sin(1.25f),
                    Line - 2.5f - 6.5f * v,
                    56 + 15.5f * Cos(a * 1.25f)
                );
            },
            (u, v) => new(u, 0.46f + 0.24f * v),
            (_, _) => 0.55f
        );
        return teeth;
    }

    public static Mouth Tongue(Body body)
    {
        var tongue = new Mouth(body, "tongue");
        tongue.Sheet(
            5,
            4,
            Hold.Jaw,
            (u, v) =>
            {
                float a = u * 2 - 1;
                return new(
                    10.5f * a * (1 - 0.25f * v),
                    Line - 5 + 2.2f * (1 - a * a) + 1.5f * Sin(v * 3),
                    44 + 26 * v - 3 * a * a
                );
            },
            (u, v) => new(0.05f + 0.4f * u, 0.74f + 0.24f * v),
            (_, v) => 0.35f + 0.4f * v
        );
        tongue.Sheet(
            13,
            7,
            Hold.Throat,
            (u, v) =>
            {
                // 1.5 is just short of a quarter turn, so both cosines stay positive and the sheet
                // is a bowl, deepest in its middle at 67 - 27 = 40.
                float a = (u * 2 - 1) * 1.5f,
                    b = (v * 2 - 1) * 1.5f,
                    x = 30 * Sin(a),
                    y = Line - 2 + 15 * Sin(b);
                // Min keeps the rim at least 6 behind the face's surface.
                return new(x, y, Min(67 - 27 * Cos(a) * Cos(b), Inside(body.Head, x, y) - 6));
            },
            (_, _) => new(0.75f, 0.87f),
            (_, _) => 0.4f
        );
        return tongue;
    }

    /// <summary>
    /// Steps back from depth 100 by 0.5 until the head's distance is no longer positive; it ends at
    /// 20 if no surface is met.
    /// </summary>
    static float Inside(Head head, float x, float y)
    {
        float z = 100f;
        while (z > 20 && head.Distance(head.FromFace(new(x, y, z))) > 0)
            z -= 0.5f;
        return z;
    }

    /// <summary>
    /// Both counts must be at least 2, or u or v divides zero by zero.
    /// </summary>
    void Sheet(
        int columns,
        int rows,
        Hold hold,
        Func<float, float, Vector3> at,
        Func<float, float, Vector2> uv,
        Func<float, float, float> light
    )
    {
        int first = Draft.Vertices.Count;
        // Jaw points get the head's shares too: their own movement comes from Places.
        var (bones, weights) = new BoneShares(Bone.Head).Pack();
        for (int i = 0; i < columns; i++)
        for (int j = 0; j < rows; j++)
        {
            float u = i / (columns - 1f),
                v = j / (rows - 1f);
            // Slopes come from neighbours 0.05 away, clamped at the edges, where the difference
            // becomes one-sided.
            Vector3 along = at(Min(1, u + 0.05f), v) - at(Max(0, u - 0.05f), v),
                down = at(u, Min(1, v + 0.05f)) - at(u, Max(0, v - 0.05f)),
                normal = Vector3.Normalize(Vector3.Cross(along, down));
            points.Add((at(u, v), hold));
            Draft.Add(
                new()
                {
                    Place = head.FromFace(at(u, v)),
                    Normal = normal.Z < 0 ? -normal : normal,
                    Tangent = -Vector3.UnitZ, // never fades
                    Uv = uv(u, v),
                    Uv2 = new(0, 0),
                    Colour = Draft.Colour(light(u, v)),
                    Bones = bones,
                    Weights = weights,
                }
            );
        }
        Draft.Grid(first, columns, rows);
    }

    protected override Vector3[] Places(FaceState face) =>
        [.. points.Select(p => head.FromFace(FaceMotion.Move(p.At, p.Hold, face)))];
}
