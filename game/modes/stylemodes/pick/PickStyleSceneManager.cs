/*
 * Leads a pick-style scene from its preparation to its ending. Prepare brings in the mannequin and
 * loads the phone, which opens the cover once its photos are taken; Begin loads the card game and
 * shows the phone. A win leads to the reward popup, and running out of time to a choice between a
 * restart and the rewards. A restart discards game and phone, resets the data and reaches Begin
 * again through the same photo callback.
 */
using System.Collections;

namespace Hemline;

/// <summary>The scene of a pick-style run: the mannequin, the phone with the photos, and the two ways in which an attempt ends.</summary>
public sealed class PickStyleSceneManager : StyleRunSceneManager
{
    const float PopupDelay = 1,
        RestartDelay = 1;

    [Inject]
    PickStyleData PickStyleData = null!;

    PickStylePhoneControl phone = null!;

    protected override void Prepare()
    {
        PickStyleRoleRendererTextureControl.Init(PickStyleData, roleControl);
        KeepPieces(Enumerable.Range(0, PickStyleData.TotalAmount).SelectMany(PickStyleData.Outfit));
        PreloadPhone(OpenCover);
    }

    void PreloadPhone(Action ready)
    {
        phone = Load<PickStylePhoneControl>("PickStylePhoneView");
        // The phone calls this at the end of a photo session that takes several frames, so setting
        // it right after the load is early enough.
        phone.PhotoEndAction = ready;
    }

    protected override void Begin()
    {
        LoadPlay<PickStyleControl>().OnGameWon = OnGameWon;
        phone.Show();
    }

    /// <summary>The screen is locked until the popup has booked the prizes, so that nobody leaves them behind.</summary>
    void OnGameWon()
    {
        Timer!.OnGameWon();
        SendDDNAMissionCompleted();
        StartRoutine(ShowRewardSoon());
    }

    IEnumerator ShowRewardSoon()
    {
        // The lock covers only the wait. The popup is created straight after its release, in the
        // same step of the routine.
        using (TouchLock.Hold(this))
            yield return Wait.Seconds(PopupDelay);
        ShowFullReward();
    }

    protected override void ShowFullReward() =>
        PickStyleAllDonePopup.Create()?.OnRewardEndAction = EnterNextScene;

    protected override void OnTimesUp()
    {
        if (PickStyleTimesUpPopup.Create() is not { } popup)
            return;
        popup.OnRestartGameAction = () => StartRoutine(OnRestartGame());
        popup.OnRewardEndAction = () =>
        {
            // After a time-out the run is reported as completed only when the player goes on with
            // the rewards; choosing a restart sends nothing here.
            SendDDNAMissionCompleted();
            EnterNextScene();
        };
    }

    /// <summary>The second attempt begins when its photos are taken.</summary>
    IEnumerator OnRestartGame()
    {
        // The order matters: the phone goes before Reset frees the pictures it shows, and Reset
        // runs before ResetModel, which poses the mannequin for outfit CompleteAmount.
        UnloadPlay();
        phone.Unload();
        yield return Wait.Seconds(RestartDelay);
        PickStyleData.Reset();
        yield return PickStyleRoleRendererTextureControl.ResetModel(PickStyleData);
        PreloadPhone(Begin);
    }

    /// <summary>
    /// Reports the run as a whole with its stars, whereas PickStyleControl sends the same event
    /// type for each outfit. Without a timer the remaining time is 0.
    /// </summary>
    void SendDDNAMissionCompleted()
    {
        Dictionary<string, object?> stars = new()
        {
            ["itemAmount"] = PickStyleData.RewardStars,
            ["itemName"] = "stars",
            ["itemType"] = "stars",
        };
        DDNA.Send(
            DDNAType.missionCompleted,
            new()
            {
                ["remainingTime"] = Timer?.GetRemainTime() ?? 0,
                ["missionTime"] = PickStyleData.TotalTimeLength,
                ["tItems"] = new List<Dictionary<string, object?>> { new() { ["item"] = stars } },
            }
        );
    }

    protected override void PlayEnd()
    {
        base.PlayEnd();
        // A restart frees its photos through Reset; this frees those of the last attempt.
        Photos.Free(PickStyleData.StylePhotos);
    }
}
