/*
 * Boots the game up to the age wheel, turns it and presses back twice. The first press must never
 * end the game; the second does so only if no age was accepted.
 */
using Bake;

namespace Tests;

public sealed class AgeGateTests
{
    /// <summary>Turned back from its empty place, the wheel comes round to the highest ages.</summary>
    [Theory]
    [InlineData(0, null)]
    [InlineData(12, null)]
    [InlineData(13, 13)]
    [InlineData(-2, 98)]
    public void The_back_key_stores_an_age_from_thirteen_on_and_else_ends_the_game_when_pressed_twice(
        int steps,
        int? stored
    )
    {
        TableSource.Use(new(Files.Root));
        using var run = new Run();
        run.Host.Scenes.Load("Boot");
        run.Until(() => run.Host.World.First<GameAgeGateDragView>() is not null);
        run.Host.World.First<GameAgeGateDragView>()!.Turn(steps);
        run.Step(30);
        run.Get<BackButtonService>().Press();
        Assert.False(run.Host.IsOver);
        run.Get<BackButtonService>().Press();

        Assert.Equal(stored is null, run.Host.IsOver);
        // A missing key reads as 0, so rows without an accepted age expect 0.
        Assert.Equal(
            stored ?? 0,
            run.Get<GameRecordStateModel>().JsData.GetValueOrDefault("GameAgeGateAgeKey")
        );
    }
}
