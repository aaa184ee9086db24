using System.Numerics;
using static Hemline.Garment;

namespace Hemline;

/// <summary>
/// Where a skirt or a long coat is open before or behind. Whoever looks in sees the legs from the side too, and one behind the other: they
/// must not end where the cloth beside the opening begins.
/// </summary>
/// <param name="garment">What is open.</param>
/// <param name="kept">Below 0 where it has no cloth.</param>
sealed class Slits(Garment garment, GridData kept)
{
    /// <summary>Legs are no further from the middle, and the cloth before and behind them is.</summary>
    const float Aside = 0.12f,
        Before = 0.08f;

    /// <summary>Below it a lifted heel brings a leg through the cloth behind.</summary>
    const float Knee = 0.48f;

    /// <summary>So far above the end of an opening a leg is still seen.</summary>
    const float Above = 0.08f;

    /// <summary>Half a cell of what is known of the cloth's edges: no narrow slit falls between two.</summary>
    const float Fine = 0.010f;

    /// <summary>The openings before and behind, in rows from the hem up to the hips.</summary>
    readonly (Gap Front, Gap Back)[] rows =
    [
        .. Enumerable
            .Range(0, Math.Max(0, (int)((Hips - garment.Hem) / (2 * Fine))))
            .Select(row => garment.Hem + (2 * row + 1) * Fine)
            .Select(high => (Find(kept, high, Before), Find(kept, high, -Before))),
    ];

    readonly record struct Gap(float From, float To)
    {
        public float Width => To - From;

        public float Beside(float x) => MathF.Max(From - x, x - To);

        /// <summary>Whether what stands beside the opening is turned towards it.</summary>
        public bool Faces(float x, float normal) =>
            Width >= 0 && (x > To && normal < -0.3f || x < From && normal > 0.3f);
    }

    static Gap Find(GridData kept, float high, float before)
    {
        float from = Aside,
            to = -Aside;
        for (float x = -Aside; x <= Aside; x += Fine)
            if (kept[new(x, high, before)] < Fine)
                (from, to) = (MathF.Min(from, x), MathF.Max(to, x));
        return new(from, to);
    }

    /// <summary>Whether a corner of a leg, or of what is worn on it, can be seen through an opening.</summary>
    public bool Show(in Vertex leg) =>
        Shows(leg, leg.Place.Y)
        || !garment.IsCoat && leg.Place.Y > Knee && Inside(leg, leg.Place.Y - Above);

    bool Shows(in Vertex leg, float high) =>
        Row(high) is var (front, back)
        && (Shows(front, leg.Place, leg.Normal.Z) || Shows(back, leg.Place, -leg.Normal.Z));

    /// <summary>In a stride one looks past the one leg, and up a little, at the inside of the other.</summary>
    bool Inside(in Vertex leg, float high) =>
        Row(high) is var (front, back)
        && (front.Faces(leg.Place.X, leg.Normal.X) || back.Faces(leg.Place.X, leg.Normal.X));

    (Gap Front, Gap Back)? Row(float high)
    {
        int row = (int)MathF.Floor((high - garment.Hem) / (2 * Fine));
        return row >= 0 && row < rows.Length ? rows[row] : null;
    }

    /// <param name="gap">The opening at this height.</param>
    /// <param name="at">The place on the leg.</param>
    /// <param name="facing">1: it faces the opening; -1: it is turned away.</param>
    bool Shows(Gap gap, Vector3 at, float facing)
    {
        if (gap.Width < 0)
            return false;
        if (garment.IsCoat) // its halves part in a stride
            return facing > -0.6f && gap.Beside(at.X) < 0.03f + 1.5f * gap.Width;
        // A skirt lies close: in a stride, what is turned away would come through it behind, and hips in front.
        float below = Step(0.85f, 0.55f, at.Y);
        return facing > (at.Y > Knee ? -0.35f : 0)
            && gap.Beside(at.X) < (0.05f + 20 * gap.Width * gap.Width) * below;
    }
}
