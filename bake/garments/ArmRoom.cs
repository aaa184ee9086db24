using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// Room for a raised arm. Cloth that lies folded in the armpit opens then, so the pattern must be laid there as if the arm were half up
/// already: stripes would tear apart otherwise. Where the cloth is seen while the arm hangs, the pattern stays nearly as it was.
/// </summary>
sealed class ArmRoom(Cloth cloth)
{
    /// <summary>How far the arm is turned up, and within what distance of its joint cloth feels that.</summary>
    const float Turn = 2.1f,
        Near = 0.21f;

    /// <summary>
    /// What the raised arm counts beside the hanging one, in the armpit and on top of the shoulder, and what a fold counts that only a
    /// raised one shows.
    /// </summary>
    const float RaisedShare = 0.8f,
        TopShare = 0.05f,
        FoldShare = 0.04f;

    const int Rounds = 14,
        Sweeps = 40;

    /// <summary>A triangle in one of the two poses: the slopes of its corners' shares, its weight, and the pattern's slope as it was.</summary>
    readonly record struct Face(
        int A,
        int B,
        int C,
        Vector2 OfA,
        Vector2 OfB,
        Vector2 OfC,
        float Weight,
        Slope Before,
        bool IsRaised
    )
    {
        public Slope Of(Vector2[] uv) =>
            Slope.Of(uv[A], OfA) + Slope.Of(uv[B], OfB) + Slope.Of(uv[C], OfC);
    }

    /// <summary>How both coordinates of the pattern change along two directions of the cloth.</summary>
    readonly record struct Slope(Vector2 U, Vector2 V)
    {
        public static Slope Of(Vector2 uv, Vector2 share) => new(share * uv.X, share * uv.Y);

        public static Slope operator +(Slope a, Slope b) => new(a.U + b.U, a.V + b.V);

        public float Area => U.X * V.Y - U.Y * V.X;

        public Vector2 Along(Vector2 way) => new(Vector2.Dot(U, way), Vector2.Dot(V, way));

        /// <summary>The same direction, neither stretched nor askew, at this scale.</summary>
        public Slope Even(float scale, bool mirrored)
        {
            int side = mirrored ? -1 : 1;
            var way = new Vector2(U.X + side * V.Y, U.Y - side * V.X);
            if (way.LengthSquared() < 1e-12f)
                return this;
            way *= scale / way.Length();
            return new(way, new Vector2(-way.Y, way.X) * side);
        }
    }

    /// <summary>A corner on a seam, where two charts meet.</summary>
    readonly record struct Seam(int One, int Other)
    {
        /// <summary>Brings the pattern to one height, so that level stripes go on over the seam.</summary>
        public void Level(Vector2[] uv)
        {
            float off = (uv[Other].Y - uv[One].Y) / 2;
            uv[One].Y += off;
            uv[Other].Y -= off;
        }
    }

    public void Lay(Draft draft)
    {
        var corners = draft.Vertices;
        var (ids, places) = Shared(corners);
        var uv = new Vector2[places];
        bool[] isFree = new bool[places];
        for (int i = 0; i < corners.Count; i++)
        {
            uv[ids[i]] = corners[i].Uv;
            isFree[ids[i]] = FromJoint(corners[i].Place) < Near;
        }
        var faces = Faces(draft, ids, uv);
        var around = new List<(int Face, int Corner)>[places];
        foreach (var (f, face) in faces.Index())
        foreach (var (k, id) in ((int[])[face.A, face.B, face.C]).Index())
            if (isFree[id])
                (around[id] ??= []).Add((f, k));
        var seams = Seams(corners, ids);

        var goals = new Slope[faces.Count];
        for (int round = 0; round < Rounds; round++)
        {
            for (int f = 0; f < goals.Length; f++)
                goals[f] = faces[f].IsRaised
                    ? faces[f]
                        .Of(uv)
                        .Even(Sqrt(Abs(faces[f].Before.Area)), faces[f].Before.Area < 0)
                    : faces[f].Before;
            for (int sweep = 0; sweep < Sweeps; sweep++)
            {
                for (int id = 0; id < places; id++)
                    if (around[id] is { } all)
                        uv[id] = Settled(id, all, faces, goals, uv);
                foreach (var seam in seams)
                    seam.Level(uv);
            }
        }
        for (int i = 0; i < corners.Count; i++)
            if (isFree[ids[i]])
                corners[i] = corners[i] with { Uv = uv[ids[i]] };
    }

    float FromJoint(Vector3 at) => Vector3.Distance(at with { X = Abs(at.X) }, cloth.Body.Shoulder);

    /// <summary>Corners that differ only in their drawing are one here.</summary>
    static (int[] Ids, int Count) Shared(List<Vertex> corners)
    {
        var known = new Dictionary<(Vector3, Vector2), int>();
        int[] ids = new int[corners.Count];
        for (int i = 0; i < ids.Length; i++)
        {
            var key = (corners[i].Place, corners[i].Uv);
            if (!known.TryGetValue(key, out ids[i]))
                known[key] = ids[i] = known.Count;
        }
        return (ids, known.Count);
    }

    List<Seam> Seams(List<Vertex> corners, int[] ids) =>
        [
            .. corners
                .Index()
                .Where(c => FromJoint(c.Item.Place) < Near)
                .GroupBy(c => c.Item.Place, c => ids[c.Index])
                .Select(place => place.Distinct().ToArray())
                .SelectMany(sides =>
                    sides.Zip(sides.Skip(1), (one, other) => new Seam(one, other))
                ),
        ];

    List<Face> Faces(Draft draft, int[] ids, Vector2[] uv)
    {
        var faces = new List<Face>();
        for (int i = 0; i < draft.Triangles.Count; i += 3)
        {
            int a = draft.Triangles[i],
                b = draft.Triangles[i + 1],
                c = draft.Triangles[i + 2];
            Vertex[] at = [draft.Vertices[a], draft.Vertices[b], draft.Vertices[c]];
            var middle = (at[0].Place + at[1].Place + at[2].Place) / 3;
            if (FromJoint(middle) > Near * 1.3f)
                continue;
            float other =
                cloth.ArmHole(middle) > 0 ? cloth.Trunk(middle) : cloth.Sleeve!.Distance(middle);
            float below = Fields.Step(0.01f, -0.03f, middle.Y - cloth.Body.Shoulder.Y),
                seen = Fields.Mix(
                    1,
                    Fields.Mix(FoldShare, 1, Fields.Step(0.012f, 0.048f, other)),
                    below
                );
            var before = default(Slope);
            foreach (bool isRaised in (bool[])[false, true])
            {
                var p = Array.ConvertAll(at, v => isRaised ? Raised(v) : v.Place);
                Vector3 along = p[1] - p[0],
                    across = p[2] - p[0],
                    normal = Vector3.Cross(along, across);
                float length = along.Length(),
                    area = normal.Length();
                if (length < 1e-5f || area < 1e-8f)
                    continue;
                float x = Vector3.Dot(across, along) / length;
                float y = area / length;
                Vector2 ofB = new(1 / length, -x / (length * y)),
                    ofC = new(0, 1 / y);
                var face = new Face(
                    ids[a],
                    ids[b],
                    ids[c],
                    -ofB - ofC,
                    ofB,
                    ofC,
                    area * (isRaised ? Fields.Mix(TopShare, RaisedShare, below) : seen),
                    before,
                    isRaised
                );
                if (!isRaised)
                    face = face with { Before = before = face.Of(uv) };
                faces.Add(face);
            }
        }
        return faces;
    }

    /// <summary>Where a corner is when both arms are up.</summary>
    Vector3 Raised(Vertex corner)
    {
        var moved = Vector3.Zero;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float share = (corner.Weights >> shift & 255) / 255f;
            float angle = (Bone)(corner.Bones >> shift & 255) switch
            {
                Bone.LArm or Bone.LFore or Bone.LHand or Bone.LElbow => Turn,
                Bone.RArm or Bone.RFore or Bone.RHand or Bone.RElbow => -Turn,
                Bone.LShoulder => Turn / 2,
                Bone.RShoulder => -Turn / 2,
                _ => 0,
            };
            var joint = cloth.Body.Shoulder * new Vector3(angle < 0 ? -1 : 1, 1, 1);
            moved +=
                share
                * (
                    joint
                    + Vector3.Transform(
                        corner.Place - joint,
                        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, angle)
                    )
                );
        }
        return moved;
    }

    /// <summary>Where one corner of the pattern would lie best while all others stay.</summary>
    static Vector2 Settled(
        int id,
        List<(int Face, int Corner)> around,
        List<Face> faces,
        Slope[] goals,
        Vector2[] uv
    )
    {
        var (sum, weight) = (Vector2.Zero, 1e-9f);
        foreach (var (f, corner) in around)
        {
            var face = faces[f];
            var own = corner switch
            {
                0 => face.OfA,
                1 => face.OfB,
                _ => face.OfC,
            };
            var slope = face.Of(uv);
            var missing = new Slope(goals[f].U - slope.U, goals[f].V - slope.V);
            sum += missing.Along(own) * face.Weight;
            weight += own.LengthSquared() * face.Weight;
        }
        return uv[id] + sum / weight;
    }
}
