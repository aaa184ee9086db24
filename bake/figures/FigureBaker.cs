using SkiaSharp;

namespace Bake;

/// <summary>Bodies, hair, and the numbered pictures that make faces.</summary>
public sealed class FigureBaker : Baker
{
    public override string[] Code => ["bake/geometry", "bake/figures"];

    public override IEnumerable<Job> Jobs(Content content) =>
        [.. Bodies(), .. Hair(content), .. Sets(), .. Faces(content)];

    static IEnumerable<Job> Bodies()
    {
        foreach (var body in (Body[])[Body.Woman, Body.Man])
        {
            yield return new(
                $"figures/{body.Name}.mesh",
                [],
                () => Figure.Make(body, FigureDetail.Near).Write()
            );
            yield return new(
                $"figures/{body.Name}_far.mesh",
                [],
                () => Figure.Make(body, FigureDetail.Far).Write()
            );
        }
        yield return new("figures/mannequin.mesh", [], () => Figure.Mannequin().Write());
    }

    static IEnumerable<Job> Hair(Content content)
    {
        foreach (var style in HairStyle.All(content))
        {
            yield return new(
                $"hair/hair_{style.Number:D3}.mesh",
                [style.Text],
                () => style.Make().Write()
            );
            yield return new(
                $"hair/hair_{style.Number:D3}_far.mesh",
                [style.Text],
                () => style.Make(coarse: true).Write()
            );
        }
        yield return Picture("hair/strands", HairPaint.Strands);
        yield return Picture("hair/curls", HairPaint.Curls);
    }

    static Job Picture(string name, Func<SKBitmap> paint, params string[] inputs) =>
        new($"textures/{name}.png", inputs, () => paint().Png());

    /// <summary>What make-up changes.</summary>
    static IEnumerable<Job> Sets()
    {
        yield return Picture("glint", EyePaint.Glint);
        yield return Picture("mouth", LipPaint.Inside);
        yield return Picture("faces/mask", SkinPaint.Mask);
        for (var i = 0; i <= PaintSets.Count; i++)
        {
            var number = i;
            yield return Picture($"eyecolor/eyecolor_{i:D3}", () => PaintSets.Iris(number));
            yield return Picture($"eyelash/eyelash_{i:D3}", () => PaintSets.Lashes(number));
            yield return Picture($"eyeshadow/eyeshadow_{i:D3}", () => PaintSets.Shadow(number));
            yield return Picture($"lipstick/color_{i:D3}", () => PaintSets.Lips(number));
        }
    }

    static IEnumerable<Job> Faces(Content content)
    {
        foreach (var face in FaceRecipe.All(content))
        {
            var (text, who, number) = (face.Text, face.Complexion, $"{face.Number:D3}");
            yield return Picture($"faces/head_{number}", () => SkinPaint.Head(who), text);
            yield return Picture($"faces/lipstick_{number}", () => LipPaint.Bare(who), text);
            yield return Picture($"faces/eyebrow_{number}", () => BrowPaint.Brow(who), text);
            yield return Picture($"faces/body_{number}", () => SkinPaint.Body(who), text);
            yield return new($"motion/faces/customer_{number}.clip", [text], face.Clip);
        }
    }
}
