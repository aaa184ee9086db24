namespace Bake.Sounds;

/// <summary>A chord by its usual name: "Fmaj7", "Bb6", "Dm7b5", "C9sus", "F/A".</summary>
sealed record Chord(int Root, int Bass, int[] Steps)
{
    /// <summary>Semitones above the root: root, third, fifth, then what colours the chord.</summary>
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["69"] = [0, 4, 7, 9, 14],
        ["m69"] = [0, 3, 7, 9, 14],
        ["add9"] = [0, 4, 7, 14],
        ["madd9"] = [0, 3, 7, 14],
        ["maj7"] = [0, 4, 7, 11],
        ["maj9"] = [0, 4, 7, 11, 14],
        ["7"] = [0, 4, 7, 10],
        ["9"] = [0, 4, 7, 10, 14],
        ["13"] = [0, 4, 9, 10, 14],
        ["7b9"] = [0, 4, 7, 10, 13],
        ["7b13"] = [0, 4, 8, 10, 14],
        ["7#5"] = [0, 4, 8, 10],
        ["7#11"] = [0, 4, 6, 10, 14],
        ["maj7#11"] = [0, 4, 6, 11, 14],
        ["m7"] = [0, 3, 7, 10],
        ["m9"] = [0, 3, 7, 10, 14],
        ["m11"] = [0, 3, 5, 10, 14],
        ["mmaj7"] = [0, 3, 7, 11],
        ["m7b5"] = [0, 3, 6, 10],
        ["dim"] = [0, 3, 6],
        ["dim7"] = [0, 3, 6, 9],
        ["+"] = [0, 4, 8],
        ["sus"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus"] = [0, 5, 7, 10],
        ["9sus"] = [0, 5, 7, 10, 14],
    };

    public static Chord? Parse(string text)
    {
        string[] parts = text.Split('/');
        int after = 1;
        while (after < parts[0].Length && parts[0][after] is '#' or 'b')
            after++;
        if (
            Pitch.Class(parts[0][..after]) is not { } root
            || !kinds.TryGetValue(parts[0][after..], out int[]? steps)
        )
            return null;
        return new(root, parts.Length > 1 ? Pitch.Class(parts[1]) ?? root : root, steps);
    }

    /// <summary>Semitones above the root for "3", the third that this chord has, and so on.</summary>
    public int Degree(int number) =>
        number switch
        {
            1 => 0,
            2 => 2,
            3 => Steps[1],
            4 => 5,
            5 => Steps[2],
            6 => 9,
            7 => Steps.Length > 3 && Steps[3] < 12 ? Steps[3] : 12,
            8 => 12,
            9 => 14,
            _ => Steps[1] + 12,
        };

    /// <summary>
    /// Places the chord near a pitch so that its voices move as little as they can from where they were. The bass has the root already.
    /// </summary>
    public int[] Voiced(int[]? before, int around)
    {
        int[] wanted = (Steps.Length > 3 ? Steps.Skip(1) : Steps)
            .Select(s => (Root + s) % 12)
            .Distinct()
            .ToArray();
        int[] best = Array.Empty<int>();
        double least = double.MaxValue;
        for (int bottom = around - 14; bottom <= around + 4; bottom++)
        {
            int start = Array.IndexOf(wanted, bottom % 12);
            if (start < 0)
                continue;
            // Closed above the bottom, and the same with the second voice from the top an octave lower
            int[] closed = wanted
                .Select(w => bottom + (w - bottom % 12 + 12) % 12)
                .Order()
                .ToArray();
            int[] open = closed
                .Select((v, i) => i == closed.Length - 2 ? v - 12 : v)
                .Order()
                .ToArray();
            foreach (int[] voices in new[] { closed, open })
            {
                double cost = Math.Abs(voices.Average() - around) * .8 + Mud(voices);
                if (before is not null)
                    cost +=
                        voices.Sum(v => before.Min(b => Math.Abs(b - v)))
                        + 2 * Math.Abs(voices[^1] - before[^1]);
                if (cost < least)
                    (least, best) = (cost, voices);
            }
        }
        return best;
    }

    /// <summary>Narrow steps sound muddy when they are deep, and harsh at the top.</summary>
    static double Mud(int[] voices)
    {
        double mud = voices[0] < 50 ? (50 - voices[0]) * 1.5 : 0;
        for (int i = 1; i < voices.Length; i++)
            if (voices[i] - voices[i - 1] is var gap && gap <= 2)
                mud +=
                    (gap == 1 ? 2 : .5)
                    + (i == voices.Length - 1 && gap == 1 ? 6 : 0)
                    + (voices[i] < 55 ? 3 : 0);
        return mud;
    }
}

static class Pitch
{
    /// <summary>"c" is 0, "bb" is 10.</summary>
    public static int? Class(string name)
    {
        if (name.Length == 0)
            return null;
        int steps = char.ToLowerInvariant(name[0]) switch
        {
            'c' => 0,
            'd' => 2,
            'e' => 4,
            'f' => 5,
            'g' => 7,
            'a' => 9,
            'b' => 11,
            _ => -1,
        };
        if (steps < 0 || name.Skip(1).Any(c => c is not ('#' or 'b')))
            return null;
        return (steps + name.Skip(1).Sum(c => c == '#' ? 1 : -1) + 12) % 12;
    }

    /// <summary>"a4" is 69.</summary>
    public static int? Parse(string name)
    {
        if (name.Length < 2 || !char.IsDigit(name[^1]) || Class(name[..^1]) is not { } place)
            return null;
        int octave = name[^1] - '0';
        // "cb5" is the b below c5, "b#4" the c above b4
        if (place == 11 && char.ToLowerInvariant(name[0]) == 'c')
            octave--;
        if (place == 0 && char.ToLowerInvariant(name[0]) == 'b')
            octave++;
        return (octave + 1) * 12 + place;
    }
}
