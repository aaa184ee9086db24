using System.Numerics;

namespace Hemline;

/// <summary>What a chosen tone does to painted skin.</summary>
public static class SkinTone
{
    /// <summary>The tones were chosen under a light that shows this grey as white.</summary>
    const float White = 0.6f;

    /// <summary>Paint is warm already, so the tone gives all of its light and only a part of its colour.</summary>
    public static Vector3 On(Vector3 tone) => Dull(tone / White, 0.6f);

    /// <summary>As light as the colour, with only this part of its strength.</summary>
    public static Vector3 Dull(Vector3 colour, float strength)
    {
        float light = Vector3.Dot(colour, new(0.30f, 0.59f, 0.11f));
        return Vector3.Lerp(new(light), colour, strength);
    }
}
