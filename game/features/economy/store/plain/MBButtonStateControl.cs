namespace Hemline;

/// <summary>Something that a level opens, and then a video or a price in cash.</summary>
public sealed class MBLockableItemData
{
    public string itemId = "";
    public int price;
    public int level;
    public KivoLockType lockType;

    /// <summary>Its name in analytics, where that is not its id.</summary>
    public string flurryKey = "";
}

/// <summary>Stands on the button of such an item: it shows the label of what is still missing, asks for the video, and takes the cash.</summary>
public class MBButtonStateControl : GameView, IKivoLockableStateControl
{
    const float NoVideoAlpha = .4f;

    /// <summary>Runs after a video has opened the item.</summary>
    public Action? onTempUnlocked;

    /// <summary>Runs after the item was bought.</summary>
    public Action<MBLockableItemData>? BuyAction;

    // A view may leave out any of the labels.
    public Node? m_GetFreeLabel,
        m_PriceLabel;
    public MBButtonLockState? m_LevelLockState;

    [Inject]
    UpdateRvStatusSignal refreshRvSignal = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    MBLockableItemData stateData = new();
    IKivoLockStateModel? stateModel;

    public LabelState m_LabelState { get; private set; }
    public bool IsLocked => m_LabelState != LabelState.None;
    public bool IsPurchased => m_LabelState == LabelState.None;
    public string FlurryKey => stateData.flurryKey is "" ? stateData.itemId : stateData.flurryKey;

    protected override void AddListeners() => Listen(refreshRvSignal, UpdateState);

    public virtual string GetRVKey() => stateData.itemId;

    public virtual void OnRvReleased()
    {
        stateModel?.TempUnlockItem(stateData.itemId);
        UpdateState();
        onTempUnlocked?.Invoke();
    }

    public virtual void InitState(MBLockableItemData data, IKivoLockStateModel model)
    {
        stateData = data;
        stateModel = model;
        InitLabel();
        UpdateState();
    }

    protected virtual void InitLabel()
    {
        if (stateData.lockType == KivoLockType.Gold)
            m_PriceLabel?.FirstBelow<Label>(hidden: true)?.Value = Figures.Plain(stateData.price);
        m_LevelLockState?.SetLockLevel(Figures.Plain(stateData.level));
    }

    protected virtual LabelState GetLabelState(IKivoLockStateModel model) =>
        stateData switch
        {
            var item when GLDControl.RoleProfileUnit.GetMainRoleFansLevel() < item.level =>
                LabelState.Level,
            { lockType: KivoLockType.Gold } item when !model.IsItemPurchased(item.itemId) =>
                LabelState.Price,
            { lockType: KivoLockType.RV } item when !model.IsTempUnlocked(item.itemId) =>
                LabelState.GetFree,
            _ => LabelState.None,
        };

    /// <summary>Does nothing before <see cref="InitState"/>. The label of a video is pale while none is ready.</summary>
    public virtual void UpdateState()
    {
        if (stateModel is null)
            return;
        m_LabelState = GetLabelState(stateModel);
        m_LevelLockState?.Node.Active = m_LabelState == LabelState.Level;
        m_PriceLabel?.Active = m_LabelState == LabelState.Price;
        m_GetFreeLabel?.Active = m_LabelState == LabelState.GetFree;
        m_GetFreeLabel?.GetOrAdd<Fade>().Alpha = KivoMainController.AdsControl is { RVReady: true }
            ? 1
            : NoVideoAlpha;
    }

    public void TryUnlock()
    {
        if (m_LabelState == LabelState.GetFree)
            KivoMainController.AdsControl?.RequesetRV(this);
    }

    /// <summary>Buys the item while it shows its price, if the cash covers that.</summary>
    public void PlayBuy()
    {
        if (
            m_LabelState != LabelState.Price
            || !GLDControl.Purse.Pay(
                CommonRewardType.cash,
                stateData.price,
                () => stateModel!.PurchaseItem(stateData.itemId)
            )
        )
            return;
        BuyAction?.Invoke(stateData);
        UpdateState();
    }
}
