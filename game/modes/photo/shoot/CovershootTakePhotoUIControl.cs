/*
 * Fills the pose panel of a client's shoot, slides it in and out, and guides a player whose stored
 * guide step is still 0. For her, ShowUI points a hand at the first pose; choosing a pose stores
 * step 1 and moves the hand to the shutter, where taking a photo removes it.
 */
namespace Hemline;

/// <summary>The poses of the client's venue and the shutter. In the player's first shoot a hand shows her one, and then the other.</summary>
public sealed class CovershootTakePhotoUIControl : PosePanel
{
    public const float SlideSeconds = .4f;

    [Inject]
    CovershootData? covershootData;

    [Inject]
    GameGlobalData GlobalData = null!;

    KVGuideManager? guideManager;

    protected override void Start()
    {
        base.Start();
        // Without a mission row there is no venue to choose poses by, so the panel gets neither
        // poses nor a lock.
        if (covershootData is null || GlobalData.CurMissionBean?.ConfigBean is not { } row)
            return;
        AddPoses(
            GlobalData.isDoubleDateContest
                ? covershootData.GetDoubleDatePoseItemlist()
                : covershootData.GetPoseItemlist(row.VenueType)
        );
        InitLock("cover_shoot_pose_rv", row.VenueType.GetVenueName(), "rvVenue");
    }

    static KVGuideManager PointAt(Node button) =>
        KVGuideManager.Create(button).ShowHandClick(button.WorldPosition);

    public void ShowUI()
    {
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        Slide(true, SlideSeconds, Ease.BackOut);
        // The list pattern needs at least one child: an empty grid gets no hand.
        if (
            CovershootData.GetCoverShootGuideStep() == 0
            && m_GridLayout.Children is [var first, ..]
        )
            guideManager = PointAt(first);
    }

    public void HideUI()
    {
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Hide_104);
        Slide(false, SlideSeconds, Ease.BackOut);
    }

    protected override void OnPose(string animName)
    {
        if (CovershootData.GetCoverShootGuideStep() != 0)
            return;
        CovershootData.SetCoverShootGuideStep(1);
        guideManager.Live()?.Node.Destroy();
        var hand = PointAt(Shutter.Node);
        Shutter.PerTakeAction = () => hand.Live()?.Node.Destroy();
    }

    protected override void OnDestroyed()
    {
        // The field is never set back to null, so it tells that a hand was shown even if no pose
        // was chosen, and leaving then ends the guide too.
        if (guideManager is not null) // the hand comes in one shoot only
            CovershootData.SetCoverShootGuideStep(1);
        base.OnDestroyed();
    }
}
