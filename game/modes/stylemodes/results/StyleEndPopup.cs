namespace Hemline;

/// <summary>The popup that ends a run against the clock. It closes only after its prizes have flown; the back key collects them.</summary>
public abstract class StyleEndPopup : GameGenericPopupBase
{
    [Inject]
    protected StyleRunData run = null!;

    [Bind]
    protected Label _descText = null!;

    [Bind]
    protected Node _cashParent = null!,
        _ticketParent = null!;

    [Bind]
    Fade buttons = null!;

    /// <summary>The key of the button that collects.</summary>
    public string collectKey = "";

    /// <summary>This action runs when the prizes have flown, before the popup closes.</summary>
    public Action? OnRewardEndAction;

    protected PickStyleRewardControl Prizes = null!;
    bool isDecided;

    protected override void Init()
    {
        base.Init();
        if (!IsRegistered)
            return;
        Prizes = new(run);
        Fill();
    }

    protected abstract void Fill();

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        StartRoutine(GameDebugAutoMission.PressOn(CollectAllReward));
    }

    /// <summary>The player has one choice here, and her first counts. The answer is false when she has made it before.</summary>
    protected bool Decide()
    {
        if (isDecided)
            return false;
        isDecided = true;
        buttons.Interactable = false;
        return true;
    }

    void CollectAllReward()
    {
        if (!Decide())
            return;
        Tween.Alpha(buttons, 0, .5f);
        Collect();
    }

    /// <summary>Lets the prizes fly, and calls <see cref="OnRewardEnd"/> after them.</summary>
    protected abstract void Collect();

    protected void OnRewardEnd()
    {
        OnRewardEndAction?.Invoke();
        CloseBtnClick();
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == collectKey)
            CollectAllReward();
    }

    protected override bool OnBackButtonPress()
    {
        CollectAllReward();
        return true;
    }
}
