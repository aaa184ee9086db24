/*
 * Gives commands a common logger and a tag taken from their runtime class name.
 */
namespace Hemline;

public abstract class GameCommand : Command
{
    protected GameCommand() => Tag = GetType().Name;

    protected static ILogger logger => EngineLogger.Default;
    protected string Tag { get; }
}
