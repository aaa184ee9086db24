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
    GameGLDControl gldControl = null!;

    MBLockableItemData m_StateData = new();
    IKivoLockStateModel? m_StateModel;

    public LabelState m_LabelState { get; private set; }
    public bool IsLocked => m_LabelState != LabelState.None;
    public bool IsPurchased => m_LabelState == LabelState.None;
    public string FlurryKey =>
        m_StateData.flurryKey is "" ? m_StateData.itemId : m_StateData.flurryKey;

    protected override void AddListeners() => Listen(refreshRvSignal, UpdateState);

    public virtual string GetRVKey() => m_StateData.itemId;

    public virtual void OnRvReleased()
    {
        m_StateModel?.TempUnlockItem(m_StateData.itemId);
        UpdateState();
        onTempUnlocked?.Invoke();
    }

    public virtual void InitState(MBLockableItemData data, IKivoLockStateModel model)
    {
        m_StateData = data;
        m_StateModel = model;
        InitLabel();
        UpdateState();
    }

    protected virtual void InitLabel()
    {
        if (m_StateData.lockType == KivoLockType.Gold)
            m_PriceLabel?.FirstBelow<Label>(hidden: true)?.Value = Figures.Plain(m_StateData.price);
        m_LevelLockState?.SetLockLevel(Figures.Plain(m_StateData.level));
    }

    protected virtual LabelState GetLabelState(IKivoLockStateModel model) =>
        m_StateData switch
        {
            var item when gldControl.RoleProfileUnit.GetMainRoleFansLevel() < item.level =>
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
        if (m_StateModel is null)
            return;
        m_LabelState = GetLabelState(m_StateModel);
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
            || !gldControl.Purse.Pay(
                CommonRewardType.cash,
                m_StateData.price,
                () => m_StateModel!.PurchaseItem(m_StateData.itemId)
            )
        )
            return;
        BuyAction?.Invoke(m_StateData);
        UpdateState();
    }
}
