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
        var g = MathF.Tan(MathF.PI * Math.Clamp(hz, 10, Mixer.Rate * .45f) / Mixer.Rate);
        var k = 1 / resonance;
        var a = 1 / (1 + g * (g + k));
        foreach (ref var sample in block)
        {
            var high = (sample - (g + k) * one - two) * a;
            var band = g * high + one;
            one = g * high + band;
            var low = g * band + two;
            two = g * band + low;
            sample = passes switch
            {
                Passes.Low => low,
                Passes.High => high,
                _ => band * k,
            };
        }
    }
}
