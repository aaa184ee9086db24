namespace Hemline;

/// <summary>
/// The controls with which somebody is posed and photographed: a tray of poses, the last of them behind a video, and a shutter. Its view
/// uses photo/posing, and names its shutter's class in "shutter.is". The scene's module binds <see cref="SelectAnimationPoseSignal"/>.
/// </summary>
public class PosePanel : GameView
{
    const float Away = 260;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    SelectAnimationPoseSignal? SelectAnimationPoseSignal;

    [Bind]
    protected Node m_GridLayout = null!;

    [Bind]
    Node m_PoseListParent = null!;

    /// <summary>Holds the shutter, and slides.</summary>
    [Bind]
    Node m_ShutterParent = null!;

    /// <summary>Marks the square that a photo shows.</summary>
    [Bind]
    Fade finder = null!;

    [Bind]
    RvButtonStateControl m_ButtonState = null!;

    public ShutterButton Shutter => Node.FirstBelow<ShutterButton>(hidden: true)!;
    public TurnArea DragRect => Node.FirstBelow<TurnArea>(hidden: true)!;

    /// <summary>The player has picked a pose: its clip.</summary>
    protected virtual void OnPose(string animName) { }

    /// <summary>Tells analytics that a pose was picked.</summary>
    public static void ReportPose(object place) =>
        DDNA.Ui(
            "click",
            "poseButton",
            place,
            "button",
            new() { ["rvImpression"] = KivoMainController.AdsControl?.RVReady == true ? 1 : 0 }
        );

    protected override void OnCreated()
    {
        base.OnCreated();
        m_PoseListParent.Box!.Offset.X = -Away;
        m_ShutterParent.Box!.Offset.X = Away;
        finder.Alpha = 0;
        Shutter?.m_FlashImage = Node.FirstBelow<PhotoFlash>();
    }

    protected override void AddListeners() => Listen(SelectAnimationPoseSignal, OnPose);

    protected void AddPoses(IEnumerable<GameCovershootPoseData> poses)
    {
        foreach (var pose in poses)
            CovershootPoseAnimItemButton.Create(pose, m_GridLayout);
    }

    /// <summary>Puts the last pose behind a video, unless the player is free of ads. Origin and kind are for analytics.</summary>
    protected void InitLock(string item, string origin, string kind)
    {
        bool isFree = GLDControl.SpecialOfferUnit.IsNoAdsForSpecial();
        m_ButtonState.Offer(
            new(item) { lockType = isFree ? KivoLockType.Non : KivoLockType.RV },
            origin,
            kind,
            () =>
            {
                KivoLoad.Instantiate("Particle_System_PoseUnlock_001", m_ButtonState.Node);
                KivoAudio.PlayOnTarget(Node, KivoAudioID.DU_Finish_Item_Click_115);
            }
        );
    }

    public void OnLockClick() => m_ButtonState.TryUnlock();

    protected void Slide(bool isShown, float seconds, Ease ease)
    {
        Tween.Cancel(m_PoseListParent);
        Tween.Cancel(m_ShutterParent);
        Tween.AnchoredX(m_PoseListParent, isShown ? 0 : -Away, seconds).Ease(ease);
        Tween.AnchoredX(m_ShutterParent, isShown ? 0 : Away, seconds).Ease(ease);
        Tween.Alpha(finder, isShown ? 1 : 0, seconds);
    }
}
