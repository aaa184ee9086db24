/*
 * Cheats for the player's level, the clients' orders and the achievements. The table of rows ties
 * each method to its input fields, whose texts arrive as words in the order of the fields. Order
 * turns a queue and an index into a mission for both accepting and finishing. A method that cannot
 * go on throws a CheatRefusal before it changes anything, and the others end by closing the panel,
 * refreshing the orders or returning a message.
 */
namespace Hemline;

sealed class CareerCheats : Cheats
{
    const int Achievements = 45;

    static readonly CheatField[] order = [new("queue", "1"), new("index", "1")];

    public override CheatPage Page => CheatPage.Career;

    public override IEnumerable<Cheat> Rows =>
        [
            new(nameof(GoLevel), "Go up to a level", Silent(GoLevel), new CheatField("level", "5")),
            new(nameof(AcceptMiision), "Let a client call", Silent(AcceptMiision), order),
            new(nameof(FinishMiision), "Count an order as done", Silent(FinishMiision), order),
            new(nameof(ClearMissions), "Clear all open orders", ClearMissions),
            new(nameof(ListMissions), "Show the open orders side by side", Silent(ListMissions)),
            new(
                nameof(AddAchievement),
                "Advance an achievement",
                AddAchievement,
                new("id", "1"),
                new("amount", "1")
            )
            {
                IsGated = true,
            },
        ];

    static GameGLDMissionUnit Missions => Game.MissionUnit;

    static void GoLevel(string[] words)
    {
        // Only a gain above 0 likes leads to a level check and the star effect. The check runs
        // before the effect, which is handed ShowLevelRewards as its callback. Without a gain the
        // panel just closes.
        if (Missions.UpToLevel(int.Parse(words[0])) is > 0 and var likes)
        {
            Missions.CheckLevelup();
            FansStarControl.Create(likes, ShowLevelRewards);
        }
        ClosePanel();
    }

    /// <summary>Opens the rewards of a new level, as a return home does in the game.</summary>
    static void ShowLevelRewards()
    {
        // Rewards open only while a home scene is present and idle. Anywhere else, or during its
        // loading, the call does nothing.
        if (Host.Current.World.First<HomeLoadControl>() is { IsIdle: true })
            MBLevelbarView.Instance?.DelayLevelup(null);
    }

    static void AcceptMiision(string[] words)
    {
        // An unknown mission is refused inside Order, then come the checks for a duplicate, a full
        // list and a missing home. All of them precede ClosePanel, so a refusal leaves the panel
        // open and takes no call.
        var mission = Order(words);
        if (Missions.GetMissionBean(mission.MissionID) is not null)
            throw new CheatRefusal($"ERROR : You had mission '{mission.MissionID}'");
        if (Missions.GetCurMissionBeans().Count >= GameGLDConfig.MAX_MISSION_COUNT)
            throw new CheatRefusal("ERROR : Your mission's count > 3");
        if (InherentControl.Control is null)
            throw new CheatRefusal("ERROR : clients call at home only");
        ClosePanel();
        InherentControl.TakeCall(mission);
    }

    static void FinishMiision(string[] words)
    {
        string id = Order(words).MissionID;
        // There are three cases. An open order is removed and the list refreshed; one that is
        // neither open nor finished is marked as finished, with a level check; one already
        // finished stays as it is. The level bar signal is sent in all three.
        if (Missions.RemoveMission(id, remove: true))
            ShowOrders();
        else if (!Missions.IsFinishedMission(id))
            Game.Together(() =>
            {
                Missions.MarkFinished(id);
                Missions.CheckLevelup();
            });
        Get<MBLevelbarPlaySingal>().Dispatch(ShowLevelRewards);
    }

    static MissionBean Order(string[] words)
    {
        // The words "1" and "2" name the mission Q1M2. The configuration is looked up before the
        // mission is created, which is why the result can be taken as not null.
        var (queue, index) = (int.Parse(words[0]), int.Parse(words[1]));
        return Missions.GetMissionConfigBean(queue, index) is null
            ? throw new CheatRefusal($"ERROR : Mission 'Q{queue}M{index}'  does no exist.")
            : Missions.CreateMissionBean(queue, index)!;
    }

    static string ClearMissions(string[] words)
    {
        // Orders, the selfie mission and the cover, pick-style and quick-style missions are kept
        // by different units, so each has to be ended here. The refresh comes after the whole
        // group, so it shows the cleared state.
        Game.Together(() =>
        {
            Missions.ClearCurMissions();
            Missions.FinishSelfieMission();
            Game.CoverUnit.FinishMission(save: true);
            Game.PickStyleUnit.FinishMission(save: true);
            Game.QuickStyleUnit.FinishMission(save: true);
        });
        ShowOrders();
        return "SUCCEED : Clear all missions";
    }

    static void ListMissions(string[] words)
    {
        ClosePanel();
        // Unloading first takes down the view that may be present, so that loading builds it
        // again.
        MissionControl.UnLoad();
        MissionControl.Load();
    }

    static void ShowOrders() => KivoRoot.GetInstance<InherentData>()?.DebugUpdateMission.Dispatch();

    static string AddAchievement(string[] words)
    {
        // The id must lie from 1 to 45, both included. The amount has no range of its own, so a
        // negative one is passed on as well.
        int id = Number(
                words[0],
                $"ERROR : ID should be >= 1 and <= {Achievements}",
                1,
                Achievements
            ),
            amount = int.Parse(words[1]);
        Game.AchievementUnit.ChangeDebugProgress(id, amount);
        return $"Success! The achievement progress of ID {id} increases by {amount}";
    }
}
