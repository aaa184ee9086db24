/*
 * Runs an outfit battle as a chain of screens picked by the stored Battle.State: dressing, makeup,
 * venue, duel, result, board. Begin enters the chain at that state, the loaders open their screen
 * and store their state through ChangeMissionState, and the callbacks of the screens lead on to
 * the next loader. The duel's result splits into ShowWin and ShowLoss, which both come to the rank
 * board unless a second chance restarts the battle. The board's reward event finishes the mission,
 * and closing the board runs LoadPostDialog.
 */
using System.Numerics;

namespace Hemline;

/// <summary>An outfit battle from the catalogs to the board. Every step is saved as it begins, and a later visit goes on there.</summary>
public sealed class OutfitSceneManager : ChallengeScene
{
    const float ResultSeconds = 3;

    static readonly Vector3 VenueView = new(.2f, 1.25f, 4.05f),
        VenueAngles = new(7.6f, 180, 0);

    [Bind]
    DuelStage stage = null!;

    protected override DDNASceneName Place => DDNASceneName.Outfit_scene;
    protected override ChallengeMission? Running => Unit.CurBean;
    GameGLDOutfitUnit Unit => GLDControl.OutfitUnit;
    OutfitBean Battle => (OutfitBean)Challenge!;

    protected override void Begin()
    {
        switch (Battle.State)
        {
            case OutfitState.Accept or OutfitState.Dressup:
                LoadDressView("Prefab_OutfitCatalogs", LoadMakeupPopup);
                ChangeMissionState(OutfitState.Dressup);
                break;
            case OutfitState.Makeup:
                LoadMakeupPopup();
                break;
            case OutfitState.SelectVenue:
                LoadVenuePopup();
                break;
            case OutfitState.PK:
                LoadPKPopup();
                break;
            case OutfitState.Rank:
                LoadRankPopup();
                break;
        }
    }

    void ChangeMissionState(OutfitState state)
    {
        // Going on at a stored state runs the same loader again, so an unchanged state returns
        // here without another save.
        if (Battle.State == state)
            return;
        Battle.State = state;
        GLDControl.SaveState2();
    }

    void LoadMakeupPopup()
    {
        OutfitMakeupPopupView.Create()?.CameraFollow = rig;
        ChangeMissionState(OutfitState.Makeup);
    }

    protected override void OnPopupClose(string popupKey)
    {
        switch (popupKey)
        {
            case OutfitMakeupPopupView.Key:
                After(StepPause, LoadVenuePopup);
                break;
            case "GoToMakeup":
                LoadMakeupPopup();
                break;
            case "GoToVenue":
                LoadVenuePopup();
                break;
        }
    }

    void LoadVenuePopup()
    {
        Glide(VenueView, VenueAngles, aside: true);
        var popup = OutfitSelectVenuePopup.Create();
        // IsContinued is read when the popup closes, not when it is created: Continue leads to the
        // duel, a plain close back to makeup, which also puts the state back.
        popup.onClose = () => After(0, popup.IsContinued ? LoadPKPopup : LoadMakeupPopup);
        ChangeMissionState(OutfitState.SelectVenue);
    }

    void GoToVenue()
    {
        m_MainCamera.Enabled = false;
        stage.Show(Her, Battle.SelectBgIndex);
    }

    void LoadPKPopup()
    {
        GoToVenue();
        OutfitPKPopup.Create(Battle, Her, stage).ClosePopupClickEvent += PkResult;
        ChangeMissionState(OutfitState.PK);
    }

    void PkResult(bool hasWon)
    {
        KivoAudio.PlaySound(hasWon ? "sound_effect/outfit_win" : "sound_effect/outfit_lose");
        Her.Animation.Play(hasWon ? "win" : "lose");
        After(ResultSeconds, hasWon ? ShowWin : ShowLoss);
    }

    void ShowWin()
    {
        Idle();
        var popup = OutfitSuccessPopup.Create(Battle);
        // A win moves to Rank only as the prize is booked. Until then the state stays PK, so a
        // player who leaves plays the duel again on her next visit.
        popup.PKRewardEvent += () => ChangeMissionState(OutfitState.Rank);
        popup.onClose = () => After(0, LoadRankPopup);
    }

    void ShowLoss()
    {
        Idle();
        // A loss has no prize to wait for, so Rank is stored before the popup opens, and a player
        // who leaves now comes back to the board.
        ChangeMissionState(OutfitState.Rank);
        ChallengeReport.Achievement("2", "OutfitBattle");
        // The second chance sets IsEntryViaRv, so a repeated battle that is lost again goes
        // straight to the board.
        OutifitFailPopup.Create(Battle).onClose = () =>
            After(0, Unit.OutfitData.IsEntryViaRv ? LoadRankPopup : OfferSecondChance);
    }

    void OfferSecondChance() =>
        OutfitSecondChancePopup.Create().onClose = () => After(0, LoadRankPopup);

    void LoadRankPopup()
    {
        // A visit that goes on at Rank has not come through the duel, so the venue is set up here
        // too.
        GoToVenue();
        stage.MakeRoomForBoard();
        var board = OutfitRankPopup.Create(Battle);
        board.RankRewardEvent += OutfitRankPopupReward;
        board.onClose = LoadPostDialog;
    }

    void OutfitRankPopupReward()
    {
        Battle.State = OutfitState.Finish;
        Unit.FinishMission(true);
        GLDControl.AchievementUnit.ChangeProgress(AchievementType.OOTDMission, null, save: true);
        Unit.StartOutfitCoolDownTimer();
    }

    protected override void OnCall()
    {
        stage.Hide();
        m_MainCamera.Enabled = true;
    }
}
