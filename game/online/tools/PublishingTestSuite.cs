/*
 * Registers a row for each kind of advertisement and reports how showing or hiding it went.
 * Session start, rewarded ads and banners answer through promises, while the interstitial is
 * requested by one signal and answered by another. The row for more apps reports whether its
 * location is ready and then requests the shelf. Init gives each row its readiness together with
 * the text for when it is missing.
 */
namespace Hemline;

/// <summary>Shows each kind of advertisement. Whether one is ready is asked once, when the suite opens.</summary>
public sealed class PublishingTestSuite : TestSuite
{
    const string NoBanners = "Banner ads are not active";

    [Inject]
    IRewardedAds rewardedAds = null!;

    [Inject]
    ILocationManager locationManager = null!;

    [Inject]
    IBannerAds bannerAds = null!;

    [Inject]
    RequestAppShelfSignal requestAppShelfSignal = null!;

    [Inject]
    RequestInterstitialSignal requestInterstitialSignal = null!;

    [Inject]
    InterstitialDoneSignal interstitialDoneSignal = null!;

    [PostConstruct]
    void Init()
    {
        AddTest(
            TestSessionStart,
            "Show Session Start",
            "",
            locationManager.IsReady(ApplicationLocation.AppLoaded),
            "Session Start location is not ready"
        );
        AddTest(
            TestRewardedAds,
            "Show Rewarded Ads",
            "",
            rewardedAds.IsAdReady,
            "Rewarded ads are not ready"
        );
        AddTest(
            TestInterstitial,
            "Show Interstitial",
            "",
            locationManager.IsReady(ApplicationLocation.SceneTransitions),
            "Scene Transitions location is not ready"
        );
        // Showing and hiding depend on the same condition, so the two banner rows are available or
        // unavailable together.
        AddTest(TestShowBanners, "Show Banners", "", bannerAds.IsActive, NoBanners);
        AddTest(TestHideBanners, "Hide Banners", "", bannerAds.IsActive, NoBanners);
        AddTest(
            TestMoreApps,
            "MoreApps",
            "",
            locationManager.IsReady(ApplicationLocation.MoreApps),
            "More apps location is not ready"
        );
    }

    /// <summary>
    /// Gives the rows that show something one wording for both outcomes. Hiding banners has its own
    /// text, since "shown" would not fit it.
    /// </summary>
    static TestCaseResult Shown(bool success) =>
        TestCaseResult.CreateFromCondition(success, "Successfully shown", "Failed to show");

    void TestSessionStart(Action<TestCaseResult> report) =>
        locationManager
            .Show(ApplicationLocation.AppLoaded)
            .Then(result => report(Shown(result.success)));

    /// <summary>
    /// The promise yields a flag, and false is reported as "Failed to show" although the promise
    /// itself was fulfilled.
    /// </summary>
    void TestRewardedAds(Action<TestCaseResult> report) =>
        rewardedAds.ShowAd().Then(watched => report(Shown(watched)));

    void TestInterstitial(Action<TestCaseResult> report)
    {
        // The listener must be in place before the request goes out, or an answer given during the
        // dispatch would be missed. AddOnce drops it after one answer, so a second run does not
        // call the first run's report again.
        interstitialDoneSignal.AddOnce(result => report(Shown(result.success)));
        requestInterstitialSignal.Dispatch(null);
    }

    /// <summary>
    /// The promise brings no value, so its fulfilment alone counts as shown.
    /// </summary>
    void TestShowBanners(Action<TestCaseResult> report) =>
        bannerAds.Show().Then(() => report(Shown(true)));

    void TestHideBanners(Action<TestCaseResult> report) =>
        bannerAds.Hide().Then(() => report(new(TestCaseResultCode.Success, "Successfully hidden")));

    void TestMoreApps(Action<TestCaseResult> report)
    {
        // Asked afresh on each run, because the answer taken in Init may be out of date by then.
        bool isReady = locationManager.IsReady(ApplicationLocation.MoreApps);
        // This tells of the location's readiness, not of whether the shelf opened, since it is
        // reported before the request is sent.
        report(
            TestCaseResult.CreateFromCondition(
                isReady,
                "More Apps Available",
                "More Apps Unavailable"
            )
        );
        requestAppShelfSignal.Dispatch();
    }
}
