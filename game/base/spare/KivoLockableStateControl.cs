namespace Hemline.Spare;

/// <summary>Sits on an item's button and shows what stands between the player and the item: a video, a lock, a price or a level.</summary>
public class KivoLockableStateControl : GameView, IKivoLockableStateControl
{
    public enum LabelState
    {
        None,
        GetFree,
        Lock,
        Price,
        Level,
    }

    [Inject]
    UpdateRvStatusSignal refreshRvSignal = null!;

    // A view may leave out any of them.
    protected Node? m_GetFreeLabel,
        m_LockLabel,
        m_PriceLabel,
        m_LevelLabel;

    protected KivoLockableItemData m_StateData = new();
    protected IKivoLockStateModel? m_StateModel;
    bool isInited;

    public LabelState m_LabelState;

    /// <summary>Runs after a video has opened the item.</summary>
    public Action? onTempUnlocked;

    public bool IsLocked =>
        m_LabelState is LabelState.GetFree or LabelState.Lock or LabelState.Level;
    public bool IsPurchased => m_LabelState == LabelState.None;
    public string FlurryKey =>
        m_StateData.flurryKey is "" ? m_StateData.itemId : m_StateData.flurryKey;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(refreshRvSignal, UpdateState);
        UpdateState(); // while it was hidden it heard nothing
    }

    public virtual void InitState(KivoLockableItemData data, IKivoLockStateModel? model)
    {
        m_StateData = data;
        m_StateModel = model;
        isInited = true;
        InitPriceLabel();
        InitLevelLabel();
        UpdateState();
    }

    /// <summary>Owners call it when the level or the model has changed.</summary>
    public virtual void UpdateState()
    {
        if (!isInited)
            return;
        m_LabelState = GetLabelState();
        m_GetFreeLabel?.Active = m_LabelState == LabelState.GetFree;
        m_LockLabel?.Active = m_LabelState == LabelState.Lock;
        m_PriceLabel?.Active = m_LabelState == LabelState.Price;
        m_LevelLabel?.Active = m_LabelState == LabelState.Level;
        SetState(m_LabelState);
    }

    /// <summary>Asks for the video, if that is what opens the item.</summary>
    public void TryUnlock()
    {
        if (KivoMainController.AdsControl is not { IsRVRequesting: false } ads)
            return;
        Log.Plain($"TryUnlock m_LabelState is : {m_LabelState}");
        if (m_LabelState == LabelState.GetFree)
            ads.RequesetRV(this);
    }

    public virtual string GetRVKey() => m_StateData.itemId;

    public virtual void OnRvReleased()
    {
        if (m_StateModel is null)
            return;
        m_StateModel.TempUnlockItem(m_StateData.itemId);
        UpdateState();
        onTempUnlocked?.Invoke();
    }

    /// <summary>Books the item as owned while it shows its price. Taking the money is the owner's job.</summary>
    public virtual bool Purchase()
    {
        if (m_LabelState != LabelState.Price || m_StateModel is null)
            return false;
        m_StateModel.PurchaseItem(m_StateData.itemId);
        UpdateState();
        return true;
    }

    protected virtual void InitPriceLabel() => Write(m_PriceLabel, m_StateData.price);

    protected virtual void InitLevelLabel()
    {
        if (m_StateData.lockType == KivoLockType.Level)
            Write(m_LevelLabel, m_StateData.level);
    }

    static void Write(Node? label, int number)
    {
        if (number >= 1)
            label?.FirstBelow<Label>(hidden: true)?.Text = number.ToString();
    }

    protected virtual LabelState GetLabelState()
    {
        var item = m_StateData;
        var priced = item.price >= 1 ? LabelState.Price : LabelState.None;
        if (m_StateModel?.IsItemPurchased(item.itemId) == true)
            return LabelState.None;
        if (item.lockType == KivoLockType.Non)
            return priced;
        if (m_StateModel?.IsTempUnlocked(item.itemId) == true)
            return item.tempUnlockAsPurchased ? LabelState.None : priced;
        return item.lockType switch
        {
            KivoLockType.Level => GetGameLevel() < item.level ? LabelState.Level : LabelState.None,
            KivoLockType.RV when KivoMainController.AdsControl is { RVReady: true } =>
                LabelState.GetFree,
            _ => LabelState.Lock,
        };
    }

    protected virtual void SetState(LabelState state) { }

    protected virtual int GetGameLevel() => 1;
}
