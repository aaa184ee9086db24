namespace Hemline;

/// <summary>
/// Waits from the start of a run for the publisher's word on whether the player must be asked for consent, and leaves that word for
/// the home screen. The home screen removes it, so a later word shows no form in this run.
/// </summary>
public sealed class ConsentData : Component
{
    /// <summary>While this is false, a form that is due is held back.</summary>
    public bool m_CanShowConsent = true;

    ZuzuEventSystem? events;
    bool isDue;

    public static ConsentData Create(World world) =>
        new Node(world, world.Kept) { Name = nameof(ConsentData) }.Add<ConsentData>();

    protected override void OnCreated() =>
        (events = ZuzuEventSystem.Instance).OnRemoteConsentModeReadyEvent += OnFormKnown;

    protected override void OnDestroyed() => StopListening();

    public void TestConsentFormReady() => OnFormKnown(ConsentFormType.ANY);

    public void TestConsentFormNotReady() => OnFormKnown(ConsentFormType.NONE);

    void StopListening() => events?.OnRemoteConsentModeReadyEvent -= OnFormKnown;

    void OnFormKnown(ConsentFormType form)
    {
        StopListening();
        Log.Plain($"ConsentData: the form is {form}");
        isDue = form != ConsentFormType.NONE;
        if (!isDue)
            Node.Destroy();
    }

    protected override void OnLateUpdate()
    {
        if (!isDue || !m_CanShowConsent)
            return;
        GameGlobalData.IsCanShowConsentPopup = true;
        Node.Destroy();
    }
}
