/*
 * Describes posting, scheduling, repeating, cancelling and hiding device notifications, along with
 * the badge number, and provides an implementation that shows nothing. That one logs most requests
 * and keeps a single piece of state, the enabled flag. Notifications are addressed by an id the
 * caller chooses, which is what cancelling and hiding take.
 */
namespace Hemline;

/// <summary>Notices that the device shows while the game is closed.</summary>
public interface INotificationService
{
    bool IsInitialised { get; }
    bool Initialize();
    void PostNotification(string title, string text, int id, string notificationProfile);
    void ScheduleNotification(
        DateTime triggerDateTime,
        string title,
        string text,
        int id,
        string notificationProfile
    );
    void ScheduleNotificationRepeating(
        DateTime firstTriggerDateTime,
        int intervalSeconds,
        string title,
        string text,
        int id,
        string notificationProfile
    );
    bool NotificationsEnabled();
    void SetNotificationsEnabled(bool enabled);
    void CancelNotification(int id);
    void HideNotification(int id);
    void CancelAllNotifications();
    void HideAllNotifications();
    int GetBadge();
    void SetBadge(int badgeNumber);
}

/// <summary>Says what would be done.</summary>
public sealed class NullNotificationService : INotificationService
{
    /// <summary>
    /// Kept in memory for this object alone, so a new instance starts enabled again.
    /// </summary>
    bool notificationsEnabled = true;

    /// <summary>
    /// True even before Initialize is called, so code that waits for this flag isn't held up.
    /// </summary>
    public bool IsInitialised => true;

    public bool Initialize()
    {
        Log.Plain("Init Notification Service");
        return true;
    }

    public void PostNotification(string title, string text, int id, string notificationProfile) =>
        Log.Plain("post Notification");

    public void ScheduleNotification(
        DateTime triggerDateTime,
        string title,
        string text,
        int id,
        string notificationProfile
    ) => Log.Plain("schedule Notification");

    /// <summary>
    /// Logs one line per call and starts no timer, so the interval has no effect here.
    /// </summary>
    public void ScheduleNotificationRepeating(
        DateTime firstTriggerDateTime,
        int intervalSeconds,
        string title,
        string text,
        int id,
        string notificationProfile
    ) => Log.Plain("schedule repeating Notification");

    public bool NotificationsEnabled() => notificationsEnabled;

    /// <summary>
    /// Changes just the answer of NotificationsEnabled; posting and scheduling log their lines even
    /// when it is false.
    /// </summary>
    public void SetNotificationsEnabled(bool enabled) => notificationsEnabled = enabled;

    public void CancelNotification(int id) => Log.Plain($"cancel Notification id: {id}");

    public void HideNotification(int id) => Log.Plain($"hide Notification id: {id}");

    public void CancelAllNotifications() => Log.Plain("cancel all Notifications");

    public void HideAllNotifications() => Log.Plain("hide all Notifications");

    /// <summary>
    /// Stays 0 whatever SetBadge was given, as that value isn't stored.
    /// </summary>
    public int GetBadge() => 0;

    public void SetBadge(int badgeNumber) { }
}
