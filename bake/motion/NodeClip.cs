/*
 * Reads clips of node tracks from text and hands each back with its own source lines. Read cuts
 * the text at lines that begin with "clip" and gives the lines between to Take, which adds a track
 * or an event to the lists of the current clip. Take sends a track marked Flows through Flow,
 * which replaces its keys by a dense run of linear ones. A fault is reported and drops its whole
 * clip, and reading goes on at the next.
 */
using System.Numerics;

namespace Bake;

/// <summary>
/// Clips that move nodes, such as panels, props and cameras, read from text:
/// <code>
/// clip open 0.28
///   alpha   0 0, 0.2 1                      # time and value of each key
///   scale   0 0.92, 0.28 1 BackOut
///   title: y   0.08 12, 0.36 0 CubicOut     # a node below, by its name
///   camera: place   0 0 0 0, 1 0 1 0.5 Flows, 2 0 2 0      # one smooth curve through all keys
///   calls OnOpened 0.28
/// </code>
/// </summary>
static class NodeClip
{
    public static Dictionary<string, (string Text, Func<ClipData> Make)> Read(
        string file,
        string text,
        Action<string, string> report
    )
    {
        var clips = new Dictionary<string, (string, Func<ClipData>)>();
        string[] lines = text.Split('\n');
        // There is no step in the header: the body moves i past the lines it has used, so that the
        // next round begins at a new clip.
        for (int i = 0; i < lines.Length; )
        {
            int first = i;
            var words = new Words(lines[i++]);
            if (words.AtEnd)
                continue;
            try
            {
                if (!words.Take("clip"))
                    throw new FormatException("a clip must begin here");
                string name = words.Next();
                float length = words.Number();
                bool loops = words.Take("loops");
                List<Track> tracks = [];
                List<ClipEvent> calls = [];
                for (; i < lines.Length && !new Words(lines[i]).Take("clip"); i++)
                    Take(lines[i], tracks, calls);
                // Events may be written in any order; those with equal times keep the order of
                // their lines.
                var clip = new ClipData(
                    name,
                    length,
                    loops,
                    [.. tracks],
                    [.. calls.OrderBy(c => c.Time)]
                );
                // The data is already built here, so each call of the function returns the same
                // instance. A later clip of the same name replaces this one.
                clips[name] = (string.Join('\n', lines[first..i]), () => clip);
            }
            catch (FormatException fault)
            {
                report($"{file}:{i + (i == first + 1 ? 0 : 1)}", fault.Message);
                // Skipping to the next opening line keeps the rest of a broken clip from being
                // reported line by line.
                while (i < lines.Length && !new Words(lines[i]).Take("clip"))
                    i++;
            }
        }
        return clips;
    }

    static void Take(string line, List<Track> tracks, List<ClipEvent> calls)
    {
        var words = new Words(line);
        if (words.AtEnd)
            return;
        if (words.Take("calls"))
        {
            string method = words.Next();
            calls.Add(new(words.Number(), method, words.AtEnd ? "" : words.Next()));
            return;
        }
        string target = words.Next();
        // Without a colon the first word is the aspect itself and the target stays empty; "title:
        // y" gives the target title and the aspect y.
        string aspect = target;
        if (target.EndsWith(':'))
            aspect = words.Next();
        else
            target = "";
        // Case does not matter, so "alpha" finds Alpha. Members of the enum below Place are
        // refused too.
        if (!Enum.TryParse<Aspect>(aspect, true, out var what) || what < Aspect.Place)
            throw new FormatException($"nothing moves as '{aspect}'");
        bool flows = false;
        List<(float Time, Vector4 Value, Ease Ease)> keys = [];
        foreach (string key in words.Rest().Split(','))
        {
            var numbers = new Words(key);
            float time = numbers.Number();
            var value = Vector4.Zero;
            // Takes up to four numbers and leaves the others at zero: "0.28 1 BackOut" is time
            // 0.28, value 1 0 0 0 and the ease BackOut.
            for (int i = 0; i < 4 && numbers.IsNumber; i++)
                value[i] = numbers.Number();
            var ease = Ease.Linear;
            // One key with this word makes the whole track flow, and the eases of its other keys
            // are then lost.
            if (numbers.Take("Flows"))
                flows = true;
            else if (
                !numbers.AtEnd
                && numbers.Next() is var word
                && !Enum.TryParse(word, true, out ease)
            )
                throw new FormatException($"no ease '{word}'");
            keys.Add((time, value, ease));
        }
        if (flows)
            keys = Flow(keys);
        tracks.Add(
            new(
                target.TrimEnd(':'),
                what,
                [.. keys.Select(k => k.Time)],
                [.. keys.Select(k => k.Value)],
                [.. keys.Select(k => k.Ease)]
            )
        );
    }

    /// <summary>Rests at both ends, and runs smoothly through the keys between.</summary>
    static List<(float, Vector4, Ease)> Flow(List<(float Time, Vector4 Value, Ease Ease)> keys)
    {
        // Each span becomes twelve straight pieces, so three keys turn into 25.
        const int steps = 12;
        // Change per unit of time at a key, taken from its two neighbours; zero at the ends brings
        // the rest there. Values 0, 1, 3 at times 0, 1, 2 give the middle key a slope of 1.5.
        Vector4 Slope(int key) =>
            key == 0 || key == keys.Count - 1
                ? default
                : (keys[key + 1].Value - keys[key - 1].Value)
                    / (keys[key + 1].Time - keys[key - 1].Time);
        List<(float, Vector4, Ease)> curve = [(keys[0].Time, keys[0].Value, Ease.Linear)];
        for (int i = 1; i < keys.Count; i++)
        {
            var (from, to) = (keys[i - 1], keys[i]);
            float span = to.Time - from.Time;
            for (int k = 1; k <= steps; k++)
            {
                float u = (float)k / steps,
                    u2 = u * u,
                    u3 = u2 * u;
                // A cubic Hermite curve: it meets both values and both slopes, so neighbouring
                // spans join without a kink. The slopes are multiplied by the span because u runs
                // from 0 to 1 and not in time. For the values 0, 1, 3 above, halfway through the
                // first span gives 0.5 - 0.125 * 1.5 = 0.3125.
                var value =
                    (2 * u3 - 3 * u2 + 1) * from.Value
                    + (u3 - 2 * u2 + u) * span * Slope(i - 1)
                    + (3 * u2 - 2 * u3) * to.Value
                    + (u3 - u2) * span * Slope(i);
                curve.Add((from.Time + u * span, value, Ease.Linear));
            }
        }
        return curve;
    }
}
