using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>A fold that is drawn on the cloth along some points, so many millimetres wide.</summary>
/// <param name="Sharp">Pressed in: as wide at its ends as in its middle.</param>
public sealed record Crease(Vector3[] Points, float Wide, float Strong, bool Sharp);

/// <summary>
/// "gathers 1110 900 22": so many soft folds all round, which start at the first height and fade towards the second. "pleats" are
/// even and pressed in, as the ribs of a knitted hem are too.
/// </summary>
sealed class GathersFeature : Feature
{
    const int Points = 6;

    public override string Word => "gathers";

    public override void Add(Cloth cloth, Step step)
    {
        float from = step.Length(0),
            to = step.Length(1),
            strong = step.Number("strong", 1);
        int count = (int)step.Number(2);
        bool sharp = step.Has("pleats");
        float wide = step.Number("wide", sharp ? 4 : 8);
        cloth.Finish.Add(sewing =>
        {
            var chance = new Random(count);
            float Uneven() => sharp ? 0 : chance.NextSingle();
            for (int i = 0; i < count && !sewing.Far; i++)
            {
                float angle = (i + 0.5f + 0.6f * Uneven()) * Tau / count,
                    end = Fields.Mix(to, from, 0.55f * Uneven());
                var line = Enumerable
                    .Range(0, Points)
                    .Select(j => sewing.Round(angle, Fields.Mix(from, end, j / (Points - 1f))));
                sewing.Creases.Add(new([.. line], wide, strong, sharp));
            }
        });
    }
}
