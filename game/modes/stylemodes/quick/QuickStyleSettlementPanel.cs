/*
 * Sums up a finished run line by line, fills a star bar and opens the popup with the prizes. Init
 * reads the scores and fixes the total and the stars before anything moves. ShowUIEffect then only
 * plays that result: the lines come in, and the bar and the number rise together. Collect can cut
 * in at any time after the opening and chooses the next popup by the stored stars.
 */
using System.Collections;

namespace Hemline;

/// <summary>The score sheet of quick style. It fixes the stars, counts the total up, and leads to the popup that pays.</summary>
public sealed class QuickStyleSettlementPanel : GameGenericPopupBase
{
    const float LineSeconds = .5f,
        LineGap = .15f,
        TwoStars = .4f,
        ThreeStars = .76f,
        Top = 1.2f;

    /// <summary>Where on the bar each star lights up, and how it sounds.</summary>
    static readonly (float Mark, string Sound)[] stars =
    [
        (0, "sound_effect/new_coin"),
        (TwoStars, "sound_effect/tap_collect"),
        (ThreeStars, "sound_effect/1.18"),
    ];

    [Inject]
    QuickStyleSceneData QuickStyleData = null!;

    [Bind]
    Node m_ItemGrid = null!;

    [Bind]
    Label _totalScoreText = null!,
        m_TwoStarPoint = null!,
        m_ThreeStarPoint = null!;

    /// <summary>
    /// Paired with the stars table by position, so their order must be that of the marks.
    /// </summary>
    [Bind]
    List<Node> _starsGoldenLook = [];

    [Bind]
    Tape m_StarFillImage = null!;

    readonly List<QuickStyleModelScoreItemControl> scoreItems = [];
    int totalScore;
    /// <summary>
    /// The button, the back key and the debug press all reach Collect, and only the first may open
    /// a popup.
    /// </summary>
    bool isCollected;

    public static QuickStyleSettlementPanel? Create() =>
        MBPopup.Create<QuickStyleSettlementPanel>("Prefab_QuickStyleSettlementPanel");

    /// <summary>
    /// One star is the least, even for a negative total. The three-star test comes first, so
    /// point3Star should not be below point2Star.
    /// </summary>
    public static int StarsFor(int total, QuickStyleConfigBean row) =>
        total >= row.point3Star ? 3
        : total >= row.point2Star ? 2
        : 1;

    /// <summary>How far a total fills the bar. Each stretch between two stars has a scale of its own.</summary>
    public static float FillFor(int total, QuickStyleConfigBean row)
    {
        // The end of the last stretch is 1.2 times the three-star points, but at least one point
        // above them. With 4 points, 4.8 is cut to 4, and the stretch would have no length to
        // divide by.
        int maxValue = Math.Max((int)(row.point3Star * 1.2), row.point3Star + 1);
        // With stars at 100 and 200 points, a total of 150 is halfway through the second stretch:
        // .4 + .5 * .36 = .58. A total of 220 is halfway from 200 to 240 and gives .76 + .5 * .44
        // = .98.
        return StarsFor(total, row) switch
        {
            1 => Between(0, row.point2Star, 0, TwoStars),
            2 => Between(row.point2Star, row.point3Star, TwoStars, ThreeStars),
            _ => total <= maxValue ? Between(row.point3Star, maxValue, ThreeStars, Top) : 1,
        };

        // The cast to float comes before the division, which would otherwise cut the fraction to a
        // whole number.
        float Between(int least, int most, float from, float to) =>
            from + (float)(total - least) / (most - least) * (to - from);
    }

    protected override void Init()
    {
        base.Init();
        if (!IsRegistered)
            return;
        var row = QuickStyleData.Row;
        m_TwoStarPoint.Value = $"{row.point2Star}";
        m_ThreeStarPoint.Value = $"{row.point3Star}";
        foreach (var score in QuickStyleData.ModelScoreDatas)
        {
            var line = QuickStyleModelScoreItemControl.Create(m_ItemGrid);
            line.Init(score, QuickStyleData.Bean.ModelIds[score.ModelIndex]);
            scoreItems.Add(line);
        }
        totalScore = QuickStyleData.GetAllModelTotalScore();
        // A positive total starts at 0 and is counted up later; a negative one is written at once,
        // as no count follows.
        _totalScoreText.Value = $"{Math.Min(0, totalScore)}";
        // Stored before the effects, so an early Collect still finds the right stars.
        QuickStyleData.RewardStars = StarsFor(totalScore, row);
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        StartRoutine(ShowUIEffect());
        StartRoutine(GameDebugAutoMission.PressOn(Collect));
    }

    IEnumerator ShowUIEffect()
    {
        foreach (var line in scoreItems)
        {
            line.PlayEnterEffect(LineSeconds);
            KivoAudio.PlayOnTarget(line.Node, "sound_effect/collect_fly_to_bar");
            yield return Wait.Seconds(LineGap);
        }
        yield return Wait.Seconds(LineSeconds + LineGap * (scoreItems.Count - 1));
        // The first star's mark is 0, so this lights it for every total, also for one that ends
        // the routine below.
        FillBar(0);
        if (totalScore <= 0)
            yield break;
        float target = FillFor(totalScore, QuickStyleData.Row);
        // A full bar takes two seconds, and .58 of it takes 1.16. The number uses the same time,
        // so both stop together.
        float seconds = 2 * target;
        Tween.Value(this, 0, target, seconds, FillBar);
        KivoAudio.PlayOnTarget(_totalScoreText.Node, KivoAudioID.Coin_Counter_114);
        Tween
            .Value(this, 0, totalScore, seconds, sum => _totalScoreText.Value = $"{(int)sum}")
            .Done(() => KivoAudio.StopOnTarget(_totalScoreText.Node));
    }

    void FillBar(float fill)
    {
        // The fill may reach 1.2, but the picture is full at 1.
        m_StarFillImage.Amount = Math.Min(1, fill);
        // This runs at each step of the tween; a star that is already active is passed over, so it
        // does not sound again.
        foreach (var (star, (mark, sound)) in _starsGoldenLook.Zip(stars))
            if (fill >= mark && !star.Active)
            {
                KivoAudio.PlaySound(sound);
                StartRoutine(PlayStarEffect(star));
            }
    }

    static IEnumerator PlayStarEffect(Node star)
    {
        star.Active = true;
        Tween.Scale(star, 1.4f, .25f).Ease(Ease.CubicOut);
        yield return Wait.Seconds(.25f);
        Tween.Scale(star, 1, .25f);
    }

    void Collect()
    {
        if (isCollected)
            return;
        isCollected = true;
        CloseBtnClick();
        if (QuickStyleData.RewardStars < 3)
            QuickStyleTimesUpPopup.Create();
        else
            QuickStyleAllDonePopup.Create();
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "QuickStyleCollect")
            Collect();
    }

    protected override bool OnBackButtonPress()
    {
        Collect();
        return true;
    }
}
