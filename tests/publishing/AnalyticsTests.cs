/*
 * Sends analytics events from a booted game and reads them back from the event file, one JSON
 * object on each line. Most tests go through Send, which returns the parameters of the newest
 * line, and Some, which joins chosen values into one text to compare. Shop and scene details are
 * held in static state between events, so tests set what they depend on first.
 */
using Bake;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tests;

/// <summary>What arrives in the file of events.</summary>
public sealed class AnalyticsTests : IDisposable
{
    readonly Run run;

    public AnalyticsTests()
    {
        // The tables have to be in place before the run boots.
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// The file is read afresh on each use, so a count taken earlier can be compared with a later
    /// one.
    /// </summary>
    static IEnumerable<JObject> Written =>
        File.ReadAllLines(DesktopAnalytics.EventFile).Select(JObject.Parse);

    /// <summary>
    /// Relies on the event being the last line of the file as soon as DDNA.Send returns, without a
    /// step of the run.
    /// </summary>
    static JObject Send(DDNAType kind, Dictionary<string, object?>? told = null)
    {
        DDNA.Send(kind, told);
        var line = Written.Last();
        Assert.Equal((kind.ToString(), 2), ((string?)line["name"], (int)line["target"]!));
        return (JObject)line["parameters"]!;
    }

    /// <summary>
    /// Values stay raw JSON: a text keeps its quotes, so the text "null" and a real null can be
    /// told apart. A key that is absent throws.
    /// </summary>
    static string Some(JObject values, string keys) =>
        string.Join(' ', keys.Split(' ').Select(key => values[key]!.ToString(Formatting.None)));

    [Fact]
    public void Every_kind_is_sent_with_the_state_of_the_player_first()
    {
        foreach (var kind in Enum.GetValues<DDNAType>())
        {
            // One set of details serves all kinds; a transaction is written only if it has its
            // record under "data".
            var values = Send(
                kind,
                new()
                {
                    ["sceneName"] = "shop",
                    ["achievementID"] = 7,
                    ["data"] = new DDNATransaction(false, null, null),
                }
            );
            Assert.Equal("characterName", values.Properties().First().Name);
            // None of these five was told, so they come from the player's state.
            Assert.Equal(
                "\"personalCloset\" 1 \"1\" 25 -1",
                Some(
                    values,
                    "missionID userLevel userLeague hardCurrencyBalance colorbyNumbersLevel"
                )
            );
        }
        int count = Written.Count();
        DDNA.Send((DDNAType)17);
        DDNA.Send(DDNAType.transaction); // without its record
        Assert.Equal(count, Written.Count());
    }

    [Fact]
    public void What_is_told_beside_an_event_of_progress_wins()
    {
        // The told 3 must win over both the argument 2 and the player's own level, which is 1
        // after booting.
        ZUZUMgr
            .Instance.GetAnalyticsService()!
            .LevelUp("red", "two", 2, new() { ["userLevel"] = 3 });
        var sent = Written.Last(static line => (string?)line["name"] == "levelUp");
        Assert.Equal(
            "\"red\" \"two\" 3",
            Some((JObject)sent["parameters"]!, "skinName levelUpName userLevel")
        );
    }

    [Fact]
    public void What_a_screen_leaves_out_has_its_default()
    {
        Assert.Equal(
            "\"Q9\" -1 \"null\"",
            Some(
                Send(DDNAType.missionStarted, new() { ["missionID"] = "Q9" }),
                "missionID remainingTime missionStartedType"
            )
        );
        // A raw literal can't begin with a quote right after its opening quotes, so a space stands
        // between them and [1..] cuts it off.
        Assert.Equal(
            """ "later" "NA" {"rewardName":"missionReward","rewardProducts":{"items":[]}}"""[1..],
            Some(
                Send(DDNAType.missionCompleted, new() { ["startedType"] = "later" }),
                "missionStartedType modelName reward"
            )
        );
        Assert.Equal("null -1", Some(Send(DDNAType.completeOrder), "orderCost shoesBought"));
        // With isInit the league is "NA", where the first test gets the player's "1".
        Assert.Equal(
            "\"NA\" -1 30.0",
            Some(
                Send(DDNAType.tutorialStep, new() { ["isInit"] = true }),
                "userLeague staminaBalance avgFPS"
            )
        );
        // This is static and could hold the value of an earlier test. The same empty source is
        // reported as "NA" on entering a scene, but as an empty text on leaving it.
        DDNAView.SceneEnterSource = "";
        Assert.Equal(
            "\"NA\"",
            Some(Send(DDNAType.sceneEntered, new() { ["sceneName"] = "a" }), "locationSource")
        );
        Assert.Equal(
            "\"\" \"1\"",
            Some(Send(DDNAType.sceneExit, new() { ["sceneName"] = "a" }), "locationSource sceneID")
        );
    }

    [Fact]
    public void A_purchase_tells_its_store_until_that_closes()
    {
        const string keys =
            "shopName shopType locationSource isInitiator transactionName productsReceived";
        DDNATransaction deal = new(
            true,
            new(90, DDNAVirtualName.cash),
            null,
            [new(1, "Dresses", "Clothes", "d1", "3_4", 1)],
            "buy"
        );
        // The leading space parts this from the value before it in both comparisons. The product's
        // name is joined as d1/3_4 and its type as Clothes/Dresses/1.
        const string bought =
            """ "use" {"items":[{"item":{"itemAmount":1,"itemName":"d1/3_4","itemType":"Clothes/Dresses/1"}}]}""";
        KivoSignals.GameDDNAShopNameSingle.Dispatch(DDNAShopName.main_gem);
        KivoSignals.GameDDNAShopSourceSingle.Dispatch("home", "bar");
        DDNAView.isInitiator = false;
        Assert.Equal(
            "\"main_gem\" \"regularStore\" \"home\" false" + bought,
            Some(Send(DDNAType.transaction, new() { ["data"] = deal }), keys)
        );
        // Clearing also puts isInitiator back to true, as the second comparison shows.
        KivoSignals.GameDDNAShopClearSingle.Dispatch();
        Assert.Equal(
            "\"None\" \"nullStore\" \"null\" true" + bought,
            Some(Send(DDNAType.transaction, new() { ["data"] = deal }), keys)
        );
    }

    /// <summary>The days count back from today; 0 is never.</summary>
    [Theory]
    [InlineData(1, 3, 0, 0, 5, "")]
    [InlineData(2, 0, 0, 0, 5, "")]
    [InlineData(2, 3, 0, 0, 5, "High_Lvl bonus_missions_2_d2 bonus_missions_3_d2")]
    [InlineData(2, 3, 0, 0, 4, "bonus_missions_2_d2 bonus_missions_3_d2")]
    [InlineData(3, 5, 2, 0, 5, "High_Lvl bonus_missions_2_d2 bonus_missions_3_d2")]
    [InlineData(3, 5, 2, 0, 4, "")]
    [InlineData(4, 5, 2, 1, 5, "")]
    public void Milestones_count_on_the_second_and_third_day_of_play(
        int session,
        int installed,
        int second,
        int third,
        int level,
        string sent
    )
    {
        var (game, record) = (run.Get<GameGLDControl>(), run.Get<KivoGlobalRecordModel>());
        long Ago(int days) => days == 0 ? 0 : Clock.Now.AddDays(-days).Ticks;
        var data = game.gldStateModel2.AppsflyerData;
        data.secDate = Ago(second);
        data.thirdDate = Ago(third);
        // Three missions reach both bonus milestones, 2 and 3. In the rows for the second day they
        // are sent at level 4 too, but in those for the third day only from level 5. The day of
        // installation, the first session and a third day already recorded send nothing.
        data.missionCount = 3;
        record.SessionNumber = session;
        game.installTime = Clock.Now.AddDays(-installed);
        game.gldStateModel.MissionData.CurLevel = level;
        new GameAppsflyerMgr(game, record).Init();
        // A second start with the same data must add nothing, so each name is expected just once.
        new GameAppsflyerMgr(game, record).Init();
        Assert.Equal(
            sent,
            string.Join(
                ' ',
                Written
                    .Where(line => (string?)line["kind"] == "milestone")
                    .Select(line => line["name"])
            )
        );
    }
}
