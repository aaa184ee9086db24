namespace Hemline;

/// <summary>The gallery in the player's phone: her photos with their likes, the newest first.</summary>
public sealed class PhoneIdlePanel : PhonePopup
{
    [Bind]
    Node m_Content = null!;

    /// <summary>Says how the gallery fills.</summary>
    [Bind]
    Node empty = null!;

    public static void Create() => ShowPopup("Prefab_PhoneIdlePanel");

    protected override void Init()
    {
        base.Init();
        if (!IsRegistered)
            return;
        var newestFirst = Enumerable.Reverse(GLDControl.RoleProfileUnit.GetAllPhoneBeans());
        foreach (var (index, post) in newestFirst.Index())
        {
            post.index = index;
            if (post.isShow)
                PhoneIdleItemView.Create(post, m_Content);
        }
    }

    protected override void OnUpdate() => empty.Active = m_Content.Children.Count == 0;

    protected override void OnDestroyed()
    {
        if (IsRegistered)
            GLDControl.RoleProfileUnit.CleanPhoneTextures();
        base.OnDestroyed();
    }
}

/// <summary>While nobody calls, the home screen's phone opens the gallery.</summary>
sealed class PhoneGalleryFeature : HomeFeature
{
    public override void Plug(HomeHooks home) => home.IdlePhone = PhoneIdlePanel.Create;
}
