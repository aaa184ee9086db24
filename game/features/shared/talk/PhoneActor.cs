namespace Hemline;

/// <summary>A character with a phone that follows her movements. She does one thing at a time: each new one ends the one before.</summary>
sealed class PhoneActor
{
    readonly Component owner;
    readonly PhoneKit kit;
    readonly string listening;
    readonly Node phone;
    Routine? doing;

    /// <param name="owner">Her movements end with it.</param>
    /// <param name="listening">Her movement while the other one speaks.</param>
    public PhoneActor(Component owner, KivoRoleEntity role, PhoneKit kit, string listening)
    {
        this.owner = owner;
        Role = role;
        this.kit = kit;
        this.listening = listening;
        phone = KivoLoad.InstantiateOrCreate(kit.Prop, role.Animation.Node);
        phone.Name = "phone"; // as her clips call it
        phone.SetLayer(role.Node.Layer);
        role.Animation.SetAutoSwithEnable(false);
        role.Animation.SetAnimatorController(kit.Controller);
        role.Animation.SetCrossEnable(true);
    }

    public KivoRoleEntity Role { get; }

    /// <summary>She lifts the phone and then listens. The answer is how long the lifting takes.</summary>
    public float PickUp() => PlayThen("takePhone", WrapMode.Once, Listen);

    /// <summary>She puts the phone away. The answer is how long that takes.</summary>
    public float HangUp() => Play("endPhone", WrapMode.Once);

    public void Speak() => PlayThen(kit.Speaking, WrapMode.Loop, Listen);

    public void Listen() => Play(listening, WrapMode.Loop);

    /// <summary>She starts, and flaps about like a chicken unless she is stopped in time.</summary>
    public void TakeFright() =>
        PlayThen(
            "startEnd",
            WrapMode.Once,
            () =>
            {
                Play("chicken", WrapMode.Loop);
                KivoAudio.PlayOnTarget(owner.Node, "sound_effect/chicken", loop: true);
            }
        );

    /// <summary>She stays in her present movement.</summary>
    public void Stop() => doing?.Stop();

    /// <summary>Takes the phone away. False when she is gone, or was released before.</summary>
    public bool Release()
    {
        Stop();
        if (phone.IsGone || phone.IsLeaving)
            return false;
        phone.Destroy();
        return !Role.IsGone;
    }

    float Play(string clip, WrapMode wrap)
    {
        Stop();
        var step = new KVAnimationData(clip, KivoAudioID.None, wrap);
        Role.Animation.Play(step);
        return Role.Animation.GetAnimatinClipLength(step);
    }

    float PlayThen(string clip, WrapMode wrap, Action next)
    {
        float seconds = Play(clip, wrap);
        doing = owner.StartRoutine(KivoWait.WaitForTime(seconds, next));
        return seconds;
    }
}
