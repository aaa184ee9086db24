namespace Hemline.Spare;

/// <summary>Amounts by name, saved with every change. A new name has no room until <see cref="Init(string, int, int, int)"/> gives it bounds.</summary>
public class KivoNumericalStateModel<TState, TData> : StateModel<TState>
    where TState : KivoNumericalStateData<TData>, new()
    where TData : KivoNumericalData, new()
{
    public TData GetData(string key) =>
        _data.dataDic.TryGetValue(key, out var data) ? data : _data.dataDic[key] = new();

    public int GetValue(string key) => GetData(key).Value;

    public bool IsInfinity(string key) => GetData(key).IsInfinity;

    public bool IsSufficient(string key, int amount) => GetData(key).IsSufficient(amount);

    public void Init(string key, int amount, int min, int max) =>
        GetData(key).Init(amount, min, max);

    public void SetInfinity(string key, bool infinite)
    {
        GetData(key).IsInfinity = infinite;
        Save();
    }

    public void Increase(string key, int amount)
    {
        GetData(key).Increase(amount);
        Save();
    }

    public void Decrease(string key, int amount)
    {
        GetData(key).Decrease(amount);
        Save();
    }
}
