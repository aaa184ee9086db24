using System.Collections;

namespace Hemline;

/// <summary>The game's one way to ads: between scenes when the player has seen enough of the game, and videos for a reward, one at a time.</summary>
public sealed class KivoAdsControl : GameView
{
    [Obsolete("Locations are ApplicationLocation values.")]
    public const string Interstitial_In_Scene = "inScene";

    const int LeastMinutes = 3;
    static readonly TimeSpan LongAway = TimeSpan.FromMinutes(5);

    [Inject]
    ILocationManager locationManager = null!;

    [Inject]
    IRewardedAds rewardedAds = null!;

    [Inject]
    KivoGlobalRecordModel globalRecordModel = null!;

    [Inject]
    RequestInterstitialSignal requestInterstitialSignal = null!;

    [Inject]
    InterstitialShownSignal interstitialShownSignal = null!;

    [Inject]
    InterstitialDoneSignal interstitialDoneSignal = null!;

    [Inject]
    UpdateRvStatusSignal refreshRvSignal = null!;

    [Inject]
    RewardedAdReadySignal rewardAdReadySignal = null!;

    [Inject]
    RequestRewardedAdsSignal requestRewardedAdsSignal = null!;

    [Inject]
    RewardedAdResultSignal rewardAdResultSignal = null!;

    [Inject]
    RequestAppShelfSignal requestAppShelfSignal = null!;

    (IKivoLockableStateControl Item, string Key)? pending;
    DateTime loseFocusTime;
    bool? isReady;
    int resultFrame = -1;

    protected override void OnRegister()
    {
        base.OnRegister();
        loseFocusTime = KivoGlobalData.Now2;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(rewardAdReadySignal, RewardAdReady);
        Listen(rewardAdResultSignal, RewardResultEvent);
        Host.Current.Focused += OnAppFocus;
        Host.Current.Paused += OnAppPause;
    }

    protected override void RemoveListeners()
    {
        Host.Current.Focused -= OnAppFocus;
        Host.Current.Paused -= OnAppPause;
        base.RemoveListeners();
    }

    // ---- between scenes ----

    /// <summary>Not before the player knows the game: after its first steps, or after some minutes.</summary>
    public bool CanShowInterstitial(ApplicationLocation location) =>
        (globalRecordModel.FirstTimeFlowOver || globalRecordModel.GameDuration >= LeastMinutes)
        && locationManager.IsReady(location);

    /// <param name="shown">Not called when there is nothing to show; then only done is, and at once.</param>
    public IEnumerator ShowInterstitial(
        Action? shown,
        Action? done,
        ApplicationLocation? location = null
    )
    {
        location ??= ApplicationLocation.SceneTransitions;
        if (!CanShowInterstitial(location))
        {
            done?.Invoke();
            yield break;
        }
        bool isShown = false,
            isDone = false;
        void OnShown(LocationResult result) =>
            isShown |= result.location == location && result.success;
        void OnDone(LocationResult result) => isDone |= result.location == location;
        interstitialShownSignal.AddListener(OnShown);
        interstitialDoneSignal.AddListener(OnDone);
        try
        {
            Log.Plain("Test : Interstitial Start !!!");
            requestInterstitialSignal.Dispatch(location);
            yield return Wait.FrameEnd;
            while (!isDone)
            {
                if (isShown)
                {
                    shown?.Invoke();
                    isShown = false;
                }
                yield return Wait.FrameEnd;
            }
        }
        finally
        {
            interstitialShownSignal.RemoveListener(OnShown);
            interstitialDoneSignal.RemoveListener(OnDone);
        }
        done?.Invoke();
    }

    [Obsolete(nameof(CanShowInterstitial))]
    public bool GetInsterstitialEnable(ApplicationLocation location) =>
        CanShowInterstitial(location);

    /// <param name="onFinished">Hears whether the ad is done, and whether there was one.</param>
    [Obsolete(nameof(ShowInterstitial))]
    public IEnumerator showInterstitial(
        ApplicationLocation? location,
        Action<bool, bool>? onFinished
    )
    {
        bool isShown = false,
            isDone = false;
        yield return ShowInterstitial(() => isShown = true, () => isDone = true, location);
        onFinished?.Invoke(isDone, isShown);
    }

    [Obsolete(nameof(ShowInterstitial))]
    public IEnumerator showInterstitial(Action<bool, bool>? onFinished) =>
        showInterstitial(null, onFinished);

    // ---- for a reward ----

    /// <summary>A video can be watched now.</summary>
    public bool RVReady => isReady ??= rewardedAds.IsAdReady;

    /// <summary>True also in the frame of the last answer, so that the same tap does not ask again.</summary>
    public bool IsRVRequesting => pending is not null || World.Frame <= resultFrame;

    /// <summary>False when there is no video, or one is already on its way.</summary>
    public bool RequesetRV(IKivoLockableStateControl item)
    {
        if (!RVReady || pending is not null)
            return false;
        string key = item.GetRVKey();
        pending = (item, key);
        requestRewardedAdsSignal.Dispatch(new(GameElementType.State, key, 0));
        return true;
    }

    void RewardAdReady(bool ready)
    {
        isReady = ready;
        if (pending is null)
            refreshRvSignal.Dispatch();
    }

    /// <summary>Others ask for videos too: only the answer to its own question counts, and it counts even if the item's key has changed since.</summary>
    void RewardResultEvent(bool watched, GameElementData reward)
    {
        resultFrame = World.Frame;
        if (pending is var (item, key) && key == reward.key)
        {
            pending = null;
            if (watched && item is not Thing { IsGone: true })
                item.OnRvReleased();
        }
        refreshRvSignal.Dispatch();
    }

    // ---- the player was away ----

    void OnAppPause(bool paused) => OnAppFocus(!paused);

    /// <summary>After some minutes, what a video had opened for a while is locked again.</summary>
    void OnAppFocus(bool focused)
    {
        if (!focused)
        {
            loseFocusTime = KivoGlobalData.Now2;
            return;
        }
        if (KivoGlobalData.Now2 - loseFocusTime > LongAway)
            KivoRoot.GetInstance<KivoGlobalData>()?.ClearRvRelease();
        refreshRvSignal.Dispatch();
    }

    // ---- other games ----

    public bool IsMoreAppsReady() => locationManager.IsReady(ApplicationLocation.MoreApps);

    public void showMoreApps() => requestAppShelfSignal.Dispatch();
}
