using System.Globalization;

namespace Engine;

/// <summary>A clip under the name by which code plays it.</summary>
public sealed record StateData(string Name, string Clip)
{
    public string Tag { get; init; } = "";
    public float Speed { get; init; } = 1;

    /// <summary>Played when the clip has ended.</summary>
    public string Next { get; init; } = "";
}

/// <summary>
/// What an animator can play. Written as lines of text:
/// <code>
/// state walk = woman/walk   tag walk   speed 1.1   then standby
/// start standby
/// on open play opening
/// use OtherController
/// all faces
/// </code>
/// "all" makes a state of every clip in a folder. The folder "body" stands for that of the figure's own body.
/// </summary>
public sealed class ControllerData(string name)
{
    readonly Dictionary<string, StateData> states = [];
    readonly Dictionary<string, string> triggers = [];

    public string Name => name;

    /// <summary>Played from the beginning; may be empty.</summary>
    public string Start { get; private set; } = "";
    public IReadOnlyCollection<StateData> States => states.Values;

    public StateData? Find(string state) => states.GetValueOrDefault(state);

    /// <summary>The state that a trigger leads to, or null.</summary>
    public string? On(string trigger) => triggers.GetValueOrDefault(trigger);

    public static ControllerData? Load(string name) => Resources.Load<ControllerData>(name);

    internal static ControllerData? Open(string name) =>
        Text(name) is { } text ? Read(name, text) : null;

    /// <summary>Reads a text that the game did not come with. It may use the game's own controllers.</summary>
    public static ControllerData Read(string name, string text) => Parse(name, text, Text, Clips);

    /// <summary>All bodies know the same clips.</summary>
    static IEnumerable<string> Clips(string folder) =>
        folder == "body"
            ? ClipData.Names("woman").Select(clip => "body" + clip[clip.IndexOf('/')..])
            : ClipData.Names(folder);

    static string? Text(string name) => Files.Text($"motion/controllers/{name}.txt");

    /// <summary>Throws a FormatException that names the line.</summary>
    public static ControllerData Parse(
        string name,
        string text,
        Func<string, string?> other,
        Func<string, IEnumerable<string>> clips
    )
    {
        var made = new ControllerData(name);
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            string[] words = line.Split('#')[0]
                .Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            try
            {
                made.Take(words, other, clips);
            }
            catch (FormatException fault)
            {
                throw new FormatException($"{name}:{number}: {fault.Message}", fault);
            }
        }
        return made;
    }

    void Take(string[] words, Func<string, string?> other, Func<string, IEnumerable<string>> clips)
    {
        switch (words)
        {
            case []:
                break;
            case ["state", var state, "=", var clip, .. var more]:
                Add(With(new(state, clip), more));
                break;
            case ["start", var state]:
                Start = state;
                break;
            case ["on", var trigger, "play", var state]:
                triggers[trigger] = state;
                break;
            case ["use", var from]:
                Use(
                    Parse(
                        from,
                        other(from) ?? throw new FormatException($"no controller '{from}'"),
                        other,
                        clips
                    )
                );
                break;
            case ["all", var folder]:
                foreach (string clip in clips(folder))
                    Add(new(clip[(clip.LastIndexOf('/') + 1)..], clip));
                break;
            default:
                throw new FormatException(
                    $"'{string.Join(' ', words)}' is no state, start, on, use or all"
                );
        }
    }

    static StateData With(StateData state, string[] words) =>
        words switch
        {
            [] => state,
            ["tag", var tag, .. var more] => With(state with { Tag = tag }, more),
            ["speed", var speed, .. var more] => With(
                state with
                {
                    Speed = float.Parse(speed, CultureInfo.InvariantCulture),
                },
                more
            ),
            ["then", var next, .. var more] => With(state with { Next = next }, more),
            _ => throw new FormatException($"'{words[0]}' is no tag, speed or then"),
        };

    void Add(StateData state) => states[state.Name] = state;

    void Use(ControllerData other)
    {
        foreach (var state in other.States)
            Add(state);
        foreach (var (trigger, state) in other.triggers)
            triggers[trigger] = state;
        if (Start == "")
            Start = other.Start;
    }
}
