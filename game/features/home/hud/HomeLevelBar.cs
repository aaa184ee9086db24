using System.Numerics;

namespace Hemline;

/// <summary>
/// Holds the level bar with the player's portrait. It outlives the heads-up layer, so that it knows how far it had come: it slides in
/// with the layer, and when likes are about to land on it.
/// </summary>
public sealed class HomeLevelBar : GameView
{
    static readonly Vector2 Away = new(0, 130);

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    KivoRoleControl RoleControl = null!;

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    [Inject]
    HomeHooks hooks = null!;

    [Bind]
    RawPicture m_AvatarImage = null!;

    public void Slide(bool shown)
    {
        Tween.Cancel(Node);
        Tween
            .Anchored(Node, shown ? default : Away, InherentControl.SlideSeconds)
            .Ease(shown ? Ease.CubicOut : Ease.CubicIn);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.Box!.Offset = Away;
    }

    protected override void Start()
    {
        base.Start();
        StartRoutine(KivoWait.WaitForFrame(3, UpdateAvatar)); // once she stands in her pose, and the shop has had its frames
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData.UpdateAvatar, UpdateAvatar);
        Listen(FansAddSingal, OnLikes);
    }

    void OnButtonClick()
    {
        if (
            hooks.League is null
            || InherentControl.Control is not { IsLeaving: false }
            || KivoMainController.isPopupShowing
        )
            return;
        DDNA.Click("levelbar", DDNASceneName.home_scene);
        hooks.League(static () => { });
    }

    void OnLikes(int _) => Slide(true);

    void UpdateAvatar()
    {
        if (RoleControl.CurRole is not { } her)
            return;
        GlobalData.roleAvatar.Live()?.Destroy();
        m_AvatarImage.Texture = GlobalData.roleAvatar =
            GLDControl.RoleProfileUnit.SnapshotRoleAvatar(her, "standby");
    }
}
