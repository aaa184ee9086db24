namespace Engine;

/// <summary>One playing of a clip. Whether it is over follows game time, so it is the same with and without a device.</summary>
public sealed class Voice
{
    readonly AudioReader reader;
    float heard;
    bool begun;

    internal Voice(AudioClip clip, AudioGroup group)
    {
        Clip = clip;
        Group = group;
        reader = new(clip);
    }

    public AudioClip Clip { get; }
    public AudioGroup Group { get; }
    public float Volume = 1;
    public bool Loops,
        Paused;

    /// <summary>Game seconds.</summary>
    public double Played { get; internal set; }
    public bool IsOver => Stopped || !Loops && Played >= Clip.Seconds;
    internal bool Stopped;

    internal void Begin(float volume, bool loops)
    {
        Volume = volume;
        Loops = loops;
        Played = 0;
        Paused = Stopped = begun = false;
        heard = 0;
        reader.Rewind();
    }

    /// <summary>
    /// The device's thread. False once there is nothing left to hear. Volume glides over the buffer: a jump would click,
    /// and so would an end in the middle of a tone.
    /// </summary>
    internal bool Mix(Span<float> stereo)
    {
        float wanted = Stopped || Paused ? 0 : Volume * Group.Volume;
        if (!begun && !Loops) // a loop begins amid the ringing of its end
            heard = wanted;
        begun = true;
        if (wanted == 0 && heard == 0 && (Stopped || Paused))
            return !Stopped;
        float glide = (wanted - heard) / (stereo.Length / 2);
        for (int at = 0; at < stereo.Length; )
        {
            at += 2 * reader.Add(stereo[at..], heard + glide * at / 2, glide);
            if (!reader.IsOver)
                continue;
            if (!Loops)
                return false;
            reader.Rewind();
        }
        heard = wanted;
        return true;
    }
}
