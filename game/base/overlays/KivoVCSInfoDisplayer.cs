using System.Globalization;
using System.Numerics;

namespace Hemline;

/// <summary>One of nine places on the screen: the low four bits say left, centre or right, the next four upper, middle or lower.</summary>
public enum KivoVCSAnchor
{
    None = 0,
    UpperLeft = 17,
    UpperCenter = 18,
    UpperRight = 20,
    MiddleLeft = 33,
    MiddleCenter = 34,
    MiddleRight = 36,
    LowerLeft = 65,
    LowerCenter = 66,
    LowerRight = 68,
}

/// <summary>The build writes this record beside the executable. Its time is universal.</summary>
public sealed class KivoVCSInfo
{
    public string CommitId = "",
        LoadTime = "";
}

/// <summary>A sequence of taps, by default on the four corners clockwise, shows which build this is. The same taps hide it again.</summary>
public sealed class KivoVCSInfoDisplayer : Component
{
    const string INFO_FILE_NAME = "kivo_vcsinfo.json",
        INFO_TIME_FORMAT = "dd-MM-yyyy HH:mm";

    public bool _showOnStart;
    public KivoVCSAnchor _displayAnchor = KivoVCSAnchor.LowerRight;
    public List<KivoVCSAnchor> _detectSequence =
    [
        KivoVCSAnchor.UpperLeft,
        KivoVCSAnchor.UpperRight,
        KivoVCSAnchor.LowerRight,
        KivoVCSAnchor.LowerLeft,
    ];

    /// <summary>A zone is so wide and so high, as parts of the screen.</summary>
    public Vector2 _detectBounds = new(.15f);
    public float _detectTimeout = 2;

    readonly List<KivoVCSAnchor> taps = [];
    double last;
    string? content;

    [Bind]
    HangTag text = null!;

    protected override void Start() => DisplayVCSInfo(_showOnStart);

    protected override void OnEnabled() => Gestures.FingerDown += OnTap;

    protected override void OnDisabled() => Gestures.FingerDown -= OnTap;

    void OnTap(FingerGesture tap)
    {
        if (World.RealTime - last > _detectTimeout)
            taps.Clear();
        last = World.RealTime;
        var place = tap.Position / Device.Screen;
        taps.Add(
            (KivoVCSAnchor)(
                Zone(place.X, _detectBounds.X) | Zone(1 - place.Y, _detectBounds.Y) << 4
            )
        );
        if (!taps.TakeLast(_detectSequence.Count).SequenceEqual(_detectSequence))
            return;
        taps.Clear();
        DisplayVCSInfo(!text.Node.Active);
    }

    /// <summary>Gives 1 at the start of an axis, 2 in its middle, 4 at its end, and 0 between them.</summary>
    static int Zone(float place, float bound) =>
        place <= bound ? 1
        : place >= 1 - bound ? 4
        : MathF.Abs(place - .5f) <= bound / 2 ? 2
        : 0;

    public void DisplayVCSInfo(bool shows)
    {
        text.Node.Active = shows && (content ??= Read()) != "";
        if (!text.Node.Active)
            return;
        text.Value = content!;
        var way = new Vector2(
            (((int)_displayAnchor & 15) >> 1) - 1,
            1 - ((int)_displayAnchor >> 5)
        );
        text.Node.Box!.Offset = way * (Node.Size - new Vector2(text.PreferredWidth + 64, 44)) / 2;
    }

    /// <summary>Gives the line to show, or an empty one when the build has left no record.</summary>
    string Read()
    {
        try
        {
            var info = Json.Read<KivoVCSInfo>(
                File.ReadAllText(Path.Combine(AppContext.BaseDirectory, INFO_FILE_NAME))
            );
            return info is { CommitId.Length: > 0 }
                ? $"{LocalTime(info.LoadTime)} [{info.CommitId}]"
                : "";
        }
        catch (Exception fault) when (fault is IOException or Newtonsoft.Json.JsonException)
        {
            Log.Warning(
                $"{GetType().Name}->LoadVCSInfoAsync: load vcs info FAILED! [{fault.Message}]"
            );
            return "";
        }
    }

    string LocalTime(string universal)
    {
        var culture = CultureInfo.InvariantCulture;
        if (
            DateTime.TryParseExact(
                universal,
                INFO_TIME_FORMAT,
                culture,
                DateTimeStyles.AssumeUniversal,
                out var time
            )
        )
            return time.ToString(INFO_TIME_FORMAT, culture);
        Log.Error($"{GetType().Name}->InitDisplayContent: load time parse failed [{universal}]");
        return "";
    }
}
