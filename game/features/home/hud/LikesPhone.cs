/*
 * Shows a post's gained likes on the phone and passes them on as fans. Show stores the callback
 * and starts Tell, which grows the phone, slides the count in and, after 4.5 seconds in all, calls
 * GetLikeExp; a tap may call that sooner. The stored callback doubles as the mark that the likes
 * are still to be collected, and it runs once FansStarControl has called Landed.
 */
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

    Routine? likePhoneRoutine;
    Action? callBackLikePhone;
    int likeExp;

    public void Show(GameGLDRolePhoneBean post, Action then)
    {
        callBackLikePhone = then;
        likeExp = post.addLikePre;
        m_TextIdleLikes.Value = PhonePopup.Likes(likeExp);
        string file = GameGLDRoleProfileUnit.PhotoFile(post.PhoneId);
        var photo = GLDControl.RoleProfileUnit.CreatePhoneTexture(file);
        m_LikeRawImage.Texture = photo;
        m_LikeRawImage.Node.Active = photo is not null;
        if (photo is not null)
        {
            // The height is fixed at 140 and the width follows the photo's shape: 600 by 800 gives
            // 600 * 140 / 800 = 105.
            m_LikeRawImage.Node.Box!.Width = (int)(photo.Width * PhotoHeight / photo.Height);
            post.Likes += likeExp;
        }
        FansAddSingal.Dispatch(likeExp);
        // An earlier Tell left running would collect the new likes too soon.
        likePhoneRoutine?.Stop();
        likePhoneRoutine = StartRoutine(Tell());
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
        if (callBackLikePhone is not { } then)
            return;
        // Cleared at once, so that a tap and the routine's own call cannot both collect.
        callBackLikePhone = null;
        likePhoneRoutine?.Stop();
        var hold = TouchLock.Hold(this);
        // Read before the count is hidden, as the stars are given this place to start from.
        var from = m_LikeCt.ToScreen();
        m_LikeCt.Active = false;
        Tween.AnchoredX(m_LikeContent, Away, Slide).Ease(Ease.CubicIn).Delay(Linger);
        FansStarControl.Create(likeExp, from, Landed);
        DDNA.Achievement("addLikes", "xpPoints", likeExp);

        void Landed()
        {
            Node.Active = false;
            hold.Dispose();
            then();
        }
    }
}
