/*
 * Keeps a finished order as two numbers, its story and its place there; the text id is worked out
 * from them at each read and stays out of the JSON.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>The mark of a finished order.</summary>
public sealed class MissionProgressBean
{
    public int queueIdx;
    public int index;

    public MissionProgressBean() { }

    public MissionProgressBean(int queue, int index)
    {
        queueIdx = queue;
        this.index = index;
    }

    public MissionProgressBean(string missionId) =>
        (queueIdx, index) = GameGlobalData.MissionIDToQueueIndex(missionId);

    [JsonIgnore]
    public string MissionID => GameGlobalData.QueueIndexToMissionID(queueIdx, index);
}
