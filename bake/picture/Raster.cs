using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>A triangle in a picture: x and y in dots, z grows towards the viewer.</summary>
readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, int Exhibit, int Triangle)
{
    public float Area => (B.X - A.X) * (C.Y - A.Y) - (B.Y - A.Y) * (C.X - A.X);
    public float Top => Min(A.Y, Min(B.Y, C.Y));
    public float Bottom => Max(A.Y, Max(B.Y, C.Y));
}

/// <summary>Some rows of a picture, and for each of their dots the nearest face.</summary>
sealed class Raster(int width, int top, int rows)
{
    public readonly int[] Seen = new int[width * rows];
    public readonly float[] Near = new float[width * rows];

    public delegate bool Test(int index, float b, float c, int x, int y);

    /// <summary>Calls <paramref name="hit"/> with the shares of the corners B and C for every dot inside the face.</summary>
    public void Cover(in Face face, Action<int, float, float, float> hit)
    {
        foreach (var (at, b, c, z) in Dots(face))
            hit(at, b, c, z);
    }

    public void Fill(Face[] faces, Test? holes = null)
    {
        Array.Fill(Seen, -1);
        Array.Fill(Near, float.NegativeInfinity);
        for (int i = 0; i < faces.Length; i++)
            if (faces[i].Bottom >= top && faces[i].Top <= top + rows)
                Fill(i, faces[i], holes);
    }

    void Fill(int index, in Face face, Test? holes)
    {
        foreach (var (at, b, c, z) in Dots(face))
            if (z > Near[at] && (holes is null || holes(index, b, c, at % width, top + at / width)))
            {
                Near[at] = z;
                Seen[at] = index;
            }
    }

    Inside Dots(in Face face) => new(face, width, top, rows);

    /// <summary>Walks over the dots of these rows whose middles lie in a face, without garbage.</summary>
    struct Inside
    {
        readonly Face face;
        readonly int x0,
            x1,
            y1,
            width,
            top;
        readonly float bx,
            by,
            cx,
            cy;
        int x,
            y;

        public Inside(in Face face, int width, int top, int rows)
        {
            this.face = face;
            this.width = width;
            this.top = top;
            x0 = Math.Max(0, (int)Ceiling(Min(face.A.X, Min(face.B.X, face.C.X)) - 0.5f));
            x1 = Math.Min(width - 1, (int)Floor(Max(face.A.X, Max(face.B.X, face.C.X)) - 0.5f));
            y = Math.Max(top, (int)Ceiling(face.Top - 0.5f));
            y1 = Math.Min(top + rows - 1, (int)Floor(face.Bottom - 0.5f));
            x = x0 - 1;
            float area = face.Area;
            if (Abs(area) < 1e-9f)
                y = y1 + 1;
            // Shares of B and C change evenly with x and y.
            bx = (face.C.Y - face.A.Y) / area;
            by = -(face.C.X - face.A.X) / area;
            cx = -(face.B.Y - face.A.Y) / area;
            cy = (face.B.X - face.A.X) / area;
        }

        public readonly Inside GetEnumerator() => this;

        public (int At, float B, float C, float Z) Current { get; private set; }

        public bool MoveNext()
        {
            while (y <= y1)
            {
                while (++x <= x1)
                {
                    float dx = x + 0.5f - face.A.X,
                        dy = y + 0.5f - face.A.Y,
                        b = dx * bx + dy * by,
                        c = dx * cx + dy * cy;
                    if (b < 0 || c < 0 || b + c > 1)
                        continue;
                    float z = face.A.Z + b * (face.B.Z - face.A.Z) + c * (face.C.Z - face.A.Z);
                    Current = ((y - top) * width + x, b, c, z);
                    return true;
                }
                x = x0 - 1;
                y++;
            }
            return false;
        }
    }
}
