using System.Numerics;

namespace Bake;

/// <summary>Where the studio's picture is taken from. Lengths in metres; the angle is the picture's height in degrees.</summary>
public sealed record Lens(Vector3 Eye, Vector3 Target, float Angle = 24)
{
    public static readonly Lens Standing = new(new(0, 1.10f, 4.6f), new(0, 0.90f, 0));

    internal Matrix4x4 View => Matrix4x4.CreateLookAt(Eye, Target, Vector3.UnitY);

    /// <summary>Leads from view space to dots of a picture of this size.</summary>
    internal float Scale(int height) => height / 2f / MathF.Tan(Angle * MathF.PI / 360);

    /// <summary>A lens in this direction, so near that everything in <paramref name="exhibits"/> just fills a picture of these proportions.</summary>
    public static Lens Around(
        IEnumerable<Exhibit> exhibits,
        Vector3 from,
        float proportion,
        float margin = 0.04f
    )
    {
        const float angle = 10;
        var places = exhibits.SelectMany(e => e.Pose().Select(c => c.Place)).ToArray();
        if (places.Length == 0)
            return Standing;
        var back = Vector3.Normalize(from);
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, back));
        var up = Vector3.Cross(back, right);
        float x0 = places.Min(p => Vector3.Dot(p, right)),
            x1 = places.Max(p => Vector3.Dot(p, right)),
            y0 = places.Min(p => Vector3.Dot(p, up)),
            y1 = places.Max(p => Vector3.Dot(p, up)),
            near = places.Max(p => Vector3.Dot(p, back));
        float size = MathF.Max(y1 - y0, (x1 - x0) / proportion) * (1 + 2 * margin);
        var middle = right * (x0 + x1) / 2 + up * (y0 + y1) / 2 + back * near;
        return new(middle + back * (size / 2 / MathF.Tan(angle * MathF.PI / 360)), middle, angle);
    }
}
