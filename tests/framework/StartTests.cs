/*
 * Boots the whole game once and checks what that leaves behind: the Empty scene alone, one counted
 * launch, a started game and no log line that begins with Error.
 */
namespace Tests;

public class StartTests
{
    [Fact]
    public void The_game_starts_through_all_its_stages()
    {
        using var run = new Run().Boot();

        Assert.Equal(["Empty"], run.Host.Scenes.Loaded.Select(s => s.Name));
        Assert.Equal(1, QXPlayerPrefs.GetValue("TimesLaunched", 0));
        Assert.True(run.Get<GameStateModel>().GameStarted);
        Assert.IsType<ModalityManager>(run.Application.ModalityManager);
        Assert.Equal("1.0.0", run.Get<IAppInfo>().BundleVersion);
        Assert.DoesNotContain(run.Log, line => line.StartsWith("Error"));
    }
}
