/*
 * Adds up weighted planes so that one small value can answer how far a point lies from all of
 * them. Plane makes the terms for one, + merges them, Error evaluates a point and Best solves for
 * the lowest error.
 */
using System.Numerics;

namespace Bake;

/// <summary>Sum of squared distances to a set of planes, as the ten numbers of a symmetric 4 x 4 matrix.</summary>
readonly record struct Quadric(
    double XX,
    double XY,
    double XZ,
    double XW,
    double YY,
    double YZ,
    double YW,
    double ZZ,
    double ZW,
    double WW
)
{
    /// <summary>
    /// The normal must have length 1 for the error to be a squared distance. The plane y = 2 at
    /// weight 1 gives YY 1, YW -2 and WW 4, so a point at y = 3 has error 9 - 12 + 4 = 1.
    /// </summary>
    public static Quadric Plane(Vector3 normal, Vector3 through, double weight)
    {
        double x = normal.X,
            y = normal.Y,
            z = normal.Z,
            w = -Vector3.Dot(normal, through);
        return new(
            x * x * weight,
            x * y * weight,
            x * z * weight,
            x * w * weight,
            y * y * weight,
            y * z * weight,
            y * w * weight,
            z * z * weight,
            z * w * weight,
            w * w * weight
        );
    }

    public static Quadric operator +(in Quadric a, in Quadric b) =>
        new(
            a.XX + b.XX,
            a.XY + b.XY,
            a.XZ + b.XZ,
            a.XW + b.XW,
            a.YY + b.YY,
            a.YZ + b.YZ,
            a.YW + b.YW,
            a.ZZ + b.ZZ,
            a.ZW + b.ZW,
            a.WW + b.WW
        );

    public double Error(Vector3 at)
    {
        double x = at.X,
            y = at.Y,
            z = at.Z;
        return XX * x * x
            + YY * y * y
            + ZZ * z * z
            + 2 * (XY * x * y + XZ * x * z + YZ * y * z + XW * x + YW * y + ZW * z)
            + WW;
    }

    /// <summary>The point of least error, or null where the planes leave it open.</summary>
    public Vector3? Best()
    {
        double det = XX * (YY * ZZ - YZ * YZ) - XY * (XY * ZZ - YZ * XZ) + XZ * (XY * YZ - YY * XZ),
            size = XX + YY + ZZ;
        // Three perpendicular planes of equal weight give det = size³ / 27, whatever the weight;
        // nearly parallel ones fall far below that.
        if (Math.Abs(det) < 1e-4 * size * size * size / 27)
            return null;
        // Cramer's rule for the point where the error's slope is zero.
        double x =
                -(XW * (YY * ZZ - YZ * YZ) - XY * (YW * ZZ - YZ * ZW) + XZ * (YW * YZ - YY * ZW))
                / det,
            y =
                -(XX * (YW * ZZ - ZW * YZ) - XW * (XY * ZZ - YZ * XZ) + XZ * (XY * ZW - YW * XZ))
                / det,
            z =
                -(XX * (YY * ZW - YZ * YW) - XY * (XY * ZW - YW * XZ) + XW * (XY * YZ - YY * XZ))
                / det;
        return new((float)x, (float)y, (float)z);
    }
}
