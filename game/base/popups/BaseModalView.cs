/*
 * Follows the AppModalView on the same node through its two completion events. When opening is
 * complete, the popup joins the back key's listeners and then dispatches the opened signal with
 * its id; when closing is complete, it leaves them and dispatches the closed signal. A back press
 * only starts the close, and the rest waits for that second event.
 */
namespace Hemline;

/// <summary>A popup that closes on the back key and announces its opening and closing.</summary>
public abstract class BaseModalView : GameView, IBackButtonListener
{
    [Inject]
    protected IBackButtonService? backButtonService { get; private set; }

    [Inject]
    protected ModalOpenedSignal? modalOpenedSignal { get; private set; }

    [Inject]
    protected ModalClosedSignal? modalClosedSignal { get; private set; }

    protected AppModalView AppModal => Node.Get<AppModalView>()!;

    protected override void AddListeners()
    {
        base.AddListeners();
        AppModal.OpenCompleteEvent += SubscribeToBackButtonEvent;
        AppModal.OpenCompleteEvent += OnModalOpenComplete;
        AppModal.CloseCompleteEvent += UnSubscribeFromBackButtonEvent;
        AppModal.CloseCompleteEvent += OnModalCloseComplete;
    }

    protected override void RemoveListeners()
    {
        AppModal.OpenCompleteEvent -= SubscribeToBackButtonEvent;
        AppModal.OpenCompleteEvent -= OnModalOpenComplete;
        AppModal.CloseCompleteEvent -= UnSubscribeFromBackButtonEvent;
        AppModal.CloseCompleteEvent -= OnModalCloseComplete;
        base.RemoveListeners();
    }

    public void SubscribeToBackButtonEvent() => backButtonService?.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() => backButtonService?.RemoveListener(this);

    protected virtual void OnModalOpenComplete() => modalOpenedSignal?.Dispatch(GetId());

    /// <summary>
    /// Runs also for a popup that is closed while still opening, so a closed signal can come
    /// without an opened one before it.
    /// </summary>
    protected virtual void OnModalCloseComplete() => modalClosedSignal?.Dispatch(GetId());

    protected virtual string GetId() => Node.Name;

    public void CloseModalView() => AppModal.Close();

    /// <summary>
    /// A press during the closing animation still answers true, though Close then does nothing.
    /// </summary>
    public virtual bool HandleBackButtonPress()
    {
        CloseModalView();
        return true;
    }
}
