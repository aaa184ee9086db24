namespace Hemline.Spare;

/// <summary>Something that the back key may close.</summary>
public interface IBackButtonOwner
{
    bool IsShowed { get; }

    /// <summary>The popup wants the key now, shown or not.</summary>
    bool IsBackButtonHeld { get; }
    void TriggerCloseButton();
}

/// <summary>Brings the back key to the <see cref="IBackButtonOwner"/> beside it. Who begins to listen later is asked first.</summary>
public sealed class BackButtonListenHelper : GameView, IBackButtonListener
{
    public enum ListenStartPoint
    {
        OnRegister,
        OnStart,
        AfterStart,
    }

    [Inject]
    BackButtonService backButtonService = null!;

    public ListenStartPoint _listenStartPoint;

    public IBackButtonOwner? Owner => Node.Get<IBackButtonOwner>();

    public void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    public bool HandleBackButtonPress()
    {
        if (Owner is not { IsBackButtonHeld: true } owner)
            return false;
        if (owner.IsShowed)
            owner.TriggerCloseButton();
        return true;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        if (_listenStartPoint == ListenStartPoint.OnRegister)
            SubscribeToBackButtonEvent();
    }

    protected override void Start()
    {
        base.Start();
        if (_listenStartPoint == ListenStartPoint.OnStart)
            SubscribeToBackButtonEvent();
        else if (_listenStartPoint == ListenStartPoint.AfterStart)
            StartRoutine(KivoWait.WaitForFrame(1, SubscribeToBackButtonEvent));
    }

    protected override void RemoveListeners()
    {
        UnSubscribeFromBackButtonEvent();
        base.RemoveListeners();
    }
}
