namespace Hemline;

/// <summary>The make-up table of a challenge. Cancelling it leaves the challenge for the home screen.</summary>
public abstract class ChallengeMakeupPopup : EmployeeMakeupPopup
{
    [Inject]
    protected GameGlobalData GlobalData = null!;

    /// <summary>The challenge goes on after this table.</summary>
    protected virtual bool GoesOn => IsConfirmed;

    protected override void Start()
    {
        base.Start();
        if (GlobalData.CurMission is ChallengeMission challenge)
            m_Table.Title = challenge.Title;
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (GoesOn)
            return;
        m_PopupKey = ""; // the scene waits for the key to begin its next step
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }
}
