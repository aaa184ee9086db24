using System.Numerics;
using static System.MathF;

namespace Bake.Places;

/// <summary>A light in a place: a bulb, or a spotlight whose beam may show in the air.</summary>
sealed class Lamp
{
    readonly Vector3 light,
        aim;
    readonly float rim,
        widening,
        beam;

    /// <param name="row">Where it is, and for a spotlight where it points.</param>
    public Lamp(Step step, float[] row, Matrix4x4 place)
    {
        if (row.Length is not (3 or 6))
            throw step.Fault("a lamp has a place, and perhaps another that it points at");
        Vector3 Point(int from) => Vector3.Transform(new Vector3(row.AsSpan(from)) / 1000, place);
        Place = Point(0);
        Size = step.Length("size", 120);
        Colour = Tones.Of(step.Text(0));
        light = Colour * step.Number("strength", 1);
        beam = step.Number("beam", 0);
        if (row.Length == 3)
            return;
        aim = Vector3.Normalize(Point(3) - Place);
        float half = float.DegreesToRadians(step.Number("cone", 40)) / 2;
        rim = Cos(half);
        widening = Tan(half);
    }

    public Vector3 Place { get; }
    public Vector3 Colour { get; }

    /// <summary>The larger, the softer its shadows.</summary>
    public float Size { get; }

    /// <summary>What it gives to a surface when nothing stands between them. A lamp of strength 1 lights white to white from a metre away.</summary>
    public Vector3 On(Vector3 place, Vector3 normal)
    {
        var to = Place - place;
        float facing = Vector3.Dot(to, normal);
        if (facing <= 0)
            return default;
        float square = to.LengthSquared(),
            near = 1 / Sqrt(square),
            share = facing * near / (square + .25f);
        if (widening > 0)
            share *= Fields.Step(rim, rim + (1 - rim) * .6f, -Vector3.Dot(to, aim) * near);
        return light * share;
    }

    /// <summary>The light of its beam that a ray passes through before it ends.</summary>
    public Vector3 Beam(Vector3 from, Vector3 way, float far)
    {
        if (beam == 0)
            return default;
        // where the ray comes nearest to the beam's middle
        var apart = from - Place;
        float slant = Vector3.Dot(way, aim),
            down =
                (Vector3.Dot(aim, apart) - slant * Vector3.Dot(way, apart))
                / (1.001f - slant * slant),
            along = down * slant - Vector3.Dot(way, apart);
        if (down <= 0 || along <= 0)
            return default;
        float radius = .04f + down * widening,
            aside = (apart + way * along - aim * down).Length() / radius;
        return Colour
            * (
                beam
                * Fields.Step(1, .45f, aside)
                * Fields.Step(-radius, radius, far - along)
                / (1 + down * .9f)
            );
    }
}
