using System.Collections;

namespace Hemline.Spare;

/// <summary>A routine that yields this goes on after so many real seconds, also while game time stands still.</summary>
public sealed class KVWait(float seconds) : IEnumerator
{
    double end = Host.Current.World.RealTime + seconds;

    public object? Current => null;

    public bool MoveNext() => Host.Current.World.RealTime < end;

    public void Reset() => end = 0;
}
