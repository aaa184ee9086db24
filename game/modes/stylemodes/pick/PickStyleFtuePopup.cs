namespace Hemline;

/// <summary>The three bubbles of pick style. Any tap goes on; the one after the last bubble has gone closes the popup.</summary>
public sealed class PickStyleFtuePopup : StyleFtuePopup
{
    [Bind]
    Panel nextStep = null!;

    public static PickStyleFtuePopup? Create() =>
        MBPopup.Create<PickStyleFtuePopup>("Prefab_PickStyleFtuePopup");

    /// <summary>The clock runs by then, so the tap that closes the popup also picks the card under it.</summary>
    protected override void OnUIButtonClick(KivoUINormalButton button)
    {
        if (button.Node == nextStep.Node && IsFinished && !isShowing && nextStep.Touch)
        {
            nextStep.Touch = false;
            UiEvents.NodeAt(Input.Position)?.Above<FlipCard>()?.OnButtonClick();
        }
        base.OnUIButtonClick(button);
    }

    public override void CloseBtnClick()
    {
        if (!IsFinished)
            StartRoutine(ChangeNextDialog());
        else if (!isShowing)
            base.CloseBtnClick();
    }
}
