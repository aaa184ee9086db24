namespace Hemline;

public enum MessagesViewCounterType
{
    Events,
    Requests,
    All,
}

/// <summary>A badge that counts what waits for the player: tournaments that have ended, and new requests of friends.</summary>
public sealed class MessagesView : MainView
{
    public MessagesViewCounterType messagesType;
    public List<Node> newMessagesArrivedUI = [],
        noNewMessagesUI = [];

    [Bind]
    Label newCounter = null!;

    [Inject]
    RequestStateModel requestsStateModel = null!;

    [Inject]
    RequestReceivedSignal requestReceivedSignal = null!;

    [Inject]
    EventSystemService eventSystemService = null!;

    [Inject]
    EventEndedSignal eventEndedSignal = null!;

    int Count =>
        messagesType switch
        {
            MessagesViewCounterType.Events => eventSystemService.GetEndedEvents().Count,
            MessagesViewCounterType.Requests => requestsStateModel.NewRequestsCount,
            MessagesViewCounterType.All => eventSystemService.GetEndedEvents().Count
                + requestsStateModel.NewRequestsCount,
            _ => 0,
        };

    protected override void OnRegister()
    {
        base.OnRegister();
        UpdateCounter();
    }

    protected override void AddListeners()
    {
        Listen(requestReceivedSignal, _ => UpdateCounter());
        Listen(eventEndedSignal, _ => UpdateCounter());
    }

    void UpdateCounter()
    {
        int count = Count;
        newMessagesArrivedUI.ForEach(node => node.Active = count > 0);
        noNewMessagesUI.ForEach(node => node.Active = count < 1);
        if (count > 0)
            newCounter.Value = $"{count}";
    }
}
