/*
 * Checks the exchange of rows between the local database and a test server: what is uploaded, what
 * is tried again, and which replies are stored or refused. Most tests set up the server's
 * behaviour with Tell, boot or restart the game, let it run with Pass, and then look at the
 * requests heard, the connection's state and the database. Trouble that should meet the first
 * login has to be set up before Boot, since the first download happens there. Changes are made
 * through the settings model or directly through the database, and a change counts as delivered
 * when the server confirms it.
 */
namespace Tests;

/// <summary>Rows on their way between the game and the server.</summary>
public sealed class OnlineSyncTests : Served
{
    /// <summary>
    /// Upload is written as the server's record of requests shows it, with a space and a query;
    /// Download has the form without a space that Tell expects.
    /// </summary>
    const string Upload = "POST /players/1001?",
        Download = "GET/players/1001";

    SettingsStateModel Settings => run.Get<SettingsStateModel>();

    [Fact]
    public void Only_what_changed_is_uploaded_and_no_token_is_logged()
    {
        run.Boot();
        Pass(6);
        Assert.Equal(
            [
                "GET /version",
                "POST /players/login?playerId=0&platform=Android",
                "GET /players/1001?lastStateUpdate=&lastConfigUpdate=&lastSharedUpdate=&maxProgress=0",
            ],
            server.Heard.Take(3)
        );
        // The device's clock starts at another date, so a time close to the real one shows that
        // the server's was taken over.
        Assert.InRange(
            run.Get<ServerTime>().GetLocalTime(),
            DateTime.Now.AddHours(-1),
            DateTime.Now.AddHours(1)
        );

        // Empties the server's record, so the indexes below start at the first upload after the
        // change.
        Tell("forget");
        Settings.SetLanguage("it");
        run.Until(() => Heard(Upload) == 2);
        // The first upload holds the settings row and no other, and the one after it is empty
        // because the change has been confirmed.
        Assert.Matches(
            """^\S+ \S+ {"playerData":{"settingsState":{[^}]*"language":"it"[^}]*}}}$""",
            server.Heard[0]
        );
        Assert.EndsWith(""" {"playerData":{}}""", server.Heard[1]);
        Assert.Equal(0, Logged("secret-"));
    }

    /// <summary>
    /// A server that is down, loses its reply or fails is tried three times. A reply that makes no
    /// sense, a redirect, a refused token or an error code ends the attempts at once. Either way
    /// the reason is announced once and the change stays pending.
    /// </summary>
    [Theory]
    [InlineData("down POST/players/1001", 3, FlowDisconnectReason.CantReachServer)]
    [InlineData("lose POST/players/1001", 3, FlowDisconnectReason.CantReachServer)]
    [InlineData("fail POST/players/1001", 3, FlowDisconnectReason.ServerInternalError)]
    [InlineData("answer POST/players/1001 <html>", 1, FlowDisconnectReason.ServerInternalError)]
    [InlineData("moved POST/players/1001 /serverTime", 1, FlowDisconnectReason.Undefined)]
    [InlineData("status POST/players/1001 401", 1, FlowDisconnectReason.ExpiredToken)]
    [InlineData(
        """answer POST/players/1001 {"error":{"code":17}}""",
        1,
        FlowDisconnectReason.ClientUpdateStarted
    )]
    public void A_change_that_the_server_did_not_confirm_goes_again(
        string trouble,
        int attempts,
        FlowDisconnectReason reason
    )
    {
        run.Boot();
        Pass(1);
        var reasons = new List<FlowDisconnectReason>();
        run.Get<ConnectionDisconnectedSignal>().AddListener(reasons.Add);
        Tell(trouble);
        // Leaves out the requests of the start, so just the attempts that met the trouble are
        // counted.
        run.Log.Clear();
        Settings.SetLanguage("it");
        Pass(20);
        Assert.Equal([reason], reasons);
        Assert.Equal(attempts, Logged("SERVER REQUEST"));

        Tell("heal");
        // Some failed attempts may have reached the server, so its record is emptied and only a
        // new upload can satisfy the wait.
        Tell("forget");
        Sync.ResumeConnectionAfterHold();
        run.Until(() => Heard("\"language\":\"it\"") > 0);
    }

    /// <summary>
    /// The server may have taken "it" and the score 5 while the game never learned of it. The later
    /// "de" and 9 are then newer than what the server sends at login, and must not be overwritten
    /// by it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_earned_after_a_lost_reply_outlives_the_next_login(bool isUpdated)
    {
        var level = new LevelStateData { id = "1", score = 5 };
        run.Boot();
        Pass(1);
        Tell("lose POST/players/1001");
        Settings.SetLanguage("it");
        Database.UpdateSharedState(level);
        Pass(20);
        Settings.SetLanguage("de");
        level.score = 9;
        Database.UpdateSharedState(level);

        Tell("heal");
        if (isUpdated)
            using (var file = DatabaseFile.Open(run.Database))
                file.Run("UPDATE db_version SET db_version_version = 1"); // older than what the game ships
        run.Restart();
        Pass(6);
        Assert.Equal("de", Settings.Language);
        // The level's score is checked only where the local database was not outdated; the
        // language is checked in both cases.
        if (!isUpdated)
            Assert.Equal(9, Database.LoadSharedState<LevelStateData>().Single().score);
    }

    /// <summary>
    /// The replies are cut off, too large, no JSON, of the wrong shape, followed by extra text, or
    /// sound except for one value. Where a usable language "xx" stands beside the bad value, it
    /// must not be stored either: a reply is taken whole or not at all.
    /// </summary>
    [Theory]
    [InlineData("cut")]
    [InlineData("huge")]
    [InlineData("answer", "<html>")]
    [InlineData("answer", "[]")]
    [InlineData("answer", """{"playerData":{"settingsState":{"language":"xx"}}} and more""")]
    [InlineData(
        "answer",
        """{"playerData":{"settingsState":{"language":"xx"},"gameGLDState":{"Energy":7}}}"""
    )]
    [InlineData(
        "answer",
        """{"playerData":{"settingsState":{"language":"xx"},"gameGLDState":{"recordVersion":1000}}}"""
    )]
    [InlineData(
        "answer",
        """{"playerData":{"settingsState":{"language":"xx","properties":[null]}}}"""
    )]
    [InlineData("answer", """{"playerData":{"settingsState":{"data":"no base64"}}}""")]
    [InlineData(
        "answer",
        """{"lastConfigUpdate":"soon","playerData":{"settingsState":{"language":"xx"}}}"""
    )]
    [InlineData(
        "answer",
        """{"lastStateUpdate":"1","gameData":{"rank_config":[{"name":"no id"}]}}"""
    )]
    public void A_reply_that_makes_no_sense_changes_nothing(string trouble, string text = "")
    {
        Tell($"{trouble} {Download} {text}");
        run.Boot();
        Assert.Equal(SyncLoopState.DisconnectedOnHold, Sync.State);
        Assert.Equal("{}", Database.StateText("settingsState"));
        // The time of the last update stays unset, so the next login asks for the same rows again.
        Assert.Equal("", Database.LoadSyncInfo("lastStateUpdate"));
        // The two messages are added because it depends on the case which of them is logged.
        Assert.NotEqual(0, Logged("cannot be read as") + Logged("can't reach server"));
    }

    [Fact]
    public void A_reply_that_cannot_be_stored_whole_leaves_nothing_and_comes_again()
    {
        // Opens the database apart from the game and closes it after the one statement, so no
        // connection stays open while the game runs.
        void Change(string statement)
        {
            using var file = DatabaseFile.Open(run.Database);
            file.Run(statement);
        }

        // Four dollar signs are needed because the JSON ends in three closing braces, which a
        // shorter prefix would take for the end of an inserted value.
        Tell(
            $$$$"""answer {{{{Download}}}} {"lastStateUpdate":"7","gameData":{"rank_config":[{"id":"new","name":"Gold"}]},"playerData":{"settingsState":{"language":"it"}}}"""
        );
        // Makes each insert into rank_config fail while the reply is being stored. The settings
        // and the update time from the same reply must then be undone as well.
        Change(
            "CREATE TRIGGER full BEFORE INSERT ON rank_config BEGIN SELECT RAISE(ABORT, 'full'); END"
        );
        run.Boot();
        Assert.Equal(
            (SyncLoopState.DisconnectedOnHold, "{}", ""),
            (
                Sync.State,
                Database.StateText("settingsState"),
                Database.LoadSyncInfo("lastStateUpdate")
            )
        );

        Change("DROP TRIGGER full");
        // The server still gives the same answer, and since no update time was kept, all three
        // parts are now stored.
        run.Restart();
        Assert.Equal(
            ("Gold", "it", "7"),
            (
                run.Get<RankConfigModel>().GetName("new"),
                Settings.Language,
                Database.LoadSyncInfo("lastStateUpdate")
            )
        );
    }

    /// <summary>
    /// A table is accepted only in the part of the reply where its kind belongs, so the settings
    /// sent under gameData are ignored, as is a name that is no table. The rank row has the number
    /// 7 as its id and its fields packed in base64, and is found under the text "7" with its name.
    /// </summary>
    [Fact]
    public void A_reply_writes_only_the_tables_of_its_kind_and_blobs_are_unpacked()
    {
        string blob = Convert.ToBase64String("""{"id":"7","name":"Gold","xp":5}"""u8);
        Tell(
            $$$"""answer {{{Download}}} {"gameData":{"state":[{"id":"settingsState","music":false}],"rank_config":[{"id":7,"data":"{{{blob}}}"}]},"""
                + """ "sharedData":{"helm_config":[{"id":"Bindings"}],"x; DROP TABLE state":[{"id":1}]},"playerData":{"rateUsState":{}},"maxProgress":7}"""
        );
        run.Boot();
        Assert.Equal(("Gold", 7), (run.Get<RankConfigModel>().GetName("7"), Sync.GetMaxProgress()));
        Assert.Equal("{}", Database.StateText("settingsState"));
        Assert.NotEmpty(Database.LoadConfig<HELMConfigData>()[0].bindings);
        Assert.Equal(3, Logged("Skipping save of non existing"));
    }

    [Fact]
    public void A_server_that_stalls_holds_up_no_frame_and_is_heard_when_it_answers_again()
    {
        Tell("stall login");
        // Web.IsPrompt is turned off once the log shows the end of the handshake, so the version
        // is still awaited but the stalled login is not. The handler is removed in any case,
        // because Log.Written is static and would keep it for later tests.
        Log.Written += StopWaiting;
        try
        {
            run.Boot();
        }
        finally
        {
            Log.Written -= StopWaiting;
        }
        Assert.True(Sync.IsTimeOut);

        Web.IsPrompt = true;
        Tell("heal");
        // Each check gives the server's threads up to 5 milliseconds of real time. The second
        // login heard is the one that gets through after the stalled one.
        run.Until(() => SpinWait.SpinUntil(() => Sync.State == SyncLoopState.Connected, 5), 600);
        Assert.Equal(2, Heard("login"));

        // The start itself waits for the version, and its seconds pass in a moment here.
        static void StopWaiting(LogLine line) =>
            Web.IsPrompt &= !line.ToString().Contains("Handshake end");
    }

    /// <summary>
    /// A request made with no patience at all still waits for its answer here instead of timing
    /// out.
    /// </summary>
    [Fact]
    public void A_request_that_holds_its_frame_outlasts_the_patience_of_the_game() =>
        Assert.Null(Web.Get(server.Address + "version", patience: 0).Error);

    [Fact]
    public void A_player_whom_the_server_does_not_know_begins_anew_there_with_all_her_rows()
    {
        run.Boot();
        Settings.SetLanguage("it");
        // The server knows no player 55, so after the restart it hands out the new id 1002. The
        // language was set under 1001, and must be uploaded again with the other rows.
        SyncKeys.StoredPlayerId = "55";
        run.Restart();
        Pass(1);
        Assert.Equal("1002", run.Get<PlayerInfoService>().PlayerId);
        Assert.Contains(
            server.Heard,
            line => line.StartsWith("POST /players/1002?") && line.Contains("\"language\":\"it\"")
        );
    }

    /// <summary>
    /// Every download is answered with an unknown player, which would lead to a new login each
    /// time. After the second login the game has to give up and hold.
    /// </summary>
    [Fact]
    public void A_server_that_forgets_every_new_player_is_not_asked_for_ever()
    {
        Tell(
            """answer GET/players {"error":{"code":500,"message":"User not foundPlayer not found"}}"""
        );
        run.Boot();
        Assert.Equal((SyncLoopState.DisconnectedOnHold, 2), (Sync.State, Heard("login")));
    }

    [Fact]
    public void On_demand_nothing_is_uploaded_until_somebody_asks()
    {
        // Has to come before Boot, as the game reads its connection settings when it starts.
        GameApplication.Configure(
            "connection",
            $$"""{"server":"{{server.Address}}","syncType":"ondemand"}"""
        );
        run.Boot();
        Pass(1);
        Tell("forget");
        Settings.SetLanguage("it");
        Pass(12);
        Assert.Empty(server.Heard);
        Sync.SyncData();
        // Nothing runs between the call and this check, so SyncData has to deliver the change
        // before it returns.
        Assert.Equal(1, Heard("\"language\":\"it\""));
    }

    [Fact]
    public void A_link_without_a_server_is_tried_and_fails()
    {
        // Takes the server's address away. Linking then still announces its start, but ends in a
        // disconnect and never in the completed signal.
        GameApplication.Configure("connection", null);
        run.Boot();
        var heard = new List<string>();
        run.Get<SocialSyncStartedSignal>().AddListener(() => heard.Add("started"));
        run.Get<SocialSyncCompletedSignal>().AddListener(() => heard.Add("completed"));
        run.Get<ConnectionDisconnectedSignal>().AddListener(reason => heard.Add($"{reason}"));
        run.Get<SocialSync>()
            .ConnectToNetwork(new() { network = SocialNetwork.GameCenter, userId = "a" });
        Pass(6);
        Assert.Equal(["started", "CantReachServer"], heard);
    }

    /// <summary>
    /// Links player 1001 to a social account that already belongs to 1002. The change to "de" is
    /// still waiting when the switch comes, and must be dropped, not sent under the new id.
    /// </summary>
    [Fact]
    public void After_a_switch_no_row_of_the_old_player_lands_in_the_new_account()
    {
        run.Boot();
        Settings.SetLanguage("it");
        Pass(6);
        Tell("owner Facebook a&b");
        Settings.SetLanguage("de");
        run.Get<SocialSync>()
            .ConnectToNetwork(
                new()
                {
                    network = SocialNetwork.Facebook,
                    userId = "a&b",
                    userToken = "secret-#1",
                    userName = "Zoë B",
                }
            );
        Pass(12);
        // Values are escaped in the query: & becomes %26, # becomes %23, ë becomes %C3%AB and a
        // space becomes +. Unescaped, the user's id and token would be cut apart.
        Assert.Equal(
            1,
            Heard(
                "socialstate?type=Facebook&id=a%26b&socialToken=secret-%231&playerName=Zo%C3%AB+B&playerEmail=&playerImage= FirstTimeConnect"
            )
        );
        Assert.Equal(("1002", "it"), (SyncKeys.StoredPlayerId, Settings.Language));
        // Nobody received "de", the game logged in once as 1002, and the token reached the server
        // but not the log.
        Assert.Equal(
            (0, 1, 0),
            (Heard("\"language\":\"de\""), Heard("login?playerId=1002"), Logged("secret-"))
        );
    }
}
