namespace Hemline;

/// <summary>The game's countdowns. Their numbers are the keys of the record.</summary>
public enum GameGLDTimerID
{
    None,
    Mission1,
    Mission2,
    Mission3,
    Mission4,
    Mission5,
    Mission6,
    SpecialOffer = 10,
    EnergyFull,
    RewardTime,
    VoteEnergy,
    TimeLimit,
    OotdChallenge,
    Ootd,
    Bag,
    StoreGemRv,
    DailyDeal,
    SnowFlakes,
    ChristmasOffer,
    FestivalCurrencyBar,
    FestivalOffer,
    FashionTour,
    FashionTourEasy,
    FashionTourMiddle,
    FashionTourHard,
    Outfit,
    Pencil,
}
