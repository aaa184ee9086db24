/*
 * Renders the chosen recordings, packs and unpacks them, and prints a table of measurements with
 * what is wrong beside each. Run picks by name and counts; Measure does the work for one
 * recording, with Played for the way back from the packed bytes and Seam for loops. The exit code
 * is 1 as soon as a sound or the content has a fault.
 */
namespace Bake.Sounds;

/// <summary>Measures every sound as the game will play it, or those whose names hold one of the words given.</summary>
sealed class SoundsCheck : Command
{
    public override string Name => "sounds-check";

    public override int Run(Content content, string[] args)
    {
        int faults = 0;
        var recordings = Recording
            .All(content)
            .Where(r => args.Length == 0 || args.Any(r.Name.Contains))
            .ToList();
        if (recordings.Count == 0)
            return Nothing(args);
        Console.WriteLine(
            $"{"", -36}{"seconds", 8}{"peak", 7}{"level", 7}{"start", 8}{"end", 8}{"seam", 6}{"KB", 7}"
        );
        // Measures on several threads, yet hands the lines over in the order of the recordings.
        var lines = recordings.AsParallel().AsOrdered().Select(Measure);
        foreach (var (line, wrong) in lines)
        {
            Console.WriteLine(line + (wrong.Length > 0 ? "  " + wrong : ""));
            faults += wrong.Length > 0 ? 1 : 0;
        }
        Console.WriteLine($"{recordings.Count} sounds, {faults + content.Faults} with faults");
        return faults + content.Faults == 0 ? 0 : 1;
    }

    static (string Line, string Wrong) Measure(Recording recording)
    {
        // Measuring the unpacked bytes includes whatever packing changes.
        byte[] packed = SoundBaker.Pack(recording.Render());
        var track = Played(AudioFile.Read(packed));
        // Squared, because Decibels takes a power and the peak is a height.
        float peak = Loudness.Decibels(Math.Pow(Loudness.Peak(track), 2));
        float level = recording.IsMusic ? Loudness.Whole(track) : Loudness.Loudest(track, 50);
        // The same aim as in Studio.Settle: an effect with level 1 should be at -15 and passes
        // from -16.5 to -13.5.
        float wanted =
            (recording.IsMusic ? Studio.MusicLevel : Studio.EffectLevel) + recording.Level;
        float start = MathF.Abs(track.Left[0]),
            end = MathF.Abs(track.Left[^1]);
        float seam = recording.Loops ? Seam(track) : 0;
        var wrong = new List<string>();
        if (peak > -.5f)
            wrong.Add("clips");
        if (MathF.Abs(level - wanted) > 1.5f)
            wrong.Add($"should be at {wanted:F0}");
        // Two effects that each stay within 1.5 of the common level are at most 3 dB apart.
        if (!recording.IsMusic && MathF.Abs(recording.Level) > 1.5f)
            wrong.Add("more than 3 dB from the others");
        // A loop has no edges to click, so it is judged by its seam instead.
        if (!recording.Loops && start > .01f)
            wrong.Add("clicks at its start");
        if (!recording.Loops && end > .002f)
            wrong.Add("clicks at its end");
        if (seam > 1)
            wrong.Add("its seam can be heard");
        if (recording.IsMusic && track.Frames / (double)Mixer.Rate is < 59 or > 91)
            wrong.Add("lasts too long or too short");
        float seconds = track.Frames / (float)Mixer.Rate;
        return (
            $"{recording.Name, -36}{seconds, 8:F2}{peak, 7:F1}{level, 7:F1}{start, 8:F4}{end, 8:F4}{seam, 6:F2}{packed.Length / 1024, 7}",
            string.Join(", ", wrong)
        );
    }

    /// <summary>The sharpest bend of the wave where the end meets the beginning, beside the sharpest bends elsewhere.</summary>
    static float Seam(Track track)
    {
        // Third differences, wrapped round the end. Smooth curves nearly vanish: 0, 1, 4, 9 gives
        // 0 - 3 + 12 - 9 = 0, while the jump 0, 0, 1, 1 gives 2.
        float[] left = track.Left;
        float[] bends = new float[left.Length];
        for (int i = 0; i < left.Length; i++)
            bends[i] = MathF.Abs(
                left[i]
                    - 3 * left[(i + 1) % left.Length]
                    + 3 * left[(i + 2) % left.Length]
                    - left[(i + 3) % left.Length]
            );
        // Of 48000 bends this takes the 49th sharpest, so a few hard strokes do not hide a bad
        // seam. The last entries of bends reach over the joint; the lower bound avoids dividing by
        // zero in silence.
        float sharp = bends.Order().ElementAt((int)(bends.Length * .999));
        return bends[^4..].Max() / MathF.Max(sharp, 1e-4f);
    }

    internal static Track Played(AudioClip clip)
    {
        float[] stereo = new float[clip.Frames * 2];
        new AudioReader(clip).Add(stereo, 1, 0);
        var track = new Track(clip.Frames);
        for (int i = 0; i < clip.Frames; i++)
        {
            track.Left[i] = stereo[i * 2];
            track.Right[i] = stereo[i * 2 + 1];
        }
        return track;
    }
}
