namespace Hemline;

/// <summary>The phone after four selfies. The chosen one goes into the gallery, and a copy stays with the promotion while it waits.</summary>
public sealed class SelfiePhotosPopup : PhotoPostPopup
{
    [Inject]
    InherentData InherentData = null!;

    bool isPersonalCloset;

    /// <summary>Runs inside the save that puts the selfie into the gallery.</summary>
    public Action? Posted;

    protected override List<Picture> Shots => InherentData.selfiePhotoSprites;

    /// <param name="isPersonalCloset">The selfie belongs to no promotion.</param>
    public static SelfiePhotosPopup Create(bool isPersonalCloset)
    {
        var popup = ShowPopup<SelfiePhotosPopup>("Prefab_SelfiePhotosPopup")!;
        popup.isPersonalCloset = isPersonalCloset;
        return popup;
    }

    protected override void OnPost()
    {
        var post = PhoneAlbum.NewPost(likes: 0);
        var selfie = isPersonalCloset ? null : InherentData.CurSelfieBean;
        if (selfie is null)
        {
            PhoneAlbum.File(post, Chosen.Texture, filed: Posted);
            return;
        }
        m_ShareText.Value = Language.Get(
            "game_txt_selfie_love_line",
            CatalogsDataExtension.GetBrandShowName(selfie.SelectBrandID)
        );
        string copy = $"{post.PhoneId}_panel";
        PhoneAlbum.File(
            post,
            Chosen.Texture,
            copy: copy,
            filed: () =>
            {
                selfie.photoFileName = post.PhoneId;
                selfie.photoFileNamePanel = copy;
                Posted?.Invoke();
            }
        );
    }
}
