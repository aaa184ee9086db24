namespace Hemline;

/// <summary>An effect that waits for the player. The back key leads through it, and never reaches the screen behind.</summary>
public abstract class PromptedEffect : RewardEffect, IBackButtonListener
{
    [Inject]
    BackButtonService backButtonService = null!;

    protected abstract void OnBack();

    protected override void AddListeners() => SubscribeToBackButtonEvent();

    protected override void RemoveListeners() => UnSubscribeFromBackButtonEvent();

    public void SubscribeToBackButtonEvent() => backButtonService.AddListener(this);

    public void UnSubscribeFromBackButtonEvent() => backButtonService.RemoveListener(this);

    public bool HandleBackButtonPress()
    {
        if (IsFinished)
            return false;
        OnBack();
        return true;
    }
}
