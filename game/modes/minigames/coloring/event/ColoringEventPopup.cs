namespace Hemline;

/// <summary>The base of the popups that show how long the colouring event still runs. They close when it ends.</summary>
public abstract class ColoringEventPopup : OfferPopup
{
    readonly Ticker ticker = new(1);

    [Bind]
    Label m_TimeText = null!;

    protected GameGLDColoringUnit Unit => GLDControl.ColoringUnit;

    /// <summary>What analytics calls the popup.</summary>
    protected abstract string Place { get; }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsRegistered || !ticker.IsDue(World))
            return;
        if (Unit.IsWithInColoring())
            m_TimeText.Value = HomeRightBaseButtonControl.DaysOrHours(
                Unit.GetColoringEndTime() - GameGlobalData.Now
            );
        else
            Leave();
    }

    /// <summary>Closes it without telling analytics of a tap on the cross.</summary>
    protected virtual void Leave() => base.CloseBtnClick();

    public override void CloseBtnClick()
    {
        if (m_CanvasGroup.Interactable)
            DDNA.Click("closeButton", Place, "closeButton");
        base.CloseBtnClick();
    }
}
