namespace Hemline;

/// <summary>The controller, the phone and the two movements with which somebody talks on the phone.</summary>
public sealed record PhoneKit(string Controller, string Prop, string Speaking, string Listening)
{
    public static readonly PhoneKit Booking =
            new("BookingMessageAnimator", "message_animation", "sendMsg", "wait01"),
        Challenge = new("OotdPhoneAnimator", "ootd_message_animation", "ootd_employee", "phone02"),
        Designer = new("DesignerBookingAnimator", "designer_animation", "sendMsg", "wait01");
}
