namespace Hemline.Spare;

/// <summary>Hears all of the application's life and does nothing, for a build without the publisher's services.</summary>
public sealed class ZuzuAppLifeCycleManager : IZuzuAppLifeCycleManager;
