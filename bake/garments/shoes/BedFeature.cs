namespace Bake;

/// <summary>"bed": what follows is laid on the bare foot and leg, not on this part.</summary>
sealed class BedFeature : Feature
{
    public override string Word => "bed";

    public override void Add(Cloth cloth, Step step)
    {
        var last = cloth.Last ?? throw step.Fault("a bed needs a last");
        var body = cloth.Body;
        cloth.Bed = p => body.Whole(p, last.Heel);
    }
}
