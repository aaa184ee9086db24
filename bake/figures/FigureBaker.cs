/*
 * Lists the jobs that bake figures, their pictures and the clips of faces. Each job pairs an
 * output path with its inputs and a function, and the meshes and pictures are made only when that
 * function is called. Jobs strings together the bodies, the numbered make-up sets and what each
 * face recipe needs, while Picture wraps a painter as a PNG job.
 */
using SkiaSharp;

namespace Bake;

/// <summary>Bodies, and the numbered pictures that make faces.</summary>
public sealed class FigureBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content) =>
        [.. Bodies(), .. Sets(), .. Faces(content)];

    internal static string BodyPath(Body body, bool far = false) =>
        $"figures/{body.Name}{(far ? "_far" : "")}.mesh";

    internal static string PicturePath(string name) => $"textures/{name}.png";

    static IEnumerable<Job> Bodies()
    {
        foreach (var body in (Body[])[Body.Woman, Body.Man])
        foreach (bool far in (bool[])[false, true])
            yield return new(
                BodyPath(body, far),
                [],
                () => Figure.Make(body, far ? FigureDetail.Far : FigureDetail.Near).Write()
            );
        yield return new("figures/mannequin.mesh", [], () => Figure.Mannequin().Write());
    }

    /// <summary>
    /// Sets gives no inputs, as its painters take at most a number; Faces gives the text of the
    /// recipe that its pictures come from.
    /// </summary>
    internal static Job Picture(string name, Func<SKBitmap> paint, params string[] inputs) =>
        new(PicturePath(name), inputs, () => paint().Png());

    /// <summary>What make-up changes.</summary>
    static IEnumerable<Job> Sets()
    {
        yield return Picture("glint", EyePaint.Glint);
        yield return Picture("mouth", LipPaint.Inside);
        yield return Picture("faces/mask", SkinPaint.Mask);
        // The end is included, so each set has Count + 1 pictures, from 000 up to Count.
        for (int i = 0; i <= PaintSets.Count; i++)
        {
            // The functions run after the loop has moved on and would all see the last value of i;
            // this copy keeps each one's own number.
            int number = i;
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
            // A clip is no picture, so this job is built without Picture, with its own folder and
            // ending.
            yield return new($"motion/faces/customer_{number}.clip", [text], face.Clip);
        }
    }
}
