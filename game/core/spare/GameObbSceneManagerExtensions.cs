/*
 * Divides by 1000 until the number is below that or the units run out, then rounds: 12,400,000
 * becomes 12.4 after two steps and gives "12MB".
 */
namespace Hemline.Spare;

public static class GameObbSceneManagerExtensions
{
    static readonly string[] units = ["B", "KB", "MB", "GB", "TB", "PB"];

    extension(GameObbSceneManager)
    {
        /// <summary>Says how large a download is, such as "12MB".</summary>
        public static string HumanReadableFilesize(float size)
        {
            int unit = 0;
            for (; size >= 1000 && unit < units.Length - 1; unit++)
                size /= 1000;
            return $"{MathF.Round(size):F0}{units[unit]}";
        }
    }
}
