using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The shadows that hair, clothes and body throw on each other, kept in the corners of the meshes: worked out once after dressing, for a
/// figure in its rest pose that looks towards the light. It costs nothing while the figure moves.
/// </summary>
sealed class SelfShadow
{
    const int Side = 512,
        Blur = 3;
    const float Gap = .022f;

    /// <summary>Stands for locks that hang free. Their shadow on shoulders would stay behind as a smear when they swing away.</summary>
    const byte Locks = 255;

    static readonly ConditionalWeakTable<Bones, SelfShadow> all = [];
    static readonly Vector3 ahead = Light.DefaultWay,
        right = Vector3.Normalize(Vector3.Cross(ahead, Vector3.UnitY)),
        up = Vector3.Cross(right, ahead);
    static readonly float[] depth = new float[Side * Side];
    static readonly byte[] caster = new byte[Side * Side];

    /// <summary>The figure that is being worked on, by another thread.</summary>
    static (ModelPart[] Parts, Task<byte[][]> Light)? coming;

    int version;

    /// <summary>One figure at a time, and no frame waits for it. One that has changed meanwhile has another turn.</summary>
    public static void Refresh(World world)
    {
        if (coming is var (shaded, light))
        {
            if (!light.IsCompleted)
                return;
            coming = null;
            for (int i = 0; i < shaded.Length; i++)
                shaded[i].Shade(light.Result[i]);
        }
        var models = Scenery.Of(world).Models;
        foreach (var model in models)
        {
            if (model.Bones is not { } bones)
                continue;
            int now = 0;
            foreach (var other in models)
                if (other.Bones == bones)
                    now = HashCode.Combine(now, other.Version);
            var own = all.GetOrCreateValue(bones);
            if (own.version == now)
                continue;
            own.version = now;
            Begin(models, bones);
            return;
        }
    }

    static void Begin(List<Model> models, Bones bones)
    {
        var parts = models
            .Where(m => m.Bones == bones)
            .SelectMany(m => m.PartList)
            .Where(p => p.Shown && p.Bones is not null)
            .ToArray();
        int head = bones.Index("Head"); // the figure may be gone before the other thread could ask it
        coming = (parts, Task.Run(() => Bake(parts, head)));
    }

    static byte[][] Bake(ModelPart[] parts, int head)
    {
        var seen = parts.Select(See).ToArray();
        Vector3 low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (var places in seen)
        foreach (var place in places)
            (low, high) = (Vector3.Min(low, place), Vector3.Max(high, place));
        float scale = (Side - 3) / MathF.Max(high.X - low.X, high.Y - low.Y);
        Array.Fill(depth, float.MaxValue);
        for (int i = 0; i < parts.Length; i++)
        {
            foreach (ref var place in seen[i].AsSpan())
                place = new((place.X - low.X) * scale, (place.Y - low.Y) * scale, place.Z);
            if (!MaterialKind.Of(parts[i].SharedMaterial.Kind).KeepsDepth)
                Cast(parts[i], seen[i], (byte)i, head);
        }
        return [.. parts.Select((part, i) => Receive(part, seen[i], (byte)i, head))];
    }

    /// <summary>All corners as the light sees them.</summary>
    static Vector3[] See(ModelPart part)
    {
        var places = new Vector3[part.Seen.Length];
        for (int i = 0; i < places.Length; i++)
        {
            var p = part.Seen[i].Place;
            places[i] = new(Vector3.Dot(p, right), Vector3.Dot(p, up), Vector3.Dot(p, ahead));
        }
        return places;
    }

    static void Cast(ModelPart part, Vector3[] places, byte number, int skull)
    {
        int[] triangles = part.Data.Triangles;
        bool isHair = part.Name == "Hair";
        for (int t = 0; t < triangles.Length; t += 3)
        {
            if (part.Hidden is { } hidden && hidden[t / 3])
                continue;
            var (a, b, c) = (
                places[triangles[t]],
                places[triangles[t + 1]],
                places[triangles[t + 2]]
            );
            b -= a;
            c -= a;
            byte own = isHair && ShareOf(skull, part.Seen[triangles[t]]) < .5f ? Locks : number;
            float area = b.X * c.Y - c.X * b.Y;
            if (MathF.Abs(area) < 1e-6f)
                continue;
            int left = (int)(a.X + MathF.Min(0, MathF.Min(b.X, c.X))),
                last = (int)(a.X + MathF.Max(0, MathF.Max(b.X, c.X))),
                foot = (int)(a.Y + MathF.Min(0, MathF.Min(b.Y, c.Y))),
                head = (int)(a.Y + MathF.Max(0, MathF.Max(b.Y, c.Y)));
            for (int y = foot; y <= head; y++)
            for (int x = left; x <= last; x++)
            {
                float u = ((x - a.X) * c.Y - c.X * (y - a.Y)) / area,
                    v = (b.X * (y - a.Y) - (x - a.X) * b.Y) / area;
                if (u < -.02f || v < -.02f || u + v > 1.02f)
                    continue;
                float z = a.Z + u * b.Z + v * c.Z;
                int at = y * Side + x;
                if (z >= depth[at])
                    continue;
                depth[at] = z;
                caster[at] = own;
            }
        }
    }

    static byte[] Receive(ModelPart part, Vector3[] places, byte number, int head)
    {
        // a nose's hard shadow flatters nobody; a chin's falls on neck and chest alike
        int face = part.Name == "Head" ? head : -1;
        bool isUnderLocks = part.Name is "Head" or "Hair";
        byte[] light = new byte[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            // what looks away from the light is dark by itself, and must be bright when the figure turns round
            float facing = Math.Clamp(-4 * Vector3.Dot(part.Seen[i].Normal, ahead), 0, 1);
            float ownShadow = Math.Clamp(2 - 2 * ShareOf(face, part.Seen[i]), 0, 1),
                dark = 0;
            int x0 = (int)places[i].X,
                y0 = (int)places[i].Y;
            for (int y = y0 - Blur; y <= y0 + Blur && facing > 0; y++)
            for (int x = x0 - Blur; x <= x0 + Blur; x++)
            {
                int at = Math.Clamp(y, 0, Side - 1) * Side + Math.Clamp(x, 0, Side - 1);
                if (depth[at] < places[i].Z - Gap && (isUnderLocks || caster[at] != Locks))
                    dark += caster[at] == number ? ownShadow : 1;
            }
            const int Taps = (Blur * 2 + 1) * (Blur * 2 + 1);
            light[i] = (byte)(255 - 255 * facing * dark / Taps);
        }
        return light;
    }

    /// <summary>How far a corner hangs on this bone: 0 not at all, 1 on nothing else.</summary>
    static float ShareOf(int bone, in Vertex corner)
    {
        int share = 0;
        for (int shift = 0; shift < 32; shift += 8)
            if ((corner.Bones >> shift & 255) == bone)
                share += (int)(corner.Weights >> shift & 255);
        return share / 255f;
    }
}
