using System.IO.Compression;
using System.Text;
using Engine.Stored;

namespace Hemline;

/// <summary>
/// A bundle is a zip archive of views, scenes, pictures, filters, sounds, meshes, materials, clips, controllers and texts, which a server may bring after the game was made.
/// An entry's name is its asset's name, without an ending. Nothing is unpacked to the disk, so no name becomes a path.
/// </summary>
public sealed class AssetBundle(string bundleName)
{
    public const string Extension = ".zip";

    /// <summary>Unpacked. No honest bundle is larger, and the game has its memory for other things.</summary>
    const long Largest = 128 << 20;

    /// <summary>What remains of each byte in a checksum.</summary>
    static readonly uint[] remainders = [.. Enumerable.Range(0, 256).Select(Remainder)];

    readonly Dictionary<string, byte[]> entries = [];
    readonly Dictionary<(string Name, Type Type), object?> loaded = [];

    /// <summary>Null, logged, when the reply brings no whole bundle.</summary>
    public static AssetBundle? From(WebReply reply, string name)
    {
        if (reply.Error is null)
            return Read(reply.Bytes, name);
        Log.Error($"bundle {name} is missing: {reply.Error}");
        return null;
    }

    /// <summary>Null, logged, when any part of it is damaged.</summary>
    public static AssetBundle? Read(byte[] bytes, string name)
    {
        try
        {
            using var archive = new ZipArchive(new MemoryStream(bytes));
            var bundle = new AssetBundle(name);
            long room = Largest;
            foreach (var entry in archive.Entries)
            {
                room -= entry.Length;
                if (room < 0)
                    throw new InvalidDataException($"it unpacks to more than {Largest} bytes");
                bundle.entries[entry.FullName] = Unpack(entry);
            }
            return bundle;
        }
        catch (Exception fault)
            when (fault is InvalidDataException or IOException or NotSupportedException)
        {
            Log.Error($"bundle {name} is damaged: {fault.Message}");
            return null;
        }
    }

    /// <summary>Takes no more bytes than the entry claims to have.</summary>
    static byte[] Unpack(ZipArchiveEntry entry)
    {
        byte[] bytes = new byte[entry.Length];
        using var packed = entry.Open();
        packed.ReadExactly(bytes);
        return packed.ReadByte() < 0 && Checksum(bytes) == entry.Crc32
            ? bytes
            : throw new InvalidDataException($"{entry.FullName} is not what was packed");
    }

    /// <summary>The archive stores one for each entry, but its reader does not compare them.</summary>
    static uint Checksum(byte[] bytes)
    {
        uint sum = ~0u;
        foreach (byte value in bytes)
            sum = sum >> 8 ^ remainders[(byte)sum ^ value];
        return ~sum;
    }

    static uint Remainder(int value)
    {
        uint rest = (uint)value;
        for (int bit = 0; bit < 8; bit++)
            rest = rest >> 1 ^ (rest & 1) * 0xEDB88320;
        return rest;
    }

    /// <summary>Null when it has no such thing, or a damaged one.</summary>
    public T? Load<T>(string name)
        where T : class => Load(name, typeof(T)) as T;

    /// <inheritdoc cref="Load{T}"/>
    public object? Load(string name, Type type)
    {
        if (!entries.TryGetValue(name, out byte[]? bytes))
            return null;
        if (
            loaded.TryGetValue((name, type), out object? known)
            && known is not Thing { IsGone: true }
        )
            return known;
        try
        {
            return loaded[(name, type)] = Decode(name, type, bytes);
        }
        catch (Exception fault) // the readers are made for baked files, and stumble over others in many ways
        {
            Log.Error($"{name} in bundle {bundleName}: {fault.Message}");
            return loaded[(name, type)] = null;
        }
    }

    object? Decode(string name, Type type, byte[] bytes) =>
        type.Name switch
        {
            nameof(String) => Text(name),
            nameof(Plan) => Host.Current.Views.PlanForeign(bundleName, name, Text),
            nameof(Picture) => Pictures.Decode(bytes, name),
            nameof(Texture) => Texture.Decode(bytes, name),
            nameof(AudioClip) => AudioFile.Read(bytes, name),
            nameof(MeshFile) => MeshFile.Read(bytes),
            nameof(ClipData) => ClipData.Read(bytes),
            nameof(ControllerData) => ControllerData.Read(name, Text(name)!),
            nameof(Material) => Material.Parse(Text(name)!),
            nameof(Filter) => Filter.From(Pictures.Decode(bytes, name)),
            _ => type == typeof(byte[]) ? bytes : null,
        };

    string? Text(string name) =>
        entries.TryGetValue(name, out byte[]? bytes) ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>Empties the bundle, and destroys the textures that were loaded from it. All else goes when nobody holds it.</summary>
    public void Unload()
    {
        foreach (var texture in loaded.Values.OfType<Texture>())
            texture.Destroy();
        loaded.Clear();
        entries.Clear();
    }
}
