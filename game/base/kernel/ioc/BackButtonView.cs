namespace Hemline;

/// <summary>A view that answers the back key as long as it is there. The newest of them is asked first.</summary>
public abstract class BackButtonView : GameView, IBackButtonListener
{
    [Inject]
    protected BackButtonService? backButtonService;

    protected override void AddListeners()
    {
        base.AddListeners();
        SubscribeToBackButtonEvent();
    }

    protected override void RemoveListeners()
    {
        UnSubscribeFromBackButtonEvent();
        base.RemoveListeners();
    }

    public void SubscribeToBackButtonEvent() => backButtonService?.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() => backButtonService?.RemoveListener(this);

    public abstract bool HandleBackButtonPress();
}
