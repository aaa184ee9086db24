/*
 * Reads a block of text into the list of hits that make up one effect. The constructor takes the
 * settings from the block's own words, then runs Read on each inner line and gathers what it
 * yields. One line can become a whole series of hits, so Hits follows the text and need not be in
 * order of time.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>A short sound: what is struck when, in seconds.</summary>
sealed class Effect
{
    public readonly record struct Hit(string Patch, Note Note);

    public Effect(TextLine block)
    {
        Name = block.Name.Replace('~', ' ');
        var pairs = new Pairs(block, 1);
        Level = pairs.Number("level", 0);
        Room = pairs.Number("room", 0);
        RoomSeconds = pairs.Number("walls", .5f);
        Loop = pairs.Number("loop", 0);
        pairs.Close();
        foreach (var line in block.Inside)
            Hits.AddRange(Read(line));
    }

    public string Name { get; }
    public float Level { get; }
    public float Room { get; }
    public float RoomSeconds { get; }

    /// <summary>Seconds after which it begins again, or 0.</summary>
    public float Loop { get; }
    public List<Hit> Hits { get; } = [];
    /// <summary>
    /// A maximum, since the last hit in the list need not be the last to end. Max would throw on an
    /// empty list.
    /// </summary>
    public double Seconds => Hits.Count == 0 ? 0 : Hits.Max(h => h.Note.Time + h.Note.Length);

    /// <summary>".02 wood c5 .8 times 6 gap .06>.02/.3 rise 1": the time, the patch, then pitch and strength if they matter.</summary>
    static IEnumerable<Hit> Read(TextLine line)
    {
        if (
            line.Words.Length < 2
            || !double.TryParse(
                line.Words[0],
                NumberStyles.Float,
                CultureInfo.InvariantCulture,
                out double time
            )
        )
        {
            line.Report("a time and a patch belong here");
            yield break;
        }
        int next = 2;
        float pitch = 69,
            strength = .8f;
        // A "." leaves the pitch at 69 and moves on to the strength.
        if (next < line.Words.Length && line.Words[next] == ".")
            next++;
        else if (next < line.Words.Length && Pitch.Parse(line.Words[next]) is { } named)
            (pitch, next) = (named, next + 1);
        if (
            next < line.Words.Length
            && float.TryParse(
                line.Words[next],
                NumberStyles.Float,
                CultureInfo.InvariantCulture,
                out float given
            )
        )
            (strength, next) = (given, next + 1);
        var pairs = new Pairs(line, next);
        // The fraction is cut off, and with 0 or less the line yields no hits.
        int times = (int)pairs.Number("times", 1);
        var gap = pairs.Moving("gap", .1f);
        float rise = pairs.Number("rise", 0);
        float grow = pairs.Number("grow", 1);
        float length = pairs.Number("length", .1f);
        float pan = pairs.Number("pan", 0);
        float walk = pairs.Number("walk", 0);
        pairs.Close();
        double start = time;
        for (int i = 0; i < times; i++)
        {
            yield return new(
                line.Words[1],
                new(time, length, pitch + i * rise, Math.Clamp(strength, .02f, 1), pan + i * walk)
            );
            // The gap is read at the time since the first hit. With ".02 wood times 6 gap
            // .06>.02/.3" the first gap is .06, so the second hit falls at .08. There the gap has
            // shrunk to about .048, so the third falls at about .128.
            time += gap.At((float)(time - start));
            strength *= grow;
        }
    }
}
