/*
 * Packs samples into one byte array for storage and opens such an array as a clip again. Write
 * seeds each channel's past from the sound's end, stores it, then hands it on from block to block
 * while packing. Read checks the header and the exact length but unpacks nothing: the clip gets
 * all that follows the header. Both take the size from Length, so a change of layout must be made
 * there too.
 */
using System.Buffers.Binary;

namespace Engine;

/// <summary>The form in which the bake stores sounds: "HSND", channels, frames, then for each channel its last two samples,
/// so that a loop enters its first block smoothly, and the packed blocks, the channels in turn.</summary>
public static class AudioFile
{
    const int Head = 9;

    static ReadOnlySpan<byte> Mark => "HSND"u8;

    /// <summary>Samples from −1 to 1 at the mixer's rate, the channels interleaved.</summary>
    public static byte[] Write(ReadOnlySpan<float> samples, int channels)
    {
        // An incomplete last frame is dropped. At least one whole frame is needed, as the last one
        // seeds the pasts.
        int frames = samples.Length / channels;
        int blocks = (frames + AudioCode.Block - 1) / AudioCode.Block;
        byte[] bytes = new byte[Head + Length(frames, channels)];
        Mark.CopyTo(bytes);
        bytes[4] = (byte)channels;
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(5), frames);

        var past = new AudioCode.Past[channels];
        for (int c = 0; c < channels; c++)
        {
            past[c] = new()
            {
                Last = Sample(samples[(frames - 1) * channels + c]),
                Before = Sample(samples[Math.Max(0, frames - 2) * channels + c]),
            };
            past[c].Write(bytes.AsSpan(Head + c * AudioCode.Past.Bytes));
        }
        Span<int> block = stackalloc int[AudioCode.Block];
        for (int b = 0, at = Head + channels * AudioCode.Past.Bytes; b < blocks; b++)
        for (int c = 0; c < channels; c++, at += AudioCode.Bytes)
        {
            for (int i = 0; i < AudioCode.Block; i++)
            {
                // Beyond the end the last frame is repeated, which fills up the final block.
                int frame = Math.Min(b * AudioCode.Block + i, frames - 1);
                block[i] = Sample(samples[frame * channels + c]);
            }
            AudioCode.Pack(block, bytes.AsSpan(at, AudioCode.Bytes), ref past[c]);
        }
        return bytes;
    }

    public static AudioClip Read(byte[] bytes, string name = "")
    {
        if (
            bytes.Length < Head
            || !bytes.AsSpan(0, 4).SequenceEqual(Mark)
            || bytes[4] is not (1 or 2)
        )
            throw new InvalidDataException("not a sound");
        byte channels = bytes[4];
        int frames = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(5));
        // Length counts in long, so a huge frame count in a damaged header cannot overflow into a
        // size that happens to match.
        if (frames <= 0 || bytes.Length != Head + Length(frames, channels))
            throw new InvalidDataException("a damaged sound");
        return new(channels, frames, bytes.AsMemory(Head)) { Name = name };
    }

    static long Length(long frames, int channels) =>
        channels
        * (
            AudioCode.Past.Bytes
            + (frames + AudioCode.Block - 1) / AudioCode.Block * AudioCode.Bytes
        );

    /// <summary>
    /// Clamping first keeps the result within −32767 and 32767; 0.5 gives 16383.5, which rounds to
    /// the even 16384.
    /// </summary>
    static int Sample(float value) => (int)MathF.Round(Math.Clamp(value, -1, 1) * 32767);
}
