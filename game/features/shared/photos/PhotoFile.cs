namespace Hemline;

/// <summary>
/// A photo on its way into a PNG file of the player's folder. Another thread colours, packs and writes a copy of it, so the photo may be
/// freed at once. A routine that yields this goes on when the work is over.
/// </summary>
public sealed class PhotoFile : IPending
{
    /// <summary>The least time that it takes. After it a tour waits for the thread, so that its frames are the same on every machine.</summary>
    const float Seconds = .4f;

    readonly List<string> paths;
    readonly Task<string?> writing;
    readonly double due = Host.Current.World.RealTime + Seconds;
    bool? isWritten;

    /// <param name="names">One file for each, all with the same picture.</param>
    public PhotoFile(Texture photo, Filter? filter, params IReadOnlyList<string> names)
    {
        var copy = photo.Cut(0, 0, photo.Width, photo.Height);
        paths = names.Select(KVShot.GetTexturePersistentDataPath).ToList();
        writing = Task.Run(() => Write(copy, filter, paths));
    }

    public bool IsDone =>
        Host.Current.World.RealTime >= due && (writing.IsCompleted || Device.IsDriven);

    /// <summary>False when the disk refused, and the player is told. Asking before it is done holds up the frame.</summary>
    public bool IsWritten => isWritten ??= Report(writing.Result);

    /// <summary>Ends a draft: the record that names the file is saved.</summary>
    public void Settle()
    {
        if (IsWritten)
            paths.ForEach(PhotoDrafts.Settle);
    }

    public void Delete()
    {
        if (IsWritten)
            paths.ForEach(KVShot.Delete);
    }

    static bool Report(string? fault)
    {
        if (fault is null)
            return true;
        Log.Error($"a photo could not be stored: {fault}");
        KivoNative.ShowPrompt(Language.Get("txt_prompt_info_share_photo_album_failed"));
        return false;
    }

    /// <summary>The answer is what went wrong, or null.</summary>
    static string? Write(Texture photo, Filter? filter, List<string> paths)
    {
        using (photo)
        {
            using var coloured = filter?.Apply(photo);
            byte[] png = (coloured ?? photo).Png();
            try
            {
                foreach (string path in paths)
                    Files.Write(path, png);
                return null;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                return fault.Message;
            }
        }
    }
}
