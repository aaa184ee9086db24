namespace Hemline.Spare;

/// <summary>Matches in turns would be managed here. This game has none.</summary>
public sealed class TurnedBasedMatchManager;

public sealed class RequestMultiplayerMatchSignal : Signal;

public sealed class RequestMatchStartSignal : Signal;

/// <summary>A button that asks for a match. A game that places it must bind its signal.</summary>
public sealed class MultiplayerButtonView : MainView
{
    [Inject]
    RequestMultiplayerMatchSignal requestMultiplayerMatchSignal = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    public void OnClick()
    {
        if (networkCheck.HasInternetConnection())
            requestMultiplayerMatchSignal.Dispatch();
        else
            networkCheck.ShowNoConnectionPopup();
    }
}

/// <summary>The three ways into a match. A game that places it must bind their signals.</summary>
public sealed class AndroidMultiplayerView : GameView
{
    [Inject]
    RequestMultiplayerQuickMatchSignal multiplayerQuickMatch = null!;

    [Inject]
    RequestMultiplayerInviteSignal multiplayerInvite = null!;

    [Inject]
    RequestMultiplayerWaitingRoomSignal multiplayerWaitForInvite = null!;

    public void OnQuickMatchClick() => multiplayerQuickMatch.Dispatch();

    public void OnInviteClick() => multiplayerInvite.Dispatch();

    public void OnWaitingForInviteClick() => multiplayerWaitForInvite.Dispatch();
}
