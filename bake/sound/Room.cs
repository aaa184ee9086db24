/*
 * Computes the echo of a room for what the players send into it. Eight delay lines run in a ring:
 * each sample is read, weakened, dulled, mixed with the others and written back with new sound.
 * The result is a new track with the echo alone, as long as the one sent, so any tail beyond that
 * is cut.
 */
namespace Bake.Sounds;

/// <summary>The room around the players: eight paths between its walls, which feed each other and lose their brightness.</summary>
static class Room
{
    /// <summary>
    /// In seconds. The lengths are uneven so that the echoes do not fall together, and the loops
    /// below count on eight.
    /// </summary>
    static readonly float[] paths =
    [
        .0297f,
        .0371f,
        .0411f,
        .0437f,
        .0533f,
        .0617f,
        .0683f,
        .0797f,
    ];

    /// <param name="sent">what each player gives to the room</param>
    /// <param name="seconds">until it is silent again</param>
    public static Track Of(Track sent, float seconds, float bright = 5000)
    {
        var answer = new Track(sent.Frames);
        // Longer echoes get a larger room: 1.2 seconds scale the paths by .96, and 3 seconds reach
        // the limit of 1.4.
        float[][] lines = paths
            .Select(p => new float[Track.At(p * Math.Clamp(.6f + seconds * .3f, .5f, 1.4f))])
            .ToArray();
        // What is left after one pass, chosen so that a thousandth remains after "seconds". A path
        // of .04 seconds in a room of 1.2 keeps about .79 a pass, over 30 passes.
        float[] falls = lines
            .Select(l => MathF.Exp(-6.9f * l.Length / Mixer.Rate / seconds))
            .ToArray();
        float dull = MathF.Exp(-MathF.Tau * bright / Mixer.Rate);
        int[] at = new int[8];
        float[] dark = new float[8];
        float[] heard = new float[8];
        float lowLeft = 0,
            lowRight = 0;
        float deep = MathF.Exp(-MathF.Tau * 180 / Mixer.Rate);
        int early = Track.At(.011);
        for (int i = early; i < sent.Frames; i++)
        {
            // Rooms that answer the bass sound muddy
            lowLeft = sent.Left[i - early] + deep * (lowLeft - sent.Left[i - early]);
            lowRight = sent.Right[i - early] + deep * (lowRight - sent.Right[i - early]);
            float left = sent.Left[i - early] - lowLeft,
                right = sent.Right[i - early] - lowRight;
            float sum = 0f;
            for (int p = 0; p < 8; p++)
            {
                // The same place is read here and written below, so a sample returns after exactly
                // one length of its line.
                float wall = lines[p][at[p]] * falls[p];
                dark[p] = wall + dull * (dark[p] - wall);
                heard[p] = dark[p];
                sum += dark[p];
            }
            // A quarter of the sum is twice the mean. Taking that from each path mixes them
            // without changing their energy: eight ones become eight times -1. Only the walls and
            // the dulling take sound away.
            sum *= .25f;
            for (int p = 0; p < 8; p++)
            {
                lines[p][at[p]] = (p % 2 == 0 ? left : right) + heard[p] - sum;
                at[p] = (at[p] + 1) % lines[p].Length;
            }
            answer.Left[i] =
                (heard[0] - heard[2] + heard[4] - heard[6] + (heard[1] - heard[5]) * .5f) * .4f;
            answer.Right[i] =
                (heard[1] - heard[3] + heard[5] - heard[7] + (heard[2] - heard[4]) * .5f) * .4f;
        }
        return answer;
    }
}
