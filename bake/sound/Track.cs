/*
 * Holds the samples of a sound as two arrays of equal length, with the steps for mixing and
 * finishing it. Clear, Add and Scale change the track itself, while Looped and Trimmed return a
 * new one.
 */
namespace Bake.Sounds;

/// <summary>Sound in two channels.</summary>
sealed class Track(int frames)
{
    public readonly float[] Left = new float[frames],
        Right = new float[frames];

    public int Frames => frames;

    public static int At(double seconds) => (int)(seconds * Mixer.Rate);

    public void Clear()
    {
        Array.Clear(Left);
        Array.Clear(Right);
    }

    /// <summary>
    /// Pan only lowers the far side: .5 leaves the right at full volume and halves the left. Frames
    /// beyond the shorter track are ignored.
    /// </summary>
    public void Add(Track other, float volume = 1, float pan = 0)
    {
        float left = volume * MathF.Min(1, 1 - pan),
            right = volume * MathF.Min(1, 1 + pan);
        for (int i = 0; i < Math.Min(frames, other.Frames); i++)
        {
            Left[i] += other.Left[i] * left;
            Right[i] += other.Right[i] * right;
        }
    }

    /// <summary>What rings on after the end sounds over the beginning, as it does when the loop has gone round.</summary>
    public Track Looped(int length)
    {
        var loop = new Track(length);
        // With 10 frames and a length of 4, frame 9 is added to frame 1.
        for (int i = 0; i < frames; i++)
        {
            loop.Left[i % length] += Left[i];
            loop.Right[i % length] += Right[i];
        }
        return loop;
    }

    /// <summary>The track without the silence at its end.</summary>
    public Track Trimmed(float silence = .0004f)
    {
        int end = frames;
        // Both channels must be silent, and one frame is kept even of a silent track.
        while (end > 1 && MathF.Abs(Left[end - 1]) < silence && MathF.Abs(Right[end - 1]) < silence)
            end--;
        var trimmed = new Track(end);
        Array.Copy(Left, trimmed.Left, end);
        Array.Copy(Right, trimmed.Right, end);
        // Fades the last 4 ms, down to exactly zero at the last sample, so the cut does not click.
        for (int i = 0; i < Math.Min(end, At(.004)); i++)
        {
            trimmed.Left[end - 1 - i] *= i / (float)At(.004);
            trimmed.Right[end - 1 - i] *= i / (float)At(.004);
        }
        return trimmed;
    }

    public void Scale(float volume)
    {
        for (int i = 0; i < frames; i++)
        {
            Left[i] *= volume;
            Right[i] *= volume;
        }
    }

    public bool IsMono => Left.AsSpan().SequenceEqual(Right);

    public float[] Interleaved()
    {
        // The array itself, not a copy. Callers must pass one channel exactly when IsMono holds,
        // as SoundBaker.Pack does.
        if (IsMono)
            return Left;
        float[] both = new float[frames * 2];
        for (int i = 0; i < frames; i++)
        {
            both[i * 2] = Left[i];
            both[i * 2 + 1] = Right[i];
        }
        return both;
    }
}
