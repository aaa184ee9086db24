/*
 * Adds the rules of a timed, scored game to the shared run: how many models, the star thresholds,
 * the seconds allowed and the points for matches and mismatches.
 */
namespace Hemline;

public sealed class QuickStyleConfigBean : StyleRunConfig
{
    public int modelCount { get; set; }

    /// <summary>Scores for two and three stars.</summary>
    public int point2Star { get; set; }
    public int point3Star { get; set; }
    public int TimeLimitSec { get; set; }
    public int ColorMatchPoints { get; set; }
    public int StyleMatchPoints { get; set; }
    public int ModelFinishPoints { get; set; }
    public int ColorMismatchPoints { get; set; }
}
