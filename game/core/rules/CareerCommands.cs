/*
 * Registers text commands that change the running career. Bind ties each name to a lambda that
 * gets the words after it; commands with a single number go through the local Add, and the others
 * read their words themselves. Larger changes are made by the methods below, which work on the
 * game's units and then save, except Hurry, which runs on as a routine.
 */
using System.Collections;

namespace Hemline;

/// <summary>These are the commands of developers and tours for a career.</summary>
sealed class CareerCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        Add("Level", UpTo);
        Add("Cash", amount => KivoRoot.GetInstance<MBGoldAddSingal>()!.Dispatch(amount));
        Add("Likes", amount => KivoRoot.GetInstance<MBFansAddSingal>()!.Dispatch(amount));
        Add(
            "Energy",
            amount =>
            {
                Game.gldStateModel.Energy.AddEnergyStoreOrReward(amount);
                Game.SaveState();
            }
        );
        Add("Gems", amount => Game.RoleProfileUnit.ChangeMainRoleGem(amount, save: true));
        Add("Tickets", amount => Game.BagMinigameUnit.AddBagTicket(amount, save: true));
        Add("Hurry", minutes => Game.StartRoutine(Hurry(minutes)));
        DeveloperCommands.Add(
            "Countdown", // Countdown Mission6 30
            words =>
            {
                var id = Enum.Parse<GameGLDTimerID>(words[0]);
                // The new length is set before the start. An id without timer data skips the
                // change, but StartTimer is still called.
                Game.TimerUnit.GetTimerData(id)
                    ?.ChangeInterval(TimeSpan.FromSeconds(Number(words[1])), false);
                Game.TimerUnit.StartTimer(id, save: true);
            }
        );
        DeveloperCommands.Add("Festival", words => PlanFestival(words[0])); // Festival own|over
        DeveloperCommands.Add(
            "Achieve", // Achieve SelfieMission 4
            words =>
                Game.AchievementUnit.ChangeProgress(
                    Enum.Parse<AchievementType>(words[0]),
                    null,
                    save: true,
                    Number(words[1])
                )
        );
        DeveloperCommands.Add(
            "Group", // Group 148 wheelLvl12
            words =>
            {
                // The first word is the test's number and the second its group, stored as typed;
                // no save is called here.
                var test = ABTestUnit.Of(Number(words[0]));
                test.State = ABTestState.Included;
                test.Group = words[1];
            }
        );
    }

    static void Add(string name, Action<int> run) =>
        DeveloperCommands.Add(name, words => run(Number(words[0])));

    /// <summary>Everything below the level counts as done; its rewards are not shown.</summary>
    static void UpTo(int level)
    {
        // Open missions are cleared before the level is raised, and the reward data gets the level
        // before CheckLevelup runs. The save comes last to take in all of it.
        Game.MissionUnit.ClearCurMissions();
        Game.MissionUnit.UpToLevel(level);
        MBLURewardData.Instance.fromCdp(level);
        Game.MissionUnit.CheckLevelup();
        Game.SaveStates();
    }

    /// <summary>"own" gives her the festival that every career has; "over" ends it before it was planned.</summary>
    static void PlanFestival(string which)
    {
        var data = Game.gldStateModel2.FestivalData;
        // Any word but "own" takes the second branch, which leaves a day that is already set as it
        // is. Plan runs after the change, so it works with the new FirstDay.
        if (which == "own")
            data.FirstDay = default;
        else if (data.FirstDay == default)
            data.FirstDay = GameGlobalData.FirstFestival;
        Game.FestivalUnit.Plan();
        Game.SaveState2();
    }

    /// <summary>From now on the calendar gains so many minutes every second.</summary>
    static IEnumerator Hurry(int minutes)
    {
        // The loop has no end of its own and adds to the shared Clock.Offset, so routines running
        // side by side add up: 10 and 5 gain 15 minutes a second. With 60, a day passes in 24
        // seconds.
        while (true)
        {
            yield return Wait.Seconds(1);
            Clock.Offset += TimeSpan.FromMinutes(minutes);
        }
    }
}
