/*
 * Names the events and the shops; the member names themselves are sent, so renaming one changes
 * what analytics receives.
 */
namespace Hemline;

public enum DDNAType
{
    levelUp,
    missionStarted,
    missionCompleted,
    shopClicked,
    shopEntered,
    transaction,
    uiInteraction,
    achievement,
    sceneEntered,
    sceneExit,
    completeOrder,
    tutorialStep,
    rvWatched,
    missionExpired,
    /// <summary>
    /// The numbering jumps from 13 to 21 here and runs on to 27.
    /// </summary>
    makeUp = 21,
    catalogUnlock,
    miniGame,
    rvImpression,
    clothingUnlock,
    popUp,
    missionAvailable,
}

public enum DDNAShopName
{
    None,
    main_energy,
    main_cash,
    main_specialOffer,
    lowEnergy,
    main_voucher,
    main_ticket,
    brand_voucher,
    main_gem,
    main_colorBottle,
    PremiumWheel,
}
