namespace Hemline;

/// <summary>What a row of the tables gives. The names stand in sheets and analytics.</summary>
public enum CommonRewardType
{
    None,
    cash,
    voucher,
    item,
    gem,
    energy,
    like,
    ticket,
    snowflake,
    bottle,
    heart,
    daisy,
    reels,
    pencil,
}

/// <summary>What reaching a level gives. There is no 2.</summary>
public enum MBLURewardType
{
    None = -1,
    NPC = 0,
    Brand = 1,
    Venue = 3,
    Energy,
    Voucher,
    Ticket,
    Cash,
    MaxEnergy,
    RewardBottle,
    Gem,
}

/// <summary>What hides in a shopping bag. There is no 9.</summary>
public enum BagType
{
    None = -1,
    RandomVoucher,
    SmallEnergyPack,
    LargeEnergyPack,
    SmallMoneyPack,
    LargeMoneyPack,
    Key,
    GameOver,
    SmallGemPack,
    LargeGemPack,
    Bottle = 10,
    FestivalCurrency,
}

public enum AchievementType
{
    DressColor,
    NormalMission,
    NormalMissionEvent,
    NormalMissionDoubleDate,
    OOTDMission,
    TLEMission,
    DressFeature,
    CashFromMission,
    PlayBagMiniGame,
    PlayPickStyle,
    PlayCoverDesign,
    DressCategory,
    PremiumCollection,
    PurchaseBrand,
    UnlockDesignerItem,
    DressDesignerItem,
    SelfieMission,
    ClientMU,
}
