namespace Hemline;

/// <summary>The show's shutter: it takes one photo of each model, and only while she poses.</summary>
public sealed class TimeLimitTakePhotoButton : ShutterButton
{
    [Inject]
    TimeLimitModuleData ModuleData = null!;

    /// <summary>Marks what a photo would hold, while one can be taken. The view that holds both sets it.</summary>
    public Node Viewfinder = null!;

    /// <summary>The model at the front has had her photo, or nobody poses yet.</summary>
    bool isTaken = true;

    protected override bool IsReady => base.IsReady && !isTaken;

    public void Appear()
    {
        Node.Active = true;
        m_Leftphotos = ModuleData.Job.ModelsDressIds.Count;
        ShowReadiness();
    }

    /// <summary>A model has begun to pose.</summary>
    public void PerReset()
    {
        isTaken = false;
        ShowReadiness();
    }

    protected override void Capture()
    {
        ModuleData.PhotoSprites.Add(
            Photos.Take(Photos.TakeAreaRect, KivoMainController.MainCamera)
        );
        isTaken = true;
        ShowReadiness();
    }

    void ShowReadiness()
    {
        Node.Get<Button>()!.Dimmed = isTaken;
        Viewfinder.Active = Node.Active && !isTaken;
    }
}
