using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The phone after four selfies. The chosen one goes into the gallery and is posted, and the wait for the result begins.</summary>
public sealed class OotdSelfiePreviewPopup : PhotoPostPopup
{
    const float SlideSeconds = .3f,
        GrowSeconds = .5f,
        Aside = -200;

    [Inject]
    OotdData? OotdData;

    /// <summary>The card beside the phone, and the time on it.</summary>
    [Bind]
    Node _ootdChallengeAcceptControl = null!;

    [Bind]
    Countdown m_TxtTime = null!;

    protected override List<Picture> Shots => OotdData?.selfiePhotoSprites ?? [];

    public static OotdSelfiePreviewPopup Create() =>
        ShowPopup<OotdSelfiePreviewPopup>("Prefab_OotdSelfiePreviewPopup")!;

    protected override void OnPost()
    {
        KivoMainController.Instance.StartRoutine(Post(GLDControl.OotdUnit, Chosen.Texture));
        DDNA.Click("btnSelectPhoto", "OOTD_Selife_scene");
        if (GLDControl.OotdUnit.CurBean is not { } ootd)
            return;
        m_ShareText.Value = Language.Quoted(ootd.Name);
        m_LikesText.Value = $"{ootd.rankTargetScore}";
        m_TxtTime.Timer = ootd.Timer;
        Tween
            .AnchoredX(m_ScaleParent!, Aside, SlideSeconds)
            .Ease(Ease.QuartInOut)
            .Done(ShowOotdChallengeAccept);
    }

    /// <summary>The photo and the post are one save. A photo that cannot be written is no reason not to post.</summary>
    static IEnumerator Post(GameGldOotdUnit unit, Texture selfie)
    {
        yield return PhoneAlbum.File(PhoneAlbum.NewPost(likes: 0), selfie, filed: Accept);
        Accept();

        void Accept()
        {
            if (unit.CurBean is { } ootd)
                unit.ChallengeAccept(ootd);
        }
    }

    void ShowOotdChallengeAccept()
    {
        _ootdChallengeAcceptControl.Scale = Vector3.Zero;
        _ootdChallengeAcceptControl.Active = true;
        Tween.Scale(_ootdChallengeAcceptControl, 1, GrowSeconds).Ease(Ease.BackOut);
    }

    public override void CloseBtnClick()
    {
        if (GLDControl.OotdUnit.OotdOverallData is { IsNotiOsPopupShowed: false } marks)
        {
            marks.IsNotiOsPopupShowed = true;
            GLDControl.SaveState();
        }
        base.CloseBtnClick();
    }
}
