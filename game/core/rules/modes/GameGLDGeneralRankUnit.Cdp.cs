/*
 * Carries the league and the rank flags of its collected rewards between devices. On the way back
 * the reward rows are rebuilt first, since InitGeneralRankDatas draws the rivals from them, and
 * LastRank is set last because GeneralRank counts those rivals.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDGeneralRankUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.League = League;
        data.CollectFlags =
        [
            .. (GetRewardDatasByLeague(League) ?? [])
                .Where(static row => row.HaveCollected)
                .Select(static row => row.RankFlag),
        ];
    }

    /// <summary>The rivals do not travel: they are drawn anew.</summary>
    public void dataFromCdp(GLDtoCDPData data)
    {
        if (data.League == GLDtoCDPData.Absent)
            return;
        GeneralRankOverallData.CurLeagueNumber = data.League;
        InitGeneralRankRewardDatas(League - 1);
        InitGeneralRankRewardDatas(League);
        // Merged, not replaced: a reward that is collected on either side stays collected.
        foreach (var row in GetRewardDatasByLeague(League) ?? [])
            row.HaveCollected |= data.CollectFlags.Contains(row.RankFlag);
        InitGeneralRankDatas();
        GeneralRankOverallData.LastRank = GeneralRank;
        KivoNative.Log("GameGLDGeneralRankUnit ---> Already sync general rank data from remote！");
    }
}
