/*
 * Plays quick style, where no card is wrong: each pick is worn, scored and followed by the next
 * deal. When the rail is used up, CompleteOneMoreSuitOfDress slides the figure out, turns it into
 * the next model and deals again, or fires OnGameFinishAllDress after the last one. Two counts
 * steer all this: the number of picks is the step within a model, and CompleteAmount selects the
 * model, its rail and its score.
 */
using System.Collections;

namespace Hemline;

/// <summary>The game of quick style: one figure plays all models in turn. Whichever of four cards is picked, she wears it and it is scored.</summary>
public sealed class QuickStyleControl : StyleRunControl
{
    const float ModelX = .1f,
        ModelY = .24f,
        Offstage = 5,
        AdmireSeconds = .5f,
        SlideSeconds = .6f,
        WonSeconds = 1;

    [Inject]
    QuickStyleSceneData QuickStyleData = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    QuickStyleScoreBoard _scorePanel = null!;

    public Action? OnGameFinishAllDress;

    /// <summary>The picks for the model at hand, the oldest first.</summary>
    readonly List<KivoDressItemHolder> playerSelectedDressItemHolders = [];

    KivoRoleEntity? role;
    QuickStyleFtuePopup? ftuePopup;

    /// <summary>
    /// There is no separate counter: adding a pick moves the step on, and clearing the list starts
    /// again at 0.
    /// </summary>
    int Step => playerSelectedDressItemHolders.Count;
    List<string> Rail => QuickStyleData.Rail(QuickStyleData.CompleteAmount);
    /// <summary>
    /// Follows CompleteAmount, so everything owed to a model must be added before CompleteOutfit is
    /// called.
    /// </summary>
    QuickSyleModelScoreData Score => QuickStyleData.ModelScoreDatas[QuickStyleData.CompleteAmount];

    protected override void Begin()
    {
        UpdateNextRole();
        StartRoutine(GeneratwNewItems());
        if (!QuickStyleData.IsTutorialOver)
            StartRoutine(ShowGuide());
    }

    void UpdateNextRole()
    {
        Report(DDNAType.missionStarted);
        string id = QuickStyleData.Bean.ModelIds[QuickStyleData.CompleteAmount];
        List<string> bikini = [.. GameGLDConfig.MODEL_BIKINI_DRESS_IDS];
        // Later models reuse the figure, so its position is set only on creation; the slide after
        // this call brings it back to ModelX.
        if (role is not null)
        {
            role.BecomeModel(id, bikini);
            return;
        }
        role = roleControl.CreateModelRole("TimeLimitAnimator", id, bikini);
        role.Node.Position = new(ModelX, ModelY, 0);
    }

    IEnumerator GeneratwNewItems()
    {
        int cards = _itemPosTrans.Count;
        // The rail is one flat list, cut into a row for each step. With four cards, step 2 takes
        // entries 8 to 11, and GetRange throws if the rail is too short for a full row.
        yield return Deal(Rail.GetRange(Step * cards, cards));
        if (!QuickStyleData.IsTutorialOver)
        {
            yield return Wait.Seconds(TutorialDelay);
            // The first two deals leave the popup alone. From the third on, two picks have been
            // made and the next bubble is due.
            if (Step >= 2)
                ftuePopup.Live()?.GoOn();
        }
        _isReady = true;
    }

    protected override void OnPicked(FlipCard card)
    {
        _isReady = false;
        PutOn(role!, card.ItemHolder!);
        card.ShowWarning(true);
        CalculateStepScore(card.ItemHolder!);
        // CalculateStepScore has just added this pick, so Step includes it. A rail of 12 with four
        // cards is finished at the third pick; checking before the scoring would ask for a fourth
        // row.
        bool isDressed = Step >= Rail.Count / _itemPosTrans.Count;
        if (isDressed)
            Score.Bonus += QuickStyleData.Row.ModelFinishPoints;
        _scorePanel.UpdateScoreText(QuickStyleData.GetAllModelTotalScore());
        StartRoutine(isDressed ? CompleteOneMoreSuitOfDress() : GeneratwNewItems());
        ftuePopup.Live()?.HideGuide();
    }

    void CalculateStepScore(KivoDressItemHolder item)
    {
        playerSelectedDressItemHolders.Add(item);
        // The check receives all picks for this model so far, the newest last, and its results are
        // added to the running score. The board shows match and mismatch summed as one figure.
        var (match, mismatch, style) = GameGLDQuickStyleUnit.CheckHerFashionTaste(
            playerSelectedDressItemHolders,
            QuickStyleData.Row
        );
        Score.ColorMatchScore += match;
        Score.ColorMismatchScore += mismatch;
        Score.StyleScore += style;
        _scorePanel.UpdateStateDescText(match + mismatch, style);
    }

    IEnumerator CompleteOneMoreSuitOfDress()
    {
        // Report and the list of picks both belong to the model just finished, so they are dealt
        // with before CompleteOutfit.
        Report(DDNAType.missionCompleted);
        playerSelectedDressItemHolders.Clear();
        QuickStyleData.CompleteOutfit();
        if (QuickStyleData.IsGameWon)
        {
            Log.Plain("Quick style already complete！");
            using (TouchLock.Hold(this))
                yield return Wait.Seconds(WonSeconds);
            OnGameFinishAllDress?.Invoke();
            yield break;
        }
        yield return Wait.Seconds(AdmireSeconds);
        var leaving = Tween.MoveLocalX(role!.Node, Offstage, SlideSeconds).Ease(Ease.CubicIn);
        yield return Wait.Seconds(SlideSeconds);
        // The first slide is ended before the second begins, so that two tweens do not pull at the
        // same node.
        leaving.Cancel(finish: true);
        UpdateNextRole();
        Tween.MoveLocalX(role.Node, ModelX, SlideSeconds).Ease(Ease.CubicOut);
        _scorePanel.HideState();
        yield return GeneratwNewItems();
    }

    /// <summary>
    /// The number is CompleteAmount + 1 in two digits, straight after the mission id: the first
    /// model of mission 12 is "1201".
    /// </summary>
    void Report(DDNAType kind)
    {
        string id = $"{QuickStyleData.Bean.MissionID}{QuickStyleData.CompleteAmount + 1:D2}";
        DDNA.Send(kind, new() { ["missionID"] = id });
    }

    IEnumerator ShowGuide()
    {
        yield return Wait.Seconds(TutorialDelay);
        ftuePopup = QuickStyleFtuePopup.Create();
        ftuePopup?.OnFtueFinished = OnFtueFinished;
        ftuePopup?.FingerTransforms = _itemPosTrans;
        QuickStyleData.ReportTutorialStart();
    }

    protected override void OnDestroyed()
    {
        // The figure was made through roleControl with no parent given, so it is removed here by
        // hand.
        role.Live()?.Node.Destroy();
        base.OnDestroyed();
    }
}
