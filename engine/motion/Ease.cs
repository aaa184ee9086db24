using static System.MathF;

namespace Engine;

/// <summary>How a change is spread over its time. Views write the names.</summary>
public enum Ease
{
    Linear,
    SineIn,
    SineOut,
    SineInOut,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    CubicInOut,
    QuartIn,
    QuartOut,
    QuartInOut,
    QuintIn,
    QuintOut,
    QuintInOut,
    ExpoIn,
    ExpoOut,
    ExpoInOut,
    CircIn,
    CircOut,
    CircInOut,
    BackIn,
    BackOut,
    BackInOut,
    ElasticIn,
    ElasticOut,
    ElasticInOut,
    BounceIn,
    BounceOut,
    BounceInOut,

    /// <summary>The value goes to the target, as far to the other side, and back to where it began.</summary>
    Shake,

    /// <summary>A blow that swings out: ends where it began.</summary>
    Punch,
}

public static class Eases
{
    /// <summary>The share of the change that is done after a share of the time. Some eases go beyond 0 and 1.</summary>
    public static float At(this Ease ease, float t) =>
        ease switch
        {
            Ease.Linear => t,
            Ease.Shake => Sin(2 * PI * t),
            Ease.Punch => Sin(6 * PI * t) * (1 - t) * (1 - t),
            _ => ((int)ease - 1) switch
            {
                var n when n % 3 == 0 => In(n / 3, t),
                var n when n % 3 == 1 => 1 - In(n / 3, 1 - t),
                var n => t < .5f ? In(n / 3, 2 * t) / 2 : 1 - In(n / 3, 2 - 2 * t) / 2,
            },
        };

    /// <summary>The first half of each family; the others mirror it.</summary>
    static float In(int family, float t) =>
        family switch
        {
            0 => 1 - Cos(t * PI / 2),
            1 => t * t,
            2 => t * t * t,
            3 => t * t * t * t,
            4 => t * t * t * t * t,
            5 => t <= 0 ? 0 : Pow(2, 10 * (t - 1)),
            6 => 1 - Sqrt(Max(0, 1 - t * t)),
            7 => t * t * (2.70158f * t - 1.70158f),
            8 => t is <= 0 or >= 1 ? t : -Pow(2, 10 * (t - 1)) * Sin((t - 1.075f) * 2 * PI / .3f),
            _ => 1 - Bounce(1 - t),
        };

    static float Bounce(float t)
    {
        const float n = 7.5625f,
            d = 2.75f;
        return t < 1 / d ? n * t * t
            : t < 2 / d ? n * (t -= 1.5f / d) * t + .75f
            : t < 2.5f / d ? n * (t -= 2.25f / d) * t + .9375f
            : n * (t -= 2.625f / d) * t + .984375f;
    }
}
