/*
 * Runs a whole game against a shared folder and checks when its save is written there, when one
 * from elsewhere is noticed, and what is kept when that save is applied. Tests put a save into the
 * store as if another device had written it, either through Plant, which steps the game until the
 * save is noticed, or through Store.Plant, which leaves it unnoticed at first. Results are read
 * from the stored text, the run's log and the headers of CDPControl. The constructor sets the
 * folder before it enables syncing and then steps a few frames, so that tests begin with sharing
 * under way.
 */
namespace Tests;

/// <summary>A career on its way through the shared folder.</summary>
public sealed class OnlineCrossDeviceTests : IDisposable
{
    readonly Run run = new Run().Boot("Loading");

    public OnlineCrossDeviceTests()
    {
        Web.IsPrompt = true;
        Game.FirstFlowUnit.SkipAll();
        Store.Folder = "shared";
        Control.IsSyncEnabled = true;
        run.Step(5);
    }

    static GameGLDControl Game => GameGLDControl.Instance!;
    static CDPControl Control => CDPControl.Instance!;
    static DesktopCrossDevice Store => ((DesktopProvider)ZUZUMgr.Instance.Bridge).CrossDevice;
    /// <summary>
    /// Reads the raw text under the key, header included, so a test can tell by an id or by
    /// "elsewhere" whose save lies there.
    /// </summary>
    static string Stored => (string)Store.Call("objectForKey", [CDPControl.REMOTE_DATA_KEY])!;

    public void Dispose()
    {
        Store.Folder = ""; // else a last visit on another thread writes into a folder that is being removed
        run.Dispose();
    }

    /// <summary>
    /// Counts over the whole log, so a test has to take the number beforehand and compare.
    /// </summary>
    int Commits => run.Log.Count(line => line.Contains("CommitDataContent"));

    /// <summary>
    /// Returns once the control has noticed the save. A test that needs it to be still unnoticed
    /// calls Store.Plant instead.
    /// </summary>
    void Plant(string content)
    {
        Store.Plant(
            CDPControl.REMOTE_DATA_KEY,
            Json.Write(CDPControl.NewSave(content, "elsewhere"))
        );
        run.Until(() => Control.IsDataUpdated);
    }

    [Fact]
    public void Two_rewards_in_a_frame_give_one_save_and_none_while_another_waits()
    {
        // Both are taken before the rewards, because the start may have committed already and the
        // save replaces the header's id.
        var (id, commits) = (Control.LocalDataHeader.Id, Commits);
        Game.RoleProfileUnit.Energy.AddEnergyStoreOrReward(3);
        Game.RoleProfileUnit.Energy.AddEnergyStoreOrReward(4);
        run.Step(5);
        Assert.Equal(commits + 1, Commits);
        Assert.NotEqual(id, Control.LocalDataHeader.Id);
        Assert.Contains(Control.LocalDataHeader.Id!, Stored);

        // With a save from elsewhere waiting for an answer, sharing must leave the stored text
        // alone.
        Plant("{}");
        Game.ShareProgress();
        run.Step(5);
        Assert.Contains("elsewhere", Stored);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_came_from_elsewhere_since_the_last_look_is_not_written_over(bool isPrompt)
    {
        Web.IsPrompt = isPrompt;
        var save = CDPControl.NewSave("{}", "elsewhere");
        // No frame runs between planting and sharing, so the game has to find the newer save while
        // it is about to write its own.
        Store.Plant(CDPControl.REMOTE_DATA_KEY, Json.Write(save));
        Game.ShareProgress();
        // Each check waits up to 3 milliseconds of real time, which lets work on other threads
        // catch up with the stepped game.
        run.Until(() => SpinWait.SpinUntil(() => Control.IsDataUpdated, 3));
        Assert.Equal(save.Header.Id, Control.RemoteDataHeader.Id);
    }

    [Fact]
    public void A_file_that_can_never_be_read_stops_no_other()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Files.Data, "shared"));
        // The link is listed in the folder, but its target does not exist, so opening it fails
        // each time.
        File.CreateSymbolicLink(Path.Combine(folder.FullName, "gone.txt"), "nowhere");
        Plant("{}");
        // Gives the game many more looks at the folder; the unreadable file may be logged once,
        // not at each look.
        run.Step(200);
        Assert.Single(run.Log, static line => line.Contains("gone.txt cannot be read"));
    }

    [Fact]
    public void What_cannot_be_read_for_a_moment_is_not_written_over()
    {
        Store.Plant(CDPControl.REMOTE_DATA_KEY, Json.Write(CDPControl.NewSave("{}", "elsewhere")));
        string file = Directory.GetFiles(Path.Combine(Files.Data, "shared")).Single();
        // FileShare.None makes other attempts to open the file fail until the block ends. Sharing
        // falls into that time, and the save must still be there to be noticed afterwards.
        using (File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Game.ShareProgress();
            run.Step(5);
        }
        run.Until(() => run.Log.Any(static line => line.Contains("data updated")));
    }

    [Fact]
    public void All_that_a_save_holds_comes_back_from_it()
    {
        // Fills a copy of the current state with values that differ from field to field, such as 1
        // to 5 for cash, likes, gem, reels and ticket, so that a lost or swapped field shows in
        // the comparison.
        var save = Json.Copy(GameGLDtoCDP.instance.GetCurData());
        var order = Game.MissionUnit.CreateMissionBean()!;
        order.State = MissionState.Ordered;
        order.TimerID = GameGLDTimerID.Mission2;
        save.CurMissionBeans = [order];
        save.cash = 1;
        save.likes = 2;
        save.gem = 3;
        save.reels = 4;
        save.ticket = 5;
        save.energy = 77;
        save.maxEnergy = 60;
        save.psId = 6;
        save.qsId = 7;
        save.wheelState = 1;
        save.wheelTime = 8;
        save.League = 2;
        save.pencils = [1, 2, 3];
        save.PayBrands = [9];
        save.CoverProgress = [1];
        save.CurVoucherDict = new() { ["27"] = 2 };
        save.bottle = new() { ["3"] = 1 };
        // Takes the flag from the rank row with number 2, to agree with the League set above.
        save.CollectFlags = [GLDSync.GeneralRank.data.Find(row => row.LeagueNumber == 2)!.RankFlag];
        save.rewardDressIds = [GLDSync.Items.data[^1].ShortID];
        save.achievements =
        [
            new() { ConfigID = GLDSync.Achievement.data[1].ConfigID, progress = 4 },
        ];
        save.guides = [100, 100, 100, 100, 100, 100, 2, 100, 100, 100, 100, 100];
        save.SpecialOfferedSmall =
            save.specialOfferedBig =
            save.IsNoAdsForever =
            save.IsCharged =
                true;
        save.GetedBeat = save.IsGeted = save.bottled = true;
        save.installTime = new(2025, 1, 2);
        Plant(Json.Write(save));

        // Applies a copy, so the save that is compared later cannot be changed by the game that
        // adopts it.
        GameGLDtoCDP.instance.ApplyReceiveData(true, Json.Copy(save));
        Assert.True(order.Timer!.IsTiming);
        // After the restart the state has to come from what was stored, not from objects left in
        // memory.
        run.Restart("Loading");

        var back = GameGLDtoCDP.instance.GetCurData();
        // These two are taken over from the expected save, which leaves them out of the
        // comparison.
        back.duration = save.duration;
        back.dailyReward = save.dailyReward;
        Assert.Equal(Json.Write(save, pretty: true), Json.Write(back, pretty: true));
        Assert.False(Control.IsSyncEnabled);
    }

    /// <summary>
    /// The cases are a text cut short, missing fields, a negative amount, an unknown league, a
    /// negative voucher count, a null entry and an unknown timer. Each must be refused as a whole,
    /// after which the game's own save replaces it in the store.
    /// </summary>
    [Theory]
    [InlineData("""{"cash":5,"QueueProgress":{""")]
    [InlineData("{}")]
    [InlineData("""{"cash":-5,"QueueProgress":{}}""")]
    [InlineData("""{"cash":5,"QueueProgress":{},"League":99}""")]
    [InlineData("""{"cash":5,"QueueProgress":{},"CurVoucherDict":{"27":-1}}""")]
    [InlineData("""{"cash":5,"QueueProgress":{},"achievements":[null]}""")]
    [InlineData(
        """{"cash":5,"QueueProgress":{},"CurMissionBeans":[{"queueIndex":1,"index":1,"TimerID":99}]}"""
    )]
    public void A_damaged_save_is_written_over_and_never_offered(string content)
    {
        Plant(content);
        bool isDone = false;
        GameGLDtoCDP.instance.ReceiveData(() => isDone = true);
        // The callback has to run inside ReceiveData, since no frame is stepped in between.
        Assert.True(isDone);
        Assert.Contains(Control.LocalDataHeader.Id!, Stored);
        Assert.DoesNotContain("elsewhere", Stored);
    }

    [Fact]
    public void Orders_from_elsewhere_share_no_countdown_and_unknown_ones_are_refunded()
    {
        var selfie = new SelfieBean { TimerID = GameGLDTimerID.Mission1 };
        // The selfie order already runs on Mission1. The incoming order names the same timer and
        // must be given another, or the two would share one countdown.
        Game.gldStateModel.MissionData.CurSelfieMissionBeans.Add(selfie);
        Game.TimerUnit.StartTimer(selfie.TimerID, save: false);
        var order = Game.MissionUnit.CreateMissionBean()!;
        Game.MissionUnit.AddNewMission(order);
        // Points at a local order that the incoming save does not hold, so applying the save has
        // to clear it.
        GameGlobalData.Instance!.CurMission = order;

        var save = Json.Copy(GameGLDtoCDP.instance.GetCurData());
        var other = Game.MissionUnit.CreateMissionBean(1, 2)!;
        other.State = MissionState.Ordered;
        other.TimerID = selfie.TimerID;
        // No mission has queue index 999, so Read drops this order and adds its 40 coins to the
        // cash: 5 + 40 = 45.
        save.CurMissionBeans = [new() { queueIndex = 999, needRevertCoins = 40 }, other];
        save.cash = 5;
        var read = new StoredSave(Game, save).Read(Json.Write(save));
        GameGLDtoCDP.instance.ApplyReceiveData(true, read);

        var adopted = Game.MissionUnit.GetCurMissionBeans().Single();
        Assert.Equal((other.MissionID, 45), (adopted.MissionID, read.cash));
        Assert.NotEqual(selfie.TimerID, adopted.TimerID);
        Assert.True(adopted.Timer!.IsTiming);
        Assert.Null(GameGlobalData.Instance.CurMission);
    }

    [Fact]
    public void The_save_of_the_oldest_game_gains_what_its_level_had_opened_and_keeps_this_computer_s_gems()
    {
        Game.RoleProfileUnit.ChangeMainRoleGem(12, save: true);
        var local = GameGLDtoCDP.instance.GetCurData();
        var old = new GLDtoCDPData();
        // Lists the missions up to level 12, and nothing else, as the old save's progress; the
        // highest cover opened from it must then be of level 12 too.
        foreach (var row in GLDSync.NormalMission.data.Where(row => row.needLevel < 13))
            old.QueueProgress[row.MissionID] = new(row.MissionID);

        var read = new StoredSave(Game, local).Read(Json.Write(old));

        Assert.Equal(
            12,
            read.CoverProgress.Max(id => Game.CoverUnit.GetConfigBeanByID(id)!.needLevel)
        );
        Assert.NotEmpty(read.PayBrands);
        Assert.Equal((local.gem, local.maxEnergy, 0), (read.gem, read.maxEnergy, read.pencils[0]));
    }

    [Fact]
    public void A_file_that_is_too_long_is_no_save()
    {
        // 3 << 20 is 3,145,728 characters, which is over the accepted length before the header is
        // even added.
        var huge = CDPControl.NewSave(new string('x', 3 << 20), "elsewhere");
        Store.Plant(CDPControl.REMOTE_DATA_KEY, Json.Write(huge));
        run.Until(() => run.Log.Any(line => line.Contains("too long")));
        Assert.False(Control.IsDataUpdated);
    }

    [Fact]
    public void Another_folder_is_answered_only_once_the_sharing_is_on()
    {
        Control.IsSyncEnabled = false;
        Store.Folder = "another";
        Store.Plant(CDPControl.REMOTE_DATA_KEY, Json.Write(CDPControl.NewSave("{}", "")));
        run.Step(5);
        // The log reaches back to the start, so the first folder must not have been answered
        // either.
        Assert.DoesNotContain(run.Log, line => line.Contains("store: answered"));
        Control.IsSyncEnabled = true;
        run.Until(() => Control.IsDataUpdated);
        // Exactly one answer is expected, although folder and save were both changed while syncing
        // was off.
        Assert.Single(run.Log, line => line.Contains("store: answered REMOTE"));
    }
}
