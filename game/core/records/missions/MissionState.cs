namespace Hemline;

public enum MissionState
{
    None = -1,
    Accepted,

    /// <summary>Paid; the delivery is under way.</summary>
    Ordered,
    Fitting,
    Decorate,
    Sale,
    Event,

    /// <summary>The outfit for a double date is chosen.</summary>
    DDOrdered,
}
