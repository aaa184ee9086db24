/*
 * Gives the stages of the jobs in the different modes. The numbers follow from the order of
 * declaration, so a stage put in the middle shifts those after it. Where None is -1, an unset
 * field starts at the stage numbered 0, not at None.
 */
namespace Hemline;

public enum SelfieState
{
    None = -1,
    Accepted,
    Selfie,
}

public enum TimeLimitState
{
    None,
    Accept,
    StyleStart,
    StyleEnd,
}

public enum OotdState
{
    None,
    Accept,
    TimerStart,
    TimerEnd,
}

public enum OutfitState
{
    None,
    Accept,
    Dressup,
    Makeup,
    SelectVenue,
    PK,
    Rank,
    Finish,
}

public enum CoverState
{
    None,
    Accept,
    Dress,
    Shot,
    Design,
    Reward,
}

public enum PickStyleState
{
    None,
    Accept,
    MiniGame,
    Finish,
}

public enum QuickStyleState
{
    None,
    Accept,
    MiniGame,
    Finish,
}

public enum FashionTourState
{
    None = -1,
    Unavailable,
    Accept,
    Available,
    InProgress,
    TimeEnd,
    ModelFinish,
    StyleEnd,
}

public enum ColoringPictureState
{
    None = -1,
    Start,
    InProgress,
    Finish,
    End,
}
