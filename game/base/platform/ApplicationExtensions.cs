namespace Hemline;

public static class ApplicationExtensions
{
    /// <summary>The game presents itself as what it is, and not as a phone.</summary>
    public static bool IsStandalone(this Platform platform) => platform == Platform.Desktop;
}
