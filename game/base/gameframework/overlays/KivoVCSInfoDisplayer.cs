using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Hemline;

/// <summary>Taps on the four corners, clockwise from the upper left, show which build this is; the same taps hide it again.</summary>
public sealed class KivoVCSInfoDisplayer : Component
{
    const float Bounds = .15f,
        Timeout = 2;

    /// <summary>As parts of the screen, from the lower left.</summary>
    static readonly Vector2[] sequence = [new(0, 1), new(1, 1), new(1, 0), new(0, 0)];

    readonly List<Vector2?> taps = [];
    double last;

    [Bind]
    HangTag text = null!;

    protected override void OnEnabled() => Gestures.FingerDown += OnTap;

    protected override void OnDisabled() => Gestures.FingerDown -= OnTap;

    void OnTap(FingerGesture tap)
    {
        if (World.RealTime - last > Timeout)
            taps.Clear();
        last = World.RealTime;
        taps.Add(CornerAt(tap.Position / Device.Screen));
        if (!taps.TakeLast(sequence.Length).SequenceEqual(sequence.Select(static c => (Vector2?)c)))
            return;
        taps.Clear();
        text.Value = Build;
        text.Node.Active ^= true;
    }

    static Vector2? CornerAt(Vector2 place)
    {
        var corner = new Vector2(MathF.Round(place.X), MathF.Round(place.Y));
        var away = Vector2.Abs(place - corner);
        return away.X <= Bounds && away.Y <= Bounds ? corner : null;
    }

    /// <summary>When it was built, and from which commit.</summary>
    static string Build
    {
        get
        {
            var assembly = Assembly.GetEntryAssembly() ?? typeof(KivoVCSInfoDisplayer).Assembly;
            var version = assembly
                .GetCustomAttribute<AssemblyInformationalVersionAttribute>()
                ?.InformationalVersion;
            var time = File.GetLastWriteTime(assembly.Location)
                .ToString("dd-MM-yyyy HH:mm", CultureInfo.InvariantCulture);
            return $"{time} [{version}]";
        }
    }
}
