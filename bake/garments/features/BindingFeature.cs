namespace Bake;

/// <summary>"binding 10": a strip of this width round the edge of a round neck.</summary>
sealed class BindingFeature : Feature
{
    const int parts = 28;

    public override string Word => "binding";

    public override void Add(Cloth cloth, Step step)
    {
        var width = step.Length(0);
        var neck = cloth.Neck ?? throw step.Fault("a binding needs 'neck round' before it");
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        cloth.Finish.Add(sewing =>
            sewing.Band(
                [
                    .. Enumerable
                        .Range(0, parts + 1)
                        .Select(i => neck.On(sewing.Solid, MathF.PI + i * MathF.Tau / parts)),
                ],
                width,
                0.002f,
                thread
            )
        );
    }
}
