/*
 * Lays out the current league's ranking with a reward item at each paying place, then plays the
 * visit as one routine. Fill builds the rows and reward items; Play has PickUpFrom collect what is
 * reachable from the old rank, moves her row up, and collects again from the new rank.
 * PlayPromotion refills the same board for the next league and starts the play over. Play depends
 * on lastRank and rewards as Fill left them, and Leave saves curRank as the rank from which the
 * next opening starts.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// The league's board. The player stands where she stood at her last look, picks up what she left there, climbs to her present place and
/// picks up what she has passed. From the first place she may move up a league.
/// </summary>
public sealed class GeneralRankPopupView : RankBoard
{
    const DDNASceneName Place = DDNASceneName.GeneralLeaderboard;
    const string Promotion = "GeneralLeaderboard_Promotion";
    /// <summary>
    /// Pause is in seconds; FarWay is the scroll distance from which ScrollTo takes its longest
    /// time.
    /// </summary>
    const float Pause = .5f,
        FarWay = 1000;

    /// <summary>The chest of the league is that of a place below the podium.</summary>
    const int ChestPlace = 5;

    [Inject]
    KivoSceneLoadingStartSignal? loadStartSignal;

    [Bind]
    SewnLabel title = null!;

    [Bind]
    LeagueBadges badges = null!;

    /// <summary>The large badge of a promotion, and its league's name.</summary>
    [Bind]
    Image newBadge = null!;

    [Bind]
    Label newName = null!;

    /// <summary>It says what the stars are for, until the first prize is picked up.</summary>
    [Bind]
    Label firstLine = null!;

    /// <summary>The rewards from the best place down.</summary>
    readonly List<GeneralItemView> rewards = [];
    /// <summary>
    /// Ranks count from 1 at the top, so a climb lowers the number. The board is drawn with her at
    /// lastRank, while curRank is what Leave saves.
    /// </summary>
    int lastRank,
        curRank;

    GameGLDGeneralRankUnit Unit => GLDControl.GeneralRankUnit;

    public static GeneralRankPopupView? Create()
    {
        DDNA.SceneChanged(DDNASceneName.home_scene, Place);
        DDNA.Impression($"{Place}", DDNASceneName.home_scene);
        return ShowPopup<GeneralRankPopupView>("Prefab_GeneralRankPopup");
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(loadStartSignal, _ => Leave()); // a pack of vouchers leads to the collections
    }

    protected override void Fill()
    {
        // The saved rank is held between 1 and the number of ranked ids so that one seat matches
        // it: with 50 ids, 0 becomes 1 and 80 becomes 50. The list needs at least one id, because
        // Math.Clamp throws when the upper bound is below the lower.
        lastRank = Math.Clamp(
            Unit.GeneralRankOverallData.LastRank,
            1,
            Unit.GeneralRankOverallData.RankingIds.Count
        );
        // While rewards are still waiting, curRank stays at the old rank, so leaving before they
        // are picked up makes the next opening begin there again.
        curRank = Unit.GetUncollectedDatas().Count > 0 ? lastRank : Unit.GeneralRank;
        Log.Plain($"通用排行榜  上次排名：{lastRank} ----> 现在排名：{curRank}");
        title.Value = Unit.GetLeagueName(localize: true);
        badges.Show(Unit);
        rewards.Clear();
        var paying = Unit.GetRewardDatasByLeague(Unit.GeneralRankOverallData.CurLeagueNumber) ?? [];
        firstLine.Node.Active =
            Unit.GeneralRankOverallData.CurLeagueNumber == 1
            && !paying.Exists(static row => row.HaveCollected);
        // The index counts from 0 and places from 1, so the first id sits at place 1. A place
        // without a reward row gets null instead of an item.
        list.Fill(
            Unit.GeneralRankOverallData.RankingIds.Select(
                (key, index) => Seat(index + 1, Unit.GetGeneralRankData(key)!)
            ),
            (place, parent) =>
                paying.Find(row => row.RankFlag == place) is { } row ? AddReward(row, parent) : null
        );
        foreach (var row in list.Mine)
            row.Renaming = static () => DDNA.Click("ChangeNameButton", Place);
    }

    /// <summary>
    /// The seat at lastRank carries the player's own name and likes, whichever id stands there in
    /// the ranking, because she is drawn where she was last seen and not at her present rank.
    /// </summary>
    RankSeat Seat(int place, GeneralRankData rival) =>
        place == lastRank
            ? new(
                place,
                GLDControl.RoleProfileUnit.MainRoleProfile.ShownName,
                Unit.GeneralLike,
                null
            )
            : new(place, rival.Name, rival.Likes, $"RankIcons/{rival.AvatarIconName}");

    Node AddReward(GeneralRankRewardData reward, Node parent)
    {
        var row = KivoLoad.Instantiate<GeneralItemView>(
            "GeneralRankRewardItem",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        row.SetRewardStyle(reward);
        rewards.Add(row);
        return row.Node;
    }

    protected override IEnumerator Play()
    {
        yield return Wait.Seconds(Pause);
        yield return PickUpFrom(lastRank);
        // Set before the climb starts, so closing during it already saves the rank she is heading
        // for.
        curRank = Unit.GeneralRank;
        yield return list.Climb(curRank, Pace);
        // The second round finds only what the climb added: from rank 12 to 4, the rewards at 12
        // and below went first, and those at 4 to 11 are left for now.
        yield return PickUpFrom(curRank);
        Unit.GeneralRankOverallData.LastRank = curRank;
        GLDControl.SaveState();
        // PlayPromotion gives up while this is set, so she can't move up before the last pickup is
        // done.
        list.IsBusy = false;
        if (curRank == 1)
            badges.ShowPromotionTip();
    }

    /// <summary>
    /// The last step gives 1 and the one before it .8; the others follow done within .3 and .4, so
    /// .35 stays .35 and .9 becomes .4.
    /// </summary>
    static float Pace(int left, float done) =>
        left switch
        {
            1 => 1,
            2 => .8f,
            _ => Math.Clamp(done, .3f, .4f),
        };

    /// <summary>She picks up every reward that waits at this place or below it, and the list returns to her.</summary>
    IEnumerator PickUpFrom(int place)
    {
        badges.ShowWay(place);
        // FindAll copies the matches before the loop begins, so marking rows as collected along
        // the way does not disturb it.
        var earned = rewards.FindAll(row =>
            row.Reward.RankFlag >= place && !row.Reward.HaveCollected
        );
        foreach (var (i, row) in earned.Index())
        {
            // With three rewards earned on the first place the label reads 3, 2, 1, and the call
            // after the loop hides it.
            if (place == 1)
                badges.ShowGifts(earned.Count - i);
            yield return ScrollTo(row.Node);
            yield return Wait.Seconds(.3f);
            yield return list.AwaitPickup(row.BtnGift);
            DDNA.Click("pickUpGiftButton", Place);
            Tween.Scale(row.Node, 1.05f, .15f).PingPong(2);
            yield return Wait.Seconds(Pause);
            yield return PickupReward(row);
        }
        badges.ShowGifts(0);
        yield return ScrollTo(list.Me.Node);
    }

    IEnumerator ScrollTo(Node row)
    {
        // A row less than 1 away takes no time, a way of 400 takes half a second and one of 1500 a
        // full second.
        float way = list.WayTo(row);
        return list.ScrollTo(
            row,
            MathF.Abs(way) < 1 ? 0
                : way < FarWay ? .5f
                : 1
        );
    }

    IEnumerator PickupReward(GeneralItemView row)
    {
        IsPaying = true;
        firstLine.Node.Active = false;
        var reward = new LeagueReward(GLDControl, row.Reward);
        // Booked before anything flies, so the row is already marked and paid if the popup goes
        // away during the animation.
        reward.Book();
        yield return Fly(reward.Loose);
        if (reward.Boxed.Any())
            yield return RankOpenGift.Show(Node, row.BtnGift, ChestPlace, Fly(reward.Boxed));
        row.ShowCollected();
        // This pickup can change what GiftOf answers for the remaining rows, for instance by
        // giving the last dress she lacked, so their gifts are shown afresh.
        rewards
            .FindAll(static row => !row.Reward.HaveCollected)
            .ForEach(static row => row.ShowGift());
        IsPaying = false;
    }

    IEnumerator PlayPromotion()
    {
        DDNA.Click("PromotionButton", Place);
        if (curRank > 1 || list.IsBusy)
            yield break;
        using var hold = TouchLock.Hold(this);
        IsPaying = list.IsBusy = true;
        badges.HideHandTip();
        ShowBadge();
        Tween.Scale(m_ScaleParent!, 0, mNormalAniTime);
        yield return Wait.Seconds(1);

        // The promotion must come before Fill, which reads the league, its ranks and its rewards.
        // ShowBadge has shown the old league by now, and its second call shows the new one.
        GLDControl.Together(Unit.PromoteToNextLeagua);
        GLDControl.ShareProgress();
        ChallengeReport.Achievement(Promotion, Promotion);
        Fill();
        ShowBadge();
        KivoAudio.PlaySound(KivoAudioID.Sale_Next_Click_118);
        yield return Wait.Seconds(Pause);
        Fireworks();
        yield return Wait.Seconds(2);

        newBadge.Node.Parent!.Active = false;
        list.JumpTo(list.Me.Node);
        Tween.Scale(m_ScaleParent!, 1, mNormalAniTime).Ease(Ease.BackOut);
        yield return Wait.Seconds(mNormalAniTime);
        IsPaying = false;
        BeginPlay();
    }

    void ShowBadge()
    {
        KivoSprite.SetSprite(newBadge, Unit.GetLeagueName());
        newName.Value = Unit.GetLeagueName(localize: true);
        Moves.Pop(newBadge.Node.Parent!);
    }

    protected override void ClosePopup()
    {
        DDNA.Click("closeButton", Place);
        Leave();
        base.ClosePopup();
    }

    /// <summary>The phone does not ring again for what she has seen, and the next opening begins where this climb was going.</summary>
    void Leave()
    {
        DDNA.SceneChanged(Place, DDNASceneName.home_scene);
        GlobalData.PhoneShakeRewards = Unit.IsNeedPickReward();
        Unit.GeneralRankOverallData.LastRank = curRank;
        GLDControl.SaveState();
    }
}
