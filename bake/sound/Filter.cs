namespace Bake.Sounds;

enum Passes
{
    Low,
    High,
    Band,
}

/// <summary>Lets deep, high or middle sound through. Its corner may move from block to block.</summary>
struct Filter
{
    float one,
        two;

    public void Run(Span<float> block, Passes passes, float hz, float resonance = .707f)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(hz, 10, Mixer.Rate * .45f) / Mixer.Rate);
        float k = 1 / resonance;
        float a = 1 / (1 + g * (g + k));
        var (toLow, toBand, toHigh) = passes switch
        {
            Passes.Low => (1f, 0f, 0f),
            Passes.Band => (0f, k, 0f),
            _ => (0f, 0f, 1f),
        };
        float first = one,
            second = two;
        foreach (ref var sample in block)
        {
            float high = (sample - (g + k) * first - second) * a;
            float band = g * high + first;
            first = g * high + band;
            float low = g * band + second;
            second = g * band + low;
            sample = low * toLow + band * toBand + high * toHigh;
        }
        // Ringing that nobody hears would slow the processor down
        one = MathF.Abs(first) < 1e-12f ? 0 : first;
        two = MathF.Abs(second) < 1e-12f ? 0 : second;
    }
}
