/*
 * Holds a clip's tracks and timed events in memory and turns them into a compact binary form and
 * back. Write and Read mirror each other field by field, so a change to one needs the same change
 * in the other and a new Mark. Key times are stored once as shared clocks, which tracks refer to
 * by index. Load and Folder fetch clips by their path below "motion/", without the extension.
 */
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>A recorded movement.</summary>
public sealed class ClipData(
    string name,
    float length,
    bool loops,
    Track[] tracks,
    ClipEvent[] events
)
{
    /// <summary>Changes with the files' form.</summary>
    public const uint Mark = 0x31434C48; // "HLC1"

    public readonly string Name = name;

    /// <summary>In seconds.</summary>
    public readonly float Length = length;
    public readonly bool Loops = loops;
    public readonly Track[] Tracks = tracks;

    /// <summary>The events in the order of their times.</summary>
    public readonly ClipEvent[] Events = events;

    public static ClipData? Load(string name) => Resources.Load<ClipData>($"motion/{name}.clip");

    /// <summary>All clips of a folder, each named after its file.</summary>
    public static IEnumerable<ClipData> Folder(string folder)
    {
        foreach (string name in Names(folder))
            if (Load(name) is { } clip)
                yield return clip;
    }

    /// <summary>
    /// Cuts "motion/woman/walk.clip" to "woman/walk", the form that Load takes. Ordinal order keeps
    /// the list the same under every culture.
    /// </summary>
    internal static IEnumerable<string> Names(string folder) =>
        Resources
            .Baked.Paths.Where(p =>
                p.StartsWith($"motion/{folder.Trim('/')}/") && p.EndsWith(".clip")
            )
            .Order(StringComparer.Ordinal)
            .Select(p => p["motion/".Length..^".clip".Length]);

    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var to = new BinaryWriter(stream, Encoding.UTF8);
        to.Write(Mark);
        to.Write(Name);
        to.Write(Length);
        to.Write(Loops);
        // Arrays compare by reference here, so tracks share a clock only if they hold the very
        // same array; equal times in separate arrays are written twice.
        var clocks = Tracks.Select(t => t.Times).Distinct().ToList(); // bones share one
        to.Write(clocks.Count);
        foreach (float[] times in clocks)
        {
            to.Write(times.Length);
            foreach (float time in times)
                to.Write(time);
        }
        to.Write(Tracks.Length);
        foreach (var track in Tracks)
        {
            to.Write(track.Target);
            to.Write((byte)track.Aspect);
            to.Write(clocks.IndexOf(track.Times));
            // No count is written: Read expects as many values, and eases if there are some, as
            // the track's clock has times.
            foreach (var value in track.Values)
                Write(to, track.Aspect, value);
            to.Write(track.Eases is not null);
            foreach (var ease in track.Eases ?? [])
                to.Write((byte)ease);
        }
        to.Write(Events.Length);
        foreach (var call in Events)
        {
            to.Write(call.Time);
            to.Write(call.Method);
            to.Write(call.Argument);
        }
        return stream.ToArray();
    }

    /// <summary>Throws InvalidDataException when the bytes are no whole clip.</summary>
    public static ClipData Read(byte[] bytes)
    {
        // Damaged bytes show up as a read past the end, a negative or huge count, or a clock index
        // out of range; callers get one kind of exception for them.
        try
        {
            using var from = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
            if (from.ReadUInt32() != Mark)
                throw new InvalidDataException("no clip");
            string name = from.ReadString();
            float length = from.ReadSingle();
            bool loops = from.ReadBoolean();
            // Clocks come before the tracks, which look theirs up by index.
            float[][] clocks = Many(from, () => Many(from, from.ReadSingle));
            var tracks = Many(from, () => ReadTrack(from, clocks));
            return new(
                name,
                length,
                loops,
                tracks,
                Many(
                    from,
                    () => new ClipEvent(from.ReadSingle(), from.ReadString(), from.ReadString())
                )
            );
        }
        catch (Exception e)
            when (e
                    is EndOfStreamException
                        or OverflowException
                        or IndexOutOfRangeException
                        or OutOfMemoryException
            )
        {
            throw new InvalidDataException("the clip is damaged", e);
        }
    }

    static Track ReadTrack(BinaryReader from, float[][] clocks)
    {
        string target = from.ReadString();
        var aspect = (Aspect)from.ReadByte();
        // Tracks with the same index get the same array, so the sharing survives another Write.
        float[] times = clocks[from.ReadInt32()];
        var values = new Vector4[times.Length];
        for (int i = 0; i < values.Length; i++)
            values[i] = ReadValue(from, aspect);
        // ReadBytes returns fewer bytes at the end of the data instead of throwing, but the count
        // that has to follow then fails.
        var eases = from.ReadBoolean()
            ? Array.ConvertAll(from.ReadBytes(times.Length), e => (Ease)e)
            : null;
        return new(target, aspect, times, values, eases);
    }

    static T[] Many<T>(BinaryReader from, Func<T> read)
    {
        var items = new T[from.ReadInt32()];
        for (int i = 0; i < items.Length; i++)
            items[i] = read();
        return items;
    }

    /// <summary>
    /// Bone components must lie within -1 to 1, since they are scaled to 16 bits: .5 is stored as
    /// 16384 and read back as about .50002. Other aspects keep full floats.
    /// </summary>
    static void Write(BinaryWriter to, Aspect aspect, Vector4 value)
    {
        for (int i = 0; i < 4; i++)
            if (aspect == Aspect.Bone)
                to.Write((short)MathF.Round(value[i] * short.MaxValue));
            else
                to.Write(value[i]);
    }

    static Vector4 ReadValue(BinaryReader from, Aspect aspect)
    {
        var value = Vector4.Zero;
        for (int i = 0; i < 4; i++)
            value[i] =
                aspect == Aspect.Bone
                    ? from.ReadInt16() / (float)short.MaxValue
                    : from.ReadSingle();
        return value;
    }
}
