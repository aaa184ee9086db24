/*
 * Checks the models that read configuration tables, the server clock, the local databases and the
 * message formats in a game that is booted without a server. Configure stores rows through IGameDB
 * and then signals the table, and the models fetched from the run answer from the new rows. Each
 * test has its own run, which Dispose ends.
 */
using Hemline.Spare;
using Microsoft.Data.Sqlite;

namespace Tests;

/// <summary>The framework's models and its clock, in a game without a server.</summary>
public sealed class OnlineModelTests : IDisposable
{
    readonly Run run = new Run().Boot();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Stores each row under its own id and signals the table once at the end, so listeners find it
    /// complete.
    /// </summary>
    void Configure(string table, params string[] rows)
    {
        foreach (string row in rows)
            run.Get<IGameDB>().SaveConfig(table, ServerReply.Parse(row).Needed("id").Text(), row);
        run.Get<SyncConfigsSignal>().Dispatch([table]);
    }

    [Fact]
    public void The_clock_begins_at_the_device_s_and_counts_anew_from_each_time_that_it_is_told()
    {
        var clock = run.Get<ServerTime>();
        Assert.Equal(
            new DateTime(2026, 3, 1, 12, 0, 0),
            clock.GetLocalTime(),
            TimeSpan.FromSeconds(5)
        );
        // Lets the world's time run on before the clock is set. If Set did not restart the count,
        // these seconds would be added to the new time.
        run.Until(() => run.Host.World.Time > 8);
        clock.Set("05/05/2030 05:00:00");
        Assert.Equal(new DateTime(2030, 5, 5, 5, 0, 0), clock.GetLocalTime());

        run.Until(() => clock.GetLocalTime().Second == 3);
        Assert.Equal(
            clock.GetLocalTime(),
            clock.ToLocal(clock.ToServerString(clock.GetLocalTime()))
        );
        run.Get<GamePausedSignal>().Dispatch();
        Assert.Equal(clock.GetLocalTime(), clock.GetPersistedServerTime());
        // A day means 24 hours, not a new date: 5 May 05:00:03 is 23 hours after 4 May 06:00, and
        // the two hours skipped below make it 25.
        Assert.False(clock.IsNewDay("05/04/2030 06:00:00"));
        clock.SkipTimeForDebug = TimeSpan.FromHours(2);
        Assert.True(clock.IsNewDay("05/04/2030 06:00:00"));
    }

    [Fact]
    public void Chains_packs_and_ranks_are_read_from_their_tables()
    {
        var (items, groups, ranks) = (
            run.Get<ItemConfigModel>(),
            run.Get<ItemGroupConfigModel>(),
            run.Get<RankConfigModel>()
        );
        Configure(
            "item_config",
            """{"id":"a","index":2}""",
            """{"id":"b"}""",
            """{"id":"price","itemType":3,"quantity":5}"""
        );
        Configure(
            "item_group_config",
            """{"id":"chain","type":1,"items":["a","b"]}""",
            """{"id":"pack","items":["a","price"]}"""
        );
        Configure(
            "rank_config",
            """{"id":"x","xp":100}""",
            """{"id":"low"}""",
            """{"id":"y","xp":100}"""
        );

        // Sorted by index: b and price give none and come first in stored order, then a with 2.
        // Except removes two items that the rows above did not add.
        Assert.Equal(
            ["b", "price", "a"],
            items.GetAllItems().Select(item => item.id).Except(["mysteryBox", "softPurse"])
        );
        // The last item of a chain and an item outside it both have no successor.
        Assert.Equal(
            ["b", "", ""],
            ((string[])["a", "b", "other"]).Select(id => groups.GetNextUpgradeItemId(id, "chain"))
        );
        Assert.Equal(0, items.ToGameElement(groups.GetPackCost("pack")!).value);
        Assert.Null(groups.GetPackCost("chain"));
        // A rank needs more points than its xp: 0 reaches none, 100 only low, and 101 passes x and
        // y, of which the later one wins.
        Assert.Equal(
            [null, "low", "y"],
            ((int[])[0, 100, 101]).Select(xp => ranks.GetRankForXp(xp)?.id)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_level_that_is_saved_together_with_other_changes_is_known_afterwards_and_only_as_a_copy(
        bool isDiskFull
    )
    {
        var levels = run.Get<LevelStateModel>();
        var level = levels.GetLevel("3");
        level.progress.Add(GameElementData.CreateState(nameof(MatchStatus.Won), 4));
        // Makes the save fail, yet the model must know the level afterwards just as in the other
        // case.
        if (isDiskFull)
            Files.Saving = static () => throw new SqliteException("disk full", 13);
        run.Get<IGameDB>().Together(() => levels.SetLevel(level));
        Files.Saving = null;
        // Clears the list of a level that was handed out; the model's value stays 4, which proves
        // that callers get a copy.
        levels.GetLevel("3").progress.Clear();
        Assert.Equal(
            (4, 0),
            (
                levels.GetLevelProgress("3", MatchStatus.Won).value,
                levels.GetLevelProgress("4", MatchStatus.Won).value
            )
        );
    }

    [Fact]
    public void A_developer_s_work_on_the_shipped_database_touches_neither_it_nor_the_player_s()
    {
        int version = DatabaseFile.Version(run.Shipped);
        // Works on a copy under ShippedDB in the data folder. Only that copy gains a version, and
        // it is closed before the versions are compared.
        using (var local = GameDB.InitLocalDB(run.Shipped))
            Assert.True(local.IncrementLocalDBVersion());
        string[] files =
        [
            Path.Combine(Files.Data, "ShippedDB", "game.db"),
            run.Shipped,
            run.Database,
        ];
        Assert.Equal([version + 1, version, version], files.Select(DatabaseFile.Version));
    }

    [Fact]
    public void Messages_have_the_forms_that_a_server_reads()
    {
        // An int is written as four bytes, lowest first; three bytes are too few to read the
        // message back.
        Assert.Equal([3, 0, 0, 0], new ReadyDto { level = 3 }.Serialize());
        Assert.Throws<EndOfStreamException>(() => new GameOverDto().Desserialize([1, 2, 3]));
        Assert.Equal(
            "ItemGroup",
            SyncMessages.AdjustTableToServerTableName(new ItemGroupConfigData())
        );
        Assert.Equal(249, ISO3166.Collection.DistinctBy(country => country.Alpha2).Count());
        // Codes are matched by case, so the lower-case "us" finds nothing.
        Assert.Equal(
            ["USA", "Curaçao", null],
            ((string[])["UM", "CW", "us"]).Select(code => ISO3166.FromAlpha2(code)?.Name)
        );
    }
}
