namespace Hemline;

/// <summary>The three bubbles of pick style. Any tap goes on; the one after the last bubble has gone closes the popup.</summary>
public sealed class PickStyleFtuePopup : StyleFtuePopup
{
    public static PickStyleFtuePopup? Create() =>
        MBPopup.Create<PickStyleFtuePopup>("Prefab_PickStyleFtuePopup");

    public override void CloseBtnClick()
    {
        if (!IsFinished)
            StartRoutine(ChangeNextDialog());
        else if (!isShowing)
            base.CloseBtnClick();
    }
}
