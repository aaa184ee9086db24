/*
 * Drives ads, consent, permissions, sign-in, rating and the shared store through the desktop's
 * publisher. A test sets how the publisher behaves, by Conduct, Config or SetAbsent, then
 * dispatches a signal or calls a service. It steps the run until the answer has come back and
 * compares what listeners gathered. The run is booted anew for each test, before the constructor
 * changes the publisher's settings.
 */
using System.Globalization;

namespace Tests;

/// <summary>Ads and the other services, through the desktop's publisher.</summary>
public sealed class PublisherTests : IDisposable
{
    readonly Run run = new Run().Boot();

    public PublisherTests() => Desktop.Config.shop = true;

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Looked up on each use, so it follows whatever Bridge is current, also after a Restart.
    /// </summary>
    static DesktopProvider Desktop => (DesktopProvider)ZUZUMgr.Instance.Bridge;

    [Fact]
    public void The_cross_device_store_keeps_texts_and_a_change_is_always_answered()
    {
        Web.IsPrompt = true;
        Assert.Null(ZUZUMgr.Instance.GetCrossDevicePersistency());
        Desktop.CrossDevice.Folder = "shared";
        var store = ZUZUMgr.Instance.GetCrossDevicePersistency()!;
        store.SetObjectForKey("saved", "../cdpState");
        // The key is kept as a plain name and not resolved as a path: its last part alone finds
        // nothing.
        Assert.Equal(
            ("saved", null),
            (store.ObjectForKey("../cdpState"), store.ObjectForKey("cdpState"))
        );

        CDPControl.Instance!.Node.Destroy(); // it would answer itself
        run.Step();
        var events = ZuzuEventSystem.Instance;
        const string Change = """{"keysChanged": "a;b", "reason": 1}""";
        string told = "";
        // Nobody listens yet, so this change is answered by the event system itself, which the
        // single log line proves. The second change has a listener and must not be answered that
        // way.
        events.Receive("OnCDPStoreChange", Change);
        events.OnCDPStoreChangeEvent += (keys, reason) => told += $"{keys[1]} {reason} ";
        events.OnCDPUpdateEvent += keys => told += keys[0];
        events.Receive("OnCDPStoreChange", Change);
        events.Receive("OnCDPUpdate", Change);

        Assert.Equal("b ACCOUNT_CHANGE a", told);
        Assert.Single(run.Log, line => line.Contains("answered INTERNAL_ZUZU"));
    }

    [Theory]
    [InlineData(true, "OnSplashAdded")]
    [InlineData(false, "OnSplashAdded", "OnSplashRemoved")]
    public void A_splash_takes_touches_and_music_while_it_shows(
        bool shows,
        params string[] messages
    )
    {
        bool? paused = null;
        ZuzuEventSystem.Instance.pauseGameMusicEvent += pause => paused = pause;
        foreach (string message in messages)
            ZuzuEventSystem.Instance.Receive(message, null);
        run.Step();
        // paused starts as null, so a missing event fails in both rows, not only where true is
        // expected.
        Assert.Equal((shows, shows), (paused, UiEvents.AnythingAt(new(400, 400))));
    }

    [Fact]
    public void A_callback_takes_the_place_of_its_message_until_it_is_removed()
    {
        var events = ZuzuEventSystem.Instance;
        string told = "";
        void Callback(string? text) => told += text;
        events.onStartAnimationEndedEvent += () => told += " message";
        events.onGetSceneName += () => "Home";

        // While registered, the callback gets the text and the event is not raised. After its
        // removal the same name raises the event, which carries no text, so "again" appears
        // nowhere.
        events.RegisterNativeCallback("onStartAnimationEnded", Callback);
        events.ZuzuEventCallbackFromNative("onStartAnimationEnded", "callback");
        events.UnregisterNativeCallback("onStartAnimationEnded", Callback);
        events.ZuzuEventCallbackFromNative("onStartAnimationEnded", "again");

        Assert.Equal("callback message", told);
        Assert.Equal(
            """{"sceneName":"Home"}""",
            events.ZuzuEventCallbackFromNativeWithReturn("OnGetSceneName", null)
        );
    }

    [Fact]
    public void The_plug_ins_let_the_music_go_on_after_the_last_ad()
    {
        // The two ads overlap. When the interstitial closes, the rewarded ad is still open, so
        // that message raises nothing; only the last closing gives false. Four messages thus make
        // three events.
        List<bool> pauses = [];
        ZUZUMgr.Instance.Core.PauseGameMusicEvent += pauses.Add;

        foreach (
            string message in "InterstitialShown RewardedAdsShown InterstitialClosed RewardedAdsClosed".Split()
        )
            Desktop.Tell("On" + message, "{}");
        run.Step(2);

        Assert.Equal([true, true, false], pauses);
    }

    [Fact]
    public void The_audience_is_unknown_until_a_birth_year_is_told()
    {
        var audience = IocRoot.Current!.MainContext.Binder.Get<IAudience>();
        Assert.Equal(ZUZUAudienceMode.MIXED_UNKNOWN, audience.GetAudienceMode());
        audience.SetBirthYear(1990);
        Assert.NotEqual(ZUZUAudienceMode.MIXED_UNKNOWN, audience.GetAudienceMode());
    }

    /// <summary>
    /// Bound in place of the game's own keeper, so that a test can count exactly what was paid out.
    /// </summary>
    sealed class Purse : IRewardKeeper
    {
        public int Coins;

        public void Grant(GameElementData reward) => Coins += reward.value;
    }

    [Theory]
    [InlineData(AdConduct.Finish, 50)]
    [InlineData(AdConduct.Leave, 0)]
    [InlineData(AdConduct.None, 0)]
    [InlineData(AdConduct.Fail, 0)]
    public void Only_a_watched_video_pays_and_a_second_request_takes_nothing_away(
        AdConduct conduct,
        int paid
    )
    {
        Purse purse = new();
        KivoRoot.Context!.Binder.Bind<IRewardKeeper>().ToValue(purse);
        int results = 0;
        run.Get<RewardedAdResultSignal>().AddListener((_, _) => results++);
        Desktop.Ads.Conduct = conduct;

        run.Get<RequestRewardedAdsSignal>().Dispatch(new(GameElementType.Currency, "coins", 50));
        // Sent while the first is still under way. It gets a result of its own but pays nothing: a
        // finished video gives 50, not 57 and not 7.
        run.Get<RequestRewardedAdsSignal>().Dispatch(new(GameElementType.Currency, "coins", 7));
        run.Until(() => results == 2);

        Assert.Equal(paid, purse.Coins);
        // Checked for each conduct, since a failed or abandoned ad must also give back the sound
        // and the playing state.
        Assert.False(run.Get<IRewardedAds>().IsAdPlaying);
        Assert.False(run.Get<SoundManager>().IsLayerMuted(SoundLayer.Main));
    }

    [Theory]
    [InlineData(AdConduct.Finish, "shown True, done True")]
    [InlineData(AdConduct.Fail, "shown False, done False")]
    [InlineData(AdConduct.None, "shown False, done False")]
    public void An_ad_is_reported_shown_and_then_done(AdConduct conduct, string reported)
    {
        List<string> told = [];
        run.Get<InterstitialShownSignal>()
            .AddListener(result => told.Add($"shown {result.success}"));
        run.Get<InterstitialDoneSignal>().AddListener(result => told.Add($"done {result.success}"));
        Desktop.Config.nextInterstitialSeconds = 0;
        Desktop.Ads.Conduct = AdConduct.Finish;
        Show(ApplicationLocation.MoreApps); // after it the next one is due at once
        // Set only now, because the ad before must finish in every row. That one goes through the
        // location manager and adds nothing to the list, so the two entries belong to the request
        // below. Both signals come after a failure too.
        Desktop.Ads.Conduct = conduct;

        run.Get<RequestInterstitialSignal>().Dispatch(null);
        run.Step(60);
        Assert.Equal(reported, string.Join(", ", told));
    }

    /// <summary>
    /// Shows an ad at a location, waits until no view is visible, and tells whether it succeeded. A
    /// request that is turned down leaves the result false.
    /// </summary>
    bool Show(ApplicationLocation location)
    {
        var locations = run.Get<ILocationManager>();
        bool isShown = false;
        locations.Show(location).Then(result => isShown = result.success);
        run.Until(() => !locations.IsViewVisible);
        return isShown;
    }

    [Fact]
    public void An_ad_silences_the_game_and_takes_its_touches_and_music_that_was_off_stays_off()
    {
        var sounds = run.Get<SoundManager>();
        (bool, bool, bool) Held() =>
            (
                sounds.IsLayerMuted(SoundLayer.Music),
                sounds.IsLayerMuted(SoundLayer.Main),
                run.Host.World.Find("shield") is not null
            );
        // Music is switched off before the ad, so afterwards it must still be muted while the main
        // layer comes back.
        KivoAudio.Instance!.SetLayerEnable(SoundLayer.Music, false);

        run.Get<ILocationManager>().Show(ApplicationLocation.AppLoaded);
        Assert.Equal((true, true, true), Held());
        // The ad stays open until this is set, which is why its hold on sound and touches can be
        // checked just before.
        Desktop.Ads.Conduct = AdConduct.Finish;
        run.Step(30);
        Assert.Equal((true, false, false), Held());
    }

    [Fact]
    public void Other_games_are_offered_once_in_a_session()
    {
        Desktop.Ads.Conduct = AdConduct.Finish;
        // A tuple is evaluated from left to right, so the first call is the one that succeeds and
        // the second finds the session's offer used up.
        Assert.Equal(
            (true, false),
            (Show(ApplicationLocation.AppLoaded), Show(ApplicationLocation.AppLoaded))
        );
        // A restart counts as a new session. The conduct is set again before the next ad is asked
        // for.
        run.Restart();
        Desktop.Ads.Conduct = AdConduct.Finish;
        Assert.True(Show(ApplicationLocation.AppLoaded));
    }

    [Fact]
    public void Banners_make_way_for_the_shelf_that_the_button_opens()
    {
        var banners = run.Get<IBannerAds>();
        Desktop.SetAbsent(NativeNames.Banners, false);
        run.Get<RequestBannersSignal>().Dispatch();
        var button = KivoLoad.Instantiate<KivoMoreAppButton>("MoreAppsButton")!;
        // Waits for the button to reach its shown place as well, so that the click comes after it
        // has slid in.
        run.Until(() => banners.IsShowing && button.Node.Box!.Offset == button.showPosVec, 2);

        button.OnButtonClick();
        run.Until(() => !banners.IsShowing, 1);
        // True means that the shelf took the key press. Closing it brings the banners back.
        Assert.True(ZUZUMgr.Instance.OnBackPressed());
        run.Until(() => banners.IsShowing, 1);
    }

    /// <summary>
    /// Puts a view on a fresh node with a box and a button. The button is added first so that the
    /// view finds it on its node, and the step lets the view begin its work.
    /// </summary>
    T Beside<T>(T view)
        where T : Component
    {
        var node = new Node(run.Host.World, run.Host.World.Root) { Box = new() };
        node.Add<Button>();
        node.Add(view);
        run.Step();
        return view;
    }

    [Fact]
    public void A_part_rises_over_the_banner_and_sinks_while_the_shelf_is_open()
    {
        var box = Beside(new AdjustToBannersHeightView()).Node.Box!;
        var more = Beside(new MoreAppsButtonView());
        Desktop.SetAbsent(NativeNames.Banners, false);
        run.Get<RequestBannersSignal>().Dispatch();
        // The exact height is left open; the range only proves that the part was lifted. The
        // button must be clickable too before it is used.
        run.Until(() => box.Offset.Y is > 20 and < 200 && more.Node.Get<Button>()!.Interactable, 3);
        more.OnClick();
        run.Until(() => box.Offset.Y == 0, 1);
    }

    [Theory]
    [InlineData(AdConduct.Finish, 9)]
    [InlineData(AdConduct.None, 0)]
    public void A_video_button_pays_what_its_view_names_or_is_not_there(AdConduct conduct, int paid)
    {
        Purse purse = new();
        KivoRoot.Context!.Binder.Bind<IRewardKeeper>().ToValue(purse);
        Desktop.Ads.Conduct = conduct;
        var button = Beside(
            new RewardedAdsButtonView { amount = 9, hideIfNoVideosAvalable = true }
        );
        button.OnClick();
        run.Step(60);
        // Without a video the button hides itself, and even a direct click on it pays nothing.
        Assert.Equal((paid, paid > 0), (purse.Coins, button.Node.Active));
    }

    [Fact]
    public void Each_request_for_permissions_gets_its_own_answer()
    {
        List<string> granted = [];
        // Both requests go out before the first step, so they wait at the same time and could be
        // mixed up.
        foreach (string name in (string[])["camera", "storage"])
            run.Get<IAndroidPermissionWrapper>()
                .RequestPermissions([name])
                .Then(result => granted.Add($"{name} {result.IsGranted(name)}"));
        run.Step(2);
        Assert.Equal(["camera True", "storage True"], granted);
    }

    [Fact]
    public void A_permission_that_was_refused_is_asked_for_again_only_by_way_of_the_settings()
    {
        List<bool> answers = [];
        // Asks for one permission and presses the named button. Without a name, no dialog with
        // Cancel may be open. The first steps give the dialog time to appear, the later ones let
        // the answer arrive.
        void Ask(string permission, string? button = null)
        {
            var manager = KivoMainController.PluginManager;
            manager.StartRoutine(manager.RequestPermission(permission, "Please", answers.Add));
            run.Step(15);
            var choices = run.Host.World.Root.Below<Button>();
            Assert.Equal(button is not null, choices.Exists(b => b.Value == "Cancel"));
            choices.Find(b => b.Value == button)?.Click!();
            run.Step(60);
        }
        Ask(KivoPluginManager.PERMISSION_CAMERA);
        Ask("android.permission.CALL_PHONE");
        Desktop.SetAbsent(NativeNames.Permissions, true);
        Ask(KivoPluginManager.PERMISSION_READ_EXTERNAL_STORAGE);
        // Writing was not asked for before, yet after the refusal to read it already meets the
        // dialog.
        Ask(KivoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE, "Cancel");
        Assert.Equal([true, false, false, false], answers);

        // Choosing the settings answers false as well. Five questions have been asked by then, but
        // only two requests were started.
        Ask(KivoPluginManager.PERMISSION_WRITE_EXTERNAL_STORAGE, "Open settings");
        Assert.Equal([true, false, false, false, false], answers);
        Assert.Equal(2, run.Log.Count(line => line.EndsWith("request start")));
    }

    [Fact]
    public void Signing_in_silently_works_only_for_those_who_once_asked_for_it()
    {
        List<bool> answers = [];
        ZuzuEventSystem.Instance.onSocialAuthenticate += answers.Add;
        var social = ZUZUMgr.Instance.GetSocial()!;
        foreach (
            var step in (Action[])
                [social.Init, social.Authenticate, social.Init, social.SignOut, social.Init]
        )
        {
            step();
            run.Step(2);
        }
        // Five steps give four answers: Init fails before she has ever signed in, Authenticate
        // succeeds, the next Init remembers that, SignOut is silent, and the last Init fails
        // again.
        Assert.Equal([false, true, true, false], answers);
    }

    [Fact]
    public void The_rest_after_a_rating_outlives_a_change_of_language()
    {
        var before = CultureInfo.CurrentCulture;
        var dayFirst = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        dayFirst.DateTimeFormat.ShortDatePattern = "dd/MM/yyyy";
        CultureInfo.CurrentCulture = dayFirst;
        run.Get<IRateUsService>().Show(true);
        CultureInfo.CurrentCulture = before;
        // The month is stored first although the current culture puts the day first. The date is
        // then read under the former culture and must still hold the plea back.
        Assert.Matches(
            $"^{Clock.Now.Month:00}/{Clock.Now.Day:00}/",
            Settings.GetText("lastDisplayed")
        );
        Assert.False(run.Get<IRateUsService>().ShouldShowRateUs());
    }

    [Fact]
    public void A_clock_that_went_back_keeps_the_plea_for_a_rating_away_for_minutes_only()
    {
        var rating = run.Get<IRateUsService>();
        rating.Show(true);
        // The last showing now lies 30 days in the future. Taken literally, it would block the
        // plea for all that time; four minutes must be enough.
        Clock.Offset -= TimeSpan.FromDays(30);
        Assert.False(rating.ShouldShowRateUs());
        Clock.Offset += TimeSpan.FromMinutes(4);
        Assert.True(rating.ShouldShowRateUs());
    }

    [Fact]
    public void Messages_survive_odd_names_and_damaged_texts()
    {
        const string odd = "a\"b\\c";
        List<string?> heard = [];
        var events = ZuzuEventSystem.Instance;
        events.onShownEvent += (name, _) => heard.Add(name);
        events.OnRequestEngagementCompleteEvent += (point, _) => heard.Add(point);
        Desktop.Config.nextInterstitialSeconds = 0;
        Desktop.Ads.Conduct = AdConduct.Finish;
        Show(ApplicationLocation.MoreApps);
        Show(ApplicationLocation.NameToEvent(odd));
        Desktop.SetAbsent(NativeNames.Analytics, true);
        Assert.False(ZUZUMgr.Instance.GetAnalyticsService()!.RequestEngagement(odd, null));
        // The engagement is refused at once, but its completion is still reported during these
        // steps, which gives the second odd name.
        run.Step(2);
        // Text that can't be parsed still raises the event, with "ErrorLocation" as its name.
        events.OnShown("{broken");
        Assert.Equal(["moreApps", odd, odd, "ErrorLocation"], heard);
        Assert.Equal(
            """{"k" : "a\"b\\c"}""",
            ZuzuUtils.BuildJsonStringFromDict(new() { ["k"] = odd })
        );
    }

    /// <summary>
    /// "PA" is also contained in NPA, so the exact match has to be tried first. "unk" is only the
    /// start of a name and still finds it, while "yes" resembles none and gives null.
    /// </summary>
    [Theory]
    [InlineData("npa", ConsentType.NPA)]
    [InlineData("PA", ConsentType.PA)]
    [InlineData("unk", ConsentType.UNKNOWN)]
    [InlineData("yes", null)]
    public void An_exact_name_comes_before_a_similar_one(string text, ConsentType? meant) =>
        Assert.Equal(meant, ZuzuUtils.GetEnumFromString<ConsentType>(text));
}
