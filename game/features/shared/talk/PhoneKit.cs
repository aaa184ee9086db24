namespace Hemline;

/// <summary>The controller, the phone and the movement with which somebody speaks on the phone.</summary>
public sealed record PhoneKit(string Controller, string Prop, string Speaking)
{
    /// <summary>Nobody waits until the phones are at their ears.</summary>
    public bool IsInHurry { get; init; }

    public static readonly PhoneKit Booking =
            new("BookingMessageAnimator", "message_animation", "sendMsg"),
        Challenge =
            new("OotdPhoneAnimator", "ootd_message_animation", "ootd_employee")
            {
                IsInHurry = true,
            },
        Designer = new("DesignerBookingAnimator", "designer_animation", "sendMsg");
}
