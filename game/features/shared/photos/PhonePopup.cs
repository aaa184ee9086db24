namespace Hemline;

/// <summary>A popup that looks like the player's phone, with the clock at its top. Its view uses photo/phone.</summary>
public abstract class PhonePopup : GameGenericPopupBase
{
    protected const string Ok = "btnPhoneCaptureOK";

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Bind]
    protected Label m_TitleText = null!;

    /// <summary>"12 likes" in the player's language.</summary>
    public static string Likes(int count) =>
        Language.Get(count == 1 ? "game_txt_common_like" : "game_txt_common_likes", count);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_TitleText.Value = $"{GameGlobalData.Now:HH\\:mm}";
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == Ok)
            CloseBtnClick();
    }

    /// <summary>A label counts from no likes up to so many, with the counter's sound.</summary>
    protected void CountLikes(Label label, int likes, float seconds)
    {
        label.Value = Likes(0);
        KivoAudio.PlayOnTarget(label.Node, KivoAudioID.Coin_Counter_114);
        Tween
            .Value(label, 0, likes, seconds, count => label.Value = Likes((int)count))
            .Done(() => KivoAudio.StopOnTarget(label.Node));
    }
}
