/*
 * Pairs a notification's id with the key of its text.
 */
namespace Hemline;

public sealed class GameGLDNoticicationBean
{
    public NotificationID NotificationID;

    [TextKey("text")]
    public string Content = "";
}
