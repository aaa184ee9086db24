namespace Hemline;

/// <summary>Swings or twinkles by the run's own clock, so that a picture which passes from scene to scene goes on without a jolt.</summary>
public sealed class Sway : Component
{
    public float degrees,
        growth,
        seconds = 3,
        phase;

    protected override void OnCreated() => OnUpdate();

    protected override void OnUpdate()
    {
        float swing = MathF.Sin((float)(World.RealTime / seconds + phase) * MathF.Tau);
        Node.Turn.Z = degrees * swing;
        Node.Scale = new(1 + growth * swing);
    }
}
