namespace Hemline;

/// <summary>A service that <see cref="ZUZUMgr"/> hands out.</summary>
public interface IZuzuService
{
    /// <summary>For a service that waits until the publisher's side has started. None does.</summary>
    void zuzuStartedEvent() { }

    /// <summary>What does the service's work, for whoever must reach past it; null where nobody may.</summary>
    object? GetImplementation() => null;
}
