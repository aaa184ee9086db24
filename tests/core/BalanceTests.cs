/*
 * Checks the arithmetic of energy, purse and levels on small data objects. Energy is read from
 * JSON with a fixed time stamp, and the clock is then set relative to that moment, so results do
 * not depend on the real time. Purse and levels need no clock.
 */
namespace Tests;

public class BalanceTests
{
    static readonly DateTime noon = new(2026, 3, 1, 12, 0, 0);

    /// <summary>
    /// "30+3" becomes 30 energy and 3 extra; without a plus the extra part is 0. The stamp in the
    /// JSON equals noon.
    /// </summary>
    static EnergyData Energy(string state)
    {
        int[] parts = state.Split('+').Select(int.Parse).ToArray();
        return Json.Read<EnergyData>(
            $$"""{"maxEnergy":30,"Energy":{{parts[0]}},"m_ExtraEnergy":{{parts.ElementAtOrDefault(1)}},"m_EnergyTime":"03/01/2026 12:00:00"}"""
        )!;
    }

    /// <summary>A point takes three minutes. "30+3" is a full bar with three more.</summary>
    [Theory]
    [InlineData("10", 7.5, 0, "12", 1.5)]
    [InlineData("28", 10, 0, "30", 3)]
    [InlineData("30+3", 0, -5, "28", 3)]
    [InlineData("30+3", 0, -2, "30+1", 3)]
    [InlineData("20", 0, 15, "30", 3)]
    [InlineData("4", 0, -9, "0", 3)]
    [InlineData("20", -60, 0, "20", 3)]
    public void Energy_comes_back_by_the_clock_and_is_spent_from_the_top(
        string before,
        double minutes,
        int change,
        string after,
        double toNextPoint
    )
    {
        GameGLDControl.SetInstance(null);
        var energy = Energy(before);
        Clock.Follow(() => noon.AddMinutes(minutes));

        // From 10, 7.5 minutes give two points and leave 1.5 minutes to the next. Spending 5 of
        // 30+3 takes the extra 3 first, then 2. A clock set back an hour costs nothing.
        energy.AddEnergy(change);

        Assert.Equal(
            after,
            energy.ExtraEnergy > 0 ? $"{energy.Energy}+{energy.ExtraEnergy}" : $"{energy.Energy}"
        );
        Assert.Equal(toNextPoint, (energy.NextPoint - Clock.Now).TotalMinutes, 3);
    }

    [Fact]
    public void What_was_won_lies_above_the_cap()
    {
        var energy = Energy("20");
        Clock.Follow(() => noon);

        energy.AddEnergyStoreOrReward(15);

        // Of the 15, 10 fill the bar from 20 to 30 and 5 go on top.
        Assert.Equal((30, 5, 35), (energy.Energy, energy.ExtraEnergy, energy.GetEnergy()));
    }

    [Fact]
    public void A_purse_counts_only_what_really_moved()
    {
        var purse = new KivoCurrencyData();
        purse.Init(90, 0, 100);

        // Only 10 fit below the cap of 100, and only these count as income. The overdraft of 130
        // likewise takes and counts 100.
        Assert.True(purse.Increase(50));
        Assert.False(purse.Increase(1));
        Assert.True(purse.Decrease(130));
        Assert.Equal((0, 10, 100), (purse.Value, purse.TotalIncome, purse.TotalSpending));
    }

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(15, 2, 0.25)]
    [InlineData(60, 4, 0)]
    [InlineData(95, 4, 1)]
    [InlineData(-5, 1, 0)]
    public void Levels_of_different_widths(int value, int level, float progress)
    {
        // Levels begin at 0, 10, 30 and 60, so 15 is 5 / 20 = .25 into level 2. Beyond the last
        // level progress stops at 1, below zero at 0.
        var levels = new KivoNumericalLevelNonFixedIntervalConfigData([10, 20, 30], 0, true, 1, 4);

        Assert.Equal(progress, levels.GetLevelProgress(value, out int reached), 3);
        Assert.Equal(level, reached);
    }
}
