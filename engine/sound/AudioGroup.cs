namespace Engine;

/// <summary>Sounds whose volume is set together.</summary>
public sealed class AudioGroup(string name)
{
    public string Name => name;
    public float Volume = 1;
}
