namespace Hemline;

/// <summary>The phone after a client's shoot. The post gets the likes of her venue, and the scene pays them as fans.</summary>
public sealed class CovershootHandlePhotosPopup : PhotoPostPopup
{
    public const string PopupKey = "HandlePhotosPopup";
    const int ShortcutLikes = 25;
    const float CountSeconds = 1;

    [Inject]
    CovershootData covershootData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    protected override List<Picture> Shots => covershootData.photoSprites;
    protected override bool HasFilterStep => true;

    public static CovershootHandlePhotosPopup Create() =>
        ShowPopup<CovershootHandlePhotosPopup>(nameof(CovershootHandlePhotosPopup))!;

    protected override void OnPost()
    {
        var mission = GlobalData.CurMissionBean;
        int likes = covershootData.expPoint = mission?.ConfigBean?.eventLikes ?? 0;
        ScreenShoot(likes, covershootData.PayLikes);
        m_ShareText.Value =
            $"<b>@{mission?.ClientBean?.ClientName}</b> {Language.Get("game_txt_wearing_an_outfit_from")} "
            + $"<b>@{Language.Get("game_txt_showroom")}</b>";
        m_PostStepOKBtn.Interactable = false;
        CountLikes(m_LikesText, likes, CountSeconds);
        Tween.Call(Node, CountSeconds, () => m_PostStepOKBtn.Interactable = true);
    }

    void ScreenShoot(int likes, Action? filed = null) =>
        PhoneAlbum.File(PhoneAlbum.NewPost(likes), Chosen.Texture, ChosenFilter, filed: filed);

    /// <summary>The key C files the photo once more, as it is shown.</summary>
    protected override void OnUpdate()
    {
        if (IsRegistered && Input.Pressed(Key.C))
            ScreenShoot(ShortcutLikes);
    }
}
