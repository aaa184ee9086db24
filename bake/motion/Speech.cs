/*
 * Works out mouth shapes and a stress swing from the time alone, so equal arguments give equal
 * results and nothing is kept between calls. At walks a table of syllables that starts over when
 * it runs out, then blends the syllable it lands in with the one after it. Both methods give 0 at
 * the limits and outside them, and fade near each end.
 */
namespace Bake;

/// <summary>A mouth that says nothing in particular, in the rhythm of words.</summary>
static class Speech
{
    // syllables as mouths make them: A, E, O, M and the rests between
    static readonly (float Seconds, string Shape, float Strength, float Open)[] syllables =
    [
        (0.17f, nameof(FaceState.Wide), 0.15f, 0.42f),
        (0.14f, nameof(FaceState.Wide), 0.45f, 0.18f),
        (0.10f, nameof(FaceState.Press), 0.55f, 0),
        (0.19f, nameof(FaceState.Round), 0.65f, 0.32f),
        (0.13f, nameof(FaceState.Wide), 0.35f, 0.24f),
        (0.16f, nameof(FaceState.Round), 0.30f, 0.40f),
        (0.11f, nameof(FaceState.Press), 0.40f, 0.02f),
        (0.21f, nameof(FaceState.Wide), 0.20f, 0.36f),
        (0.24f, nameof(FaceState.Press), 0, 0.04f),
    ];

    public static float At(string shape, float time, float from, float to)
    {
        if (time <= from || time >= to)
            return 0;
        float ends = Fields.Step(from, from + 0.1f, time) * Fields.Step(to, to - 0.15f, time);
        float left = time - from;
        // The walk takes off whole syllables until the rest falls within one; one round is 1.45 s.
        // At 0.20 s, 0.17 goes to the first row and 0.03 is left in the second.
        for (int i = 0; ; i = (i + 1) % syllables.Length)
        {
            var (seconds, form, strength, open) = syllables[i];
            if (left > seconds)
            {
                left -= seconds;
                continue;
            }
            var (_, nextForm, nextStrength, nextOpen) = syllables[(i + 1) % syllables.Length];
            // A syllable holds for its first quarter, then moves towards the next and arrives as
            // it ends, so the mouth doesn't jump between rows.
            float share = Fields.Step(0.25f, 1, left / seconds);
            float Of(string name, float strength, float open) =>
                shape == nameof(FaceState.Open) ? open
                : shape == name ? strength
                : 0;
            return ends
                * Fields.Mix(Of(form, strength, open), Of(nextForm, nextStrength, nextOpen), share);
        }
    }

    /// <summary>What head and hands do to stress a word: up to 1 either way.</summary>
    public static float Beat(float time, float from, float to)
    {
        if (time <= from || time >= to)
            return 0;
        float ends = Fields.Step(from, from + 0.3f, time) * Fields.Step(to, to - 0.3f, time);
        float t = time - from;
        // The factors 0.6 and 0.4 add up to 1, which keeps the swing within 1 either way.
        return ends * (0.6f * MathF.Sin(6.1f * t) + 0.4f * MathF.Sin(9.7f * t + 1));
    }
}
