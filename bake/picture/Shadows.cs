/*
 * Draws the exhibits along the window's direction and keeps, for each dot, how far towards the
 * window the foremost surface reaches. The constructor fills this map in parallel bands;
 * afterwards it is only read, so At can run on many threads. At uses Seen to carry a place into
 * the map and compares depths there.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>The studio as the window sees it: what it does not see lies in shadow.</summary>
sealed class Shadows
{
    const int Size = 1024,
        Band = 64,
        Taps = 7;
    const float Softness = 0.009f;

    readonly float[] near = new float[Size * Size];
    readonly Vector3 right,
        up,
        middle;
    readonly float scale;

    public Shadows(List<Exhibit> exhibits, Corner[][] corners)
    {
        right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, Light.Window));
        up = Vector3.Cross(Light.Window, right);
        var places = corners.SelectMany(c => c.Select(v => v.Place)).ToList();
        var low = places.Aggregate(Vector3.Min);
        var high = places.Aggregate(Vector3.Max);
        middle = (low + high) / 2;
        // A corner lies at most half the box's diagonal from the middle, so the map holds them
        // all, whichever way the window faces.
        scale = Size / (Vector3.Distance(low, high) + 0.05f);
        var faces = new List<Face>();
        for (int e = 0; e < exhibits.Count; e++)
            if (exhibits[e].Look.Finish is not (Finish.Decal or Finish.Eye))
                for (int t = 0; t < exhibits[e].Mesh.Triangles.Length; t += 3)
                {
                    var i = exhibits[e].Mesh.Triangles.AsSpan(t, 3);
                    var c = corners[e];
                    faces.Add(
                        new(Seen(c[i[0]].Place), Seen(c[i[1]].Place), Seen(c[i[2]].Place), e, t)
                    );
                }
        var all = faces.ToArray();
        Parallel.For(
            0,
            Size / Band,
            b =>
            {
                // Each band writes its own rows of near, so no lock is needed. Dots without a face
                // keep negative infinity and count as lit.
                var raster = new Raster(Size, b * Band, Band);
                raster.Fill(all);
                raster.Near.CopyTo(near, b * Band * Size);
            }
        );
    }

    Vector3 Seen(Vector3 p)
    {
        p -= middle;
        return new(
            Vector3.Dot(p, right) * scale + Size / 2f,
            Vector3.Dot(p, up) * scale + Size / 2f,
            Vector3.Dot(p, Light.Window)
        );
    }

    /// <summary>0 in full shadow, 1 in the light. <paramref name="turn"/> differs from dot to dot, so that few taps look soft.</summary>
    public float At(Vector3 place, Vector3 normal, float turn)
    {
        var p = Seen(place + normal * 0.006f);
        float lit = 0;
        for (int i = 0; i < Taps; i++)
        {
            var (sin, cos) = SinCos(turn + i * 2.39996f);
            // The root spreads the taps evenly over the disc's area, from 0.27 to 0.96 of its
            // radius.
            float r = Sqrt((i + 0.5f) / Taps) * Softness * scale;
            int x = (int)(p.X + cos * r),
                y = (int)(p.Y + sin * r);
            // As uint a negative place becomes huge, so one comparison covers both edges. Outside
            // the map is lit.
            if ((uint)x >= Size || (uint)y >= Size || near[y * Size + x] < p.Z + 0.0025f)
                lit++;
        }
        return lit / Taps;
    }
}
