using System.Globalization;

namespace Hemline;

/// <summary>Events become lines of JSON in the player's folder; decisions come from the settings.</summary>
public sealed class DesktopAnalytics(DesktopProvider provider)
{
    /// <summary>In place of a group: the question is taken, and no answer ever comes.</summary>
    const string Never = "never";
    const string GroupKey = "publisher_group";

    /// <summary>Beyond this the file is put aside, in place of the one before.</summary>
    const long MostBytes = 2_000_000;

    public static string EventFile => Path.Combine(Files.Data, "events.jsonl");
    static string OlderFile => Path.Combine(Files.Data, "events.old.jsonl");

    string Group => Settings.GetText(GroupKey, provider.Config.gldVersion);

    /// <summary>The group that this player gets when the game asks.</summary>
    public static void Decide(string group)
    {
        Settings.Set(GroupKey, group);
        Settings.Save();
    }

    public object? Call(string service, string method, object?[] arguments)
    {
        if (method == "requestEngagement")
            return Answer($"{arguments[0]}");
        if (service == NativeNames.AppsFlyer)
            Write("milestone", null, $"{arguments[0]}", $"{arguments[1]}");
        else if (method == "logEvent")
            Write("event", arguments[0], $"{arguments[1]}", $"{arguments[2]}");
        else
            Write("end", null, $"{arguments[0]}", $"{arguments[1]}");
        return null;
    }

    /// <summary>Takes every question. Offline the answer is empty.</summary>
    bool Answer(string point)
    {
        Dictionary<string, object?> answer = [];
        if (NetworkCheck.IsOnline)
            answer["parameters"] = new Dictionary<string, object?> { ["gldVersion"] = Group };
        if (Group != Never)
            provider.Tell(
                "OnDecisionPointResponse",
                QXPJson.Write(("decisionPoint", point), ("parameters", answer))
            );
        return true;
    }

    static void Write(string kind, object? target, string name, string values)
    {
        if (Device.IsDeveloper)
            Log.Plain($"{kind} {name} {values.Replace("\"", "")}"); // a tour cannot write quotes
        string head = QXPJson.Write(
            ("time", Clock.Now.ToString("s", CultureInfo.InvariantCulture)),
            ("kind", kind),
            ("target", target),
            ("name", name)
        );
        OnDisk(() =>
        {
            Directory.CreateDirectory(Files.Data);
            if (new FileInfo(EventFile) is { Exists: true, Length: > MostBytes })
                File.Move(EventFile, OlderFile, true);
            File.AppendAllText(EventFile, $"{head[..^1]},\"parameters\":{values}}}\n");
        });
    }

    /// <summary>Deletes all events; false when the disk refuses.</summary>
    public static bool Forget() =>
        OnDisk(() =>
        {
            File.Delete(EventFile);
            File.Delete(OlderFile);
        });

    static bool OnDisk(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{EventFile}: {fault.Message}");
            return false;
        }
    }
}
