namespace Engine;

/// <summary>No window, no sound: frames as fast as they come, each of the same length.</summary>
public sealed class HeadlessHost(float frame = 1 / 30f) : Host
{
    public override void Step() => Frame(frame);
}
