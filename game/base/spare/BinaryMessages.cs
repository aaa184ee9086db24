/*
 * Turns small messages into bytes and back. The public methods of BaseDto set up the streams, and
 * each message overrides the two hooks to write and read its fields, which must agree in order and
 * width.
 */
namespace Hemline.Spare;

/// <summary>A small message as bytes. It carries no tag: the receiver must know which one it reads.</summary>
public class BaseDto
{
    public byte[] Serialize()
    {
        using var bytes = new MemoryStream();
        // The inner block closes the writer, and so flushes it, before the bytes are copied;
        // ToArray works on a closed MemoryStream.
        using (var writer = new BinaryWriter(bytes))
            DoSerialize(writer);
        return bytes.ToArray();
    }

    /// <summary>Throws when the bytes are too few.</summary>
    public void Desserialize(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        DoDesserialize(reader);
    }

    protected virtual void DoSerialize(BinaryWriter writer) { }

    protected virtual void DoDesserialize(BinaryReader reader) { }
}

/// <summary>
/// Overrides no hook, so it serializes to an empty array.
/// </summary>
public sealed class PingDto : BaseDto;

public sealed class ReadyDto : BaseDto
{
    public int level;

    protected override void DoSerialize(BinaryWriter writer) => writer.Write(level);

    protected override void DoDesserialize(BinaryReader reader) => level = reader.ReadInt32();
}

/// <summary>
/// Has the same four-byte layout as ReadyDto: the bytes of level 7 would read here as score 7,
/// without an error.
/// </summary>
public sealed class GameOverDto : BaseDto
{
    public int score;

    protected override void DoSerialize(BinaryWriter writer) => writer.Write(score);

    protected override void DoDesserialize(BinaryReader reader) => score = reader.ReadInt32();
}

public sealed class SyncRealtimeDto : BaseDto
{
    public int randomSeed;

    protected override void DoSerialize(BinaryWriter writer) => writer.Write(randomSeed);

    protected override void DoDesserialize(BinaryReader reader) => randomSeed = reader.ReadInt32();
}
