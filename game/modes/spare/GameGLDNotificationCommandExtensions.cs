/*
 * Lets a notification command read the game's controls as properties, taken from their static
 * instances at each access and not stored in it.
 */
namespace Hemline.Spare;

/// <summary>What reminders would be planned from.</summary>
public static class GameGLDNotificationCommandExtensions
{
    extension(GameGLDNotificationCommand command)
    {
        public GameGLDStateModel gldStateModel => command.GLDControl.gldStateModel;
        public GameGLDControl GLDControl => GameGLDControl.Instance!;
        public GameActivityControl ActivityControl => GameActivityControl.Instance;
    }
}
