namespace Engine;

/// <summary>A recording, kept packed in memory and unpacked while it plays. <see cref="AudioFile"/> reads and writes it.</summary>
public sealed class AudioClip(int channels, int frames, ReadOnlyMemory<byte> packed)
{
    public string Name = "";
    public int Channels => channels;

    /// <summary>Moments, each with one sample a channel, <see cref="Mixer.Rate"/> a second.</summary>
    public int Frames => frames;
    public double Seconds => frames / (double)Mixer.Rate;
    public ReadOnlySpan<byte> Packed => packed.Span;
}
