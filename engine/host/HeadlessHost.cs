namespace Engine;

/// <summary>No window, no sound: frames as fast as they come, each of the same length.</summary>
public sealed class HeadlessHost : Host
{
    const float Seconds = 1 / 30f;

    public HeadlessHost() => Fit();

    public override void Step() => Frame(Seconds);
}
