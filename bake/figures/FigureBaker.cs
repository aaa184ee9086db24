namespace Bake;

/// <summary>Bodies, faces and hair, near and for crowds.</summary>
public sealed class FigureBaker : Baker
{
    public override string[] Code => ["bake/geometry", "bake/figures"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        foreach (var body in (Body[])[Body.Woman, Body.Man])
        {
            yield return new(
                $"figures/{body.Name}.mesh",
                [],
                () => Figure.Make(body, FigureDetail.Near).Write()
            )
            {
                First = true,
            };
            yield return new(
                $"figures/{body.Name}_far.mesh",
                [],
                () => Figure.Make(body, FigureDetail.Far).Write()
            );
        }
    }
}
