/*
 * Lets the signals be read as if they were properties of the banners. Each read asks KivoRoot by
 * the signal's type and never uses the banners object, so it makes no difference which one is at
 * hand.
 */
namespace Hemline.Spare;

/// <summary>The banners' signals, for whoever has only the banners at hand.</summary>
public static class BannerAdsSignals
{
    extension(IBannerAds banners)
    {
        public BannerAdsShownSignal? bannerAdsShownSignal =>
            KivoRoot.GetInstance<BannerAdsShownSignal>();
        public BannerAdsHiddenSignal? bannerAdsHiddenSignal =>
            KivoRoot.GetInstance<BannerAdsHiddenSignal>();
        public BannerAdsWillDisplaySignal? bannerAdsWillDisplaySignal =>
            KivoRoot.GetInstance<BannerAdsWillDisplaySignal>();
        public BannerAdsClosedSignal? bannerAdsClosedSignal =>
            KivoRoot.GetInstance<BannerAdsClosedSignal>();
    }
}
