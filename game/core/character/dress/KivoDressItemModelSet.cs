namespace Hemline;

/// <summary>A piece that is worn, with the models that show it.</summary>
public sealed class KivoDressItemModelSet(
    KivoDressItemHolder itemHolder,
    IReadOnlyList<Model> models
)
{
    public KivoDressItemHolder ItemHolder => itemHolder;
    public IReadOnlyList<Model> Models => models;
    public List<ModelPart> ItemRenderers { get; } =
    [.. models.SelectMany(static model => model.Parts)];

    /// <summary>Changed through the character's dress, which has to fit the rest anew.</summary>
    public bool IsActive
    {
        get;
        internal set
        {
            field = value;
            foreach (var model in models)
                model.Node.Active = value;
        }
    } = true;
}

/// <summary>What a worn model is made of, on the model's own node.</summary>
public sealed class GameDressItemData : Component
{
    /// <summary>All of its materials, shown or not.</summary>
    public List<Material> OriginMats { get; private set; } = [];

    protected override void OnCreated() =>
        OriginMats = [.. Node.Get<Model>()!.Parts.Select(static part => part.SharedMaterial)];

    public void ShowFirstOnly(bool isAlone)
    {
        foreach (var part in Node.Get<Model>()!.Parts.Skip(1))
            part.Shown = !isAlone;
    }
}
