namespace Hemline;

// The lines of an order's visit.
public sealed partial class MissionDelivery
{
    /// <summary>The places of an order's delivery lines.</summary>
    enum Line
    {
        Greeting,
        Welcome,
        Fitted,
        MakeupQuestion,
        Satisfied,
        Pleased,
        Unsatisfied,
        Unchanged,
        Goodbye,
        Farewell,
    }

    /// <summary>What an order has no words of its own for is said in the shop's usual ones.</summary>
    string Text(Line line) =>
        Row.DeliveryDialogs.ElementAtOrDefault((int)line) is { Length: > 0 } own
            ? own
            : $"visit_{line}".ToLowerInvariant();

    void SentUIInteraction(string yes, string no, object? place = null) =>
        DDNA.Click(talk.IsYes ? yes : no, place ?? DDNASceneName.home_scene);
}
