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

    /// <summary>The bare skull without nose and ears, in head space: what hair lies on.</summary>
    public Loft Skull { get; }
    public float Rise { get; }
    public float Size { get; }

    public Head(float rise, float size, bool male)
    {
        (Rise, Size, this.male) = (rise, size, male);
        // height, half width, front, back, roundness
        float[][] rows =
        [
            [1543, 12.5f, 67, 44, 2],
            [1549.5f, 21.5f, 74.5f, 28, 2.05f],
            [1558.5f, 31.2f, 77.5f, 8, 2.1f],
            [1570, 42.5f, 79, -14, 2.15f],
            [1586, 51.8f, 80.5f, -42, 2.2f],
            [1606, 58, 81.2f, -72, 2.3f],
            [1628, 62.2f, 81, -90, 2.45f],
            [1650, 65.2f, 81.2f, -100, 2.5f],
            [1670, 67, 84, -105, 2.45f],
            [1690, 67.5f, 85.5f, -106, 2.35f],
            [1710, 64.8f, 83.2f, -103, 2.25f],
            [1730, 58.5f, 75, -94, 2.1f],
            [1748, 47.5f, 60, -76, 2],
            [1762, 33.5f, 37, -52, 2],
            [1771, 16.5f, 8, -26, 2],
        ];
        Skull = new(
            10,
            [
                .. rows.Select(r =>
                {
                    var jaw = male ? 1 - Step(1560, 1660, r[0]) : 0;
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

    public float Distance(Vector3 at, bool ears = true) => Inside(ToHead(at), ears) * Size;

    float Inside(Vector3 at, bool ears)
    {
        at.X = MathF.Abs(at.X);
        var head = Skull.Distance(at.X, at.Y, at.Z);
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
                new(0, 1.5545f, 0.0665f),
                new(male ? 0.0190f : 0.0130f, 0.0120f, 0.0130f)
            ),
            0.016f
        ); // chin
        if (male)
            head = Join(
                head,
                Ellipsoid(at, new(0.0300f, 1.6655f, 0.0690f), new(0.0220f, 0.0080f, 0.0130f)),
                0.018f
            ); // brow
        // the lids are the eyeball and the thickness of the skin
        head = Join(head, Eye.Distance(FaceLines.FromHead(at), 1.7f) / 1000, 0.009f);
        head = Join(head, Nose(at), male ? 0.0130f : 0.0170f);
        head = Join(
            head,
            Ellipsoid(
                at,
                new(0.0055f, 1.5825f, 0.0775f),
                new(0.0135f, male ? 0.0038f : 0.0048f, 0.0078f)
            ),
            0.010f
        );
        head = Join(
            head,
            Ellipsoid(
                at,
                new(0, 1.5745f, 0.0772f),
                new(0.0135f, male ? 0.0046f : 0.0058f, 0.0082f)
            ),
            0.010f
        );
        return ears ? Join(head, Ear(at), 0.006f) : head;
    }

    float Nose(Vector3 at)
    {
        var m = male ? 1 : 0;
        var bridge = Cone(
            at,
            new(0, 1.6460f, 0.0752f + 0.002f * m),
            new(0, 1.6170f, 0.0892f + 0.003f * m),
            0.0040f + 0.0022f * m,
            0.0050f + 0.0018f * m
        );
        var tip = Ellipsoid(
            at,
            new(0, 1.6128f, 0.0918f + 0.003f * m),
            new(0.0068f + 0.0014f * m, 0.0060f, 0.0070f)
        );
        var wing = Ellipsoid(
            at,
            new(0.0066f + 0.0018f * m, 1.6098f, 0.0848f),
            new(0.0042f, 0.0042f, 0.0060f)
        );
        return Join(Join(bridge, tip, 0.006f), wing, 0.006f);
    }

    /// <summary>A shell with a rim, a hollow and a lobe, leaning back and standing a little off the head.</summary>
    float Ear(Vector3 at)
    {
        at -= new Vector3(male ? 0.0690f : 0.0655f, 1.6290f, -0.0170f);
        at = new(
            at.X * 0.94f + at.Z * 0.30f + at.Y * -0.10f,
            at.Y,
            -at.X * 0.30f + at.Z * 0.94f + at.Y * 0.22f
        );
        var ear = Ellipsoid(
            at,
            new(0, 0.0030f, 0),
            new(0.0075f, male ? 0.0245f : 0.0225f, 0.0135f)
        );
        ear = Join(
            ear,
            Ellipsoid(at, new(0.0005f, -0.0180f, 0.0035f), new(0.0060f, 0.0080f, 0.0065f)),
            0.006f
        );
        return Meet(
            ear,
            -Ellipsoid(at, new(0.0080f, 0.0050f, 0.0015f), new(0.0068f, 0.0150f, 0.0078f)),
            0.003f
        );
    }
}
