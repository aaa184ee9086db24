using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A box round what each bone of a model carries: so the part of a picture that it covers is known without walking its corners.</summary>
sealed class Reach
{
    static readonly ConditionalWeakTable<Model, Reach> all = [];

    readonly int version;
    readonly (Vector3 Low, Vector3 High)[] boxes;

    Reach(Model model)
    {
        version = model.Version;
        boxes = new (Vector3, Vector3)[Math.Max(1, model.Bones?.Matrices.Length ?? 0)];
        Array.Fill(boxes, (new(float.MaxValue), new(float.MinValue)));
        foreach (var part in model.PartList)
        foreach (ref readonly var corner in part.Seen)
        {
            if (boxes.Length == 1)
                Grow(0, corner.Place);
            for (int shift = 0; shift < 32 && boxes.Length > 1; shift += 8)
                if ((corner.Weights >> shift & 255) > 25)
                    Grow((int)(corner.Bones >> shift & 255), corner.Place);
        }
    }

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
        var place = model.ToWorld * view;
        Vector2 low = new(float.MaxValue),
            high = new(float.MinValue);
        for (int i = 0; i < reach.boxes.Length; i++)
        {
            var (from, to) = reach.boxes[i];
            if (from.X > to.X)
                continue;
            var toPicture =
                model.Bones is { } bones && i < bones.Matrices.Length
                    ? bones.Matrices[i] * place
                    : place;
            for (int corner = 0; corner < 8; corner++)
            {
                var p = Vector4.Transform(
                    new Vector3(
                        (corner & 1) == 0 ? from.X : to.X,
                        (corner & 2) == 0 ? from.Y : to.Y,
                        (corner & 4) == 0 ? from.Z : to.Z
                    ),
                    toPicture
                );
                if (p.W < .01f)
                    return window; // beside or behind the eye
                var at = new Vector2(p.X, p.Y) / p.W;
                low = Vector2.Min(low, at);
                high = Vector2.Max(high, at);
            }
        }
        var size = new Vector2(window.Right - window.Left, window.Bottom - window.Top);
        low = Vector2.Clamp((low + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
        high = Vector2.Clamp((high + Vector2.One) / 2, Vector2.Zero, Vector2.One) * size;
        return new Area(
            window.Left + (int)low.X - 2,
            window.Top + (int)low.Y - 2,
            window.Left + (int)high.X + 3,
            window.Top + (int)high.Y + 3
        ).Within(window);
    }
}
