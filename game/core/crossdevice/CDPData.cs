namespace Hemline;

/// <summary>What tells one save from another. Only the id counts; the rest is for people.</summary>
public struct CDPDataHeader
{
    public string? Id;
    public string? Timestamp;
    public string? CustomInfo;

    public static bool IsMatched(CDPDataHeader one, CDPDataHeader other) => one.Id == other.Id;

    public override readonly string ToString() =>
        $"[CDPDataHeader] Id: {Id}, Timestamp: {Timestamp}, CustomInfo: {CustomInfo}";
}

/// <summary>One save of the cross-device persistency (CDP): progress that can follow the player to another computer.</summary>
public sealed class CDPData
{
    public CDPDataHeader Header;
    public string Content = "";

    public static bool IsValid(CDPData? save) => !string.IsNullOrEmpty(save?.Header.Id);

    public static bool IsHeaderMatched(CDPData? one, CDPData? other) =>
        one is null || other is null
            ? one == other
            : CDPDataHeader.IsMatched(one.Header, other.Header);

    public override string ToString() => $"[CDPData] Header: {Header}, Content: {Content}";
}

/// <summary>The last save of this computer, and whether saves are shared.</summary>
public sealed class CDPStateData : IStateData
{
    public CDPData? Data;
    public bool IsSyncEnabled = true;

    public string GetStateName() => "cdpState";

    public string ToLogString() => $"{GetStateName()}: data {Data}";

    public object Clone() => Json.Copy(this);
}

/// <summary>Owns that record. Writing a property saves it.</summary>
public sealed class CDPStateModel : StateModel<CDPStateData>
{
    public CDPData? Data
    {
        get => _data.Data;
        set
        {
            _data.Data = value;
            Save();
        }
    }

    public bool IsSyncEnabled
    {
        get => _data.IsSyncEnabled;
        set
        {
            _data.IsSyncEnabled = value;
            Save();
        }
    }
}

/// <summary>The shared store holds a save that is not this computer's.</summary>
public sealed class CDPDataUpdatedSignal : Signal;

/// <summary>Brings the cross-device save, and has it written whenever the rules share progress.</summary>
public sealed class CDPModule : KivoModuleBase
{
    protected override void InitSignals() => Bind<CDPDataUpdatedSignal>();

    protected override void InitDatas() => Bind<CDPStateModel>();

    protected override void InitObjects()
    {
        BindValue(Node.FirstBelow<CDPControl>() ?? Node.Add<CDPControl>());
        GameGLDControl.Instance?.ProgressShared += GameGLDtoCDP.instance.SaveData;
    }

    protected override void CleanObjects() =>
        GameGLDControl.Instance?.ProgressShared -= GameGLDtoCDP.instance.SaveData;
}
