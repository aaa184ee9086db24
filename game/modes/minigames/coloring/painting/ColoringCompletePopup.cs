/*
 * Create dresses the popup with the picture's own sprite and a sound, and OnShowFinished adds the
 * confetti once it has opened.
 */
namespace Hemline;

/// <summary>Shows the finished picture. Closing it leads home, where the picture is paid.</summary>
public sealed class ColoringCompletePopup : OfferPopup
{
    [Bind]
    Image m_Image = null!;

    public static void Create(ColoringPictureBean picture)
    {
        // With no popup there is nothing to dress, and no onClose to lead home.
        if (ShowPopup<ColoringCompletePopup>("Prefab_ColoringComplete") is not { } popup)
            return;
        KivoSprite.SetSprite(popup.m_Image, picture.ConfigBean!.PictureFile);
        KivoAudio.PlayOnTarget(popup.Node, "sound_effect/outfit_fireworks");
        popup.onClose = static () => KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        KivoLoad.Instantiate("confetti", Node);
    }
}
