using System.Globalization;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>
/// Keeps this computer's save and the one in the shared store, and says when they differ. It knows nothing of what a save holds.
/// Every start switches the sharing off; until somebody switches it on, only the local save is written.
/// </summary>
public sealed class CDPControl : GameView
{
    public const string REMOTE_DATA_KEY = "cdpState";

    CDPData? remoteData;
    bool isDataUpdated,
        isStoreChangeNotResponded;

    public static CDPControl? Instance
    {
        get => field.Live() is { } control && control.World == Host.Current.World ? control : null;
        private set;
    }

    [Inject]
    public CDPStateModel StateModel { get; private set; } = null!;

    [Inject]
    public CDPDataUpdatedSignal DataUpdatedSignal { get; private set; } = null!;

    public bool IsSyncEnabled
    {
        get => StateModel.IsSyncEnabled;
        set
        {
            if (value == IsSyncEnabled)
                return;
            StateModel.IsSyncEnabled = value;
            if (value && isStoreChangeNotResponded)
                RespondStoreChange();
            else if (value)
                Compare();
        }
    }

    /// <summary>Another save waits for the player's choice.</summary>
    public bool IsDataUpdated => IsSyncEnabled && isDataUpdated;

    public bool IsLocalDataValid => CDPData.IsValid(LocalData);
    public bool IsRemoteDataValid => CDPData.IsValid(remoteData);
    public string LocalDataContent => IsLocalDataValid ? LocalData!.Content : "";
    public string RemoteDataContent => IsRemoteDataValid ? remoteData!.Content : "";
    public CDPDataHeader LocalDataHeader => IsLocalDataValid ? LocalData!.Header : default;
    public CDPDataHeader RemoteDataHeader => IsRemoteDataValid ? remoteData!.Header : default;

    CDPData? LocalData => StateModel.Data;

    static ZuzuCrossDevicePersistency? Store => ZUZUMgr.Instance.GetCrossDevicePersistency();

    /// <summary>Makes a save with a new id.</summary>
    public static CDPData NewSave(string content, string headerInfo) =>
        new()
        {
            Content = content,
            Header = new()
            {
                Id = Guid.NewGuid().ToString(),
                Timestamp = GameGlobalData.Now.ToString(CultureInfo.InvariantCulture),
                CustomInfo = headerInfo,
            },
        };

    public void CommitDataContent(string content, string headerInfo)
    {
        var save = NewSave(content, headerInfo);
        if (Device.IsDeveloper)
            Note($"CommitDataContent: json = {save}");
        StateModel.Data = save;
        if (IsSyncEnabled)
            SyncLocalDataToRemote();
        isDataUpdated = false;
    }

    /// <summary>Makes the stored save this computer's. The caller has restored the game from it.</summary>
    public void ApplyRemoteUpdate()
    {
        if (!IsDataUpdated)
            return;
        Note("ApplyRemoteUpdate");
        StateModel.Data = remoteData;
        isDataUpdated = false;
    }

    /// <summary>Writes over the stored save: with a new one when there is content, else with this computer's last.</summary>
    public void ApplyLocalUpdate(string content, string headerInfo)
    {
        if (!IsDataUpdated)
            return;
        Note($"ApplyLocalUpdate:  content {content}, headerInfo {headerInfo}");
        if (content != "")
            CommitDataContent(content, headerInfo);
        else if (IsLocalDataValid)
        {
            SyncLocalDataToRemote();
            isDataUpdated = false;
        }
        else
            Note("ApplyLocalUpdate: FAILED because local data invalid !");
    }

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Node.Destroy();
            return;
        }
        Instance = this;
        base.OnCreated();
    }

    protected override void Start()
    {
        base.Start();
        InitData();
    }

    /// <summary>The local save needs no loading: it is read from the model at each use.</summary>
    void InitData() => IsSyncEnabled = false;

    protected override void AddListeners()
    {
        ZuzuEventSystem.Instance.OnCDPUpdateEvent += OnCDPUpdate;
        ZuzuEventSystem.Instance.OnCDPStoreChangeEvent += OnCDPStoreChange;
    }

    protected override void RemoveListeners()
    {
        ZuzuEventSystem.Instance.OnCDPUpdateEvent -= OnCDPUpdate;
        ZuzuEventSystem.Instance.OnCDPStoreChangeEvent -= OnCDPStoreChange;
    }

    void OnCDPUpdate(string[] keys)
    {
        Note($"OnCDPUpdate: keysChanged {keys.Length}, sync enabled {IsSyncEnabled}");
        if (IsSyncEnabled && keys.Contains(REMOTE_DATA_KEY))
            Compare();
    }

    /// <summary>The store itself has become another, and waits for an answer. That is given once the sharing is on.</summary>
    void OnCDPStoreChange(string[] keys, CDPReason reason)
    {
        Note(
            $"OnCDPStoreChange: keysChanged {keys.Length}, reason {reason}, sync enabled {IsSyncEnabled}"
        );
        if (!keys.Contains(REMOTE_DATA_KEY))
            return;
        isStoreChangeNotResponded = true;
        if (IsSyncEnabled)
            RespondStoreChange();
    }

    void RespondStoreChange()
    {
        isStoreChangeNotResponded = false;
        Store?.OnStoreChangeResponse(CDPResponse.REMOTE);
    }

    void Compare()
    {
        PullRemoteData();
        CheckDataState();
    }

    void PullRemoteData()
    {
        remoteData = null;
        string? text = Store?.ObjectForKey(REMOTE_DATA_KEY);
        try
        {
            remoteData = Json.Read<CDPData>(text ?? "");
        }
        catch (JsonException)
        {
            Note($"PullRemoteData: convert json to data failed ! json = {text}");
        }
    }

    void CheckDataState()
    {
        Note($"CheckDataState: hasLocal {IsLocalDataValid}, hasRemote {IsRemoteDataValid}");
        if (IsLocalDataValid)
            Note($"CheckDataState: local data {LocalData}");
        if (IsRemoteDataValid)
            Note($"CheckDataState: remote data {remoteData}");
        isDataUpdated = IsRemoteDataValid && !CDPData.IsHeaderMatched(LocalData, remoteData);
        if (!IsDataUpdated)
            return;
        Note("CheckDataState: data updated !");
        DataUpdatedSignal.Dispatch();
    }

    void SyncLocalDataToRemote()
    {
        remoteData = LocalData;
        string text = Json.Write(remoteData);
        if (Device.IsDeveloper)
            Note($"PushRemoteData: json = {text}");
        Store?.SetObjectForKey(text, REMOTE_DATA_KEY);
    }

    static void Note(string text) => KivoNative.Log($"{nameof(CDPControl)}->{text}");
}
