using Newtonsoft.Json;

namespace Hemline;

public sealed class GameRecordStateModel : StateModel<GameRecordData>
{
    Dictionary<string, int>? m_JsData;

    public IReadOnlyDictionary<string, int> JsData => Numbers;

    Dictionary<string, int> Numbers => m_JsData ??= Parse(_data.SaveStr);

    static Dictionary<string, int> Parse(string text)
    {
        try
        {
            return Json.Read<Dictionary<string, int>>(text) ?? [];
        }
        catch (JsonException fault)
        {
            Log.Error($"{nameof(GameRecordStateModel)}: {fault.Message}");
            return [];
        }
    }

    protected override void PerformAfterSync() => m_JsData = null;

    public bool HasKey(string key) => Numbers.ContainsKey(key);

    public void SetData(string key, int value)
    {
        Numbers[key] = value;
        StateSave();
    }

    public void StateSave()
    {
        _data.SaveStr = Json.Write(Numbers);
        Save();
    }
}
