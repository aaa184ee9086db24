/*
 * Registers three developer commands, whose words are read only when a command runs. Call gets a
 * mission from Offer and rings with it, GemFeatures sets a global flag, and Waits puts the current
 * mission into its waiting state and restarts its timer.
 */
namespace Hemline;

/// <summary>Rings with any call, whatever the level, for developers and tours.</summary>
sealed class CallCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add(
            "Call", // Call Q1M2, Call Cover, Call Cover 2
            words =>
                InherentControl.TakeCall(
                    Offer(words[0], words.Length > 1 ? Number(words[1]) : 1)
                        ?? throw new FormatException($"no {words[0]} to offer")
                )
        );
        // Only the exact word "on" shows the features; "off" and "On" both hide them.
        DeveloperCommands.Add(
            "GemFeatures",
            words => GameGlobalData.IsHideFeatures = words[0] != "on"
        );
        DeveloperCommands.Add(
            "Waits", // Waits 90.5: so many minutes are left for the mission of the last call or tap
            words =>
            {
                var mission = GameGlobalData.Instance!.CurMission;
                (mission as MissionBean)?.State = MissionState.Ordered;
                // A selfie has its own kind of state, and gets its timer ID here before the timer
                // is fetched and started below.
                if (mission is SelfieBean selfie)
                {
                    selfie.State = SelfieState.Selfie;
                    selfie.TimerID = GameGLDTimerID.Mission6;
                }
                var timer = mission?.Timer ?? throw new FormatException("nothing that can wait");
                // 90.5 becomes an interval of 1 hour, 30 minutes and 30 seconds.
                timer.ChangeInterval(TimeSpan.FromMinutes(words[0].ToDouble()), false);
                Game.TimerUnit.StartTimer(mission.TimerID, save: true);
                context.Binder.Get<InherentData>().DebugUpdateMission.Dispatch();
            }
        );
    }

    /// <summary>
    /// Tries the word as a mission ID first, where the number plays no part, and then as a mode's
    /// name in any case. An unknown name makes Enum.Parse throw.
    /// </summary>
    static IMission? Offer(string what, int number)
    {
        if (Game.MissionUnit.GetMissionConfigBean(what) is { } row)
            return Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index);
        return ModeScreens.Of(Enum.Parse<MissionType>(what, true)).Create(number);
    }
}
