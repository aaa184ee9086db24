namespace Hemline;

/// <summary>An interface that the platform or a publisher's service provides, and the form that serves when nobody does.</summary>
public sealed record ProviderSlot(Type Interface, Type Silent)
{
    public static readonly ProviderSlot[] All =
    [
        Of<ILocationManager, NullLocations>(),
        Of<IZuzuCoreInitializer, NullZuzuCoreInitializer>(),
        Of<IZuzuCoreServices, NullZuzuCoreServices>(),
        Of<IAppsFlyer, NullZuzuAppsFlyer>(),
        Of<ISocialNetworkService, NullSocialNetworkProvider>(),
        Of<ISocialService, NullSocialProvider>(),
        Of<IRealtimeMultiplayerService, NullRealtimeService>(),
        Of<IRewardedAds, NullRewardedAds>(),
        Of<IBannerAds, NullBannerAds>(),
        Of<IRateUsService, NullRateUsService>(),
        Of<IAppInfo, NullAppInfoService>(),
        Of<IShareService, NullShareServiceProvider>(),
        Of<INotificationService, NullNotificationService>(),
        Of<IAnalyticsService, NullAnalyticsProvider>(),
        Of<ICrashTools, NullZuzuCrashTools>(),
    ];

    /// <summary>A class of the game by its simple name, if it serves this interface.</summary>
    public Type? Find(string name) =>
        Subsystems
            .Types<object>()
            .FirstOrDefault(t => t.Name == name && Interface.IsAssignableFrom(t));

    static ProviderSlot Of<TInterface, TSilent>()
        where TSilent : TInterface => new(typeof(TInterface), typeof(TSilent));
}
