namespace Hemline;

/// <summary>
/// Plain white, for the steps of one mode that are scenes of their own. Where one ends or begins in white itself, both become one change.
/// </summary>
public sealed class SceneVeil : LightCover
{
    [Bind]
    Fade veil = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        veil.Alpha = 0;
    }

    protected override void Draw(float to, float seconds, Ease ease) =>
        Tween.Alpha(veil, to, seconds).Ease(ease);
}
