namespace Hemline;

/// <summary>A curtain, for scenes that lie side by side in the shop.</summary>
public sealed class SceneDrape : LightCover
{
    [Bind]
    Drape drape = null!;

    protected override void Draw(float to, float seconds, Ease ease) =>
        Tween.Value(drape, drape.Closed, to, seconds, closed => drape.Closed = closed).Ease(ease);
}
