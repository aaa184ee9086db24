namespace Hemline;

/// <summary>One of the three paid stages of a cover. A stage that is closed before its end stays paid.</summary>
public abstract class CoverStage : BackButtonView
{
    [Inject]
    protected GameGlobalData GlobalData = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected CoverDesignData DesignData = null!;

    private protected CoverHint Hint => field ??= new(this);

    protected CoverBean Cover => field ??= CoverStudio.Cover!;

    /// <summary>Sets the stage up. It does not run where only the view is looked at.</summary>
    protected abstract void Begin();

    protected static T? Live<T>()
        where T : CoverStage => KivoMainController.Canvas_UI?.FirstBelow<T>().Live();

    /// <summary>A stage that is open already is not made again.</summary>
    protected static T Load<T>(string view)
        where T : CoverStage =>
        Live<T>()
        ?? KivoLoad.Instantiate<T>(
            view,
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        )!;

    protected override void Start()
    {
        base.Start();
        if (DesignData is not null)
            Begin();
    }

    public override bool HandleBackButtonPress()
    {
        if (KivoMainController.Instance.TouchEnable)
            OnBack();
        return true;
    }

    protected virtual void OnBack() => OnCloseBtnClick();

    /// <summary>Returns to the choice of stages.</summary>
    protected virtual void OnCloseBtnClick()
    {
        GlobalData.CurCoverMode = CoverDesignMode.Main;
        DesignData.CoverChangeState.Dispatch(Node);
    }

    /// <summary>Ends the stage: the cover moves on, and its next stage is not paid yet.</summary>
    protected void Complete(CoverState reached)
    {
        DDNA.Send(
            DDNAType.missionCompleted,
            new() { ["modelName"] = Cover.ClientIds[Cover.SelModelIndex] }
        );
        Cover.State = reached;
        Cover.isCostedEnergy = false;
        GLDControl.SaveState2();
    }
}
