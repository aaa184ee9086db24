namespace Bake;

/// <summary>"wear 3 triangles=1500": the layer, and what else depends on the whole piece.</summary>
sealed class WearFeature : Feature
{
    public override string Word => "wear";

    public override void Add(Cloth cloth, Step step)
    {
        cloth.Layer = step.Number(0);
        cloth.Triangles = (int)step.Number("triangles", cloth.Triangles);
        cloth.Thickness = step.Length("thick", cloth.Thickness * 1000);
        cloth.Margin = step.Length("margin", cloth.Margin * 1000);
        cloth.HemMargin = step.Length("hem", 0);
        if (step.Text("cell", "") != "")
            cloth.Cell = new(step.Length("cell", 10));
    }
}
