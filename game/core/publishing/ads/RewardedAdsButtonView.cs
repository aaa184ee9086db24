/*
 * On a tap, clicks audibly and dispatches a request holding the reward's type, key and amount as
 * they stand at that moment.
 */
namespace Hemline;

/// <summary>Lets the button beside it play a video for a reward that its view names.</summary>
public sealed class RewardedAdsButtonView : MainView
{
    public GameElementType rewardType;
    public string key = "";
    public int amount = 1;
    public bool hideIfNoVideosAvalable;

    [Inject]
    IRewardedAds rewardedAds = null!;

    [Inject]
    RequestRewardedAdsSignal requestRewardedAdsSignal = null!;

    [Inject]
    SoundManager soundManager = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        // Readiness is read once, at registration; nothing in this class turns the node on again.
        if (hideIfNoVideosAvalable && !rewardedAds.IsAdReady)
            Node.Active = false;
    }

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        requestRewardedAdsSignal.Dispatch(new(rewardType, key, amount));
    }
}
