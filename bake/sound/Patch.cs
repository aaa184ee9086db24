namespace Bake.Sounds;

/// <summary>How one instrument or thing sounds: layers that sound together, then what the desk does to them.</summary>
sealed class Patch
{
    readonly List<Layer> layers = [];

    public Patch(TextLine block)
    {
        Name = block.Name;
        Source = block.Source;
        foreach (var line in block.Inside)
            if (Desk.Knows(line.Name))
                Desk.Add(line);
            else
                layers.Add(new(line));
    }

    public string Name { get; }
    public string Source { get; }
    public Desk Desk { get; } = new();

    public void Play(Note note, Random chance, Track track)
    {
        foreach (var layer in layers)
            layer.Play(note, chance, track);
    }
}
