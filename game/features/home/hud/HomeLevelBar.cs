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
    KivoRoleControl roleControl = null!;

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    [Inject]
    HomeHooks hooks = null!;

    [Bind]
    RawPicture m_AvatarImage = null!;

    public void Slide(bool shown)
    {
        if (shown)
            RefreshAvatar();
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
        StartRoutine(KivoWait.WaitForFrame(3, RefreshAvatar)); // once the shop has had its frames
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

    /// <summary>All that a portrait depends on, as one text.</summary>
    string Look(KivoRoleEntity her) =>
        $"{her.DressRecordKey} {MakeupLook.Of(GLDControl.CharacterUnit.SelectEmployeeBean)} {string.Join(' ', her.Dress.GetAllNonMainItemIds())}";

    /// <summary>A portrait that is still true is kept: a new one needs a whole second figure.</summary>
    void RefreshAvatar()
    {
        if (
            roleControl.CurRole is { } her
            && GlobalData.roleAvatar.Live() is { } kept
            && GlobalData.roleAvatarLook == Look(her)
        )
            m_AvatarImage.Texture = kept;
        else
            UpdateAvatar();
    }

    void UpdateAvatar()
    {
        if (roleControl.CurRole is not { } her)
            return;
        GlobalData.roleAvatar.Live()?.Destroy();
        GlobalData.roleAvatarLook = Look(her);
        m_AvatarImage.Texture = GlobalData.roleAvatar =
            GLDControl.RoleProfileUnit.SnapshotRoleAvatar(her, "standby");
    }
}
