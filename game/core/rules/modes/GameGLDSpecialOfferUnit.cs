namespace Hemline;

public sealed class GameGLDSpecialOfferUnit : GameGLDControlUnitBase
{
    protected override string Key => "GameGLDSpecialOfferUnit";

    /// <summary>The next offer comes after so many hours.</summary>
    public void StartNewInterval(int hours)
    {
        Owner
            .TimerUnit.GetTimerData(GameGLDTimerID.SpecialOffer)
            ?.ChangeInterval(TimeSpan.FromHours(hours), false);
        Owner.TimerUnit.StartTimer(GameGLDTimerID.SpecialOffer, true);
    }
}
