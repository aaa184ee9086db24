using System.Numerics;
using static System.MathF;

namespace Bake.Places;

/// <summary>What a recipe says about sky, sun, air, lamps and lens. The words stand in content/rooms/README.md.</summary>
sealed class Lighting
{
    /// <summary>The height from which clouds grow thin, and where none are left: the lid over a runway's sky has one colour.</summary>
    const float CloudsEnd = .3f,
        Lid = .4f;

    Vector3 horizon,
        low,
        high,
        cloud,
        hazeColour;
    float cover,
        halo,
        hazeDistance = float.MaxValue;

    public List<Lamp> Lamps { get; } = [];
    public Vector3 ToSun { get; private set; } = Vector3.UnitY;
    public Vector3 Sun { get; private set; }

    /// <summary>How far the sun's rays stray: the edges of shadows get as soft.</summary>
    public float SunSize { get; private set; }

    /// <summary>Light that is everywhere. It stands for all that has bounced more than once.</summary>
    public Vector3 Fill { get; private set; }

    /// <summary>The radius of the blur far behind the people, in dots.</summary>
    public float Blur { get; private set; } = 3;
    public float Bloom { get; private set; } = .3f;

    /// <summary>False for a step that is not about light.</summary>
    public bool Take(Step step, Matrix4x4 place)
    {
        Vector3 Colour(int word) => Tones.Of(step.Text(word)) * step.Number("strength", 1);
        switch (step.Word)
        {
            case "sky":
                horizon = Colour(0);
                low = Colour(1);
                high = Colour(2);
                cloud = Tones.Of(step.Text("cloud", "FFFFFF")) * step.Number("strength", 1);
                cover = step.Number("cover", 0);
                break;
            case "sun":
                Sun = Colour(0);
                ToSun = Vector3.Normalize(new(step.Number(1), step.Number(2), step.Number(3)));
                SunSize = step.Number("soft", .015f);
                halo = step.Number("halo", 0);
                break;
            case "fill":
                Fill = Colour(0);
                break;
            case "haze":
                hazeColour = Colour(0);
                hazeDistance = step.Length(1);
                break;
            case "lamp":
                Lamps.AddRange(step.Rows.Select(row => new Lamp(step, row, place)));
                break;
            case "lens":
                Blur = step.Number("blur", Blur);
                Bloom = step.Number("bloom", Bloom);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>The sky's colour alone, which is enough to light things with.</summary>
    public Vector3 PlainSky(Vector3 way) =>
        way.Y < .09f
            ? Vector3.Lerp(horizon, low, Max(0, way.Y) / .09f)
            : Vector3.Lerp(low, high, Min(1, (way.Y - .09f) / .16f));

    /// <summary>The sky as it is seen, with clouds and sun.</summary>
    public Vector3 Sky(Vector3 way)
    {
        var sky = PlainSky(way);
        if (cover > 0 && way.Y > 0)
        {
            var overhead = new Vector2(way.X * 1.6f, way.Z) / (way.Y + .11f) * 1.5f;
            float thick = Fields.Step(1 - cover, 1.28f - cover, Noise.Clouds(overhead, 5));
            sky = Vector3.Lerp(
                sky,
                cloud,
                thick * Min(1, way.Y * 22) * Fields.Step(Lid, CloudsEnd, way.Y)
            );
        }
        if (halo == 0)
            return sky;
        float off = Vector3.Distance(way, ToSun);
        return sky
            + Sun * (halo * (Fields.Step(.017f, .014f, off) * 8 + .5f / (1 + off * off * 130)));
    }

    /// <summary>How much of something so far away is seen, and the air's own light before it.</summary>
    public (float Clear, Vector3 Veil) Haze(float distance)
    {
        float clear = 1 / (1 + distance / hazeDistance);
        return (clear, hazeColour * (1 - clear));
    }
}
