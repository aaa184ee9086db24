/*
 * Keeps the numbers CoreLogger gives the framework's modules, so log calls can pass an index
 * instead of having a name searched for.
 */
namespace Hemline;

/// <summary>The framework's own log modules.</summary>
public static class LoggerModules
{
    /// <summary>
    /// Initialisers run from top to bottom: if only Default exists before, this is 1 and
    /// InputSystem 6.
    /// </summary>
    public static readonly int SceneManager = CoreLogger.RegisterModule("SceneManager");
    public static readonly int SocialServices = CoreLogger.RegisterModule("SocialServices");
    public static readonly int AssetManager = CoreLogger.RegisterModule("AssetManager");
    public static readonly int GameApplication = CoreLogger.RegisterModule("GameApplication");
    public static readonly int Tasks = CoreLogger.RegisterModule("Tasks");
    public static readonly int InputSystem = CoreLogger.RegisterModule("InputSystem");

    /// <summary>Makes the numbers above exist.</summary>
    public static void Register() { }
}
