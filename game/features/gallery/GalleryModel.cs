using Engine;

namespace Hemline;

/// <summary>Somebody who walks on the spot and wears what she is given.</summary>
public sealed class GalleryModel : Component
{
    readonly Dictionary<string, Model> worn = [];

    public string Role = "";

    /// <summary>What is put on first.</summary>
    public List<string> Clothes = [];

    protected override void OnCreated()
    {
        Node.Add<FigureModel>().Show(FigureLook.Of(Role) ?? new());
        foreach (var piece in Clothes)
            Wear(piece);
    }

    /// <summary>Takes the place of what covers the same part: "casual_dress_002_001" is a dress.</summary>
    public void Wear(string piece)
    {
        string kind = piece.Split('_')[1];
        if (!worn.TryGetValue(kind, out var model))
            worn[kind] = model = Node.Add<Model>();
        model.Mesh = $"garments/{piece}";
        Dressing.Wear(Node.Below<Model>(), Node.Get<Bones>());
    }
}
