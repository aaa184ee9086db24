using System.Numerics;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// The head. Faces and hair are drawn in head space, where the chin lies at 1.535 m for everybody; women and men share all of its
/// numbers, and size and height put it on their necks.
/// </summary>
public sealed class Head
{
    const float Chin = 1.535f;

    readonly bool male;

    /// <summary>The bare skull without nose and ears, in head space.</summary>
    public Loft Skull { get; }
    public float Rise { get; }
    public float Size { get; }

    public Head(float rise, float size, bool male)
    {
        Rise = rise;
        Size = size;
        this.male = male;
        // height, half width, front, back, roundness
        float[][] rows =
        [
            [1543, 12.5f, 67, 44, 2],
            [1549.5f, 21.5f, 74.5f, 28, 2.05f],
            [1558.5f, 32, 76.5f, 8, 2.1f],
            [1570, 43, 77.5f, -14, 2.15f],
            [1586, 51.8f, 81, -38, 2.2f],
            [1606, 58, 81.2f, -66, 2.3f],
            [1628, 62.2f, 80.5f, -85, 2.45f],
            [1650, 65.2f, 80.2f, -96, 2.5f],
            [1670, 67, 84.2f, -101, 2.45f],
            [1690, 67.5f, 83.5f, -102, 2.35f],
            [1710, 64.8f, 79, -99, 2.25f],
            [1730, 58.5f, 69, -90, 2.1f],
            [1748, 47.5f, 54, -73, 2],
            [1762, 33.5f, 33, -51, 2],
            [1771, 16.5f, 6, -26, 2],
        ];
        Skull = new(
            10,
            [
                .. rows.Select(r =>
                {
                    float jaw = male ? 1 - Step(1560, 1660, r[0]) : 0;
                    float wide = r[1] * (male ? 1.05f + 0.17f * jaw : 1),
                        front = r[2] + 2 * jaw;
                    return new[] { r[0], 0, (front + r[3]) / 2, wide, (front - r[3]) / 2, r[4] };
                }),
            ]
        );
    }

    public Vector3 ToHead(Vector3 at) =>
        new(at.X / Size, (at.Y - Rise - Chin) / Size + Chin, at.Z / Size);

    public Vector3 FromHead(Vector3 at) =>
        new(at.X * Size, (at.Y - Chin) * Size + Chin + Rise, at.Z * Size);

    /// <summary>Between the body's space and the face's, see <see cref="FaceLines"/>.</summary>
    public Vector3 ToFace(Vector3 at) => FaceLines.FromHead(ToHead(at));

    public Vector3 FromFace(Vector3 face) => FromHead(FaceLines.ToHead(face));

    /// <summary>Distance to the head without its ears, which are made apart.</summary>
    public float Distance(Vector3 at) => Inside(ToHead(at)) * Size;

    /// <summary>How far in front the skin lies at this place, in face space.</summary>
    public float Front(float x, float y)
    {
        float low = 0,
            high = 110;
        for (int i = 0; i < 15; i++)
        {
            float middle = (low + high) / 2;
            if (Distance(FromFace(new(x, y, middle))) < 0)
                low = middle;
            else
                high = middle;
        }
        return low;
    }

    /// <summary>The skull with the nape that leads down from it to the neck, in head space: what hair lies on.</summary>
    public float Cranium(Vector3 at) =>
        Join(
            Skull.Distance(MathF.Abs(at.X), at.Y, at.Z),
            Cone(at, new(0, 1.540f, -0.014f), new(0, 1.630f, -0.034f), 0.024f, 0.043f),
            0.022f
        );

    float Inside(Vector3 at)
    {
        at.X = MathF.Abs(at.X);
        float head = Cranium(at);
        if (head > 0.06f)
            return head;
        head = Join(
            head,
            Ellipsoid(at, new(0.0335f, 1.6130f, 0.0570f), new(0.0205f, 0.0190f, 0.0190f)),
            0.022f
        ); // cheek
        head = Join(
            head,
            Ellipsoid(
                at,
                new(0, 1.5525f, 0.0690f),
                new(male ? 0.0190f : 0.0130f, 0.0120f, 0.0130f)
            ),
            0.016f
        ); // chin
        head = Join(
            head,
            Cone(at, new(0, 1.553f, 0.042f), new(0, 1.538f, 0.010f), 0.009f, 0.017f),
            0.014f
        ); // throat
        head = Join(
            head,
            Ellipsoid(
                at,
                male ? new(0.0300f, 1.6655f, 0.0690f) : new(0.0120f, 1.6660f, 0.0705f),
                new(0.0220f, 0.0080f, 0.0130f)
            ),
            male ? 0.018f : 0.012f
        ); // brow
        // the lids are the eyeball and the thickness of the skin
        head = Join(head, Eye.Distance(FaceLines.FromHead(at), 1.7f) / 1000, 0.009f);
        head = Join(head, Nose(at), male ? 0.0115f : 0.0125f);
        head = Join(
            head,
            Ellipsoid(
                at,
                new(0.0050f, 1.5832f, 0.0800f),
                new(0.0135f, male ? 0.0038f : 0.0048f, 0.0078f)
            ),
            0.010f
        );
        head = Join(
            head,
            Ellipsoid(
                at,
                new(0, 1.5742f, 0.0785f),
                new(0.0135f, male ? 0.0046f : 0.0058f, 0.0082f)
            ),
            0.005f
        );
        return head;
    }

    float Nose(Vector3 at)
    {
        int m = male ? 1 : 0;
        float bridge = Cone(
            at,
            new(0, 1.6460f, 0.0738f + 0.004f * m),
            new(0, 1.6170f, 0.0910f + 0.003f * m),
            0.0046f + 0.0016f * m,
            0.0058f + 0.001f * m
        );
        float tip = Ellipsoid(
            at,
            new(0, 1.6122f, 0.0938f + 0.003f * m),
            new(0.0066f + 0.0014f * m, 0.0062f, 0.0078f)
        );
        float wing = Ellipsoid(
            at,
            new(0.0074f + 0.0018f * m, 1.6092f, 0.0860f),
            new(0.0046f, 0.0046f, 0.0066f)
        );
        return Join(Join(bridge, tip, 0.006f), wing, 0.006f);
    }
}
