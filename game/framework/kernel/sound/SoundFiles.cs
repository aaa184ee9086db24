namespace Hemline;

/// <summary>Finds recordings by the paths that the game uses: "Sounds/sound_effect/1.01".</summary>
static class SoundFiles
{
    const string Folder = "Sounds/";

    public static void Register() => Resources.Know<AudioClip>(Load);

    static AudioClip? Load(string path)
    {
        var name = path.StartsWith(Folder) ? path[Folder.Length..] : path;
        return Resources.Baked.Load($"sounds/{name}.sound") is { } bytes ? AudioFile.Read(bytes, name) : null;
    }
}
