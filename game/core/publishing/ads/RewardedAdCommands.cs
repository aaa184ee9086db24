/*
 * Covers a rewarded video from request to payment. ShowRewardedAdsCommand plays it and dispatches
 * the outcome along with the reward; RewardedAdResultHandlerCommand takes such a pair and has the
 * IRewardKeeper book it.
 */
namespace Hemline;

public sealed class ShowRewardedAdsCommand(
    GameElementData reward,
    IRewardedAds rewardedAds,
    RewardedAdResultSignal rewardedAdResultSignal
) : GameCommand
{
    public override void Execute()
    {
        Log.Plain($"{Tag} Attempting to show Rewarded Ads");
        // Comes before the readiness check because every outcome runs through HandleAdResult,
        // which releases.
        Retain();
        if (!rewardedAds.IsAdReady)
        {
            HandleAdResult(false);
            return;
        }
        rewardedAds
            .ShowAd()
            .Then(HandleAdResult)
            .Fail(fault =>
            {
                Log.Plain($"{Tag} failed to show ad:{fault.Message}");
                // A rejected promise, as for a request during another video, is reported as not
                // watched, so the requester still gets an answer.
                HandleAdResult(false);
            });
    }

    void HandleAdResult(bool watched)
    {
        Log.Plain($"{Tag}.HandleAdResult - Ad Watched:{watched}, Reward:{reward}");
        rewardedAdResultSignal.Dispatch(watched, reward);
        Release();
    }
}

/// <summary>Books a currency or an item of the framework. Bound by whoever keeps those.</summary>
public interface IRewardKeeper
{
    /// <summary>
    /// RewardedAdResultHandlerCommand calls this only after a watched video, and not for a State
    /// reward.
    /// </summary>
    void Grant(GameElementData reward);
}

/// <summary>Pays for a video that was watched. A state is settled by whoever asked for it.</summary>
public sealed class RewardedAdResultHandlerCommand(bool rewardedAdWatched, GameElementData reward)
    : Command
{
    public override void Execute()
    {
        Log.Plain(
            $"RewardedAdResultHandlerCommand.Execute - watched ad result:{rewardedAdWatched}"
        );
        if (!rewardedAdWatched || reward.type == GameElementType.State)
            return;
        if (KivoRoot.GetInstance<IRewardKeeper>() is { } keeper)
            keeper.Grant(reward);
        else
            Log.Error($"nobody keeps the reward {reward}");
    }
}
