/*
 * Keeps scheduled notices in a list in memory and hands them back on request. NullNotifications
 * holds the list and the logic; EngineNotifications passes each call to an instance of it that it
 * owns, because a class that already derives from FrameService cannot derive from
 * NullNotifications too.
 */
namespace Hemline;

/// <summary>Takes notices for later. Nothing delivers them on a desktop.</summary>
public interface ILocalNotificationServices : IService
{
    ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time);

    /// <summary>All that were ever scheduled, in that order.</summary>
    IEnumerable<ILocalGameNotifiation> Pending { get; }
}

public interface ILocalGameNotifiation
{
    string Title { get; }
    string Body { get; }
    string Image { get; }
    DateTime Time { get; }
}

public sealed record LocalGameNotification(string Title, string Body, string Image, DateTime Time)
    : ILocalGameNotifiation;

public sealed class NullNotifications : NullService, ILocalNotificationServices
{
    /// <summary>
    /// It only grows: a notice stays here after its time has passed.
    /// </summary>
    readonly List<ILocalGameNotifiation> pending = [];

    public IEnumerable<ILocalGameNotifiation> Pending => pending;

    public ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time)
    {
        pending.Add(new LocalGameNotification(title, body, image, time));
        // The entry added just above, so the caller gets the same object that Pending lists.
        return pending[^1];
    }
}

/// <summary>The same as a component of the application.</summary>
public sealed class EngineNotifications : FrameService, ILocalNotificationServices
{
    readonly NullNotifications inner = new();

    public IEnumerable<ILocalGameNotifiation> Pending => inner.Pending;

    public ILocalGameNotifiation Schedule(string title, string body, string image, DateTime time) =>
        inner.Schedule(title, body, image, time);
}
