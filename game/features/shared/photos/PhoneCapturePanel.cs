using System.Collections;

namespace Hemline;

/// <summary>A snapshot with the phone: the middle of the scene goes into the gallery with some likes, which are no fans.</summary>
public sealed class PhoneCapturePanel : PhonePopup
{
    const float CountSeconds = 1.5f;

    [Bind]
    Label m_LikesText = null!;

    [Bind]
    RawPicture m_Picture = null!;

    [Bind]
    Button m_BtnYes = null!;

    int likesCount;
    Action? filed;

    /// <param name="filed">Runs inside the save that puts the photo into the gallery.</param>
    public static PhoneCapturePanel? Create(int likes, Action? filed = null)
    {
        var panel = ShowPopup<PhoneCapturePanel>("Prefab_PhoneCapturePanel");
        panel?.SetScore(likes);
        panel?.filed = filed;
        return panel;
    }

    public void SetScore(int likes) => likesCount = likes;

    public static Texture GetScreenShot() =>
        KVShot.GetScreenShotWithRectaa(Photos.Square(1, 0), null);

    protected override void ShowPopup()
    {
        if (IsRegistered)
            StartRoutine(CaptureAndShow());
        else
            base.ShowPopup();
    }

    /// <summary>The photo is filed before the phone shows: closing it at any moment keeps the record.</summary>
    IEnumerator CaptureAndShow()
    {
        m_BtnYes.Interactable = false;
        m_LikesText.Value = Likes(0);
        yield return Wait.FrameEnd;
        var post = PhoneAlbum.NewPost(likesCount);
        post.addLikePre = 0;
        PhoneAlbum.File(post, m_Picture.Texture = GetScreenShot(), filed: filed);
        yield return KivoWait.WaitForFrame(2);
        base.ShowPopup();
        yield return Wait.Seconds(mNormalAniTime);
        CountLikes(m_LikesText, likesCount, CountSeconds);
        yield return Wait.Seconds(CountSeconds);
        m_BtnYes.Interactable = true;
        yield return GameDebugAutoMission.Awaited();
        CloseBtnClick();
    }

    protected override void OnDestroyed()
    {
        m_Picture.Texture?.Destroy();
        base.OnDestroyed();
    }
}
