/*
 * Drives a booted game through additive and proxy scene loads, and exercises the paged loading log
 * by itself. The load tests advance the run until a condition holds, then check world time,
 * endings, progress or leftover objects; the log test needs no run.
 */
using Hemline.Spare;

namespace Tests;

/// <summary>Scenes that load beside another, and the log that watches them.</summary>
public sealed class ProxySceneTests
{
    [Theory]
    [InlineData("Preloaded", false, TaskEnding.Done)]
    [InlineData("Preloaded", true, TaskEnding.Cancelled)]
    [InlineData("Nowhere", false, TaskEnding.Exception)]
    public void An_additive_load_ends_once_and_removes_only_what_it_has_replaced(
        string scene,
        bool cancels,
        TaskEnding ending
    )
    {
        using var run = new Run().Boot();
        var (world, manager) = (run.Host.World, (SceneManager)run.Application.SceneManager);
        var proxy = new Node(world, world.Root);
        AdditiveSceneLoaderTask task = new(
            manager,
            scene,
            .9f,
            "Framework/Transitions/FadeOutIn",
            [proxy],
            0
        );
        List<TaskEnding> endings = [];
        double begun = world.Time;
        task.Start(endings.Add);
        if (cancels)
            task.Cancel();
        run.Until(() => task.IsDone);
        // A missing scene takes about as long as a successful load, 3 on the world clock, while
        // cancelling right after the start ends at once.
        Assert.Equal(cancels ? 0 : 3, world.Time - begun, .5);
        // Running on past completion lets a second ending callback show up in the list.
        run.Step(5);

        Assert.Equal([ending], endings);
        Assert.Equal(ending == TaskEnding.Done, proxy.IsLeaving);
        Assert.Null(manager.PendingLoad);
        Assert.Null(world.First<SceneTransition>());
    }

    [Fact]
    public void Each_load_step_raises_the_bar()
    {
        using var run = new Run().Boot();
        run.Application.SceneManager.SwitchScene("Proxy");
        run.Until(() => run.Host.World.First<SceneLoader>() is not null);
        var loader = run.Host.World.First<SceneLoader>()!;
        SortedSet<float> seen = [];
        // Add is false for a value already seen, so the wait ends the first time progress reads 1.
        run.Until(() => seen.Add(loader.Progress) && loader.Progress == 1);
        Assert.Equal([0, 1 / 3f, 2 / 3f], seen.Take(3));
        run.Until(() => run.Get<GameStateModel>().CurrentSceneName == "Preloaded");
    }

    [Fact]
    public void The_loading_log_keeps_eight_pages_and_filters_the_newest()
    {
        LogPages pages = new();
        for (int line = 1; line <= 8 * 101 + 1; line++)
            pages.AppendLine($"line {line}");
        pages.AppendLine("an Error");
        pages.Turn(-9);
        Assert.Equal("1/8", pages.Indicator);
        Assert.StartsWith("line 102\n", pages.Text(marksOnly: false));

        // Filtering ignores case and returns from page 1 to the newest page, which holds only the
        // last two lines.
        pages.UpdateFilter("ERR");
        Assert.Equal("an Error\n", pages.Text(marksOnly: false));
        Assert.Equal("line 809\n<color=#FFEB04>an Error</color>\n", pages.Text(marksOnly: true));
    }
}
