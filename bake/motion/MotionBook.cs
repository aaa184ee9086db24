/*
 * Reads lines of words into touches, poses and clips; a line either opens one of these or changes
 * what is open. The constructor feeds the lines to Read, which goes by the first word and leaves
 * words it does not know to Change, and from there Changed leads to Turned for knobs or Held for
 * arms. A pose enters its table when EndPose closes it, while a clip enters at its opening line
 * and fills up afterwards. Names are looked up at once, so a touch or pose must be read before the
 * line that uses it.
 */
using System.Numerics;

namespace Bake;

/// <summary>
/// Poses and clips of figures, read from text:
/// <code>
/// touch hip  Hips 12 104 2  fingers 0 -0.3 1          # a place that hands lie on
/// pose stand                                          # also: pose b from a, pose b from mirrored a
///   weight left 0.8
///   hips tilt 4 turn -3
///   left foot side 6 turn 8
///   right arm 0.2 -1 0  0.1 -1 0.2                    # upper arm and forearm: outwards, up, to the front
///   left hand on hip  elbow 1 0 -0.4  off 0 1 0
///   left palm 0 -1 0
///   arms crossed                                      # both as in another pose; also: arms mirrored crossed
/// clip wave 2.4                                       # seconds; "loops" lets it go round by itself
///   at 0 stand
///   at 0.6 wave-out flows                             # the movement runs through this key
///     head tilt 5                                     # changes the key above
///   strikes hip-glance over-shoulder                  # instead of keys: stand, these poses in turn, stand
///   holds one two three                               # instead of keys: one after another, for pictures of any moment
///   still                                             # no breath, nothing comes late
///   speaks 0.2 1.8
///   shows phone 0.5 2                                 # a prop that plays the same clip
///   calls OnWaved 2.4
/// </code>
/// </summary>
sealed class MotionBook
{
    readonly Dictionary<string, Touch> touches = [];
    readonly Dictionary<string, Stance> poses = [];
    readonly Dictionary<string, ClipPlan> clips = [];

    /// <summary>
    /// The open pose: Change replaces this stance line by line until EndPose files it under the
    /// name below.
    /// </summary>
    Stance stance = new();
    string pose = "";
    ClipPlan? clip;

    public MotionBook(IEnumerable<(string File, string Text)> texts, Action<string, string> report)
    {
        foreach (var (file, text) in texts)
        {
            int number = 0;
            foreach (string line in text.Split('\n'))
            {
                number++;
                var words = new Words(line);
                try
                {
                    if (!words.AtEnd)
                        Read(words);
                    // Added after Read, so a clip's text begins with its own opening line, and a
                    // line that opens a pose belongs to no clip. A line with a fault is left out.
                    clip?.Written += line + "\n";
                }
                catch (FormatException fault)
                {
                    // The line is counted from 1, and reading goes on with the next one, so one
                    // run reports the faults of all texts.
                    report($"{file}:{number}", fault.Message);
                }
            }
            // The last pose of a text has no following line to close it. Nothing stays open into
            // the next text, but finished poses and touches carry over.
            EndPose();
            clip = null;
        }
    }

    public IReadOnlyDictionary<string, ClipPlan> Clips => clips;
    public IReadOnlyDictionary<string, Stance> Poses => poses;

    void Read(Words words)
    {
        string first = words.Next();
        switch (first)
        {
            case "touch":
                ReadTouch(words);
                break;
            case "pose":
                EndPose();
                clip = null;
                pose = words.Next();
                // Without "from" a pose starts from a fresh stance, not from the pose written
                // before it.
                stance = words.Take("from") ? Named(words) : new();
                break;
            case "clip":
                EndPose();
                // A second clip of the same name replaces the first.
                clip = clips[words.Next()] = new(words.Number()) { Loops = words.Take("loops") };
                break;
            case "at" when clip is not null:
                float time = words.Number();
                // Arguments are evaluated from left to right, so their order here is the order of
                // the words in the line.
                clip.Keys.Add(new(time, Named(words), words.Take("flows")));
                break;
            case "strikes" when clip is not null:
                Strike(clip, words);
                break;
            case "holds" when clip is not null:
                Hold(clip, words);
                break;
            case "still" when clip is not null:
                clip.Still = true;
                break;
            case "speaks" when clip is not null:
                clip.Speeches.Add((words.Number(), words.Number()));
                break;
            case "shows" when clip is not null:
                clip.Props.Add((words.Next(), words.Number(), words.Number()));
                break;
            case "calls" when clip is not null:
                clip.Events.Add(new(words.Next(), words.Number(), words.AtEnd ? "" : words.Next()));
                break;
            case "breath" when clip is not null:
                clip.Breath = words.Number();
                break;
            case "sway" when clip is not null:
                clip.Sway = words.Number();
                break;
            case "walks" when clip is not null:
                clip.Walk = words.Number();
                break;
            default:
                Change(first, words);
                break;
        }
        // Each case takes just the words it knows, so a misplaced or misspelt option ends up here.
        if (!words.AtEnd)
            throw new FormatException($"'{words.Next()}' does not belong here");
    }

    /// <summary>Photographers need the poses to stand from an eighth of the clip to 85 per cent.</summary>
    void Strike(ClipPlan clip, Words words)
    {
        var stand = poses["stand"];
        List<Stance> held = [];
        while (!words.AtEnd)
            held.Add(Named(words));
        // Each pose gets an equal share of the time between 0.125 and 0.86 of the clip, held by
        // two equal keys; the last 0.6 of a share, except the final one, is left for moving on. A
        // clip of 4 with two poses has a share of 1.47: the first holds from 0.5 to 1.37, the
        // second from 1.97 to 3.44, and stand returns at 4. A share must be longer than 0.6 for
        // the keys to stay in order.
        float from = 0.125f * clip.Length,
            share = 0.735f * clip.Length / held.Count;
        clip.Keys.Add(new(0, stand, false));
        for (int i = 0; i < held.Count; i++)
        {
            clip.Keys.Add(new(from + i * share, held[i], false));
            clip.Keys.Add(
                new(from + (i + 1) * share - (i < held.Count - 1 ? 0.6f : 0), held[i], false)
            );
        }
        clip.Keys.Add(new(clip.Length, stand, false));
    }

    void Hold(ClipPlan clip, Words words)
    {
        List<Stance> held = [];
        while (!words.AtEnd)
            held.Add(Named(words));
        // The poses fill the clip without a stand at either end, and change within 0.01. Three
        // poses in a clip of 3 hold from 0 to 0.99, from 1 to 1.99 and from 2 to 3.
        float share = clip.Length / held.Count;
        for (int i = 0; i < held.Count; i++)
        {
            clip.Keys.Add(new(i * share, held[i], false));
            clip.Keys.Add(new((i + 1) * share - (i < held.Count - 1 ? 0.01f : 0), held[i], false));
        }
    }

    void EndPose()
    {
        // Does nothing while no pose is open, so it can be called before each opening line and
        // again at the end of a text.
        if (pose != "")
            poses[pose] = stance;
        pose = "";
    }

    Stance Named(Words words)
    {
        bool mirrored = words.Take("mirrored");
        string name = words.Next();
        if (!poses.TryGetValue(name, out var found))
            throw new FormatException($"no pose '{name}'");
        return mirrored ? found.Mirrored() : found;
    }

    void Change(string part, Words words)
    {
        // Once the open clip has a key, a change goes to its latest key; otherwise it goes to the
        // open stance.
        var before = clip is { Keys.Count: > 0 } ? clip.Keys[^1].Stance : stance;
        var after = Changed(before, part, words);
        if (clip is { Keys.Count: > 0 })
            clip.Keys[^1] = clip.Keys[^1] with { Stance = after };
        else
            stance = after;
    }

    Stance Changed(Stance to, string part, Words words)
    {
        int[] sides = part switch
        {
            "left" => [1],
            "right" => [-1],
            "both" => [1, -1],
            _ => [],
        };
        if (part == "arms")
        {
            var other = Named(words);
            return to with { Left = other.Left, Right = other.Right };
        }
        if (sides.Length == 0)
            return Turned(to, part, words);
        string limb = words.Next();
        // With "both" the same words are read once per side, so the place is set back before each
        // reading. "both foot turn 8" acts as "left foot turn 8" and then "right foot turn 8".
        int begin = words.Place;
        foreach (int side in sides)
        {
            words.Place = begin;
            to = limb is "arm" or "hand" or "palm" or "fingers"
                ? to.With(side, Held(to.Arm(side), limb, words))
                : Turned(to, (side > 0 ? "left " : "right ") + limb, words);
        }
        return to;
    }

    static Stance Turned(Stance to, string part, Words words)
    {
        if (part == "weight")
        {
            // The sign carries the side: "weight left 0.8" gives 0.8 and "weight right 0.8" gives
            // -0.8, which Puppet.HipsPlace splits again into side and amount.
            int side = words.Next() == "left" ? 1 : -1;
            return to.With(Knob.Weight, side * words.Number());
        }
        while (!words.AtEnd)
        {
            string word = words.Next();
            var knob =
                Knobs.Find(part, word)
                ?? throw new FormatException($"nothing to set as '{part} {word}'");
            to = to.With(knob, words.Number());
        }
        return to;
    }

    ArmPose Held(ArmPose arm, string what, Words words)
    {
        switch (what)
        {
            case "arm" when words.Take("hangs"):
                return new();
            case "arm":
                // On is cleared because Puppet.Reach lets a touched place overrule the directions
                // of upper arm and forearm. Palm and fingers stay as they were.
                return arm with { On = null, Upper = words.Vector(), Fore = words.Vector() };
            case "palm":
                return arm with { Palm = words.Vector() };
            case "fingers":
                return arm with { Fingers = words.Vector() };
        }
        if (!words.Take("on"))
            throw new FormatException("a hand lies 'on' something");
        string place = words.Next();
        var touch =
            touches.GetValueOrDefault(place)
            ?? throw new FormatException($"no place '{place}' to touch");
        // Starts from a new arm, so palm and fingers set by earlier lines are dropped; lines that
        // change them must follow this one. The elbow comes from the touch unless the line names
        // its own.
        arm = new() { On = touch, Elbow = touch.Elbow };
        while (!words.AtEnd)
            arm = words.Next() switch
            {
                "elbow" => arm with { Elbow = words.Vector() },
                "off" => arm with { Off = words.Vector() },
                "palm" => arm with { Palm = words.Vector() },
                "fingers" => arm with { Fingers = words.Vector() },
                var other => throw new FormatException(
                    $"'{other}' is no elbow, off, palm or fingers"
                ),
            };
        return arm;
    }

    void ReadTouch(Words words)
    {
        string name = words.Next();
        if (!Enum.TryParse<Bone>(words.Next(), out var bone))
            throw new FormatException("no such bone");
        var at = words.Vector();
        var fingers = words.Take("fingers") ? words.Vector() : -Vector3.UnitY;
        // Written in centimetres and kept in metres: "reach 8" becomes 0.08, and the default is 6
        // centimetres.
        float reach = words.Take("reach") ? words.Number() / 100 : 0.06f;
        var elbow = words.Take("elbow") ? words.Vector() : new(0.75f, -0.55f, -0.45f);
        // The options are taken one after another, so they must be written in this order: fingers,
        // reach, elbow, across, air, faces. One out of turn is left over and reported by Read.
        touches[name] = new(
            name,
            bone,
            at,
            fingers,
            reach,
            elbow,
            words.Take("across"),
            words.Take("air")
        )
        {
            Faces = words.Take("faces") ? words.Vector() : null,
        };
    }
}
