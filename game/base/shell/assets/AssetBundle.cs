using System.IO.Compression;
using System.Text;

namespace Hemline;

/// <summary>A zip archive of pictures, sounds, meshes and texts, which a server may bring after the game was made.</summary>
public sealed class AssetBundle
{
    public const string Extension = ".zip";

    readonly Dictionary<string, byte[]> entries = [];

    /// <summary>Null, logged, when any part of it is damaged.</summary>
    public static AssetBundle? Read(byte[] bytes, string name)
    {
        try
        {
            using var archive = new ZipArchive(new MemoryStream(bytes));
            var bundle = new AssetBundle();
            foreach (var entry in archive.Entries)
            {
                using var whole = new MemoryStream();
                using (var packed = entry.Open())
                    packed.CopyTo(whole);
                if (Checksum(bundle.entries[entry.FullName] = whole.ToArray()) != entry.Crc32)
                    throw new InvalidDataException($"{entry.FullName} is not what was packed");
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

    /// <summary>The archive stores one for each entry, but its reader does not compare them.</summary>
    static uint Checksum(byte[] bytes)
    {
        uint sum = ~0u;
        foreach (byte value in bytes)
        {
            sum ^= value;
            for (int bit = 0; bit < 8; bit++)
                sum = sum >> 1 ^ (sum & 1) * 0xEDB88320;
        }
        return ~sum;
    }

    /// <summary>Null when it has no such thing.</summary>
    public T? Load<T>(string name)
        where T : class
    {
        if (!entries.TryGetValue(name, out var bytes))
            return null;
        try
        {
            return typeof(T).Name switch
                {
                    nameof(String) => Encoding.UTF8.GetString(bytes),
                    nameof(Picture) => Pictures.Decode(bytes, name),
                    nameof(Texture) => Texture.Decode(bytes, name),
                    nameof(AudioClip) => AudioFile.Read(bytes, name),
                    nameof(MeshFile) => MeshFile.Read(bytes),
                    _ => (object)bytes,
                } as T;
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"{name}: {fault.Message}");
            return null;
        }
    }
}
