/*
 * Reads a piece of music from text and works out the notes of each player. The constructor takes
 * the lines in order, so parts must stand above the sections that use them, and a section above
 * those that borrow from it with "as". Notes then walks through the form: bars are cut into cells,
 * each cell finds its chord, and Play turns its sign into notes in seconds. Positions count in
 * beats from the start of the piece until Swung and the tempo turn them into time. Each name in
 * the form must be a known section, or the lookup throws.
 */
using System.Globalization;

namespace Bake.Sounds;

/// <summary>A piece of music as text: players, rhythms, sections of bars, and the order of the sections.</summary>
sealed class Score
{
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, List<List<string>>> rhythms = [];
    readonly Dictionary<string, Section> sections = [];
    readonly TextLine form;
    readonly double tempo = 100,
        swing = .5;
    /// <summary>
    /// swung is how many swung units make a beat: 2 swings the halves of half beats.
    /// </summary>
    readonly int beats = 4,
        swung = 1;

    sealed record Section(
        List<List<string>> Chords,
        Dictionary<string, (float Force, List<string> Words)> Lines
    );

    /// <summary>A chord from one beat of the piece on.</summary>
    readonly record struct Change(double Beat, Chord Chord);

    public Score(Content content, string file)
    {
        Source = content.Text(file);
        // Stands until a "form" line is found. Without one the piece has no sections, no notes and
        // no length.
        form = new(content, file, ["form"]);
        foreach (var line in TextLine.Read(content, file))
            switch (line.Name)
            {
                case "tempo":
                    tempo = Number(line, 1, 100);
                    break;
                case "beats":
                    beats = (int)Number(line, 1, 4);
                    break;
                case "swing": // where the second half of a beat falls; 2 for the halves of half beats
                    swing = Number(line, 1, .5f);
                    swung = (int)Number(line, 2, 1);
                    break;
                case "room":
                    RoomSeconds = Number(line, 1, 1.2f);
                    RoomBright = Number(line, 2, 5000);
                    break;
                case "level":
                    Level = Number(line, 1, 0);
                    break;
                case "part":
                    var part = new Part(line);
                    parts[part.Name] = part;
                    break;
                case "rhythm":
                    rhythms[line.Words[1]] = Bars.Split(line.Words.Skip(2));
                    break;
                case "section":
                    sections[line.Words[1]] = Read(line);
                    break;
                case "form":
                    form = line;
                    break;
                default:
                    line.Report($"nothing is called '{line.Name}' here");
                    break;
            }
    }

    public string Source { get; }
    public float RoomSeconds { get; } = 1.2f;
    public float RoomBright { get; } = 5000;
    public float Level { get; }
    public IEnumerable<Part> Parts => parts.Values;
    /// <summary>
    /// Bars times beats: 8 bars of 4 beats at tempo 100 last 19.2 seconds.
    /// </summary>
    public double Seconds =>
        form.Words.Skip(1).Sum(name => sections[name].Chords.Count) * beats * 60 / tempo;

    static float Number(TextLine line, int word, float otherwise) =>
        line.Words.Length > word
        && float.TryParse(
            line.Words[word],
            NumberStyles.Float,
            CultureInfo.InvariantCulture,
            out float number
        )
            ? number
            : otherwise;

    /// <summary>"section A2 as A" keeps what it does not say anew.</summary>
    Section Read(TextLine block)
    {
        var chords = new List<string>();
        var lines = new Dictionary<string, (float, List<string>)>();
        if (block.Words is [_, _, "as", var other] && sections.TryGetValue(other, out var model))
        {
            // Copies the table but shares the word lists with the model. So the first line for a
            // part must set a new list, and only later lines may add to it.
            lines = new(model.Lines);
            chords = [.. model.Chords.SelectMany(bar => bar.Append("|"))];
        }
        var said = new HashSet<string>();
        foreach (var line in block.Inside)
        {
            // -1 means that no force is given. A "|" in front keeps a first degree such as 1 from
            // being read as the force.
            float force = Number(line, 1, -1);
            var words = line.Words.Skip(force < 0 ? 1 : 2).ToList();
            if (line.Name == "chords")
            {
                // The first chords line drops the borrowed chords, the following ones add to it.
                if (said.Add("chords"))
                    chords.Clear();
                // If the chords so far end with a stroke, the first word of the new line is
                // dropped, since a second stroke would make an empty bar.
                chords.AddRange(chords.Count > 0 && chords[^1] == "|" ? words.Skip(1) : words);
            }
            else if (!parts.ContainsKey(line.Name))
                line.Report($"no part is called '{line.Name}'");
            else if (said.Add(line.Name))
                lines[line.Name] = (force < 0 ? 1 : force, words);
            else
                lines[line.Name].Item2.AddRange(words.Skip(1)); // the stroke at the end of the line above is enough
        }
        return new(Bars.Split(chords), lines);
    }

    /// <summary>Every note of one player.</summary>
    public List<Note> Notes(Part part, Random chance)
    {
        var notes = new List<Note>();
        var changes = Changes();
        // Carried from chord to chord and across sections, so that Voiced can start from the
        // voices before.
        int[]? voices = null;
        var heard = default(Chord);
        int start = 0;
        foreach (var section in form.Words.Skip(1).Select(name => sections[name]))
        {
            if (section.Lines.TryGetValue(part.Name, out var line) && line.Words.Count > 0)
            {
                // The line names a rhythm or spells out its own bars.
                var bars = rhythms.GetValueOrDefault(line.Words[0]) ?? Bars.Split(line.Words);
                foreach (var cell in Bars.Cells(bars, section.Chords.Count, beats))
                {
                    double beat = start + cell.Beat;
                    // A cell longer than half a beat looks .501 beats ahead and so takes a chord
                    // it leads into: from beat 3.5 with length 1, it plays the chord of beat 4.
                    // Shorter cells keep the chord of their own beat.
                    var chord = At(changes, cell.Length > .5 ? beat + .499 + .002 : beat);
                    if (chord is not null && chord != heard)
                    {
                        voices = chord.Voiced(voices, part.Around);
                        heard = chord;
                    }
                    Play(
                        part,
                        cell with
                        {
                            Beat = beat,
                        },
                        chord,
                        Next(changes, beat),
                        voices,
                        line.Force,
                        chance,
                        notes
                    );
                }
            }
            // Moves on even if the player rests, or later sections would start too early.
            start += section.Chords.Count * beats;
        }
        return notes;
    }

    List<Change> Changes()
    {
        var changes = new List<Change>();
        int start = 0;
        foreach (var section in form.Words.Skip(1).Select(name => sections[name]))
        {
            // A "." adds no change, so the chord before it goes on. At, Next and End rely on the
            // list being in order of beats.
            foreach (var cell in Bars.Cells(section.Chords, section.Chords.Count, beats))
                if (Chord.Parse(cell.Sign) is { } chord)
                    changes.Add(new(start + cell.Beat, chord));
                else if (cell.Sign != ".")
                    form.Report($"no chord is called '{cell.Sign}'");
            start += section.Chords.Count * beats;
        }
        return changes;
    }

    /// <summary>
    /// The last change at or before the beat, with a little room for rounding. The first chord
    /// serves before the first change, and again from 64 beats after the last one.
    /// </summary>
    static Chord? At(List<Change> changes, double beat) =>
        changes.Count == 0 ? null
        : changes.LastOrDefault(c => c.Beat <= beat + 1e-6) is { Chord: { } chord }
        && beat < End(changes)
            ? chord
        : changes[0].Chord;

    static double End(List<Change> changes) => changes[^1].Beat + 64;

    /// <summary>
    /// After the last change the first chord comes next, as if the piece began again.
    /// </summary>
    static Chord? Next(List<Change> changes, double beat) =>
        changes.Count == 0
            ? null
            : changes.FirstOrDefault(c => c.Beat > beat + 1e-6, changes[0]).Chord;

    void Play(
        Part part,
        Cell cell,
        Chord? chord,
        Chord? next,
        int[]? voices,
        float force,
        Random chance,
        List<Note> notes
    )
    {
        string sign = cell.Sign.TrimEnd('!', '?');
        if (sign is "." or "-")
            return;
        float strength = cell.Sign[^1] switch
        {
            '!' => .95f,
            '?' => .42f,
            _ => .72f,
        };
        double inBeat = cell.Beat % 1;
        // The first beat of a bar is a little stronger, and whatever falls between beats a little
        // weaker.
        strength +=
            cell.Beat % beats < .01 ? .04f
            : inBeat > .01 ? -.04f
            : 0;
        // Chance moves the strength by up to .04 either way before force scales it: a plain sign
        // between beats lies around .68.
        strength = Math.Clamp(force * (strength + .08f * (chance.NextSingle() - .5f)), .05f, 1);

        // An "x" strikes the placed chord only for parts with "around". Others get one note at 69,
        // the pitch at which a note is 440 Hz.
        int[] pitches =
            sign == "x"
                ? part.Chords && voices is not null
                    ? voices
                    : [69]
                : [.. sign.Split('+').SelectMany(s => Pitches(s, part, chord, next, voices))];
        if (pitches.Length == 0)
            form.Report($"{part.Name} cannot play '{cell.Sign}'");
        // One shift for the whole chord, so its notes stay together. Bell reaches 1.5 at most, so
        // loose .005 means up to .0075 seconds.
        double time = Swung(cell.Beat) * 60 / tempo + part.Late + part.Loose * Bell(chance);
        // Measured between the swung ends, so a long first half also sounds longer.
        float length = (float)(
            (Swung(cell.Beat + cell.Length) - Swung(cell.Beat)) * 60 / tempo * part.Legato
        );
        // Strum delays each pitch a little more than the one before. Max keeps an early first note
        // from starting before the piece.
        for (int i = 0; i < pitches.Length; i++)
            notes.Add(
                new(
                    Math.Max(0, time + i * part.Strum),
                    length,
                    pitches[i] + part.Vary * (chance.NextSingle() * 2 - 1),
                    strength,
                    part.Stray * (chance.NextSingle() * 2 - 1)
                )
            );
    }

    /// <summary>
    /// "a4" by name; "3" the chord's third, "3'" an octave higher; "v1" the lowest voice of the placed chord; ">" half a step before
    /// the next root.
    /// </summary>
    static IEnumerable<int> Pitches(
        string sign,
        Part part,
        Chord? chord,
        Chord? next,
        int[]? voices
    )
    {
        if (Pitch.Parse(sign) is { } pitch)
            return [pitch];
        string bare = sign.TrimEnd('\'', ',');
        // Marks add up: "3''" lies two octaves higher, "3," one lower.
        int shift = sign.Skip(bare.Length).Sum(c => c == '\'' ? 12 : -12);
        if (chord is null || voices is null)
            return [];
        // Comes from the side of the present bass: from 36 towards 29 it plays 30, from below it
        // would play 28.
        if (bare == ">" && next is not null)
            return
            [
                Low(part, next.Bass)
                    + (Low(part, chord.Bass) > Low(part, next.Bass) ? 1 : -1)
                    + shift,
            ];
        // Numbers beyond the voices start again an octave higher: with three voices, v4 is the
        // lowest plus 12.
        if (bare is ['v', >= '1' and <= '9'])
            return
            [
                voices[(bare[1] - '1') % voices.Length]
                    + (bare[1] - '1') / voices.Length * 12
                    + shift,
            ];
        if (bare is not [>= '1' and <= '9'])
            return [];
        // 1 and 8 follow the chord's bass, which may differ from its root; the other degrees count
        // from the root.
        int degree = bare[0] - '0';
        return
        [
            (
                degree is 1 or 8
                    ? Low(part, chord.Bass) + (degree == 8 ? 12 : 0)
                    : Low(part, chord.Root) + chord.Degree(degree)
            ) + shift,
        ];
    }

    /// <summary>
    /// The lowest pitch of this place in the octave that is not below From: with From 28, place 0
    /// gives 36 and place 4 gives 28. Adding 12 keeps the remainder from going negative.
    /// </summary>
    static int Low(Part part, int place) => part.From + (place - part.From % 12 + 12) % 12;

    double Swung(double beat)
    {
        double unit = beat * swung;
        // The tiny addition keeps a beat like 1.9999999999 from counting as the end of beat 1.
        double whole = Math.Floor(unit + 1e-9);
        double rest = unit - whole;
        double thirds = rest * 3;
        // Whole units and thirds stay where they are, as triplets need no swing.
        if (Math.Abs(thirds - Math.Round(thirds)) < 1e-6)
            return beat;
        // Stretches the first half of a unit to "swing" and squeezes the second into the rest.
        // With swing .667, beat 1.5 moves to 1.667 and 1.25 to about 1.333.
        return (whole + (rest < .5 ? rest * 2 * swing : swing + (rest - .5) * 2 * (1 - swing)))
            / swung;
    }

    /// <summary>
    /// Three random numbers added lie mostly near 0 and seldom near the ends at -1.5 and 1.5.
    /// </summary>
    static float Bell(Random chance) =>
        chance.NextSingle() + chance.NextSingle() + chance.NextSingle() - 1.5f;
}
