namespace Hemline;

/// <summary>The show's shutter: it takes one photo of each model, and only while she poses.</summary>
public sealed class TimeLimitTakePhotoButton : ShutterButton
{
    [Inject]
    TimeLimitModuleData ModuleData = null!;

    /// <summary>Marks what a photo would hold, while one can be taken. The view that holds both sets it.</summary>
    public Node Viewfinder = null!;

    /// <summary>Who poses at the front. None once she has had her photo.</summary>
    KivoRoleEntity? model;

    protected override bool IsReady => base.IsReady && model is not null;

    public void Appear()
    {
        Node.Active = true;
        m_Leftphotos = ModuleData.Job.ModelsDressIds.Count;
        ShowReadiness();
    }

    /// <summary>A model has begun to pose.</summary>
    public void PerReset(KivoRoleEntity poser)
    {
        model = poser;
        ShowReadiness();
    }

    /// <summary>Whoever waits or leaves behind the model at the front is left out of her photo.</summary>
    protected override void Capture()
    {
        var camera = KivoMainController.MainCamera!;
        var (seen, layer) = (camera.Sees, model!.Node.Layer);
        var others = World.Root.Below<KivoRoleEntity>();
        others.Remove(model);
        others.ForEach(static other => other.Node.SetLayer(CharacterFilm.Layer));
        camera.Sees &= ~Layers.Figures;
        ModuleData.PhotoSprites.Add(Photos.Take(Photos.TakeAreaRect, camera));
        camera.Sees = seen;
        others.ForEach(other => other.Node.SetLayer(layer));
        model = null;
        ShowReadiness();
    }

    void ShowReadiness()
    {
        Node.Get<Button>()!.Dimmed = model is null;
        Viewfinder.Active = Node.Active && model is not null;
    }
}
