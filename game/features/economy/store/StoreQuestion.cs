namespace Hemline;

/// <summary>The base of the store's questions before gems are spent. Its view is made from "store/confirm".</summary>
public abstract class StoreQuestion : OfferPopup
{
    const float LockSeconds = .5f;

    /// <summary>Runs once the popup has closed after a yes.</summary>
    public Action? OnConfirmAction;

    protected Button m_BuyBtn = null!;
    protected Label _rewardValueText = null!;
    protected Image _bigIcon = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_BuyBtn = Node.Find("btnConfirm")!.Get<Button>()!;
        _rewardValueText = Node.Find("amount")!.Get<Label>()!;
        _bigIcon = Node.Find("goods")!.Get<Image>()!;
        m_BuyBtn.Click = OnConfirm;
    }

    void OnConfirm()
    {
        if (m_IsBuyed || !m_CanvasGroup.Interactable)
            return;
        m_IsBuyed = true;
        CloseBtnClick();
        TouchLock.HoldFor(KivoMainController.Instance, LockSeconds);
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        if (m_IsBuyed)
            OnConfirmAction?.Invoke();
    }
}
