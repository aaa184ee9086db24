using System.Collections;

namespace Hemline;

/// <summary>
/// A dress-up screen lets the player dress somebody from the catalogs in two steps: clothes, then accessories. Its view uses
/// "catalogs/Workbench", its scene's module binds <see cref="CatalogsModule"/>, and whoever loads it calls <see cref="Open"/>.
/// A subclass says who is dressed, when a step may be left, and what becomes of the outfit.
/// </summary>
public abstract partial class DressUpScreen : GameView, IStake
{
    protected const float FinishSeconds = 1;

    /// <summary>Whatever was tried on stays in memory for another look. After so many picks, all goes that is not on the screen.</summary>
    const int PicksToKeep = 12;

    [Inject]
    protected CatalogsData CatalogsData = null!;

    [Inject]
    protected GameGlobalData GlobalData = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected KivoRoleControl roleControl = null!;

    [Inject]
    KivoUIButtonClickSignal uiButtonClickSignal = null!;

    [Inject]
    JumpToAnotherSceneSignal JumpToAnotherSceneSignal = null!;

    Routine? running;
    bool isOver,
        wasRefused;
    int picks;

    /// <summary>The last step is confirmed, and its button has gone.</summary>
    public Action? CatalogFinishedAction { get; set; }
    public CatalogsWorkbench Bench => Node.Get<CatalogsWorkbench>()!;
    protected CatalogsStage Stage => Bench.Stage;

    /// <summary>While this is false the step's button is grey.</summary>
    protected virtual bool CanGoOn => Lacking.Count == 0;

    /// <summary>The rows that have to be filled before the step may be left.</summary>
    protected virtual List<CatalogsCategoryID> Lacking => [];
    protected virtual bool IsLastStep => !Bench.IsShowDress;

    /// <summary>Leaving now would undress somebody.</summary>
    protected virtual bool HasChosen => CatalogsData.Choice is WornChoice { IsChanged: true };

    /// <summary>The close button and the back key lead here.</summary>
    protected virtual KivoSceneID BackScene => KivoSceneID.CoverPage;

    /// <summary>The stage moves this node. The camera on it looks a little aside, so that the figure stands clear of the rail.</summary>
    protected virtual Node Rig => KivoMainController.MainCamera!.Node.Parent!;

    /// <summary>Makes or finds who is dressed, and says where her picks are kept. It runs once, when the screen starts.</summary>
    protected abstract (Node Figure, OutfitChoice Choice) Prepare();

    /// <summary>The open button was pressed: the step's picks are booked here. False keeps the player in the step.</summary>
    protected abstract bool Confirm();

    protected override void AddListeners()
    {
        Listen(CatalogsData.SelectCatalogsDressItemSignal, OnSelectDressItemHandler);
        Listen(CatalogsData.CategoryFoldedSignal, OnFolded);
        Listen(JumpToAnotherSceneSignal, JumpToAnotherScene);
        Listen(uiButtonClickSignal, OnUIButtonClick);
    }

    protected override void Start()
    {
        base.Start();
        (var figure, CatalogsData.Choice) = Prepare();
        Stage.Show(figure, Rig);
        Bench.Offer(CatalogsData.Choice);
        if (IsLastStep)
            Bench.EndWithDress();
        UpdateGate();
    }

    /// <summary>Slides the clothes in. The scene calls it when its cover has opened.</summary>
    public virtual void Open() => BeginStep(Bench.ShowDress());

    void BeginStep(IEnumerator arrival)
    {
        running?.Stop();
        running = StartRoutine(Arrive());

        IEnumerator Arrive()
        {
            yield return arrival;
            yield return OnStepArrived();
        }
    }

    /// <summary>The rail of a step stands, and touch is free. The routine is stopped when the step ends.</summary>
    protected virtual IEnumerator OnStepArrived() => DressByItself();

    /// <summary>A piece was picked or put back. The choice already knows.</summary>
    protected virtual void OnSelectDressItemHandler(KivoDressItemHolder item, bool added)
    {
        if (++picks % PicksToKeep == 0)
            Resources.UnloadUnused();
        if (!UpdateGate())
            KivoAudio.PlaySound(KivoAudioID.Category_Item_Click_105);
    }

    /// <summary>Judges the outfit: at the start, after every pick, and when the accessories come. True when it played a sound of its own.</summary>
    protected virtual bool UpdateGate()
    {
        Bench.Next.IsOpen = CanGoOn;
        return false;
    }

    /// <summary>The clothes have gone, and the rail of accessories is about to show.</summary>
    protected virtual void OnAccessories() => UpdateGate();

    void OnUIButtonClick(KivoUINormalButton button)
    {
        if (button == Bench.Next.Button)
            OnNext();
        else if (button.Node == Bench.Close)
            Leave();
    }

    /// <summary>The step's button was pressed, grey or not.</summary>
    protected virtual void OnNext()
    {
        if (!CanGoOn)
        {
            OnRefused();
            return;
        }
        wasRefused = false;
        KivoAudio.PlaySound(KivoAudioID.DU_Next_Btn_Click_109);
        if (!Confirm())
            return;
        running?.Stop();
        isOver = IsLastStep;
        if (isOver)
            StartRoutine(Finish());
        else
            BeginStep(Bench.ChangeAcc(OnAccessories));
    }

    protected virtual void OnRefused()
    {
        KivoAudio.PlaySound(KivoAudioID.DU_Grey_Click_107);
        wasRefused = !Bench.IsAllFolded;
        Bench.PointOut(Lacking);
    }

    /// <summary>The open list covered the rows that lack something.</summary>
    void OnFolded(CatalogsCategoryID category)
    {
        if (wasRefused)
            Bench.PointOut(Lacking);
        wasRefused = false;
    }

    IEnumerator Finish()
    {
        using var hold = TouchLock.Hold(this);
        Bench.DropNext();
        yield return Depart();
        OnFinished();
    }

    /// <summary>What is seen between the last button and <see cref="OnFinished"/>. Touch is off meanwhile.</summary>
    protected virtual IEnumerator Depart()
    {
        Stage.ChangeCameraTrans(CameraTrans.Dress);
        yield return Wait.Seconds(FinishSeconds);
    }

    protected virtual void OnFinished() => CatalogFinishedAction?.Invoke();

    /// <summary>The scene's back key closes an open list first.</summary>
    public void OnBackKey()
    {
        if (!Bench.Fold())
            Leave();
    }

    void Leave()
    {
        if (ConfirmsLeaving())
            JumpToAnotherScene(BackScene);
    }

    public bool ConfirmsLeaving() => !HasChosen || SecondPress.Confirms("dressing_leave");

    /// <summary>The player leaves before she is done. Once the last step is confirmed this does nothing.</summary>
    public void JumpToAnotherScene(KivoSceneID scene)
    {
        if (isOver)
            return;
        isOver = true;
        Bench.Next.Retire();
        Abandon();
        KivoMainController.EnterScene(scene);
    }

    /// <summary>Undoes what was not confirmed.</summary>
    protected virtual void Abandon() => (CatalogsData.Choice as WornChoice)?.Restore();
}
