/*
 * Shows a brand's promotion on the queue's page through its stages. UpdateSelfieMission lays out
 * the page with the photo or the brand's emblem, and UpdateSelfieTime switches between the
 * countdown and the collect button. A watched video runs SelfieRvResult, which counts the reward
 * up and then collects as the button would. OnClickSelfie pays nothing itself: it closes the panel
 * and dispatches the signal that the avatar on the strip answers.
 */
using System.Collections;
using SkiaSharp;

namespace Hemline;

/// <summary>A brand's promotion: before its photo is taken, while it gathers likes, and when it pays.</summary>
public sealed partial class MissionQueuePanel
{
    const string SelfieVideo = "rvDoubleRewardSelfieCompleted";

    [Inject]
    InherentData InherentData = null!;

    [Bind]
    Label m_TextTimeSelfie = null!;

    [Bind]
    Label m_TextTimeSelfieCd = null!;

    [Bind]
    Tape m_SelfieTape = null!;

    /// <summary>One of these cards is on the page: the countdown, or the word that the brand has paid.</summary>
    [Bind]
    Node m_SelfieCountdown = null!;

    [Bind]
    Node m_SelfiePaid = null!;

    [Bind]
    Button m_AbTestBtnCollect = null!;

    [Bind]
    Node m_BtnDebugNow = null!;

    [Bind]
    RvButtonStateControl m_SelfieRvButtonStateControl = null!;

    bool isSendSelfieRv;

    /// <summary>The brand shelf starts a selfie in its own way.</summary>
    public Action? OnSelfieBtnClick;

    void UpdateSelfieMission(SelfieBean selfie)
    {
        bool taken = selfie.State == SelfieState.Selfie;
        ChangeState(
            taken ? State.SelfieCd : State.SelfieContent,
            selfie.MissionName,
            MissionLooks.For(CatalogsDataExtension.GetBrandShowName(selfie.SelectBrandID))
        );
        ShowRewards(("cash", selfie.RewardCoins));
        if (!taken)
            m_Rewards[0].Value = "+" + m_Rewards[0].Value;
        m_TextTimeSelfie.Value = TimeSpan.FromSeconds(selfie.ExpiredTime).toCdLabel();
        ShowStart("game_txt_common_selfie");
        // The photo is looked for only once it has been taken; if it can't be shown, the brand's
        // emblem fills the place.
        if (!taken || !UpdateSelfieRawImage(selfie))
            Show(
                m_Emblem,
                "shelt/shelt_" + CatalogsDataExtension.GetBrandResName(selfie.SelectBrandID)
            );
        if (!taken || isSendSelfieRv || !m_RvButtonStateControl.IsLocked)
            return;
        isSendSelfieRv = true;
        DDNA.RvImpression(VideoOrigin, SelfieVideo);
    }

    /// <summary>False when the photo is lost.</summary>
    bool UpdateSelfieRawImage(SelfieBean selfie)
    {
        // In order of preference: the photo made for the panel, then the general one. Names that
        // are null drop out.
        string?[] names = [selfie.photoFileNamePanel, selfie.photoFileName];
        var files = names.OfType<string>().Select(GameGLDRoleProfileUnit.PhotoFile);
        if (
            m_Picture.Picture is null
            && files.FirstOrDefault(File.Exists) is { } file
            && SKImage.FromEncodedData(file) is { } photo
        )
        {
            m_Picture.Picture = new BitmapPicture(photo);
            // The height stays and the width follows the photo: 600 by 800 in a box 400 high
            // becomes 300 wide.
            m_Picture.Node.Box!.Width = m_Picture.Node.Box.Height * photo.Width / photo.Height;
        }
        return m_Picture.Node.Active = m_Picture.Picture is not null;
    }

    void UpdateSelfieTime(SelfieBean selfie)
    {
        // A selfie without a timer counts as due, because null is not false.
        bool due = selfie.Timer?.IsTargetReached != false;
        m_SelfiePaid.Active = due;
        m_SelfieCountdown.Active = !due;
        m_BtnDebugNow.Active = !due && GameGlobalData.IsDebugUiVisible;
        m_TextTimeSelfieCd.Value = selfie.TimeLeft().toCdLabel();
        m_SelfieTape.Amount = selfie.Progress();
        // While the doubled reward counts up, isLeaving locks this button and hides the video's,
        // so the player can't collect in between.
        m_AbTestBtnCollect.Interactable = due && !isLeaving;
        m_SelfieRvButtonStateControl.Node.Active = due && !isLeaving && !selfie.IsSelfieRvWatched;
    }

    void StartSelfie(SelfieBean selfie)
    {
        // In the shelf's own scene its handler takes over; from elsewhere the mode opens the
        // scene.
        if (GlobalData.CurSceneID == KivoSceneID.Shelt)
            OnSelfieBtnClick?.Invoke();
        else
            ModeScreens.Open(selfie);
    }

    void OnClickSelfieCdNow()
    {
        if (curMission is SelfieBean { State: SelfieState.Selfie } selfie)
            GLDControl.TimerUnit.FinishTimer(selfie.TimerID, save: true);
    }

    void OnClickDouble() => m_SelfieRvButtonStateControl.TryUnlock();

    void SelfieRvResult()
    {
        if (curMission is not SelfieBean selfie)
            return;
        // The watched flag has to be set before collecting, as the payout reads it to double the
        // coins.
        selfie.IsSelfieRvWatched = isLeaving = true;
        VideoOffer.Celebrate(m_AbTestBtnCollect.Node);
        StartRoutine(IncreaseEnergyNum(selfie.RewardCoins));
    }

    IEnumerator IncreaseEnergyNum(int reward)
    {
        KivoLoad.Instantiate("Particle_IncreaseNum", m_Rewards[0].Node);
        yield return Wait.Seconds(1);
        KivoAudio.PlayOnTarget(m_Rewards[0].Node, KivoAudioID.Coin_Counter_114);
        // Changes only the figure on the page, for instance 200 to 400; the coins are booked at
        // collection.
        Moves.Count(m_Rewards[0], reward, reward * 2, seconds: 1);
        // Longer than the count of one second, so the final sum can be read before the panel
        // closes.
        yield return Wait.Seconds(1.5);
        OnClickSelfie();
    }

    void OnClickSelfie()
    {
        CloseBtnClick();
        InherentData.CollectSelfieMission.Dispatch();
    }
}
