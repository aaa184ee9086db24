/*
 * Turns one line of a patch into a sound generator and adds its notes to a track. The constructor
 * reads all settings once, and playing does not change them, so one layer can play any number of
 * notes. The public Play splits a note into copies and works out pitch, gain and side for each.
 * The private Play then renders each copy in short blocks: tone, filters, loudness, and last the
 * sum into both channels. Whatever changes during a stroke lives in its tone and in local
 * variables. The shared Random makes the result depend on the order in which notes are played.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>One note to be played. <paramref name="Pitch"/> counts semitones, 69 is the a of 440 Hz.</summary>
readonly record struct Note(double Time, float Length, float Pitch, float Strength, float Pan = 0)
{
    public float Hz => 440 * MathF.Pow(2, (Pitch - 69) / 12);
}

/// <summary>One of the sounds that together make a patch: a tone, its filters, and how it comes and goes.</summary>
sealed class Layer
{
    /// <summary>
    /// Samples per block. Pitch and filter corners are set once per block, while loudness is drawn
    /// as a line between block ends.
    /// </summary>
    const int Block = 32;
    const float Step = Block / (float)Mixer.Rate;

    /// <summary>
    /// Used only to check the name. The first four have no case in Make and reach Wave by name, so
    /// a new kind needs an entry here and a case there unless Wave handles it.
    /// </summary>
    static readonly string[] kinds =
    [
        "sine",
        "triangle",
        "saw",
        "square",
        "fm",
        "noise",
        "dust",
        "modes",
        "string",
    ];

    readonly string kind;
    readonly (float Ratio, float Level, float Fade)[] modes = [];
    readonly (Passes Passes, Glide Corner, bool Follows)[] filters;
    readonly Glide index,
        bend,
        swell;
    readonly int copies;
    /// <summary>
    /// A free layer ignores how long the note is held and has no release.
    /// </summary>
    readonly bool free;

    // How loud, how high, where
    readonly float level,
        ratio,
        hz,
        detune,
        wide,
        pan,
        touch;

    // When
    readonly float after,
        attack,
        fade,
        dim,
        sustain,
        release;

    // Character of single tones
    readonly float by,
        bright,
        place,
        soft,
        resonance,
        vibrato,
        rate,
        late,
        wander;

    public Layer(TextLine line)
    {
        kind = line.Name;
        if (!kinds.Contains(kind))
            line.Report($"no layer is called '{kind}'");
        // The words with colons stand before the pairs, so Pairs must start behind them or names
        // and values would be read out of step.
        int first = 1;
        if (kind == "modes")
        {
            modes =
            [
                .. line
                    .Words.Skip(1)
                    .TakeWhile(w => w.Contains(':'))
                    .Select(w => ReadMode(line, w)),
            ];
            first += modes.Length;
        }
        var pairs = new Pairs(line, first);
        bool rings = kind is "modes" or "string";

        level = pairs.Number("level", 1);
        ratio = pairs.Number("ratio", 1);
        hz = pairs.Number("hz", 0);
        copies = (int)pairs.Number("copies", 1);
        detune = pairs.Number("detune", 0);
        wide = pairs.Number("wide", 0);
        pan = pairs.Number("pan", 0);
        touch = pairs.Number("touch", 1);

        after = pairs.Number("after", 0);
        attack = pairs.Number("attack", .001f);
        // The longest mode is the default because Make scales modes by stroke.Fade / fade: without
        // "fade" they keep the times written for them, and twice the longest doubles them all.
        fade = pairs.Number(
            "fade",
            modes.Length > 0 ? modes.Max(m => m.Fade)
                : rings ? 3
                : 0
        );
        dim = pairs.Number("dim", 0);
        // Ringing tones are given their fade when made, so Loudness must not fade them again. For
        // these "sustain" is not even asked for, and Close reports it. Other layers fall to
        // silence if they have a fade and stay at full level if not.
        sustain = rings ? 1 : pairs.Number("sustain", fade > 0 ? 0 : 1);
        release = pairs.Number("release", .15f);
        free = pairs.Number("free", 0) > 0;
        swell = pairs.Moving("swell", 1);
        bend = pairs.Moving("bend", 0);

        by = pairs.Number("by", 1);
        index = pairs.Moving("index", 1);
        bright = pairs.Number("bright", .4f);
        place = pairs.Number("place", .2f);
        soft = pairs.Number("soft", .05f);
        vibrato = pairs.Number("vibrato", 0);
        rate = pairs.Number("rate", 5);
        late = pairs.Number("late", .2f);
        wander = pairs.Number("wander", 0);
        resonance = pairs.Number("q", .707f);
        // Filters runs lazily. Spreading it here takes its pairs before Close, which would
        // otherwise report them as unknown.
        filters = [.. Filters(pairs)];
        pairs.Close();
    }

    /// <summary>"low 800" in hertz, "lowx 4" in multiples of the note's pitch.</summary>
    static IEnumerable<(Passes, Glide, bool)> Filters(Pairs pairs)
    {
        // Filters therefore run in the order low, high, band, whatever order the line names them
        // in.
        foreach (var passes in Enum.GetValues<Passes>())
        foreach (string ending in new[] { "", "x" })
            if (pairs.Has(passes.ToString().ToLowerInvariant() + ending))
                yield return (
                    passes,
                    pairs.Moving(passes.ToString().ToLowerInvariant() + ending, 0),
                    ending == "x"
                );
    }

    static (float, float, float) ReadMode(TextLine line, string word)
    {
        float[] numbers = word.Split(':')
            .Select(w =>
                float.TryParse(w, NumberStyles.Float, CultureInfo.InvariantCulture, out float n)
                    ? n
                    : float.NaN
            )
            .ToArray();
        if (numbers.Length == 3 && !numbers.Any(float.IsNaN))
            return (numbers[0], numbers[1], numbers[2]);
        line.Report($"'{word}' is not ratio:level:fade");
        // A silent mode takes the place of the bad word, so reading can go on.
        return (1, 0, .1f);
    }

    /// <summary>One copy of one note, while it sounds.</summary>
    readonly record struct Stroke(float Hz, float Held, float Fade, float Force);

    public void Play(Note note, Random chance, Track track)
    {
        // With touch 0 each stroke has force 1, with touch 1 it has the note's strength; touch .5
        // and strength .5 give .75. Force shapes the tone, while the gain below uses the strength
        // itself.
        float force = 1 - touch + touch * note.Strength;
        for (int c = 0; c < copies; c++)
        {
            // Spreads the copies evenly from -1 to 1: three get -1, 0 and 1. A single copy stays
            // in the middle and avoids dividing by zero.
            float aside = copies == 1 ? 0 : 2f * c / (copies - 1) - 1;
            // Detune counts hundredths of a semitone, 1200 to the octave. A fixed hz overrides the
            // note's pitch and the ratio.
            float pitch = (hz > 0 ? hz : note.Hz * ratio) * MathF.Pow(2, aside * detune / 1200);
            // High notes die sooner: with dim 1, a note at 524 Hz fades in half the time of one at
            // 262 Hz.
            float shorter = hz > 0 ? 1 : MathF.Pow(262 / note.Hz, dim);
            // Held for at least the attack, so that the release cannot begin before the rise is
            // over.
            var stroke = new Stroke(pitch, Math.Max(note.Length, attack), fade * shorter, force);
            // Detuned copies add up by power rather than by height, so four of them play at half
            // gain each.
            float gain = level * MathF.Pow(note.Strength, 1.4f) / MathF.Sqrt(copies);
            float side = Math.Clamp(note.Pan + pan + aside * wide, -1, 1);
            // The near side keeps its full gain and only the far side drops: side .5 gives .5 left
            // and 1 right.
            Play(
                stroke,
                chance,
                track,
                Track.At(note.Time + after),
                gain * MathF.Min(1, 1 - side),
                gain * MathF.Min(1, 1 + side)
            );
        }
    }

    Tone Make(Stroke stroke, Random chance) =>
        kind switch
        {
            "fm" => new Shaken(
                by,
                index with
                {
                    From = index.From * stroke.Force,
                    To = index.To * stroke.Force,
                }
            ),
            "noise" => new Noise(chance),
            "dust" => new Dust(chance),
            "modes" => new Modes(
                [.. modes.Select(m => m with { Fade = m.Fade * stroke.Fade / fade })],
                stroke.Force
            ),
            "string" => new PluckedString(
                stroke.Hz,
                stroke.Fade,
                Math.Min(bright, stroke.Fade * .9f),
                place,
                soft / MathF.Max(.2f, stroke.Force)
            ),
            _ => new Wave(kind, copies == 1 ? 0 : chance.NextSingle()),
        };

    void Play(Stroke stroke, Random chance, Track track, int start, float toLeft, float toRight)
    {
        var tone = Make(stroke, chance);
        // Cut where the track ends. A stroke that starts behind the end gets a negative length,
        // and the loop does not run.
        int length = Math.Min(Track.At(Lasts(stroke)), track.Frames - start);
        Span<float> block = stackalloc float[Block];
        Span<Filter> states = stackalloc Filter[filters.Length];
        // Memory from stackalloc is not promised to be zero, and filters must start at rest.
        states.Clear();
        float loudness = Loudness(0, stroke);
        float drift = 0,
            aim = 0;
        for (int at = 0; at < length; at += Block)
        {
            float now = at / (float)Mixer.Rate;
            // Vibrato is in hundredths of a semitone, hence the 100. It sets in after "late" and
            // grows to full depth within a third of a second.
            float shake =
                vibrato
                * Math.Clamp((now - late) * 3, 0, 1)
                * MathF.Sin(now * rate * MathF.Tau)
                / 100;
            tone.Fill(block, stroke.Hz * MathF.Pow(2, (bend.At(now) + shake) / 12), now);
            for (int f = 0; f < filters.Length; f++)
            {
                var (passes, corner, follows) = filters[f];
                // A soft stroke is a dark one
                float darker = passes == Passes.Low ? .5f + .5f * stroke.Force : 1;
                // Run is called on the element itself: a copy of the struct would lose the
                // filter's memory between blocks.
                states[f]
                    .Run(
                        block,
                        passes,
                        corner.At(now) * (follows ? stroke.Hz : 1) * darker,
                        resonance
                    );
            }
            // Loudness at the end of this block. The last factor falls to 0 over the final 240
            // samples, so a stroke cut short ends without a click: with 152 samples left at the
            // start of a block it is .5.
            float next =
                Loudness(now + Step, stroke) * Math.Clamp((length - at - Block) / 240f, 0, 1);
            if (wander > 0)
            {
                // A slow breath for wind, surf and crowds
                if (chance.NextSingle() < rate * Step)
                    aim = chance.NextSingle() * 2 - 1;
                drift += (aim - drift) * rate * 2 * Step;
                next *= 1 + wander * drift;
            }
            float slope = (next - loudness) / Block;
            // Fill makes whole blocks, but the last may reach past the length. Samples are added,
            // not set, because strokes share the track.
            for (
                int i = 0, to = start + at;
                i < Block && at + i < length;
                i++, to++, loudness += slope
            )
            {
                track.Left[to] += block[i] * loudness * toLeft;
                track.Right[to] += block[i] * loudness * toRight;
            }
            loudness = next;
        }
    }

    /// <summary>Seconds after which nothing is left of a note.</summary>
    float Lasts(Stroke stroke)
    {
        // Only a stroke that fades to nothing ends by itself: attack .001 and fade .3 last .331
        // seconds. Others wait for the release.
        float gone =
            fade > 0 && (sustain == 0 || kind is "modes" or "string")
                ? attack + stroke.Fade * 1.1f
                : float.MaxValue;
        // The tenth on top of the release lets Released sink to about a thousandth. A free stroke
        // without an end of its own stops after 60 seconds.
        return free ? Math.Min(gone, 60) : Math.Min(gone, stroke.Held + release * 1.1f);
    }

    float Loudness(float seconds, Stroke stroke)
    {
        // The squared sine starts and ends level, so the attack has no corners. An attack of 0
        // takes the first branch and is not divided by.
        float rise =
            seconds >= attack ? 1 : MathF.Pow(MathF.Sin(seconds / attack * MathF.PI / 2), 2);
        // e to the -6.9 is about a thousandth, so Fade is the time to fall by 60 decibels towards
        // the sustain level. At full sustain the division is skipped, as Fade may then be 0.
        float fall =
            sustain >= 1
                ? 1
                : sustain
                    + (1 - sustain)
                        * MathF.Exp(-6.9f * Math.Max(0, seconds - attack) / stroke.Fade);
        float end =
            free || seconds <= stroke.Held ? 1 : Released((seconds - stroke.Held) / release);
        return rise * fall * end * swell.At(seconds);
    }

    /// <summary>Begins to fall gently: a corner in the loudness would be heard as a click.</summary>
    static float Released(float way) => MathF.Exp(-6.9f * way * way / (way + .12f));
}
