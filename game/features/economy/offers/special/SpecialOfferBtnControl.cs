namespace Hemline;

/// <summary>The special offer among the event buttons: a present while the small pack waits, a chest for the big one.</summary>
public sealed class SpecialOfferBtnControl : HomeRightBaseButtonControl
{
    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Bind]
    Node m_SpecialSmall = null!,
        m_SpecialBig = null!;

    public bool GetSelfState() => SpecialOffers.IsOn;

    protected override void AddListeners() =>
        Listen(StorePurchaseSuccessSignal, _ => UpdateState());

    public override void UpdateState()
    {
        base.UpdateState();
        ChangeSelfActiveState(GetSelfState());
        m_SpecialBig.Active = SpecialOffers.IsBig;
        m_SpecialSmall.Active = !m_SpecialBig.Active;
    }

    protected override void OnClick() => SpecialOffers.OnButtonClick();
}
