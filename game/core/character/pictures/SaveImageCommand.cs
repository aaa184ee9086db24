using System.Collections;

namespace Hemline;

/// <summary>An image file, and who wants to know whether it reached the player's pictures. The file is gone afterwards.</summary>
public sealed class SaveImageSignal : Signal<string, Action<bool>?>;

/// <summary>Puts a picture that the game has made among the player's own.</summary>
public sealed class SaveImageCommand : GameCommand
{
    [Inject]
    string ImagePath = "";

    [Inject]
    Action<bool>? endAction = null;

    public override void Execute()
    {
        Retain();
        KivoMainController.Instance!.StartRoutine(PhotoAlbumSaveImage());
    }

    IEnumerator PhotoAlbumSaveImage()
    {
        bool granted = false;
        yield return KivoMainController.PluginManager.RequestPermission(
            KivoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE,
            Language.Get("txt_permission_rationale_save_to_gallery"),
            answer => granted = answer
        );
        bool saved =
            granted
            && KVShot.Try(ImagePath, () => Files.Write(FreePath(), File.ReadAllBytes(ImagePath)));
        KivoNative.ShowPrompt(
            Language.Get(
                saved
                    ? "txt_prompt_info_share_photo_album_succeed"
                    : "txt_prompt_info_share_photo_album_failed"
            )
        );
        KVShot.Delete(ImagePath);
        Release();
        endAction?.Invoke(saved);
    }

    /// <summary>An earlier picture of the same name stays. Developers' runs keep theirs with the progress.</summary>
    string FreePath()
    {
        string pictures = Device.IsDeveloper
            ? ""
            : Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        string folder =
            pictures == ""
                ? Path.Combine(Files.Data, "gallery")
                : Path.Combine(pictures, "Hemline");
        string path = Path.Combine(folder, Path.GetFileName(ImagePath));
        for (int number = 2; File.Exists(path); number++)
            path = Path.Combine(
                folder,
                $"{Path.GetFileNameWithoutExtension(ImagePath)} {number}{Path.GetExtension(ImagePath)}"
            );
        return path;
    }
}
