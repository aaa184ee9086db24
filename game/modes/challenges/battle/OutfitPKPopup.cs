/*
 * Plays the duel as one routine: it creates the rival, brings her onto the stage, scores both
 * looks, counts them style by style and stores the result. Play leads, Turn handles one style, and
 * CountAndGather moves its points into the bars of the two DuelSides. The waits are matched to the
 * tweens of DuelSide and DuelStage, so a duration changed there has to be matched here. Leaving by
 * the back key stops the routine before anything is written to the battle.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The duel: the rival comes, and both looks are counted style by style. Nothing is stored before the last style has been counted.</summary>
public sealed class OutfitPKPopup : GameGenericPopupBase
{
    const float Beat = DuelSide.CountSeconds,
        FlightSeconds = .83f,
        BestFill = .9f;

    /// <summary>The rival stands where no camera but her own sees her.</summary>
    static readonly Vector3 Elsewhere = new(-100, 0, 0);

    /// <summary>
    /// The order in which the styles are counted. A style missing here would get no card, and its
    /// points would not reach the bars.
    /// </summary>
    static readonly OutfitStyleID[] turns =
    [
        OutfitStyleID.Simple,
        OutfitStyleID.Elegant,
        OutfitStyleID.Sexy,
        OutfitStyleID.Trendy,
        OutfitStyleID.Cute,
    ];

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    SewnLabel m_NameText = null!;

    [Bind]
    Node m_ScoreObj = null!,
        m_PkObj = null!,
        m_BonusObj = null!;

    [Bind]
    DuelSide left = null!,
        right = null!;
    KivoRoleEntity? npc;
    /// <summary>
    /// Kept so that the back key can stop the duel.
    /// </summary>
    Routine? playing;

    /// <summary>Hears whether the player has won, once her score and her place are saved.</summary>
    public event Action<bool>? ClosePopupClickEvent;

    public static OutfitPKPopup Create(OutfitBean battle, KivoRoleEntity her, DuelStage stage)
    {
        var popup = ShowPopup<OutfitPKPopup>("Prefab_OutfitPkPopup")!;
        popup.playing = popup.StartRoutine(popup.Play(battle, her, stage));
        return popup;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Resources.PutOffTrim();
    }

    IEnumerator Play(OutfitBean battle, KivoRoleEntity her, DuelStage stage)
    {
        var row = battle.ConfigBean!;
        m_NameText.Value = battle.Name;
        DuelAnimationData.BeginPlayer(her);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(her);
        var rival = GLDControl.OutfitUnit.GetOutfitNpcById(row.NpcId) ?? new();
        npc = CreateRival(rival);
        yield return null; // until both stand on their heels
        stage.BringIn(npc, (int)rival.BackgroundId);
        // One second, which outlasts the stage's slide of .7 seconds, so both stand in place
        // before the score appears.
        yield return Wait.Seconds(2 * Beat);

        StyleScore mine = ScoreOf(her, row),
            hers = ScoreOf(npc, row);
        m_ScoreObj.Active = true;
        Moves.Pop(m_PkObj);
        // Both sides get the same full score, so their bars can be compared. With totals of 450
        // and 360 it is about 500, and a gathered 450 fills nine tenths. Two totals of 0 give 0,
        // which DuelSide draws as an empty bar.
        Both(side => side.Begin((int)(Math.Max(mine.Total, hers.Total) / BestFill)));
        yield return Wait.Seconds(1);
        foreach (var style in turns)
            yield return Turn(style, mine.Of(style), hers.Of(style), row.StyleIds.Contains(style));

        m_ScoreObj.Active = false;
        Tween.AnchoredY(m_NameText.Node, 150, Beat).Ease(Ease.CubicOut);
        stage.SendOff();
        yield return Wait.Seconds(Beat);
        // Both scores are written before the place is asked for, because the battle itself is
        // handed over for that. The save follows, and only then does the popup close and the
        // listener hear the result.
        battle.Score = mine.Total;
        battle.RivalScore = hers.Total;
        battle.Place = GLDControl.OutfitUnit.GetRoleRankPlace(battle);
        GLDControl.SaveState2();
        CloseBtnClick();
        ClosePopupClickEvent?.Invoke(mine.Beats(hers));
    }

    StyleScore ScoreOf(KivoRoleEntity who, OutfitConfigData row) =>
        new(
            GLDControl.ConfigHolder.GetItemHolders(who.Dress.GetGameAllNonMainItemIds()),
            row.StyleIds
        );

    /// <summary>
    /// Builds the rival from a temporary role. If no character goes by the row's NpcName, she keeps
    /// the look that role came with.
    /// </summary>
    KivoRoleEntity CreateRival(OutfitNpcConfigData row)
    {
        var rival = roleControl.CreateTempRole(
            GameGlobalData.GetRoleConfigID(GameRoleID.temp)!,
            "temp",
            null
        )!;
        rival.Node.Position = Elsewhere;
        DuelAnimationData.BeginRival(rival);
        // A copy is dressed, so the row's clothes do not replace those of the stored character.
        if (GLDControl.CharacterUnit.GetClientBeanByID(row.NpcName)?.Clone() is { } look)
        {
            look.DressIds = [.. row.DressItems];
            GLDControl.CharacterUnit.LoadCharacterConfig(rival, look);
        }
        rival.Dress.ClearClothTransformMotion();
        return rival;
    }

    void Both(Action<DuelSide> act)
    {
        act(left);
        act(right);
    }

    IEnumerator Turn(OutfitStyleID style, int mine, int hers, bool isBonus)
    {
        Both(side => side.ShowCard(style));
        yield return Wait.Seconds(DuelSide.CardSeconds);
        yield return CountAndGather(mine, hers, round: 0);
        yield return Wait.Seconds(.2f);
        // A bonus style is counted a second time with the same points, so it adds double to the
        // bar.
        if (isBonus)
        {
            yield return AnnounceBonus();
            yield return CountAndGather(mine, hers, round: 1);
            yield return Wait.Seconds(Beat);
            m_BonusObj.Active = false;
        }
        Both(static side => side.HideCard());
        yield return Wait.Seconds(2 * DuelSide.CardSeconds);
    }

    /// <param name="round">So many times these points have been counted before.</param>
    IEnumerator CountAndGather(int mine, int hers, int round)
    {
        Sound("outfit_shuzi");
        // The figure goes on from where the last round left it, while the bar gains the plain
        // points each time. With 40 points, round 0 counts 0 to 40 and round 1 counts 40 to 80,
        // and each round gathers 40.
        left.Count(round * mine, (round + 1) * mine);
        right.Count(round * hers, (round + 1) * hers);
        // As long as the count itself, so the figure has come to rest before its stars fly off.
        // The bars grow only after that flight.
        yield return Wait.Seconds(Beat);
        Sound("tap_collect");
        Both(static side => side.FlyToBar());
        yield return Wait.Seconds(FlightSeconds);
        Sound("outfit_score");
        left.Gather(mine);
        right.Gather(hers);
    }

    IEnumerator AnnounceBonus()
    {
        Sound("outfit_bonus_round");
        Moves.Pop(m_BonusObj);
        yield return Wait.Seconds(Beat);
        Sound("outfit_buling");
        Both(side => side.FlyFrom(m_BonusObj));
        yield return Wait.Seconds(FlightSeconds);
        Sound("1.21");
        Both(static side => side.Bump());
        yield return Wait.Seconds(Beat);
    }

    static void Sound(string name) => KivoAudio.PlaySound($"sound_effect/{name}");

    /// <summary>The battle stays at its duel, which is fought anew at the next visit.</summary>
    protected override bool OnBackButtonPress()
    {
        // While touches are off the key is swallowed: true is returned and the duel goes on.
        if (m_MainController is { TouchEnable: false })
            return true;
        playing?.Stop();
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
        return true;
    }

    protected override void OnDestroyed()
    {
        // The rival was created for this popup and goes with it, also when the duel was broken
        // off. She may not exist yet if it closes early.
        npc.Live()?.Node.Destroy();
        base.OnDestroyed();
    }
}
