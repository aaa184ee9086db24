namespace Hemline;

/// <summary>A button that opens a screen of the platform's game service, or signs the player in first.</summary>
public abstract class GameServiceButtonView : MainView
{
    [Inject]
    NetworkCheck networkCheck = null!;

    [Inject]
    ISocialService socialService = null!;

    [Inject]
    SoundManager soundManager = null!;

    protected abstract string LogName { get; }

    public void OnClick()
    {
        Log.Plain($"{LogName}.OnClick");
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        if (!networkCheck.HasInternetConnection())
        {
            networkCheck.ShowNoConnectionPopup();
            return;
        }
        OnConnected();
        if (socialService.IsAuthenticated)
        {
            Show();
            return;
        }
        socialService.Authenticate();
        if (Device.Platform != Platform.Phone)
            networkCheck.ShowNoSocialServicePopup();
    }

    protected virtual void OnConnected() { }

    protected abstract void Show();
}

public sealed class AchievementsButtonView : GameServiceButtonView
{
    [Inject]
    RequestShowAchievementsSignal showSignal = null!;

    protected override string LogName => "AchievementsButton";

    protected override void Show() => showSignal.Dispatch();
}

public sealed class LeaderboardButtonView : GameServiceButtonView
{
    [Inject]
    RequestShowLeaderboardSignal showSignal = null!;

    protected override string LogName => "LeaderBoardButton";

    protected override void OnConnected() => Log.Plain("PassedConnectionCheck");

    protected override void Show()
    {
        Log.Plain($"{LogName}.IsAuthenticated");
        showSignal.Dispatch();
    }
}
