namespace Hemline;

/// <summary>A character with a phone that follows her movements.</summary>
sealed class PhoneActor
{
    public sealed record Kit(string Controller, string Prop);

    public static readonly Kit Booking = new("BookingMessageAnimator", "message_animation"),
        Challenge = new("OotdPhoneAnimator", "ootd_message_animation"),
        Designer = new("DesignerBookingAnimator", "designer_animation");

    readonly KivoRoleEntity role;
    readonly Node phone;

    public PhoneActor(KivoRoleEntity role, Kit kit)
    {
        this.role = role;
        phone = KivoLoad.InstantiateOrCreate(kit.Prop, role.Animation.Node);
        phone.Name = "phone"; // as her clips call it
        phone.SetLayer(role.Node.Layer);
        role.Animation.SetAutoSwithEnable(false);
        role.Animation.SetAnimatorController(kit.Controller);
        role.Animation.SetCrossEnable(true);
    }

    /// <summary>Tells how long the step takes.</summary>
    public float Play(KVAnimationData step)
    {
        role.Animation.Play(step);
        return role.Animation.GetAnimatinClipLength(step);
    }

    /// <summary>Takes the phone away. Null when she is gone, or was released before.</summary>
    public KivoRoleEntity? Release()
    {
        if (phone.IsGone)
            return null;
        phone.Destroy();
        return role.Live();
    }
}
