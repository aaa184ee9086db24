/*
 * Carries the running client missions and the queue progress through the cross-device save.
 * Loading replaces what is here instead of merging: the old countdowns end, the loaded missions
 * get usable timers, and the level is checked anew. Timers are changed with save: false, so the
 * caller has to save.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDMissionUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.CurMissionBeans.AddRange(Data.CurMissionBeans);
        data.QueueProgress = Data.QueueProgress;
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        // Before the list is cleared, as the timer ids are found through its missions.
        foreach (var mission in Data.CurMissionBeans)
            Owner.TimerUnit.FinishTimer(mission.TimerID, save: false);
        Data.CurMissionBeans.Clear();
        foreach (var mission in data.CurMissionBeans)
        {
            // Must be settled before ArmDelivery, which sets up the timer under this id.
            if (IsTimerTaken(mission.TimerID))
                mission.TimerID = Owner.TimerUnit.GetIdleMissionTimerID();
            if (mission.State is MissionState.Accepted or MissionState.Ordered)
                ArmDelivery(mission);
            Data.CurMissionBeans.Add(mission);
        }
        Data.QueueProgress = new(data.QueueProgress);
        // Drops the level held before the load, so CheckLevelup starts from the bottom.
        Data.CurLevel = 1;
        CheckLevelup();
    }

    /// <summary>The promotions of this computer's career stay, with their countdowns.</summary>
    bool IsTimerTaken(GameGLDTimerID id) =>
        GetMissionBean(id) is not null
        || Data.CurSelfieMissionBeans.Exists(selfie => selfie.TimerID == id);

    /// <summary>Countdowns do not travel: a delivery that was under way begins anew.</summary>
    void ArmDelivery(MissionBean mission)
    {
        var timers = Owner.TimerUnit;
        timers
            .GetTimerData(mission.TimerID)
            ?.ChangeInterval(TimeSpan.FromSeconds(mission.ConfigBean!.ExpiredTime), false);
        timers.SetMissionTimerText(
            mission.TimerID,
            Language.Get(mission.ClientBean?.ClientFirstName ?? "")
        );
        // An accepted mission only gets its interval and text; its countdown is not started here.
        if (mission.State == MissionState.Ordered)
            timers.StartTimer(mission.TimerID, save: false);
    }
}
