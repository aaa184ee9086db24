/*
 * Runs quick style from the line-up to the exit. Prepare loads the stage and the clothes behind
 * the cover, and the start button then sets off the camera dive that swaps the stage for the game.
 * The game ends when all models are dressed or the time is up, and both ways lead to the score
 * sheet. After that the keys of closing popups decide between leaving and a second attempt.
 * QuickStyleData carries scores and remaining time through all of this, and PlayQuickStyle resets
 * it before each attempt.
 */
using System.Collections;

namespace Hemline;

/// <summary>The scene of a quick-style run: the line of models, the dive into the game, the score sheet, and what follows its popups.</summary>
public sealed class QuickStyleSceneManager : StyleRunSceneManager
{
    /// <summary>
    /// CloseUp is the local Z the camera dives to, and DiveSeconds is also halved for the white to
    /// clear again.
    /// </summary>
    const float DiveSeconds = 1.2f,
        CloseUp = 2,
        PopupPause = .3f,
        ReplayDelay = .8f;

    /// <summary>Where the camera stands during the game. In a narrow window the cards come closer to the model.</summary>
    static float TableX => GameGlobalData.isPad ? .22f : 0;

    [Inject]
    QuickStyleSceneData QuickStyleData = null!;

    [Bind]
    Fade whiteImage = null!;

    /// <summary>The room of the line-up, and the podium of the game.</summary>
    [Bind]
    Node mainBuilding = null!,
        podium = null!;

    /// <summary>
    /// Set in Prepare and destroyed by ClearStage, so later code has to ask Live() before it uses
    /// the stage.
    /// </summary>
    QuickStyleShowControl stage = null!;

    protected override void Prepare()
    {
        stage = Load<QuickStyleShowControl>("Prefab_QuickStyleShowControl");
        stage.OnStartGameClickEvent += () => StartRoutine(PlayStartGameEffect());
        StartRoutine(LoadPieces());
    }

    /// <summary>Reads the run's pieces behind the cover, one rail in a frame.</summary>
    IEnumerator LoadPieces()
    {
        // Only the rails that will be played are read; the cover opens after the last of them.
        for (int model = 0; model < QuickStyleData.TotalAmount; model++)
        {
            yield return null;
            KeepPieces(QuickStyleData.Rail(model));
        }
        OpenCover();
    }

    protected override void Begin() => stage.StartEnterAnimtion();

    IEnumerator PlayStartGameEffect()
    {
        var camera = KivoMainController.MainCamera!.Node;
        // Taken before the dive moves the camera, so Y and Z are those of the line-up and only X
        // changes.
        var playPosition = camera.Position with { X = TableX };
        whiteImage.Node.Active = true;
        Tween.MoveLocalZ(camera, CloseUp, DiveSeconds).Ease(Ease.CubicIn);
        Tween.Alpha(whiteImage, 1, DiveSeconds).Ease(Ease.CubicIn);
        yield return Wait.Seconds(DiveSeconds);
        // The swap waits until the white is opaque, so the player does not see the room vanish.
        ClearStage();
        yield return null;
        // A dive tween that is still alive would overwrite the position set next.
        Tween.Cancel(camera);
        camera.Position = playPosition;
        PlayQuickStyle();
        // The white stays until the world is seen whole, then clears in half the time of the dive.
        yield return KivoWait.UntilSeenWhole(World);
        Tween.Alpha(whiteImage, 0, DiveSeconds / 2).Ease(Ease.CubicOut);
        yield return Wait.Seconds(DiveSeconds / 2);
        whiteImage.Node.Active = false;
    }

    /// <summary>
    /// Works once per scene, because the room and the stage are destroyed and not hidden. A second
    /// attempt therefore calls PlayQuickStyle directly.
    /// </summary>
    void ClearStage()
    {
        mainBuilding.Destroy();
        stage.Node.Destroy();
        podium.Active = true;
    }

    /// <summary>Begins the game at once and for free, for developers.</summary>
    public void DebugSkipStage()
    {
        // A dead stage means the game has begun, and an active white image means the dive is
        // running and will clear the stage itself.
        if (stage.Live() is null || whiteImage.Node.Active)
            return;
        ClearStage();
        KivoMainController.MainCamera!.Node.Position.X = TableX;
        PlayQuickStyle();
    }

    /// <summary>
    /// The reset comes first, so the new game starts with an empty score for each model and not
    /// with those of the last attempt.
    /// </summary>
    void PlayQuickStyle()
    {
        QuickStyleData.Reset();
        LoadPlay<QuickStyleControl>().OnGameFinishAllDress = ShowSettlementPanel;
    }

    protected override void OnTimesUp() => ShowSettlementPanel();

    void ShowSettlementPanel()
    {
        // Kept now because the closing sheet unloads the game, while the report in Leave still
        // needs the number. Without a timer it is 0.
        QuickStyleData.remainTimeLength = Timer?.GetRemainTime() ?? 0;
        QuickStyleSettlementPanel.Create()?.onClose = UnloadPlay; // or she stands there half dressed again after the prizes
    }

    protected override void ShowFullReward() => QuickStyleAllDonePopup.Create();

    /// <summary>
    /// StyleTimesUpPopup builds the second key from the run's mode when the video has been watched.
    /// Other keys lead nowhere here.
    /// </summary>
    protected override void OnPopupClose(string popupKey)
    {
        if (popupKey == "QuickStyleCollect")
            StartRoutine(Leave());
        else if (popupKey == "QuickStyle_WatchedRv")
            StartRoutine(OnReplayGame());
    }

    IEnumerator Leave()
    {
        SendDDNAMissionCompleted();
        using (TouchLock.Hold(this))
            yield return Wait.Seconds(PopupPause);
        OnBackButtonClick();
    }

    /// <summary>
    /// The new game begins 1.1 seconds after the popup closes, .3 of them with touches locked.
    /// </summary>
    IEnumerator OnReplayGame()
    {
        using (TouchLock.Hold(this))
            yield return Wait.Seconds(PopupPause);
        yield return Wait.Seconds(ReplayDelay);
        PlayQuickStyle();
    }

    void SendDDNAMissionCompleted()
    {
        var (run, row, scores) = (
            QuickStyleData,
            QuickStyleData.Row,
            QuickStyleData.ModelScoreDatas
        );
        // The scores hold points, not picks, so Times divides each sum by the points of one pick.
        // A sum of 30 at 10 each is 3 picks, and -15 at -5 each is 3 as well. A value of 0 in the
        // table gives 0 and avoids a division by zero.
        int matched = scores.Sum(static model => model.ColorMatchScore);
        int mismatched = scores.Sum(static model => model.ColorMismatchScore);
        DDNA.Send(
            DDNAType.missionCompleted,
            new()
            {
                ["remainingTime"] = run.remainTimeLength,
                ["missionTime"] = run.TotalTimeLength,
                ["qsNumberOfPointsEarned"] = run.GetAllModelTotalScore(),
                ["qsNnumberOfModelsCompleted"] = run.CompleteAmount,
                ["qsNumberOfColorsMatched"] = Times(matched, row.ColorMatchPoints),
                ["qsNumberOfColorsMismatched"] = Times(mismatched, row.ColorMismatchPoints),
                ["qsNumberOfStylesMatched"] = Times(
                    run.GetTotalStyleMathScore(),
                    row.StyleMatchPoints
                ),
                ["attemptNumber"] = run.IsEntryViaRv ? 2 : 1,
                ["tItems"] = new List<object>(),
            }
        );

        static int Times(int sum, int each) => each == 0 ? 0 : sum / each;
    }
}
