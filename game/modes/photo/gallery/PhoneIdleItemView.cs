using System.Collections;

namespace Hemline;

/// <summary>One photo of the gallery. A file that is missing or damaged leaves its frame empty.</summary>
public sealed class PhoneIdleItemView : GameView
{
    const int PhotoHeight = 416,
        LoadedAtOnce = 2,
        LoadDelay = 15;
    const float SlideSeconds = .2f,
        FoldSeconds = .4f,
        Away = 460;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Node m_ContentParent = null!;

    [Bind]
    Label m_LikesText = null!;

    [Bind]
    RawPicture m_Picture = null!;

    GameGLDRolePhoneBean phoneBean = null!;
    bool isMoving;

    /// <summary>The two newest photos load at once, the others later, one a frame.</summary>
    public static PhoneIdleItemView Create(GameGLDRolePhoneBean post, Node parent)
    {
        var row = KivoLoad.InstantiateOrCreate<PhoneIdleItemView>("Prefab_PhoneIdleItem", parent);
        row.phoneBean = post;
        row.m_LikesText.Value = PhonePopup.Likes(post.Likes);
        int frames = post.index < LoadedAtOnce ? 0 : LoadDelay + Math.Min(LoadDelay, post.index);
        row.StartRoutine(KivoWait.WaitForFrame(1 + frames, row.LoadPicture));
        return row;
    }

    void LoadPicture()
    {
        string path = KVShot.GetTexturePersistentDataPath(phoneBean.PhoneId);
        if (GLDControl.RoleProfileUnit.CreatePhoneTexture(path) is not { } photo)
            return;
        m_Picture.Texture = photo;
        Log.Plain($"Phone Idle Size : {photo.Width}  {photo.Height}");
        m_Picture.Node.Box!.Width = photo.Width * PhotoHeight / photo.Height;
    }

    /// <summary>The photo is gone for good before its row leaves, so closing the phone meanwhile does not bring it back.</summary>
    void OnDelete()
    {
        if (isMoving)
            return;
        isMoving = true;
        GLDControl.RoleProfileUnit.RemovePhoneBean(phoneBean, save: true);
        StartRoutine(Leave());
    }

    IEnumerator Leave()
    {
        Tween.AnchoredX(m_ContentParent, Away, SlideSeconds);
        yield return Wait.Seconds(SlideSeconds);
        m_ContentParent.Active = false;
        Tween.Height(Node, 0, FoldSeconds).Ease(Ease.CubicIn);
        yield return Wait.Seconds(FoldSeconds);
        Node.Destroy();
    }
}
