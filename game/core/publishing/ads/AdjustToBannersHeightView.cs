/*
 * Lifts its node by the banner's height while a banner shows, and recomputes on both banner
 * signals.
 */
namespace Hemline;

/// <summary>Rises out of a banner's way.</summary>
public sealed class AdjustToBannersHeightView : GameView
{
    [Inject]
    IBannerAds bannerAds = null!;

    [Inject]
    BannerAdsShownSignal bannerAdsShownSignal = null!;

    [Inject]
    BannerAdsHiddenSignal bannerAdsHiddenSignal = null!;

    float originalY;

    protected override void Start()
    {
        base.Start();
        // Read before the first Adjust overwrites it; each shift counts from here, so repeated
        // signals don't add up.
        originalY = Node.Box!.Offset.Y;
        Adjust();
        Listen(bannerAdsShownSignal, Adjust);
        Listen(bannerAdsHiddenSignal, Adjust);
    }

    void Adjust() =>
        Node.Box!.Offset.Y =
            originalY
            + (bannerAds.IsShowing ? bannerAds.GetAdHeightInPercentage() * Stage.Height : 0);
}
