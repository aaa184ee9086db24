namespace Hemline.Spare;

/// <summary>Shows the Chinese logo on a Chinese device, whichever language the player has chosen, and the English one elsewhere.</summary>
public sealed class GameLogoUILocalize : Component
{
    public Image? m_Image;
    public Picture? m_English,
        m_Chinese;

    protected override void Start() =>
        m_Image?.Picture = KivoLanguageSetting.GetDeviceLanguage()
            is KivoLanguage.ChineseSimplified
                or KivoLanguage.ChineseTraditional
            ? m_Chinese
            : m_English;
}
