/*
 * Tells the autoplay which doors on the home screen to open and which buttons to tap inside a
 * challenge. Both lists are worked out from the present state whenever they are read, and CanPay
 * decides in both whether a challenge is entered or put off.
 */
namespace Hemline;

/// <summary>Takes part in every challenge that can be paid, and picks up what the boards have for the player.</summary>
sealed class ChallengesAuto : AutoPlay
{
    static ChallengeMission? Invited => GameGlobalData.Instance!.CurMission as ChallengeMission;

    public override IEnumerable<string> Doors
    {
        get
        {
            if (!Game.OutfitUnit.IsCoolDown() && CanPay(Game.OutfitUnit.CurBean))
                yield return "btnBattle/button";
            if (CanPay(Game.OotdUnit.CurBean))
                yield return "btnOotd/button";
        }
    }

    /// <summary>
    /// The second entry becomes the promotion button only at rank 1; otherwise it repeats the gift.
    /// </summary>
    public override IEnumerable<string> Taps =>
        [
            "pickUpGift",
            Game.GeneralRankUnit.GeneralRank == 1 ? "btnPromotion" : "pickUpGift",
            CanPay(Invited) ? "invitation/btnEnter" : "invitation/btnLater",
            "nextStep/btnSkip",
            "makeup/confirm",
            "venue2",
            "venues/btnContinue",
            "won/btnCollect",
            "lost/btnGoOn",
            "secondChance/NoThanks",
            "btnLike",
        ];

    /// <summary>
    /// True without a challenge, without a row, or when the energy has already been spent.
    /// Otherwise the purse must cover the row's cost: with 15 energy against a cost of 20, the
    /// invitation is answered with "later".
    /// </summary>
    static bool CanPay(ChallengeMission? challenge) =>
        challenge is not { isCostedEnergy: false, Row: { } row }
        || Game.Purse.Covers(
            row.IsEnergyCostType ? CommonRewardType.energy : CommonRewardType.cash,
            row.CostCount
        );
}
