/*
 * Plays the game's side modes, from daily outfits, battles and leagues to shows, covers, tours,
 * offers and the wheel, against a Career whose clock a test moves with Wait. The constructor sets
 * the data folder and the table source first, so that the career is built on them. A typical test
 * sets the level, lets a unit create a bean, accepts it, moves the clock or finishes the mission,
 * and then asks the unit again. Creating a bean only offers it; accepting it makes it current, and
 * that order matters throughout.
 */
using Bake;

namespace Tests;

/// <summary>The rules of everything beside the clients' orders.</summary>
public sealed class ModeTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
    readonly Career career;

    public ModeTests()
    {
        Files.Data = data;
        TableSource.Use(new(Files.Root));
        career = new(new(2026, 3, 2, 8, 0, 0));
    }

    public void Dispose()
    {
        // The game instance is static, so it is cleared here to keep the next test from meeting
        // this one's career.
        GameGLDControl.SetInstance(null);
        Directory.Delete(data, true);
    }

    GameGLDControl Game => career.Game;

    /// <summary>
    /// Writes the saved level directly instead of going through MissionUnit.UpToLevel, so a mode
    /// can be opened at its threshold without playing up to it.
    /// </summary>
    int Level
    {
        set => Game.gldStateModel.MissionData.CurLevel = value;
    }

    [Fact]
    public void Rivals_wear_what_was_asked()
    {
        // The two tables have different row types; naming their common base ChallengeConfig lets
        // them be joined into one sequence.
        var wishes = GLDSync
            .OOTD.data.Concat<ChallengeConfig>(GLDSync.Outfit.data)
            .Select(row => row.RequestBeans);
        foreach (var requests in wishes)
        {
            var worn = Game.BrandUnit.GetRandomSuitByRequests(requests);
            // The hair comes last in the suit and is taken off before the check, so that the
            // clothes alone have to meet the request.
            Assert.StartsWith("hair_", worn[^1]);
            worn.RemoveAt(worn.Count - 1);
            Assert.True(
                Game.BrandUnit.CheckRequest(worn, requests),
                $"{string.Join(' ', worn)} for {string.Join(", ", requests.Select(GameMultiLanguageTool.CheckOotdDescText))}"
            );
        }
    }

    [Fact]
    public void Rivals_dress_for_the_theme_of_the_day()
    {
        var theme = GLDSync.OOTD.data[0].RequestBeans;
        // Twenty random outfits are pooled because a single one could miss the theme by chance.
        // The filter keeps the categories from 0 up to, but not including, Shoes.
        var clothes = Enumerable
            .Range(0, 20)
            .SelectMany(_ => Game.ConfigHolder.GetItemHolders(RandomLook.Outfit(Game, theme)))
            .Where(piece => piece.CategoryID is >= 0 and < CatalogsCategoryID.Shoes)
            .ToList();
        int fitting = clothes.Count(piece => theme.Exists(wish => wish.IsFullyMetBy(piece)));
        // The division drops the remainder, which still demands a real majority: of 61 pieces, 61
        // / 2 is 30, so at least 31 must fit. An empty pool fails too, since 0 is not greater than
        // 0.
        Assert.True(fitting > clothes.Count / 2, $"only {fitting} of {clothes.Count} pieces fit");
    }

    [Fact]
    public void An_outfit_of_the_day_has_its_place_from_the_start()
    {
        var bean = Game.OotdUnit.CreateDebugBean(0)!;
        Game.OotdUnit.AcceptOotdBean(bean, save: true);
        // A second challenge accepted while one is running must not replace it, which is why the
        // same object is expected below.
        Game.OotdUnit.AcceptOotdBean(Game.OotdUnit.CreateDebugBean(1)!, save: true);
        Assert.Same(bean, Game.OotdUnit.CurBean);
        Assert.InRange(bean.rankPlace, 1, 5);
        // The prize is reserved while the challenge runs, so that it is not handed out as another
        // reward; the last line of the test expects it to be released.
        Assert.Contains(
            bean.rankRewardDressId,
            Game.gldStateModel.BrandData.ExcludeUnRewardDressIds
        );
        // No role may have exactly the target score, or the player's place would hang on a tie.
        var likes = Game.gldStateModel.RoleProfileDic.Values.Select(role => role.OotdRankScore);
        Assert.DoesNotContain(bean.rankTargetScore, likes);

        Game.TimerUnit.StartTimer(bean.TimerID, save: true);
        Assert.True(Game.OotdUnit.IsOotdBtnCanShow());
        // Three hours outlast the timer started above, so the button has to disappear.
        career.Wait(TimeSpan.FromHours(3));
        Assert.False(Game.OotdUnit.IsOotdBtnCanShow());
        Assert.Empty(Game.gldStateModel.BrandData.ExcludeUnRewardDressIds);
    }

    /// <summary>
    /// Both ends are exclusive. With twelve hours to run, the window opens at 7:30 and closes at
    /// 19:30, so 7:31 and 19:29 are inside while 7:30 and 19:30 are not.
    /// </summary>
    [Theory]
    [InlineData(7, 30, false)]
    [InlineData(7, 31, true)]
    [InlineData(19, 29, true)]
    [InlineData(19, 30, false)]
    public void The_day_of_a_challenge_begins_after_half_past_seven(int hour, int minute, bool open)
    {
        var bean = Game.OotdUnit.CreateDebugBean(0)!;
        bean.ConfigBean!.ExpirationTime = 12;
        // The career starts at 8:00, so the morning cases wait a negative time: for 7:30 the clock
        // goes back by 30 minutes.
        career.Wait(new DateTime(2026, 3, 2, hour, minute, 0) - career.Now);
        Assert.Equal(open, Game.OotdUnit.WhitInPeriodForDayTime(bean));
    }

    [Fact]
    public void Battles_come_one_after_the_other()
    {
        // No battle exists below the opening level. The same call gives null again while a battle
        // is accepted and during the cool-down, so null means "not now" in each case.
        Assert.Null(Game.OutfitUnit.CreateOutfitMission());
        Level = GameGLDConfig.OUTFIT_OPEN_LEVEL;
        var battle = Game.OutfitUnit.CreateOutfitMission()!;
        Assert.Equal("Outfit001", battle.MissionID);
        Game.OutfitUnit.AcceptOutfitBean(battle, save: true);
        Assert.Null(Game.OutfitUnit.CreateOutfitMission());

        var scores = Game
            .OutfitUnit.GetOutfitLeadBoardById(battle.ConfigBean!.LeaderboardId)!
            .LeaderBoardValues;
        // The score is set equal to a value on the leaderboard to cover a tie. The board built
        // from it must still give out the places 1 to 20 once each, with no gap and no shared
        // place.
        battle.Score = scores[2];
        battle.Place = Game.OutfitUnit.GetRoleRankPlace(battle);
        Assert.Equal(17, battle.Place);
        var board = Game.OutfitUnit.GenerateOutfitRoleDatas(battle).Values;
        Assert.Equal(Enumerable.Range(1, 20), board.Select(role => role.Ranking).Order());

        Game.OutfitUnit.FinishMission(true);
        // Finishing the battle and starting the pause are separate calls. The pause ends exactly
        // after the interval, and only then does the next battle in order appear.
        Game.OutfitUnit.StartOutfitCoolDownTimer();
        Assert.Null(Game.OutfitUnit.CreateOutfitMission());
        career.Wait(TimeSpan.FromHours(GameGLDConfig.OUTFIT_INTERVAL_HOUR));
        Assert.Equal("Outfit002", Game.OutfitUnit.CreateOutfitMission()?.MissionID);
    }

    [Fact]
    public void More_likes_than_the_best_lead_into_the_next_league()
    {
        var league = Game.GeneralRankUnit;
        var places = league.GetGeneralRankDataDic.Values.OrderBy(rival => rival.RankId).ToList();
        Assert.Equal(100, places.Count);
        // OrderByDescending keeps equal rivals in their order, so this accepts ties and fails only
        // if a lower place has more likes than a higher one.
        Assert.Equal(places.OrderByDescending(rival => rival.Likes), places);
        // RankFlag counts from 1 and the list from 0. The likes a reward row asks for are those of
        // the rival on that place, so reaching the number also means reaching the place.
        foreach (var row in league.GetRewardDatasByLeague(1)!)
            Assert.Equal(row.LikeFlag, places[row.RankFlag - 1].Likes);
        Assert.Equal(100, league.GeneralRank);
        Assert.Empty(league.IsNeedPickReward());

        // Adding as many likes as the leader has is enough for the first place, since a tie goes
        // to the player.
        Game.RoleProfileUnit.IncreaseMainRoleLikesAmount(places[0].Likes, save: true);
        Assert.Equal(1, league.GeneralRank);
        Assert.Equal("league_promotion_1", league.IsNeedPickReward()[^1]);
        // The number is copied before the promotion, because the call below fills the board with
        // the rivals of the next league. They all start at or above this value, which puts the
        // player back on place 100.
        int best = places[0].Likes;
        league.PromoteToNextLeagua();
        Assert.All(league.GetGeneralRankDataDic.Values, rival => Assert.True(rival.Likes >= best));
        Assert.Equal(100, league.GeneralRank);

        // The loop ends only because each promotion raises the league number. In the last league
        // the rewards due must match its reward rows in number.
        while (league.GeneralRankOverallData.CurLeagueNumber < GameGLDConfig.MAX_LEAGUE_NUMBER)
            league.PromoteToNextLeagua();
        Game.RoleProfileUnit.IncreaseMainRoleLikesAmount(1_000_000, save: true);
        Assert.Equal(
            league.GetRewardDatasByLeague(GameGLDConfig.MAX_LEAGUE_NUMBER)!.Count,
            league.IsNeedPickReward().Count
        );
    }

    [Fact]
    public void A_league_follows_its_table()
    {
        var league = Game.GeneralRankUnit;
        var saved = league.GetRewardDatasByLeague(1)!;
        // The last row belongs to the first place, so lowering it by 40 makes the saved rows
        // disagree with the table.
        saved[^1].LikeFlag -= 40; // as it was in an older version
        new GameDataPreparation(Game).Run(isNewPlayer: false);
        var best = league.GetGeneralRankDataDic.Values.Single(rival => rival.RankId == 1);
        // The rows are fetched again instead of read from the variable above, as the preparation
        // may have replaced them. Board and rows have to agree once more.
        Assert.Equal(league.GetRewardDatasByLeague(1)![^1].LikeFlag, best.Likes);
    }

    [Fact]
    public void A_show_takes_its_prizes_only_when_it_is_accepted()
    {
        // This one reference is read after each step below, so the test relies on the game
        // changing the list in place and not swapping it for a new one.
        var reserved = Game.gldStateModel.BrandData.ExcludeUnRewardDressIds;
        Level = GameGLDConfig.TIME_LIMIT_START_LEVEL - 1;
        Assert.Null(Game.TimeLimitUnit.CreateTimeLimitBean());
        Level = GameGLDConfig.TIME_LIMIT_START_LEVEL;
        // Asking for missions may create shows that the player never accepts. If creating one
        // reserved its prizes, twenty rounds would leave dresses locked here.
        for (int ring = 0; ring < 20; ring++)
            Game.MissionUnit.CheckHasMission();
        Assert.Empty(reserved);

        var show = Game.TimeLimitUnit.CreateTimeLimitBean()!;
        Assert.Equal("T001", show.MissionID);
        Game.TimeLimitUnit.AcceptTimeLimitBean(show, save: true);
        Assert.Equal(show.RewardsDressIds, reserved);
        Assert.NotEmpty(reserved);
        Game.TimeLimitUnit.FinishMission(save: true);
        Assert.Empty(reserved);

        // The next show needs a full day after the last finish: 23 hours are too few, and one more
        // makes 24.
        career.Wait(TimeSpan.FromHours(23));
        Assert.Null(Game.TimeLimitUnit.CreateTimeLimitBean());
        career.Wait(TimeSpan.FromHours(1));
        Assert.Equal(2, Game.TimeLimitUnit.CreateTimeLimitBean()?.ConfigOrder);
        // After order 18 the sequence goes back to 5, not to 1 and not on to 19.
        Game.gldStateModel.TimeLimitData.LastFinishOrder = 18;
        Assert.Equal(5, Game.TimeLimitUnit.CreateTimeLimitBean()?.ConfigOrder);
    }

    [Fact]
    public void A_level_does_not_end_without_its_cover()
    {
        // The player is first taken past the cover level, then the finished covers are forgotten.
        // CheckLevelup therefore finds the cover missing and has to set the level back by one.
        Game.MissionUnit.UpToLevel(GameGLDConfig.COVER_START_LEVEL + 1);
        Game.gldStateModel2.CoverData.FinishIds.Clear();
        Game.MissionUnit.CheckLevelup();
        Assert.Equal(GameGLDConfig.COVER_START_LEVEL, Game.MissionUnit.GetCurLevel());

        var cover = Game.CoverUnit.CreateCoverBean()!;
        Assert.Equal(3, cover.ClientIds.Distinct().Count());
        Game.CoverUnit.AcceptCoverBean(cover, save: true);
        Assert.Equal(GameGLDConfig.COVER_DESIGN_ENERGY_STEP_1, cover.NeedCostEnergy());
        // Finishing the cover lifts the level by itself; no further CheckLevelup is called here.
        Game.CoverUnit.FinishMission(save: true);
        Assert.Equal(GameGLDConfig.COVER_START_LEVEL + 1, Game.MissionUnit.GetCurLevel());
        Assert.Null(Game.CoverUnit.CurBean);
    }

    [Fact]
    public void Long_events_follow_each_other_a_week_apart()
    {
        Level = GameGLDConfig.FASHION_TOUR_LEVEL;
        var met = new List<string>();
        for (int day = 0; day < 30; day++)
        {
            // The unit is asked once a day, and missions of other kinds are passed over without
            // being accepted.
            switch (Game.MissionUnit.CheckHasMission())
            {
                case FashionTourBean tour:
                    met.Add($"{day} {tour.MissionID}");
                    Game.FashionTourUnit.AcceptBean(tour, save: true);
                    break;
                case ColoringBean coloring:
                    met.Add($"{day} {coloring.MissionID}");
                    Game.ColoringUnit.AcceptBean(coloring, save: true);
                    break;
            }
            career.Wait(TimeSpan.FromDays(1));
            // The loop closes a tour itself once its timer has run out; the colouring unit gets
            // its own check after each day instead.
            if (Game.FashionTourUnit.CurBean is { Timer.IsTargetReached: true })
                Game.FashionTourUnit.FinishMission();
            Game.ColoringUnit.CheckIsHaveMission();
        }
        // The starts are seven days apart. The list must match completely, so nothing may start on
        // day 21 or 28 either.
        Assert.Equal(["0 FT001", "7 Coloring001", "14 FT002"], met);
    }

    [Fact]
    public void A_clock_that_was_a_year_ahead_locks_nothing_once_it_is_put_right()
    {
        Level = GameGLDConfig.FASHION_TOUR_LEVEL;
        // More than any wait in the table below, so an end time left over from the wrong clock
        // cannot pass by accident.
        var year = TimeSpan.FromDays(366);
        var timers = Game.TimerUnit;
        var (shows, tours, colouring) = (
            Game.TimeLimitUnit,
            Game.FashionTourUnit,
            Game.ColoringUnit
        );
        // Built before the clock jumps, and used for the spin as well as for reading the two waits
        // afterwards.
        var wheel = new WheelDay(Game);
        career.Wait(year);
        Game.gldStateModel.installTime = career.Now; // the career may have begun on that clock
        // Everything that stores a time is started under the wrong clock: a finished show, a
        // colouring, a tour with its jobs, a spin and one timer for each id of the enum, so a
        // newly added id is started as well.
        shows.AcceptTimeLimitBean(shows.CreateTimeLimitBean()!, save: false);
        shows.FinishMission(save: false);
        colouring.AcceptBean(colouring.CreateColoringBean()!, save: false);
        tours.AcceptBean(tours.CreateFashionTourBean()!, save: false);
        wheel.SpendDailySpin(career.Now, isFrenzy: true);
        foreach (var id in Enum.GetValues<GameGLDTimerID>())
            timers.StartTimer(id, save: false);
        foreach (var job in tours.CurBean!.CurFashionTourSubBeans)
            tours.ChangBeanStateAccept(job);

        // The clock goes back and the timers get one tick before anything is read, so the values
        // below are those a player meets after the correction.
        career.Wait(-year);
        timers.TimerTick();

        var now = career.Now;
        // These times are stored as ticks, which is why they are turned into a DateTime below.
        var pictures = Game.gldStateModel2.ColoringData.SubMissionFreshTime;
        // Pairs each end with the hours it may lie ahead of the corrected clock. A full period is
        // expected and not a year more: the daily deal ends 24 hours from now. The last long event
        // counts as started now, hence 0. The clock is back at 8:00, so the free spin is 16 hours
        // away, at midnight.
        var ends = new Dictionary<string, (DateTime End, double Hours)>
        {
            ["deliveries"] = (Ends(GameGLDTimerID.Mission6), 1),
            ["contest"] = (Ends(GameGLDTimerID.VoteEnergy), GameGLDConfig.VOTE_HOME_COOL_DOWN),
            ["battle"] = (Ends(GameGLDTimerID.Outfit), 4),
            ["outfit of the day"] = (Ends(GameGLDTimerID.Ootd), 2),
            ["bags"] = (Ends(GameGLDTimerID.Bag), 3),
            ["gems for a video"] = (Ends(GameGLDTimerID.StoreGemRv), 4),
            ["pencils for a video"] = (Ends(GameGLDTimerID.Pencil), 1),
            ["daily deal"] = (Ends(GameGLDTimerID.DailyDeal), 24),
            ["special offer"] = (Ends(GameGLDTimerID.SpecialOffer), 12),
            ["tour"] = (Ends(GameGLDTimerID.FashionTour), 120),
            ["easy job"] = (Ends(GameGLDTimerID.FashionTourEasy), 8),
            ["hard job"] = (Ends(GameGLDTimerID.FashionTourHard), 24),
            ["easy picture"] = (new(pictures[0]), 12),
            ["hard picture"] = (new(pictures[2]), 22),
            ["colouring"] = (colouring.GetColoringEndTime(), 120),
            ["next show"] = (Game.gldStateModel.TimeLimitData.LastFinishTime.AddDays(1), 24),
            ["next long event"] = (new(Game.gldStateModel2.FashionTourData.LastStartTime), 0),
            ["free spin"] = (now + wheel.UntilDailySpin, 16),
            ["free spin in the frenzy"] = (now + wheel.UntilFrenzySpin, 1),
        };
        Assert.All(ends, wait => Assert.Equal(now.AddHours(wait.Value.Hours), wait.Value.End));

        // A timer that is missing makes the test fail here, because the loop above started one for
        // each id.
        DateTime Ends(GameGLDTimerID id) => timers.GetTimerData(id)!.TargetTime;
    }

    [Fact]
    public void A_clock_that_is_years_behind_begins_nothing_that_has_its_days()
    {
        Level = GameGLDConfig.FASHION_TOUR_LEVEL;
        var years = TimeSpan.FromDays(3000);
        // The tour is only looked at and not accepted, so the next check differs from this one by
        // nothing but the clock.
        Assert.IsType<FashionTourBean>(Game.MissionUnit.CheckHasMission());
        career.Wait(-years);
        Assert.IsNotType<FashionTourBean>(Game.MissionUnit.CheckHasMission());
        // A show can still be created and accepted on the late clock. What has to wait is its
        // countdown, which starts for the same bean once the clock is right again.
        var show = Game.TimeLimitUnit.CreateTimeLimitBean()!;
        Game.TimeLimitUnit.AcceptTimeLimitBean(show, save: false);
        show.State = TimeLimitState.StyleStart;
        Assert.False(Game.MissionUnit.StartCountdown(show));
        career.Wait(years);
        Assert.True(Game.MissionUnit.StartCountdown(show));
    }

    /// <summary>
    /// Periods of eight hours are counted from the start of the tour, not from the moment a job is
    /// asked for. After 11 hours the second period is running and ends at 16; after 25 hours the
    /// fourth ends at 32. After 5 hours the first period still runs, so the new card stays
    /// unavailable until 8.
    /// </summary>
    [Theory]
    [InlineData(5, 8, false)] // still within the first period
    [InlineData(11, 16, true)]
    [InlineData(25, 32, true)]
    public void Jobs_of_a_tour_come_in_fixed_periods(int hours, int end, bool open)
    {
        Level = GameGLDConfig.FASHION_TOUR_LEVEL;
        var begin = career.Now;
        Game.FashionTourUnit.AcceptBean(Game.FashionTourUnit.CreateFashionTourBean()!, save: true);
        var first = Game.FashionTourUnit.CurBean!.CurFashionTourSubBeans;
        Assert.Equal(3, first.Select(card => card.CardIndex).Distinct().Count());

        career.Wait(TimeSpan.FromHours(hours));
        // Gives the easy rows a fixed period of 8 so that the expected ends can be worked out;
        // rows of other kinds keep their own value.
        foreach (var row in GLDSync.FashionTour.data)
            row.ExpiredTime = row.MissionType == FashionTourMissionType.Easy ? 8 : row.ExpiredTime;
        var card = Game.FashionTourUnit.CreateTimeFashionTourSubBean(
            FashionTourMissionType.Easy,
            false
        );
        Assert.Equal(open ? FashionTourState.Accept : FashionTourState.Unavailable, card.State);
        Assert.Equal(begin.AddHours(end), card.Timer!.TargetTime);
        // The new job takes the place of the old easy one, so the tour still has three cards.
        Assert.Equal(3, Game.FashionTourUnit.CurBean.CurFashionTourSubBeans.Count);
    }

    [Fact]
    public void Pictures_to_colour_do_not_come_twice()
    {
        Level = GameGLDConfig.Coloring_LEVEL;
        Game.ColoringUnit.AcceptBean(Game.ColoringUnit.CreateColoringBean()!, save: true);
        // Accepting the event already draws the first easy picture, so it has to be counted along
        // with those created below.
        var seen = new List<int> { Game.ColoringUnit.CurBean!.CurColoringPictureBeans[0].ConfigID };
        // Null is the unit's sign that no easy picture is left. A unit that repeated pictures
        // without end would never leave this loop.
        while (Game.ColoringUnit.CreateColoringPictureBean(ColoringMissionType.Easy) is { } picture)
            seen.Add(picture.ConfigID);
        Assert.Equal(
            Game.ColoringUnit.GetCurrentMissionCount(ColoringMissionType.Easy),
            seen.Count
        );
        Assert.Distinct(seen);
        Assert.True(Game.ColoringUnit.IsWithInColoring());
        // The event lasts exactly five days, and its last moment no longer belongs to it.
        career.Wait(TimeSpan.FromDays(5));
        Assert.False(Game.ColoringUnit.IsWithInColoring());
    }

    [Fact]
    public void Each_level_offers_its_styling_games_once()
    {
        var offered = new List<string>();
        for (int level = 1; level <= 12; level++)
        {
            Level = level;
            // Each level is tried twice, and an offered game is finished at once so that it cannot
            // block the next. A game offered again in the second round would show up as a
            // duplicate id.
            for (int ring = 0; ring < 2; ring++)
            {
                if (Game.PickStyleUnit.CreatePickStyleBean() is { } pick)
                {
                    offered.Add(pick.MissionID);
                    Game.PickStyleUnit.AcceptBean(pick, save: true);
                    Game.PickStyleUnit.FinishMission(save: true);
                }
                if (Game.QuickStyleUnit.CreateQuickStyleBean() is { } quick)
                {
                    offered.Add(quick.MissionID);
                    Game.QuickStyleUnit.AcceptBean(quick, save: true);
                    Game.QuickStyleUnit.FinishMission(save: true);
                }
            }
        }
        Assert.Distinct(offered);
        Assert.Equal(5, offered.Count(id => id.StartsWith("WHS_")));
        Assert.Equal(7, offered.Count(id => id.StartsWith("QS")));
    }

    [Fact]
    public void Every_piece_of_a_photo_lies_among_twelve_cards()
    {
        foreach (string piece in GLDSync.PickStyleClothes.data.SelectMany(row => row.ModelDressIds))
        {
            var cards = Game.PickStyleUnit.GetRandomRefDressIds(piece);
            // The wanted piece comes first, followed by eleven others that differ from it and from
            // each other.
            Assert.Equal(piece, cards[0]);
            Assert.Equal(12, cards.Distinct().Count());
        }
    }

    /// <summary>
    /// The results depend on the order of the picks and fit a verdict on the last one. In "red blue
    /// blue" it repeats a colour and earns 10; in "red red blue" it brings the second colour and
    /// earns nothing; in "red blue green" it brings a third and costs 5.
    /// </summary>
    [Theory]
    [InlineData("red", 0, 0)]
    [InlineData("red red", 10, 0)]
    [InlineData("red blue", 0, 0)]
    [InlineData("red blue green", 0, -5)]
    [InlineData("red red blue", 0, 0)]
    [InlineData("red blue blue", 10, 0)]
    public void Two_colours_are_taste_and_a_third_is_not(string picks, int match, int mismatch)
    {
        // Ids and brands all differ and no style is set, so colour is the only thing the pieces
        // can share. The third number must stay 0 although a style match would be worth 7.
        var items = picks
            .Split(' ')
            .Select(
                (color, i) =>
                    new KivoDressItemHolder
                    {
                        id = $"{i}",
                        ColorID = Enum.Parse<CatalogsColorID>(color, true),
                        BrandID = i,
                    }
            )
            .ToList();
        Assert.Equal(
            (match, mismatch, 0),
            GameGLDQuickStyleUnit.CheckHerFashionTaste(
                items,
                new()
                {
                    ColorMatchPoints = 10,
                    ColorMismatchPoints = -5,
                    StyleMatchPoints = 7,
                }
            )
        );
    }

    [Fact]
    public void The_festival_has_a_calendar_and_a_cover()
    {
        var festival = Game.FestivalUnit;
        Level = GameGLDConfig.FESTIVAL_LEVEL;
        Assert.False(festival.IsFestivalOfferEnable());
        Assert.Null(festival.CreatFestivalCoverBean());

        // The target lies before the career's start, so this wait is negative and turns the clock
        // back.
        career.Wait(new DateTime(2020, 5, 3, 12, 0, 0) - career.Now);
        GameGlobalData.isNeedShowFestival = true;
        // The first call uses up the flag, so the calendar opens once and the second call says no.
        // The flag is raised again below to show that the state of day 3, where the clock stands,
        // also keeps it closed.
        Assert.True(festival.IsNeedShowCalendar());
        Assert.False(festival.IsNeedShowCalendar());
        GameGlobalData.isNeedShowFestival = true;
        festival.GetCalendarBeans().Find(day => day.ConfigID == 3)!.state = 1;
        Assert.False(festival.IsNeedShowCalendar());

        // A festival cover runs through the ordinary cover unit, but its energy counts as paid
        // from the start. Once finished, it is not offered again.
        Game.CoverUnit.AcceptCoverBean(festival.CreatFestivalCoverBean()!, save: true);
        Assert.True(Game.CoverUnit.CurBean!.isCostedEnergy);
        Game.CoverUnit.FinishMission(save: true);
        Assert.False(festival.IsCanFestivalCover());
    }

    [Fact]
    public void Who_comes_every_other_week_meets_tours_and_the_festival()
    {
        Level = GameGLDConfig.FASHION_TOUR_LEVEL;
        var met = new List<string>();
        for (int visit = 0; visit < 3; visit++)
        {
            // The festival is planned before missions are asked for, as on each visit. The label
            // prefers the festival, so a tour offered at the same time would not show in the list.
            Game.FestivalUnit.Plan();
            bool calls = Game.MissionUnit.CheckHasMission() is FashionTourBean;
            met.Add(
                GameGlobalData.IsFestival ? "festival"
                : calls ? "tour"
                : ""
            );
            career.Wait(TimeSpan.FromDays(14));
        }
        Assert.Equal(["tour", "festival", "tour"], met);
    }

    [Fact]
    public void Offers_come_at_every_second_chance()
    {
        var offers = Game.SpecialOfferUnit;
        Assert.True(offers.ShowSpecialOffer());
        Assert.Equal(48 * 3600, offers.GetStartPackTotalSceonds());
        // The sequence is lazy: each comparison makes one call, and the answers alternate,
        // beginning with yes.
        Assert.Equal(
            [true, false, true, false],
            Enumerable.Range(0, 4).Select(_ => offers.ShowNewSpecial())
        );
        Game.gldStateModel.SpecialOfferedSmall = true;
        // After four calls the next answer would be yes, so this no comes from the small offer
        // that was taken and not from the alternation.
        Assert.False(offers.ShowNewSpecial());
        Assert.True(offers.IsNoAdsForSpecial());
        career.Wait(TimeSpan.FromHours(48));
        Assert.False(offers.IsNoAdsForSpecial());
        // Three tries are enough, as at least one of them falls on a yes whichever way the
        // alternation stands.
        Assert.Contains(true, Enumerable.Range(0, 3).Select(_ => offers.ShowNewSpecial()));
    }

    [Fact]
    public void The_daily_deal_sells_what_is_missing()
    {
        var deal = Game.DailyDealUnit;
        Level = GameGLDConfig.DAILY_DEAL_LEVEL;
        Assert.True(deal.IsDailyDealEnable());
        int brand = deal.GetTargetRandomVoucherId();
        Assert.Contains(brand, Game.CollectionUnit.CollectionBasicBrandIds);
        // Leaves the brand two vouchers short. That is too little for the deal, which has to
        // choose another brand from now on.
        Game.CollectionUnit.ChangeVoucherCount(
            brand,
            Game.CollectionUnit.GetNeedVoucherCount(brand) - 2,
            save: true
        );
        Assert.NotEqual(brand, deal.GetTargetRandomVoucherId());

        Level = 12;
        var pair = deal.GetCatalogueTargetBrands();
        Assert.Equal(2, pair.Distinct().Count());
        // With the premium brands all bought, the catalogue deal has nothing to sell and gives an
        // empty list, not null.
        Game.gldStateModel.BrandData.PurBrands.AddRange(Game.BrandUnit.PremiumBrandIds);
        Assert.Empty(deal.GetCatalogueTargetBrands());
    }

    [Theory]
    [InlineData(1, 1, "voucher", 2)] // all of them, as long as the cover's own brand lacks a piece
    [InlineData(0, 2, "voucher", 2)]
    [InlineData(0, 1, "cash", 1400)]
    [InlineData(0, 0, "cash", 1400)]
    public void The_order_book_promises_what_a_cover_pays(
        int missingOfBrand,
        int missingOfAll,
        string picture,
        int amount
    )
    {
        var cover = Game.CoverUnit.OnCreateCoverBean(1);
        var collections = Game.CollectionUnit;
        int brand = cover.ConfigBean!.BrandId;
        int other = collections.CollectionBasicBrandIds.First(id => id != brand);
        foreach (int id in collections.CollectionBasicBrandIds)
        {
            // Spreads the shortage: the cover's own brand lacks missingOfBrand, one other brand
            // lacks the rest and the remaining ones lack nothing. For (0, 2) the other brand is
            // two short, which still pays vouchers; for (0, 1) it is one short, and the cover pays
            // cash.
            int missing =
                id == brand ? missingOfBrand
                : id == other ? missingOfAll - missingOfBrand
                : 0;
            int held = collections.GetNeedVoucherCount(id) - missing;
            collections.ChangeVoucherCount(id, held, save: false);
        }
        Assert.Equal([(picture, amount)], ModeScreens.Of(cover).Card(cover)!.Rewards);
    }

    [Fact]
    public void Bags_come_in_a_hundred_and_one_ways()
    {
        var bags = Game.BagMinigameUnit;
        Assert.Equal(Enumerable.Range(0, 101), bags.BagAllBeansList.Order());
        foreach (int layout in bags.BagAllBeansList)
            Assert.Equal(9, GameGLDBagMinigameUnit.FullBagRewardDatas(layout).Count);
        // Two tickets less one leaves one; taking five more stops at 0 and does not go to -4.
        bags.AddBagTicket(2, save: true);
        bags.CostBagTicket(save: true);
        bags.AddBagTicket(-5, save: true);
        Assert.Equal(0, bags.GetBagTicket());
        bags.CheckVoucherNum();
        Assert.Equal((9, 0), (bags.VoucherCount, bags.AltCash));
    }

    [Fact]
    public void A_wheel_stops_as_often_as_it_says()
    {
        var slots = GameGLDSpinWheelUnit.GetPremiumWheelBeans();
        Assert.Equal(12, slots.Count);
        int[] stops = new int[slots.Count];
        for (int spin = 0; spin < 20_000; spin++)
            stops[GameGLDSpinWheelUnit.Draw(slots)]++;
        for (int slot = 0; slot < slots.Count; slot++)
            Assert.InRange(
                stops[slot] / 200f,
                slots[slot].Chance - 1.5f,
                slots[slot].Chance + 1.5f
            );

        Game.SpinWheelUnit.InitSpinState();
        Assert.Equal(
            (0, 3),
            (Game.SpinWheelUnit.Data.SpinWheelState, Game.SpinWheelUnit.Data.DailySpinPremiumCount)
        );
        // The wheel of state 0, the one a new career starts with, must not hold a voucher.
        Assert.DoesNotContain(
            GameGLDSpinWheelUnit.GetSpinWheelBeans(0),
            slot => slot.RewardType == CommonRewardType.voucher
        );
    }
}
