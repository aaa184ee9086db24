/*
 * Shows the ranking of the daily challenge and settles it. Create hands over the challenge and the
 * closing callback, which Fill and Play depend on. Play lets the player climb once at opening,
 * waits for the timer, climbs a second time, celebrates and pays; Finish, given to the payment as
 * its callback, then ends the challenge. Rankings live in the shared role profiles, so they have
 * to be changed before they are read for the animation.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// The fifty places of the outfit of the day. At each opening the player has gathered more likes, and climbs. When the wait is over she
/// climbs to her last place, and a tap on its gift pays it and ends the challenge.
/// </summary>
public sealed class RankPopupView : ChallengeBoard
{
    const DDNASceneName Place = DDNASceneName.LeaderBoard_scene;
    const int LastOfUpperHalf = 25;

    /// <summary>A wait that ends this soon after the opening is settled at the next one.</summary>
    static readonly TimeSpan TooClose = TimeSpan.FromSeconds(20);

    [Bind]
    Countdown m_TxtTime = null!;

    [Bind]
    Node wait = null!;

    [Bind]
    CharacterFilm m_RoleImage = null!;
    OotdBean ootd = null!;

    protected override string ButtonId => "OOTD_Leaderboard";
    GameGLDRoleProfileUnit Profiles => GLDControl.RoleProfileUnit;
    /// <summary>
    /// A missing timer counts as over, because null != false is true. Play may therefore use Timer!
    /// once this is false.
    /// </summary>
    bool IsOver => ootd.State == OotdState.TimerEnd || ootd.Timer?.IsTargetReached != false;

    DDNASceneName Behind =>
        GlobalData.CurSceneID == KivoSceneID.OotdVote
            ? DDNASceneName.OOTD_vote_scene
            : DDNASceneName.home_scene;

    public static void Create(OotdBean ootd, Action? closed)
    {
        var board = ShowPopup<RankPopupView>("Prefab_RankPopup")!;
        board.ootd = ootd;
        board.onClose = closed;
        board.m_RoleImage.Figure = board.roleControl.CurRole?.Node;
        DDNA.SceneChanged(board.Behind, Place);
    }

    protected override void Fill()
    {
        m_ChallengeTitleText.Value = ootd.Title;
        m_TxtTime.Timer = ootd.Timer;
        wait.Active = !IsOver;
        list.Fill(
            Profiles.RankingRoleIds.Select(key => RankSeat.Of(Profiles.GetRoleProfile(key)!))
        );
    }

    protected override IEnumerator Play()
    {
        if (!IsOver)
        {
            // Measured before the climb, which itself takes time. With 15 seconds left the board
            // stops after the first climb and pays nothing; with 30 it stays and waits for the
            // end.
            bool endsTooSoon = ootd.Timer!.TargetTime - GameGlobalData.Now < TooClose;
            yield return ChangeRankEffect();
            list.IsBusy = false;
            if (endsTooSoon)
                yield break;
            yield return Wait.Until(() => IsOver);
        }
        wait.Active = false;
        yield return ChangeRankEffect();
        int place = Profiles.MainRoleProfile.Ranking;
        Fireworks();
        yield return Celebrate(place);
        // A place already stored in the challenge wins. Otherwise podium places use their own row,
        // the rest up to 25 share row 4 and those below share row 5: place 20 gives 4, place 40
        // gives 5.
        int row =
            ootd.rankPlace > 0 ? ootd.rankPlace
            : place <= Podium ? place
            : place <= LastOfUpperHalf ? 4
            : 5;
        yield return Pay(
            PrizeOf(GLDControl.OotdUnit.GetOotdRankDataById(row)),
            $"missionCompleted_{place}",
            Finish
        );
    }

    IEnumerator ChangeRankEffect()
    {
        // Without a yield of its own, this method changes and saves the ranking as soon as it is
        // called. Only the returned climb is spread over frames, and it reads the new values.
        GLDControl.OotdUnit.ChangeRankData(ootd);
        GLDControl.SaveState();
        return ClimbTo(Profiles.MainRoleProfile.Ranking, Profiles.MainRoleProfile.OotdRankScore);
    }

    protected override IEnumerator AwaitPickup()
    {
        yield return list.AwaitPickup(list.Me.Gift);
        Log.Plain("********** Picked up gift **********");
    }

    Prize? PrizeOf(OotdRankBean? row)
    {
        if (row is null)
            return null;
        // The second reward steps in when the row offers a voucher that the challenge may not
        // give.
        bool isReplaced =
            row.FirstRewardType == CommonRewardType.voucher && !ootd.IsCanRewardVoucher;
        // An item becomes the dress set aside for the challenge. Without a dress id it becomes
        // gems if it replaced a voucher, and no prize otherwise.
        return (isReplaced ? row.SecondRewardType : row.FirstRewardType) switch
        {
            CommonRewardType.voucher => new VoucherPrize(1)
            {
                Source = VoucherFromType.LeaderBoard_scene,
            },
            CommonRewardType.item when ootd.rankRewardDressId != "" => new DressPrize([
                ootd.rankRewardDressId,
            ])
            {
                IsBrief = true,
            },
            CommonRewardType.item => isReplaced ? Prize.Gems(GameGLDConfig.ITEM_PRE_GEM) : null,
            var kind => Prize.Of(kind, row.RewardCounts[GLDControl.OotdUnit.GetLevelRankIndex()]),
        };
    }

    void Finish()
    {
        GLDControl.AchievementUnit.ChangeProgress(AchievementType.OOTDMission, null, save: true);
        GLDControl.OotdUnit.FinishMission(false, save: true);
        GlobalData.CurMission = null;
    }

    protected override void ClosePopup()
    {
        DDNA.SceneChanged(Place, Behind);
        base.ClosePopup();
    }

    protected override void OnDestroyed()
    {
        m_RoleImage.Figure?.SetLayer(0);
        base.OnDestroyed();
    }
}
