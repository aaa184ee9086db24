using System.Diagnostics;
using System.Numerics;

namespace Engine;

public enum Platform
{
    Phone,
    Desktop,
}

/// <summary>What the game may know of the machine it runs on.</summary>
public static class Device
{
    /// <summary>What the game presents itself as: the phone platform on every desktop.</summary>
    public static Platform Platform { get; set; } = Platform.Phone;

    /// <summary>Developer switches and the clock offset count only in such runs.</summary>
    public static bool IsDeveloper { get; set; }

    /// <summary>A script plays, not a person.</summary>
    public static bool IsDriven { get; set; }

    public static bool IsOnline { get; set; } = true;

    /// <summary>The window asks the system; scripted runs keep this one, so that they read alike everywhere.</summary>
    public static string Locale { get; set; } = "en-US";
    public static string Version { get; set; } = "1.0.0";
    public static string PackageId { get; set; } = "hemline";

    /// <summary>In pixels.</summary>
    public static Vector2 Screen { get; set; } = new(1366, 768);

    /// <summary>Pixels at the screen's edges that a notch or a round corner may hide.</summary>
    public static Edges Insets { get; set; }
    public static float Dpi { get; set; } = 96;
    public static int FrameRate { get; set; } = 60;

    public static string Model => Environment.MachineName;
    public static string System => Environment.OSVersion.Platform.ToString();
    public static long Memory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>Ends the run after the frame. The host sets it.</summary>
    public static Action Quit { get; set; } = static () => { };

    /// <summary>The game cannot go on, and says why. The first reason counts: the others follow from it.</summary>
    public static void Abort(string reason)
    {
        Log.Error(reason);
        if (Host.Current.IsOver)
            return;
        Host.Current.Fail(reason);
        Quit();
    }

    /// <summary>Opens a page in the player's browser. It takes only web addresses: anything else could start a program.</summary>
    public static Action<string> OpenPage { get; set; } =
        static address =>
        {
            if (
                !Uri.TryCreate(address, UriKind.Absolute, out var uri)
                || uri.Scheme is not ("https" or "http")
            )
            {
                Log.Error($"no web page: {address}");
                return;
            }
            Launch(uri.AbsoluteUri, "browser");
        };

    /// <summary>Opens a new mail in the player's mail program. A script's run opens none.</summary>
    public static void WriteMail(string recipient, string subject, string body)
    {
        string to = Uri.EscapeDataString(recipient).Replace("%40", "@");
        if (!IsDriven)
            Launch(
                $"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(body)}",
                "mail program"
            );
    }

    static void Launch(string address, string program)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
        }
        catch (Exception e)
        {
            Log.Error($"no {program}: {e.Message}");
        }
    }
}
