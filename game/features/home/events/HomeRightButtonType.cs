namespace Hemline;

/// <summary>The kinds of event buttons at the right edge of the home screen. A name is also that of the button's view in "RightButton/".</summary>
public enum HomeRightButtonType
{
    None,
    SpecialOfferBtn,
    DailyDealBtn,
    FestivalOfferBtn,
    FestivalCalendarBtn,
    OutfitBtnRoot,
    btn_Vote,
    SpinWheel,
    SpinWheel_Z,
    WheelFrenzyTipButton,
}
