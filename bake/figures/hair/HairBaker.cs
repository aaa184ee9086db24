/*
 * Lists the hair jobs: a near and a far mesh for each style, built only when a job's delegate
 * runs, then two pictures that depend on no style.
 */
namespace Bake;

/// <summary>Hairstyles, and the two pictures that they share.</summary>
public sealed class HairBaker : Baker
{
    /// <summary>
    /// Style 7 gives hair/hair_007.mesh, and hair/hair_007_far.mesh when far.
    /// </summary>
    internal static string HairPath(int style, bool far = false) =>
        $"hair/hair_{style:D3}{(far ? "_far" : "")}.mesh";

    public override IEnumerable<Job> Jobs(Content content)
    {
        // Both loop variables are new in each pass, so a delegate that runs later still makes its
        // own style.
        foreach (var style in HairStyle.All(content))
        foreach (bool far in (bool[])[false, true])
            yield return new(
                HairPath(style.Number, far),
                [style.Text],
                () => style.Make(far).Write()
            )
            {
                StandIn = () => HairStyle.Plain.Make(far).Write(),
            };
        yield return FigureBaker.Picture("hair/strands", HairPaint.Strands);
        yield return FigureBaker.Picture("hair/curls", HairPaint.Curls);
    }
}
