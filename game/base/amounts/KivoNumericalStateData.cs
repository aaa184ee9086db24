/*
 * Maps names to amounts and clones them one by one, so a changed copy leaves the source alone.
 */
namespace Hemline;

/// <summary>A record of amounts by name.</summary>
public abstract class KivoNumericalStateData<T> : IStateData
    where T : KivoNumericalData
{
    public Dictionary<string, T> dataDic = [];

    public abstract string GetStateName();

    protected abstract KivoNumericalStateData<T> Create();

    public virtual string ToLogString() => $"{GetStateName()}: data cout [{dataDic.Count}]";

    public object Clone()
    {
        var copy = Create();
        // The cast needs T's own Create to return a T.
        copy.dataDic = dataDic.ToDictionary(static e => e.Key, static e => (T)e.Value.Clone());
        return copy;
    }
}
