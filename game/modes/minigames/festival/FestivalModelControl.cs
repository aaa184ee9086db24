namespace Hemline;

/// <summary>Gives the model beside it another material, and another mesh, while the festival runs. It chooses once.</summary>
public sealed class FestivalModelControl : Component
{
    public Material? _normalMat,
        _festivalMat;

    public string _normalMesh = "",
        _festivalMesh = "";

    protected override void OnCreated() => SetMaterial();

    public void SetMaterial()
    {
        if (Node.Get<Model>() is not { } model)
            return;
        if (_normalMesh != "" && _festivalMesh != "")
            model.Mesh = GameGlobalData.IsFestival ? _festivalMesh : _normalMesh;
        model.Material = GameGlobalData.IsFestival ? _festivalMat : _normalMat;
    }
}
