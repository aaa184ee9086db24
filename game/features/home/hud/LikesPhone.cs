using System.Collections;

namespace Hemline;

/// <summary>Takes the phone's place to show how many likes the newest photo has gained, and sends them to the level's star.</summary>
public sealed class LikesPhone : GameView
{
    const float Small = .66f,
        Slide = .5f,
        Stay = 4,
        Linger = .8f,
        PhotoHeight = 140,
        Away = 420;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    [Bind]
    Node m_LikeContent = null!,
        m_LikeCt = null!;

    [Bind]
    RawPicture m_LikeRawImage = null!;

    [Bind]
    Label m_TextIdleLikes = null!;

    Routine? m_LikePhoneRoutine;
    Action? m_CallBackLikePhone;
    int m_LikeExp;

    public void Show(GameGLDRolePhoneBean post, Action then)
    {
        m_CallBackLikePhone = then;
        m_LikeExp = post.addLikePre;
        m_TextIdleLikes.Value = PhonePopup.Likes(m_LikeExp);
        string file = GameGLDRoleProfileUnit.PhotoFile(post.PhoneId);
        var photo = GLDControl.RoleProfileUnit.CreatePhoneTexture(file);
        m_LikeRawImage.Texture = photo;
        m_LikeRawImage.Node.Active = photo is not null;
        if (photo is not null)
        {
            m_LikeRawImage.Node.Box!.Width = (int)(photo.Width * PhotoHeight / photo.Height);
            post.Likes += m_LikeExp;
        }
        FansAddSingal.Dispatch(m_LikeExp);
        m_LikePhoneRoutine?.Stop();
        m_LikePhoneRoutine = StartRoutine(Tell());
    }

    IEnumerator Tell()
    {
        var phone = Node.Children[^1];
        m_LikeContent.Active = false;
        phone.Scale = new(Small);
        Tween.Scale(phone, 1, Slide).Ease(Ease.BackOut);
        yield return Wait.Seconds(Slide);
        m_LikeContent.Active = m_LikeCt.Active = true;
        m_LikeContent.Box!.Offset.X = Away;
        Tween.AnchoredX(m_LikeContent, 0, Slide).Ease(Ease.CubicOut);
        yield return Wait.Seconds(Stay);
        GetLikeExp();
    }

    /// <summary>Collects the likes once, by itself after a while, or sooner at a tap.</summary>
    public void GetLikeExp()
    {
        if (m_CallBackLikePhone is not { } then)
            return;
        m_CallBackLikePhone = null;
        m_LikePhoneRoutine?.Stop();
        var hold = TouchLock.Hold(this);
        var from = m_LikeCt.ToScreen();
        m_LikeCt.Active = false;
        Tween.AnchoredX(m_LikeContent, Away, Slide).Ease(Ease.CubicIn).Delay(Linger);
        FansStarControl.Create(m_LikeExp, from, Landed);
        DDNA.Achievement("addLikes", "xpPoints", m_LikeExp);

        void Landed()
        {
            Node.Active = false;
            hold.Dispose();
            then();
        }
    }
}
