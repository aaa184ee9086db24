/*
 * Lists the amounts for one day; an amount left out stays 0.
 */
namespace Hemline;

public sealed class GameGLDDailyRewardBean
{
    public int Day;
    public int Cash;
    public int Energy;
    public int ItemCount;
    public int Voucher;
    public int Gem;
    public int Bottle;
}
