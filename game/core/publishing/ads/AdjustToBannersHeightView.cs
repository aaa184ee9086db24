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
        originalY = Node.Box!.Offset.Y;
        Adjust();
        bannerAdsShownSignal.AddListener(Adjust);
        bannerAdsHiddenSignal.AddListener(Adjust);
    }

    protected override void RemoveListeners()
    {
        bannerAdsShownSignal.RemoveListener(Adjust);
        bannerAdsHiddenSignal.RemoveListener(Adjust);
        base.RemoveListeners();
    }

    void Adjust() =>
        Node.Box!.Offset.Y =
            originalY
            + (bannerAds.IsShowing ? bannerAds.GetAdHeightInPercentage() * Stage.Height : 0);
}
