namespace Hemline;

/// <summary>The three bubbles of pick style. Any tap goes on; the one after the last bubble has gone closes the popup.</summary>
public sealed class PickStyleFtuePopup : StyleFtuePopup
{
    [Bind]
    Panel nextStep = null!;

    public static PickStyleFtuePopup? Create() =>
        MBPopup.Create<PickStyleFtuePopup>("Prefab_PickStyleFtuePopup");

    protected override void Finish()
    {
        nextStep.Touch = false; // the clock runs: the tap that closes the popup picks its card as well
        Gestures.Tapped += OnTapped;
        base.Finish();
    }

    void OnTapped(TapGesture tap) => CloseBtnClick();

    protected override void OnDestroyed()
    {
        Gestures.Tapped -= OnTapped;
        base.OnDestroyed();
    }

    public override void CloseBtnClick()
    {
        if (!IsFinished)
            StartRoutine(ChangeNextDialog());
        else if (!isShowing)
            base.CloseBtnClick();
    }
}
