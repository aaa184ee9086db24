/*
 * Holds the plain fields that GameRecordStateModel reads and writes: SaveStr with the named
 * numbers as one JSON text, and counters such as durationTime that have a field each.
 */
namespace Hemline;

/// <summary>A small free store of numbers by name. The other fields are kept for older saves.</summary>
public sealed class GameRecordData : IStateData
{
    public string appVersion = "0.0.0";
    public int totalTime;
    public int totalSessionNum;
    public int totalPurchaseNum;
    public bool firstRateUsByDance;
    public string finishedPhotoGestureTips = "";
    public bool firstMainEndRateUsUsed;
    /// <summary>
    /// Starts at the moment the object is made, not at a fixed date.
    /// </summary>
    public DateTime dailyTime = GameGlobalData.Now;
    public bool firstMsgShowed;
    public bool firstMsgTwoNextShowed;
    public bool dailyInvitationShoed = true;
    public string firstEnterScenes = "";
    public string characterRecordData = "";
    public int isGodOrReset;
    public string SaveStr = "";
    public int durationTime;
    public int scene_entry_count;
    public int homeGiftOpened;
    public int homeGiftUsed;
    public int homeGiftRemoved;
    public int permissionRequestFlag;

    public string GetStateName() => "GameRecordState";

    public string ToLogString() => $"{GetStateName()}: id={appVersion}";

    public override string ToString() => ToLogString();

    /// <summary>
    /// A memberwise copy is enough, because the fields are values or immutable strings and nothing
    /// is shared. The purchase count alone starts again at 0.
    /// </summary>
    public object Clone()
    {
        var copy = (GameRecordData)MemberwiseClone();
        copy.totalPurchaseNum = 0;
        return copy;
    }
}
