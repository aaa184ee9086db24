/*
 * Compares the names of the baked recordings with those that the game asks for: the names its
 * audio data gives for the ids other than None, and the music listed here by hand.
 */
using Bake;
using Bake.Sounds;

namespace Tests;

public class RecordingTests
{
    [Fact]
    public void Whatever_the_game_plays_by_number_has_its_recording()
    {
        var content = new Content(Files.Root);
        var recorded = Recording.All(content).Select(recording => recording.Name).ToHashSet();
        var data = new GameAudioData();
        string[] music =
        [
            .. Enumerable.Range(1, 7).Select(n => $"bgm/venue{n}"),
            "bgm/activities",
            "bgm/street_ambiance",
            "bgm/sea_ambiance",
        ];
        var played = Enum.GetValues<KivoAudioID>()
            .Where(id => id != KivoAudioID.None)
            .Select(data.GetAudioName);
        Assert.All(played.Concat(music), name => Assert.Contains(name, recorded));
        // Read last, so it includes faults met while listing the recordings.
        Assert.Equal(0, content.Faults);
    }
}
