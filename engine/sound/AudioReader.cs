namespace Engine;

/// <summary>Unpacks a clip from front to back, a block at a time.</summary>
sealed class AudioReader
{
    readonly AudioClip clip;
    readonly float[] left = new float[AudioCode.Block],
        right;
    AudioCode.Past pastLeft,
        pastRight;

    public AudioReader(AudioClip clip)
    {
        this.clip = clip;
        right = clip.Channels == 2 ? new float[AudioCode.Block] : left;
        Rewind();
    }

    /// <summary>Frames handed out since the clip's start.</summary>
    public int At { get; private set; }
    public bool IsOver => At >= clip.Frames;

    public void Rewind()
    {
        At = 0;
        pastLeft = AudioCode.Past.Read(clip.Packed);
        if (clip.Channels == 2)
            pastRight = AudioCode.Past.Read(clip.Packed[AudioCode.Past.Bytes..]);
    }

    /// <summary>Adds to stereo sound, with a volume that glides from one value to the next. Gives the number of frames added.</summary>
    public int Add(Span<float> stereo, float volume, float glide)
    {
        int count = Math.Min(stereo.Length / 2, clip.Frames - At);
        for (int i = 0; i < count; i++, At++, volume += glide)
        {
            int inside = At % AudioCode.Block;
            if (inside == 0)
                Unpack();
            stereo[i * 2] += left[inside] * volume;
            stereo[i * 2 + 1] += right[inside] * volume;
        }
        return count;
    }

    void Unpack()
    {
        int at = (AudioCode.Past.Bytes + At / AudioCode.Block * AudioCode.Bytes) * clip.Channels;
        AudioCode.Unpack(clip.Packed[at..], left, ref pastLeft);
        if (clip.Channels == 2)
            AudioCode.Unpack(clip.Packed[(at + AudioCode.Bytes)..], right, ref pastRight);
    }
}
