namespace Hemline;

/// <summary>This class keeps the plug-ins' own account of who wants the music silent. It goes on when the last of them has let go.</summary>
public sealed class QXPSoundMgr(Action<bool> pauseGameMusic)
{
    public enum Caller
    {
        INTERSTITIAL,
        REWARDED_ADS,
        BANNERS,
    }

    readonly Dictionary<Caller, bool> pauses = [];

    public void PauseGameMusic(bool pause, Caller caller)
    {
        pauses[caller] = pause;
        foreach (var (who, wants) in pauses)
            Log.Plain(
                $"QXPSoundMgr::PauseGameMusic: current music pause dictionary entry :: {who}, {wants}"
            );
        if (pause || !pauses.ContainsValue(true))
            pauseGameMusic(pause);
    }
}
