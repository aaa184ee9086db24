namespace Bake;

/// <summary>"skin": what follows is laid on the bare body.</summary>
sealed class SkinFeature : Feature
{
    public override string Word => "skin";

    public override void Add(Cloth cloth, Step step)
    {
        cloth.Bed = cloth.Body.Trunk;
        cloth.FollowsArms = true;
    }
}
