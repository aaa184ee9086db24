/*
 * Links the game to the publisher's banners. ZuzuBanners forwards calls over the native bridge,
 * and ZuzuBannerAdsProvider turns the publisher's events into signals, promises and the IsShowing
 * flag. Show and Hide only ask; the state changes when the matching event arrives, so Init must
 * have subscribed first.
 */
namespace Hemline;

public sealed class BannerAdsShownSignal : Signal;

public sealed class BannerAdsHiddenSignal : Signal;

public sealed class BannerAdsWillDisplaySignal : Signal;

public sealed class BannerAdsClosedSignal : Signal;

public sealed class RequestBannersSignal : Signal;

public sealed class ZuzuBanners(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.Banners),
        IZuzuService
{
    /// <summary>The publisher measures ads in these.</summary>
    public const float UnitsPerInch = 160;

    /// <summary>
    /// Anything but a boxed true, null included, reads as false.
    /// </summary>
    public bool IsActive => Call("isActive") is true;
    public bool IsAlignedToTop => Call("isAlignedToTop") is true;
    public bool IsBlockingViewNeeded => Call("isBlockingViewNeeded") is true;

    /// <summary>
    /// Only a boxed float counts; null or a number of another type gives 0.
    /// </summary>
    public float AdHeight => Call("getAdHeight") as float? ?? 0;

    public void Show() => Call("show");

    public void Hide() => Call("hide");
}

/// <summary>Goes by what the publisher's side reports, not by what was asked. Without a banner service it does nothing.</summary>
public sealed class ZuzuBannerAdsProvider(
    BannerAdsShownSignal shownSignal,
    BannerAdsHiddenSignal hiddenSignal,
    BannerAdsWillDisplaySignal willDisplaySignal,
    BannerAdsClosedSignal closedSignal
) : IBannerAds
{
    /// <summary>
    /// Each stands for the next event of its kind. Callers who ask twice before that event share
    /// one promise.
    /// </summary>
    Promise showBannersPromise = new(),
        hideBannersPromise = new();

    /// <summary>
    /// Looked up on each use, so members must cope with null; they answer false or 0.
    /// </summary>
    static ZuzuBanners? Service => ZUZUMgr.Instance.GetBannersService();

    public bool IsShowing { get; private set; }
    public bool IsAlignedToTop => Service?.IsAlignedToTop == true;
    public bool IsActive => Service?.IsActive == true;

    [PostConstruct]
    void Init()
    {
        var events = ZuzuEventSystem.Instance;
        events.onBannerShownEvent += () => Report(true, ref showBannersPromise, shownSignal);
        events.onBannerHiddenEvent += () => Report(false, ref hideBannersPromise, hiddenSignal);
        events.onBannerWillDisplayEvent += willDisplaySignal.Dispatch;
        events.onBannerCloseEvent += closedSignal.Dispatch;
    }

    void Report(bool isShowing, ref Promise pending, Signal signal)
    {
        (var ended, pending, IsShowing) = (pending, new(), isShowing);
        // The new promise and IsShowing are already in place, so a callback that reads the flag or
        // asks again meets the new state.
        ended.Resolve();
        signal.Dispatch();
    }

    public float GetAdHeight() => Service?.AdHeight ?? 0;

    public float GetAdHeightInPercentage()
    {
        // Gives a fraction, not a percentage: at 320 dpi the scale is 2, so a height of 50 is 100
        // pixels, and on a screen 2000 high the result is 0.05.
        float scale = Device.Dpi / ZuzuBanners.UnitsPerInch,
            height = GetAdHeight(),
            percent = scale * height / Device.Screen.Y;
        Log.Plain(
            FormattableString.Invariant(
                $" ScreenDPI: {Device.Dpi} BannerScale: {scale} Banner Height: {height} Screen Height: {Device.Screen.Y} Banner Percent:  {percent}"
            )
        );
        return percent;
    }

    public Promise Show()
    {
        Log.Plain("ZuzuBannerAdsProvider: showing banner ads");
        Service?.Show();
        // Resolves at the next shown event, whoever caused it, not when the call returns.
        return showBannersPromise;
    }

    public Promise Hide()
    {
        Log.Plain("ZuzuBannerAdsProvider: hiding banner ads");
        Service?.Hide();
        return hideBannersPromise;
    }
}

public sealed class ShowBannersCommand(IBannerAds bannerAds) : Command
{
    public override void Execute()
    {
        Log.Plain($"ShowBannersCommand: banners are active: {bannerAds.IsActive}");
        if (bannerAds.IsActive)
            bannerAds.Show();
    }
}
