namespace Hemline.Spare;

/// <summary>How long a message takes one way, from a few round trips.</summary>
public sealed class LatencyData
{
    public const int NUM_OF_SAMPLES = 10;

    /// <summary>A sample that lies farther from the mean than this share of it does not count.</summary>
    const float Tolerance = .35f;

    readonly List<float> samples = [];
    double sent;

    public bool IsFinished => samples.Count == NUM_OF_SAMPLES;

    public void Reset() => samples.Clear();

    public void StartSample() => sent = Host.Current.World.Time;

    public void EndSample() => samples.Add((float)(Host.Current.World.Time - sent) / 2);

    /// <summary>Not a number when no sample is left.</summary>
    public float CalcLatency()
    {
        float mean = CalcAverage();
        samples.RemoveAll(sample => MathF.Abs(sample - mean) > Tolerance * mean);
        return CalcAverage();
    }

    float CalcAverage()
    {
        Log.Plain(" CalcAverage ");
        return samples.Sum() / samples.Count;
    }
}
