/*
 * Checks how a written score becomes notes and how chords are spread over voices. Play writes a
 * small song into a temporary folder, reads it back through Content and Score and returns the
 * notes of its one part; the tests compare their times, pitches and lengths. The chord test needs
 * no file.
 */
using Bake;
using Bake.Sounds;

namespace Tests;

public sealed class ScoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("score").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    List<Note> Play(string line, string more = "")
    {
        Directory.CreateDirectory(Path.Combine(folder, "content"));
        // At tempo 60 a beat lasts one second, so times read the same in beats and seconds. The
        // song has two bars of four beats, Dm7 and then G7.
        File.WriteAllText(
            Path.Combine(folder, "content", "song.txt"),
            $"""
            tempo 60
            {more}
            part one piano from e1 around c4 loose 0 strum 0 legato 1
            section A
                chords | Dm7 | G7 |
                one    {line}
            form A
            """
        );
        var content = new Content(folder);
        var score = new Score(content, "song.txt");
        var notes = score.Notes(score.Parts.Single(), new Random(1));
        Assert.Equal(0, content.Faults);
        return notes;
    }

    [Theory]
    [InlineData("| d5 - e5 . |", "0:74:2 2:76:1 4:74:2 6:76:1")] // a short pattern begins again
    [InlineData("| d5 ( e5 f5 ) . . | . |", "0:74:1 1:76:0.5 1.5:77:0.5")]
    [InlineData("| 1 5 > . | 1 3' - - |", "0:38:1 1:45:1 2:32:1 4:31:1 5:47:3")] // the chord's own notes; half a step above the next root
    [InlineData("| d4+a4! - - - | % |", "0:62:4 0:69:4 4:62:4 4:69:4")]
    public void Signs_become_notes(string line, string expected) =>
        Assert.Equal(
            expected,
            string.Join(' ', Play(line).Select(n => $"{n.Time:0.##}:{n.Pitch}:{n.Length:0.##}"))
        );

    [Fact]
    public void Swing_delays_the_second_half_of_a_beat_but_no_triplets()
    {
        // Eight signs share four beats, so each takes half a beat: the second and fourth note move
        // from .5 and 1.5 to .6 and 1.6.
        Assert.Equal(
            [0, .6, 1, 1.6],
            Play("| d5 d5 d5 d5 . . . . | . |", "swing .6").Select(n => Math.Round(n.Time, 3))
        );
        // The bracket fills one beat with three notes, which stay on even thirds.
        Assert.Equal(
            [0, .333, .667],
            Play("| ( d5 d5 d5 ) . . . | . |", "swing .6").Select(n => Math.Round(n.Time, 3))
        );
    }

    [Fact]
    public void Chords_move_as_little_as_they_can()
    {
        // The first chord has no forerunner and is held only to the range around 60. After that,
        // each voice must lie within four half steps of some voice of the chord before.
        int[]? voices = null;
        foreach (string name in "Fmaj9 Dm9 Gm9 C13 Am7 D7b9 Gm9 C9sus Bbmaj9 Eb9 F69".Split(' '))
        {
            int[] next = Chord.Parse(name)!.Voiced(voices, 60);
            Assert.InRange(next.Average(), 54, 66);
            if (voices is not null)
                Assert.All(
                    next,
                    voice => Assert.InRange(voices.Min(old => Math.Abs(old - voice)), 0, 4)
                );
            voices = next;
        }
    }
}
