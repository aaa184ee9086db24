namespace Bake.Sounds;

/// <summary>One player: the patch, the seat in the room, and habits.</summary>
sealed class Part
{
    public Part(TextLine line)
    {
        Name = line.Words.ElementAtOrDefault(1) ?? "";
        Patch = line.Words.ElementAtOrDefault(2) ?? "";
        var pairs = new Pairs(line, 3);
        Level = pairs.Number("level", -6);
        Pan = pairs.Number("pan", 0);
        Room = pairs.Number("room", .2f);
        Chords = pairs.Has("around");
        Around = Pitch.Parse(pairs.Word("around", "e4")) ?? 64;
        From = Pitch.Parse(pairs.Word("from", "e1")) ?? 28;
        Legato = pairs.Number("legato", .95f);
        Late = pairs.Number("late", 0);
        Loose = pairs.Number("loose", .005f);
        Stray = pairs.Number("stray", 0);
        Vary = pairs.Number("vary", 0);
        Strum = pairs.Number("strum", .004f);
        pairs.Close();
    }

    public string Name { get; }
    public string Patch { get; }

    /// <summary>Decibels, measured over the whole piece, whatever the patch gives.</summary>
    public float Level { get; }
    public float Pan { get; }
    public float Room { get; }

    /// <summary>Whether "x" strikes the whole chord. Drums strike once.</summary>
    public bool Chords { get; }

    /// <summary>The middle of its chords.</summary>
    public int Around { get; }

    /// <summary>The lowest root that "1" may mean.</summary>
    public int From { get; }
    public float Legato { get; }

    // Seconds behind the beat, always and at random; random place and pitch; seconds between the notes of a chord
    public float Late { get; }
    public float Loose { get; }
    public float Stray { get; }
    public float Vary { get; }
    public float Strum { get; }
}
