/*
 * Fills the board with the battle's seats, climbs to the player's place, celebrates and pays the
 * prize. Touches are locked from Fill until the celebration is over, and Finish, handed to Pay,
 * reports the battle and raises RankRewardEvent.
 */
using System.Collections;

namespace Hemline;

/// <summary>The twenty places of a battle. The board runs by itself: she climbs from the last place to hers, and its gift opens.</summary>
public sealed class OutfitRankPopup : ChallengeBoard
{
    const int LastOfUpperHalf = 10;
    const float Pause = .5f;

    OutfitBean curBean = null!;

    /// <summary>Runs inside the save that books the prize.</summary>
    public event Action? RankRewardEvent;

    protected override string ButtonId => "Outfit_Leaderboard";

    public static OutfitRankPopup Create(OutfitBean battle)
    {
        var board = ShowPopup<OutfitRankPopup>("Prefab_OutfitRankPopup")!;
        board.curBean = battle;
        return board;
    }

    protected override void Fill()
    {
        TouchLock.Hold(this);
        m_ChallengeTitleText.Value = curBean.Title;
        var seats = GLDControl
            .OutfitUnit.GenerateOutfitRoleDatas(curBean)
            .Values.Select(RankSeat.Of)
            .ToList();
        // Places are numbered anew from the order of the seats, starting at 1.
        list.Fill(seats.Select((seat, index) => seat with { Place = index + 1 }));
    }

    protected override IEnumerator Play()
    {
        // Keeps the place on the board and no lower than the player's own seat: 0 becomes 1, and
        // 25 becomes 20 if she sits at 20.
        int place = Math.Clamp(curBean.Place, 1, list.Me.Place);
        yield return ClimbTo(place, curBean.Score);
        yield return Wait.Seconds(Pause);
        if (place <= Podium)
            Fireworks();
        yield return Celebrate(place);
        TouchLock.Release(this); // a pack of vouchers waits for a tap
        // Podium places have a prize row each; the places after them share row 4 up to the tenth,
        // and row 5 from the eleventh.
        int row =
            place <= Podium ? place
            : place <= LastOfUpperHalf ? 4
            : 5;
        yield return Pay(
            PrizeOf(GLDControl.OutfitUnit.GetOutfitRankDataById(row)),
            $"{place}",
            Finish
        );
    }

    protected override IEnumerator AwaitPickup()
    {
        yield return Wait.Seconds(Pause);
    }

    /// <summary>
    /// Gives null and logs an error for a missing row or a kind of reward not listed here.
    /// </summary>
    static Prize? PrizeOf(OutfitRankBean? row)
    {
        switch (row?.FirstRewardType)
        {
            case CommonRewardType.voucher:
                // One voucher, with gems as the alternative: the row's count times the gems per
                // voucher.
                return new VoucherPrize(1) { Source = VoucherFromType.LeaderBoard_scene }.Or(
                    Prize.Gems(row.RewardCount * GameGLDConfig.VOUCHER_PRE_GEM)
                );
            case CommonRewardType.cash
            or CommonRewardType.gem
            or CommonRewardType.energy
            or CommonRewardType.bottle:
                return Prize.Of(row.FirstRewardType, row.RewardCount);
            default:
                Log.Error($"the board of a battle cannot pay '{row?.FirstRewardType}'");
                return null;
        }
    }

    void Finish()
    {
        var venue = (OutfitBackground)curBean.SelectBgIndex;
        // The index is cast unchecked, so None and numbers without a name are both reported as
        // "NA".
        bool isKnown = venue != OutfitBackground.None && Enum.IsDefined(venue);
        DDNA.Send(
            DDNAType.missionCompleted,
            new() { ["backgroundStyle"] = isKnown ? $"{venue}" : "NA" }
        );
        RankRewardEvent?.Invoke();
    }

    /// <summary>Only its gift closes this board.</summary>
    public override void CloseBtnClick() { }
}
