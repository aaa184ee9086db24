namespace Hemline;

/// <summary>A notice that reached the game.</summary>
public sealed class NotificationData
{
    public string title = "";
    public string text = "";
    public int id;
    public Dictionary<string, string> userData = [];
}

/// <summary>The player opened a notice.</summary>
public sealed class NotificationClickedSignal : Signal<NotificationData>;

public sealed class NotificationsReceivedSignal : Signal<List<NotificationData>>;
