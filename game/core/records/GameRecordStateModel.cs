/*
 * Serves a record in two ways: numbers under free names, and counters with a property each. The
 * named numbers are parsed from SaveStr on first use, kept in jsData, and written back as a whole
 * by StateSave. Each setter here ends in Save.
 */
using Newtonsoft.Json;

namespace Hemline;

public sealed class GameRecordStateModel : StateModel<GameRecordData>
{
    /// <summary>
    /// The parsed form of SaveStr; null means that it must be parsed again.
    /// </summary>
    Dictionary<string, int>? jsData;

    public IReadOnlyDictionary<string, int> JsData => Numbers;

    Dictionary<string, int> Numbers => jsData ??= Parse(_data.SaveStr);

    /// <summary>
    /// A null result or a JsonException gives an empty dictionary, so callers need no null check.
    /// </summary>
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

    /// <summary>
    /// Without this the old numbers would stay in use after a sync, and the next StateSave would
    /// write them over the new text.
    /// </summary>
    protected override void PerformAfterSync() => jsData = null;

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

    public int IsGodOrReset
    {
        get => _data.isGodOrReset;
        set => Store(ref _data.isGodOrReset, value);
    }
    public int DurationTime
    {
        get => _data.durationTime;
        set => Store(ref _data.durationTime, value);
    }
    public int SceneEntryCount
    {
        get => _data.scene_entry_count;
        set => Store(ref _data.scene_entry_count, value);
    }
    public int HomeGiftOpened
    {
        get => _data.homeGiftOpened;
        set => Store(ref _data.homeGiftOpened, value);
    }
    public int HomeGiftUsed
    {
        get => _data.homeGiftUsed;
        set => Store(ref _data.homeGiftUsed, value);
    }
    public int HomeGiftRemoved
    {
        get => _data.homeGiftRemoved;
        set => Store(ref _data.homeGiftRemoved, value);
    }

    /// <summary>
    /// Takes the field by reference, so the value lands in _data itself before Save. It saves even
    /// when the value is unchanged.
    /// </summary>
    void Store(ref int number, int value)
    {
        number = value;
        Save();
    }
}
