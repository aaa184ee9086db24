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
