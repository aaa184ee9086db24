/*
 * Shows a request button in one of two states, or hides it. Start hides it without a network, a
 * login or a friend, and also when the first friend is the player. Otherwise the stored requests
 * decide between the sent and the available look. A click sends to the whole list, though only the
 * first friend is checked.
 */
namespace Hemline;

/// <summary>A button that sends a request to friends, and shows whether the first of them has one already.</summary>
public sealed class SendRequestView : MainView
{
    public Picture? requestSent,
        requestAvailable;
    public Orvell.RequestType requestType;
    public List<string> friendID = [];

    [Bind]
    Button sendRequestButton = null!;

    [Inject]
    RequestsManager requestManager = null!;

    [Inject]
    NetworkCheck networkCheck = null!;

    [Inject]
    ISocialService socialService = null!;

    /// <summary>
    /// Needs a friend in the list; CheckConection hides the button when there is none.
    /// </summary>
    bool IsSent => requestManager.HasRequestTo(friendID[0], requestType, RequestStatus.Sent);

    /// <summary>Whoever creates the button has named the friends by now.</summary>
    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            CheckConection();
    }

    public void OnClick()
    {
        if (IsSent)
            return;
        requestManager.SendRequest(friendID, requestType);
        // Set directly, without asking the store again.
        Show(isSent: true);
        Log.Plain("<b>RequestManagerView:</b> SendRequest fired!");
    }

    void CheckConection()
    {
        if (
            networkCheck.HasInternetConnection()
            && socialService.IsAuthenticated
            && friendID.Count > 0
        )
            CheckIfPlayerOwnsTheID();
        else
            Node.Active = false;
    }

    void CheckIfPlayerOwnsTheID()
    {
        if (requestManager.IsPlayerID(friendID[0]))
            Node.Active = false;
        else
            SetRequestUI();
    }

    void SetRequestUI() => Show(IsSent);

    void Show(bool isSent)
    {
        sendRequestButton.Interactable = !isSent;
        sendRequestButton.Icon = isSent ? requestSent : requestAvailable;
    }
}
