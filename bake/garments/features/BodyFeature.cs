namespace Bake;

/// <summary>"body 6.5": cloth that follows the body at this distance; "bare" leaves the arms out.</summary>
sealed class BodyFeature : Feature
{
    public override string Word => "body";

    public override void Add(Cloth cloth, Step step)
    {
        var grow = step.Length(0);
        var body = cloth.Body;
        cloth.Start(
            step.Has("bare") ? p => body.TrunkWithoutArms(p) - grow : p => body.Trunk(p) - grow
        );
    }
}
