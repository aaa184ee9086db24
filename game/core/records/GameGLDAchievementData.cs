/*
 * Holds the career's achievement records, with none in a new record.
 */
namespace Hemline;

public sealed class GameGLDAchievementData
{
    public List<AchievementBean> Achs = [];
}
