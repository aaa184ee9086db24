namespace Hemline;

/// <summary>Sits on a button that offers a reward for a video. It keeps nothing: its owner pays in <see cref="onTempUnlocked"/>.</summary>
public sealed class RvButtonStateControl : GameView, IKivoLockableStateControl
{
    public enum LabelState
    {
        None,
        Rv,
        RvGrey,
    }

    [Inject]
    UpdateRvStatusSignal refreshRvSignal = null!;

    // A view may leave out either badge.
    Node? m_RvGo,
        m_RvGrey;

    RvLockableItemData? stateData;
    LabelState labelState;
    bool isWatched;

    /// <summary>Grey whatever else holds. Shows with the next <see cref="InitState"/> or <see cref="ResetLock"/>.</summary>
    public bool IsForceGrey;

    /// <summary>The video was watched to its end.</summary>
    public Action? onTempUnlocked;

    /// <summary>Runs just before the video is asked for.</summary>
    public Action? onReqRvCall;

    public bool IsLocked => labelState != LabelState.None;
    public Node? GetRvGo => m_RvGo;
    public Node? GetRvGrey => m_RvGrey;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(refreshRvSignal, UpdateState);
        UpdateState(); // while it was hidden it heard nothing
    }

    public void InitState(RvLockableItemData data)
    {
        stateData = data;
        UpdateState();
    }

    public void TryUnlock()
    {
        if (
            labelState != LabelState.Rv
            || KivoMainController.AdsControl is not { IsRVRequesting: false } ads
        )
            return;
        onReqRvCall?.Invoke();
        ads.RequesetRV(this);
    }

    public string GetRVKey() => stateData?.itemId ?? "";

    public void OnRvReleased()
    {
        isWatched = true;
        UpdateState();
        onTempUnlocked?.Invoke();
    }

    /// <summary>The button offers a video again.</summary>
    public void ResetLock()
    {
        isWatched = false;
        UpdateState();
    }

    void UpdateState()
    {
        if (stateData is null)
            return;
        labelState = GetLabelState(stateData);
        m_RvGo?.Active = labelState == LabelState.Rv;
        m_RvGrey?.Active = labelState == LabelState.RvGrey;
    }

    LabelState GetLabelState(RvLockableItemData data) =>
        data.lockType != KivoLockType.RV ? LabelState.None
        : IsForceGrey ? LabelState.RvGrey
        : isWatched ? (data.IsAfterwGrey ? LabelState.RvGrey : LabelState.None)
        : KivoMainController.AdsControl is { RVReady: true } ? LabelState.Rv
        : LabelState.RvGrey;
}
