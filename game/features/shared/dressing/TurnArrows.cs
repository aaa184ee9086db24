namespace Hemline;

/// <summary>Two arrows beside somebody who can be turned. A tap turns her by an eighth of a circle.</summary>
public sealed class TurnArrows : Component
{
    const float Seconds = .3f;

    /// <summary>Hears the degrees of each frame.</summary>
    public Action<float>? Turned;

    void OnTurn(int degrees)
    {
        float before = 0;
        Tween
            .Value(
                this,
                0,
                degrees,
                Seconds,
                now =>
                {
                    Turned?.Invoke(now - before);
                    before = now;
                }
            )
            .Ease(Ease.SineInOut);
    }
}
