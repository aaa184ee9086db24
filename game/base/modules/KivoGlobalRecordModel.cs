/*
 * Keeps play time, session count and first-run progress, and exposes four of these values through
 * a model. KivoMainController raises SessionNumber once in its Start and GameDuration after each
 * 60 seconds waited. The setters do not compare old and new values, so assigning the same value
 * saves again.
 */
namespace Hemline;

public enum GPType
{
    None,
    Test_A,
    Test_B,
}

/// <summary>How long and how often the game was played.</summary>
public sealed class KivoGlobalRecordData : IStateData
{
    const string StateName = "KivoRecordState";

    public int mGameDuration,
        mSessionNumber;
    public bool mFirstTimeFlowOver;
    public int mFunnelSceneCount;
    public GPType curLocalGpType,
        curGpType;
    public string SaveStr = "";

    public string GetStateName() => StateName;

    public string ToLogString() => StateName;

    public override string ToString() => StateName;

    /// <summary>
    /// A shallow copy suffices while the fields are numbers, flags, enums and strings; a list added
    /// here would be shared with the clone.
    /// </summary>
    public object Clone() => MemberwiseClone();
}

/// <summary>Each change is saved at once.</summary>
public sealed class KivoGlobalRecordModel : StateModel<KivoGlobalRecordData>
{
    /// <summary>Minutes played.</summary>
    public int GameDuration
    {
        get => _data.mGameDuration;
        set
        {
            _data.mGameDuration = value;
            Save();
        }
    }

    public int SessionNumber
    {
        get => _data.mSessionNumber;
        set
        {
            _data.mSessionNumber = value;
            Save();
        }
    }

    public bool FirstTimeFlowOver
    {
        get => _data.mFirstTimeFlowOver;
        set
        {
            _data.mFirstTimeFlowOver = value;
            Save();
        }
    }

    public int FunnelSceneCount
    {
        get => _data.mFunnelSceneCount;
        set
        {
            _data.mFunnelSceneCount = value;
            Save();
        }
    }
}
