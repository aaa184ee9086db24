namespace Bake;

/// <summary>"fabric denim print=none trim=dark": read by <see cref="Make"/>. It changes no shape.</summary>
sealed class FabricFeature : Feature
{
    public override string Word => "fabric";

    public override void Add(Cloth cloth, Step step) { }
}

/// <summary>"paint 002 print=none": one item's own fabric.</summary>
sealed class PaintFeature : Feature
{
    public override string Word => "paint";

    public override void Add(Cloth cloth, Step step) { }
}
