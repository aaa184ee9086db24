namespace Bake;

/// <summary>"body 6.5": cloth that follows trunk and legs at this distance. It bridges the bust, and meets the ribs "fall" below it.</summary>
sealed class BodyFeature : Feature
{
    public override string Word => "body";

    public override void Add(Cloth cloth, Step step)
    {
        float grow = step.Length(0),
            fall = step.Length("fall", 125);
        var body = cloth.Body;
        cloth.Start(p => body.Draped(p, fall) - grow);
    }
}
