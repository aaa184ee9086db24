/*
 * Checks DeliveryPrice.Of against the loaded tables: without gems a minute costs 4 (90.5 gives
 * 362), negative time is free, and gems rise from 2 to 3 at five minutes.
 */
using Bake;

namespace Tests;

public sealed class DeliveryPriceTests
{
    public DeliveryPriceTests() => TableSource.Use(new(Files.Root));

    [Theory]
    [InlineData(90.5, false, 362)]
    [InlineData(.5, false, 2)]
    [InlineData(-3, false, 0)]
    [InlineData(4.9, true, 2)]
    [InlineData(5, true, 3)]
    [InlineData(61, true, 22)]
    public void The_price_follows_the_time_left(double minutes, bool inGems, int price) =>
        Assert.Equal(price, DeliveryPrice.Of(TimeSpan.FromMinutes(minutes), inGems));
}
