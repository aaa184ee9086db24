namespace Hemline;

/// <summary>Opens a popup by its view's name, at once, whatever is showing.</summary>
public static class MBPopup
{
    /// <summary>Opens a popup over the one that is showing, which stays in sight.</summary>
    public static void Create(
        string name,
        IModalMaskType maskType = IModalMaskType.NonMasked,
        KivoAudioID audioID = KivoAudioID.None
    ) => Create<AppModalView>(name, maskType, audioID);

    /// <summary>The open popup's component; null when there is no such popup, or no such component in it.</summary>
    public static T? Create<T>(
        string name,
        IModalMaskType maskType = IModalMaskType.NonMasked,
        KivoAudioID audioID = KivoAudioID.None
    )
        where T : class
    {
        KivoAudio.PlaySound(audioID);
        return KivoMainController
            .PopManager.Add(
                new AppModalHandle(name, maskType),
                isOverriding: true,
                isStacking: true
            )
            .AppModalView?.Node.FirstBelow<T>(hidden: true);
    }

    /// <summary>The popup that is showing hides until the new one has closed.</summary>
    public static void Create2(
        string name,
        IModalMaskType maskType = IModalMaskType.NonMasked,
        KivoAudioID audioID = KivoAudioID.None
    ) => KivoMainController.ShowPopup(name, maskType, audioID);

    public static T? Create2<T>(
        string name,
        IModalMaskType maskType = IModalMaskType.NonMasked,
        KivoAudioID audioID = KivoAudioID.None
    )
        where T : class => KivoMainController.ShowPopup<T>(name, maskType, audioID);
}
