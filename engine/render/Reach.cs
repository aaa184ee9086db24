using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A box round what each bone of a model carries: so the part of a picture that it covers is known without walking its corners.</summary>
sealed class Reach
{
    static readonly ConditionalWeakTable<Model, Reach> all = [];

    /// <summary>No pixels: whatever is added to it counts alone.</summary>
    static readonly Area nothing = new(int.MaxValue, int.MaxValue, int.MinValue, int.MinValue);

    readonly int version;

    /// <summary>One for each bone; the last is round what no bone moves.</summary>
    readonly (Vector3 Low, Vector3 High)[] boxes;

    /// <remarks>Optimized at once: its first call has all corners of a new figure before it, in the middle of a frame.</remarks>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Reach(Model model)
    {
        version = model.Version;
        int loose = model.Bones?.Matrices.Length ?? 0;
        boxes = new (Vector3, Vector3)[loose + 1];
        Array.Fill(boxes, (new(float.MaxValue), new(float.MinValue)));
        foreach (var part in model.PartList)
        foreach (ref readonly var corner in part.Seen)
            if (part.Bones is null)
                Grow(loose, corner.Place);
            else
                for (int shift = 0; shift < 32; shift += 8)
                    if ((corner.Weights >> shift & 255) > 25)
                        Grow((int)(corner.Bones >> shift & 255), corner.Place);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Grow(int bone, Vector3 place)
    {
        if (bone >= boxes.Length)
            return;
        ref var box = ref boxes[bone];
        box = (Vector3.Min(box.Low, place), Vector3.Max(box.High, place));
    }

    /// <summary>The pixels that a model covers.</summary>
    public static Area On(Model model, in Matrix4x4 view, Area window)
    {
        if (!all.TryGetValue(model, out var reach) || reach.version != model.Version)
            all.AddOrUpdate(model, reach = new(model));
        var bones = model.Bones;
        var area = nothing;
        Matrix4x4 figure = (bones?.Node ?? model.Node).ToWorld * view,
            own = model.Node.ToWorld * view;
        for (int i = 0; i < reach.boxes.Length; i++)
        {
            var (low, high) = reach.boxes[i];
            if (low.X > high.X)
                continue;
            var place =
                bones is not null && i < bones.Matrices.Length ? bones.Matrices[i] * figure : own;
            area = area.With(On(low, high, place, window));
        }
        return area.Within(window);
    }

    /// <summary>The pixels that a box covers.</summary>
    public static Area On(Vector3 low, Vector3 high, in Matrix4x4 view, Area window)
    {
        Vector2 first = new(float.MaxValue),
            last = new(float.MinValue);
        bool isBeside = false;
        int outside = -1; // the edges of the picture that all corners lie beyond
        for (int corner = 0; corner < 8; corner++)
        {
            var p = Vector4.Transform(
                new Vector3(
                    (corner & 1) == 0 ? low.X : high.X,
                    (corner & 2) == 0 ? low.Y : high.Y,
                    (corner & 4) == 0 ? low.Z : high.Z
                ),
                view
            );
            outside &=
                (p.X < -p.W ? 1 : 0)
                | (p.X > p.W ? 2 : 0)
                | (p.Y < -p.W ? 4 : 0)
                | (p.Y > p.W ? 8 : 0)
                | (p.W < .01f ? 16 : 0);
            isBeside |= p.W < .01f;
            var at = new Vector2(p.X, p.Y) / p.W;
            first = Vector2.Min(first, at);
            last = Vector2.Max(last, at);
        }
        if (outside != 0)
            return nothing;
        if (isBeside)
            return window; // it reaches past the eye
        var size = new Vector2(window.Right - window.Left, window.Bottom - window.Top);
        first = Vector2.Clamp((first + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
        last = Vector2.Clamp((last + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
        return new Area(
            window.Left + (int)first.X - 2,
            window.Top + (int)first.Y - 2,
            window.Left + (int)last.X + 3,
            window.Top + (int)last.Y + 3
        ).Within(window);
    }
}
