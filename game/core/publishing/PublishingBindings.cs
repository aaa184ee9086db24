/*
 * Registers the services, signals and commands for advertising, rating and analytics. A request
 * signal is bound to the command that does its work, so a caller needs to know the signal and not
 * the command. PublishingCommands adds typed commands that dispatch the same signals, call a
 * service directly or set up the desktop provider. Their bodies fetch from the binder when they
 * run, so the bindings must be in place by then, not when the commands are added.
 */
namespace Hemline;

sealed class BindPublishingInterface : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<ZuzuSessionStartSignal>();
        context.Share<ZuzuRestartAppSignal>();
        context.Share<LocationLoadedSignal>();
        context.Share<LocationShownSignal>();
        context.Share<LocationClosedSignal>();
        context.Share<RewardedAdWillShowSignal>();
        context.Share<RewardedAdClosedSignal>();
        context.Share<BannerAdsShownSignal>();
        context.Share<BannerAdsHiddenSignal>();
        context.Share<BannerAdsWillDisplaySignal>();
        context.Share<BannerAdsClosedSignal>();
        context.Share<RequestBannersSignal>();
        context.Share<RequestInterstitialSignal>();
        context.Share<InterstitialShownSignal>();
        context.Share<InterstitialDoneSignal>();
        context.Share<RequestRewardedAdsSignal>();
        context.Share<RewardedAdResultSignal>();
        context.Share<RewardedAdReadySignal>();
        context.Share<RequestAppShelfSignal>();
        // These bindings lead from a dispatched signal to the command that acts on it. Without its
        // line a request would still be dispatched, but this command would not run for it.
        context.Commands.Bind<RequestInterstitialSignal>().To<ShowInterstitialCommand>();
        context.Commands.Bind<RequestAppShelfSignal>().To<ShowAppShelfCommand>();
        context.Commands.Bind<RequestRewardedAdsSignal>().To<ShowRewardedAdsCommand>();
        context.Commands.Bind<RewardedAdResultSignal>().To<RewardedAdResultHandlerCommand>();
        context.Commands.Bind<RequestBannersSignal>().To<ShowBannersCommand>();
        context.Share<IAndroidPermissionWrapper, ZuzuAndroidPermissionsWrapper>();
        context.Binder.Bind<IAudience>().To<ZuzuAudienceProvider>();
        context.Share<IRateUsService, RateUsService>();
        context.Share<RateUsStateModel>();
    }
}

sealed class BindAnalytics : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<IHelmAnalyticsProvider, HelmAnalyticsProvider>();
        // Registered by class and by interface, so that it can be asked for either way.
        context.Share<AnalyticsService>();
        context.Share<IAnalyticsService, AnalyticsService>();
        context.Share<AnalyticsEvents>();
    }
}

/// <summary>These are the commands of developers and tours for the publisher's services.</summary>
sealed class PublishingCommands : MainBindings
{
    public override void Bind(MainContext context)
    {
        // Upper and lower case do not matter in the word; a name that AdConduct does not have
        // throws.
        DeveloperCommands.Add(
            "ad",
            words => Desktop.Ads.Conduct = Enum.Parse<AdConduct>(words[0], true)
        );
        // When no such view is found nothing happens, and the number is not even parsed.
        DeveloperCommands.Add(
            "Age",
            words => Host.Current.World.First<GameAgeGateManagerView>()?.Answer(int.Parse(words[0]))
        ); // while the question is open
        // Absent and Present set the same switch, so Present with the same name takes back what
        // Absent did.
        DeveloperCommands.Add("Absent", words => Desktop.SetAbsent(words[0], true)); // Absent getAnalytics
        DeveloperCommands.Add("Present", words => Desktop.SetAbsent(words[0], false));
        DeveloperCommands.Add("Decide", words => DesktopAnalytics.Decide(words[0])); // Decide wheelLvl12, or: never
        // Takes the same path as a request from the game, with null as its argument.
        DeveloperCommands.Add(
            "Interstitial",
            _ => context.Binder.Get<RequestInterstitialSignal>().Dispatch(null)
        );
        // The request carries an element's state, so one is made from the typed name. A missing
        // word throws before anything is dispatched.
        DeveloperCommands.Add(
            "Video",
            words =>
                context
                    .Binder.Get<RequestRewardedAdsSignal>()
                    .Dispatch(GameElementData.CreateState(words[0], 0))
        );
        AddOfShop("MoreGames", () => context.Binder.Get<RequestAppShelfSignal>().Dispatch());
        DeveloperCommands.Add(
            "Banners",
            _ => context.Binder.Get<RequestBannersSignal>().Dispatch()
        );
        // No signal is bound to this command here, so it is made and executed directly.
        AddOfShop("RateUs", () => context.Binder.Make<ShowRateUsCommand>().Execute());
        // Goes straight to the service, without ShowRateUsCommand.
        AddOfShop("Rate", () => context.Binder.Get<IRateUsService>().Show(true));
    }

    /// <summary>Adds a command that gives the run a shop.</summary>
    static void AddOfShop(string name, Action act) =>
        DeveloperCommands.Add(
            name,
            _ =>
            {
                // Set before the action, so that the action already finds a shop. Nothing here
                // switches it off afterwards.
                Desktop.Config.shop = true;
                act();
            }
        );

    /// <summary>
    /// Read inside the command bodies, so adding the commands does not need the desktop's bridge.
    /// Running one that uses it with another kind of bridge throws at the cast.
    /// </summary>
    static DesktopProvider Desktop => (DesktopProvider)ZUZUMgr.Instance.Bridge;
}
