/*
 * Turns the text of a stored save into a record that this game can adopt. Read parses it, drops
 * orders unknown here, looks for impossible values and only then migrates, so the later steps can
 * rely on the earlier ones. What an older save did not know is filled in from local, the summary
 * of this computer's career. When Read throws, GameGLDtoCDP keeps the local career and asks the
 * player nothing.
 */
namespace Hemline;

/// <summary>Reads the save of another computer, and brings one of an older game up to date.</summary>
sealed class StoredSave(GameGLDControl game, GLDtoCDPData local)
{
    /// <summary>Throws when the save is damaged.</summary>
    public GLDtoCDPData Read(string content)
    {
        var json = ServerReply.Parse(content);
        // These two are asked for by name because the record has defaults: without them a damaged
        // save could pass for a career with no cash and no progress.
        json.Needed(nameof(GLDtoCDPData.cash));
        json.Needed(nameof(GLDtoCDPData.QueueProgress));
        var save = json.To<GLDtoCDPData>();
        // This comes before the check, so that an odd state or timer in an order that is dropped
        // anyway does not condemn the save.
        PassOverUnknownOrders(save);
        // Absent values must pass here, as Migrate fills them later: League may be -1 or from 1 to
        // the maximum, but not 0. Pencils may be empty or as many as the local ones.
        if (Flaw(save) is { } key)
            throw new FormatException($"\"{key}\" holds what no career can");
        Migrate(save);
        return save;
    }

    /// <summary>Another version of the game may have orders that this one lacks. What was paid for their clothes comes back.</summary>
    void PassOverUnknownOrders(GLDtoCDPData save)
    {
        // FindAll returns a list of its own, so orders can be removed during the loop. A negative
        // refund counts as 0: 200 cash with refunds of 50 and -10 becomes 250.
        foreach (
            var order in save.CurMissionBeans.FindAll(order =>
                game.MissionUnit.GetMissionConfigBean(order.queueIndex, order.index) is null
            )
        )
        {
            Log.Warning($"the stored save has the order {order.MissionID}, which no table knows");
            save.CurMissionBeans.Remove(order);
            save.cash += Math.Max(0, order.needRevertCoins);
        }
    }

    /// <summary>Names the first key whose value would break the rules; null when there is none.</summary>
    string? Flaw(GLDtoCDPData save) =>
        save switch
        {
            { cash: < 0 } => nameof(save.cash),
            { likes: < 0 } => nameof(save.likes),
            { energy: < 0 } => nameof(save.energy),
            { duration: < 0 } => nameof(save.duration),
            { League: < GLDtoCDPData.Absent or 0 } => nameof(save.League),
            _ when save.League > GameGLDConfig.MAX_LEAGUE_NUMBER => nameof(save.League),
            _ when save.wheelTime < GLDtoCDPData.Absent
                    || save.wheelTime > DateTime.MaxValue.Ticks => nameof(save.wheelTime),
            _ when save.pencils.Count != 0 && save.pencils.Count != local.pencils.Count => nameof(
                save.pencils
            ),
            _ when save.CurVoucherDict.Values.Any(int.IsNegative) => nameof(save.CurVoucherDict),
            _ when save.bottle.Values.Any(int.IsNegative) => nameof(save.bottle),
            _ when !save.CurMissionBeans.TrueForAll(IsSound) => nameof(save.CurMissionBeans),
            _ => null,
        };

    /// <summary>
    /// One order that fails this is enough for Flaw to refuse the whole save.
    /// </summary>
    static bool IsSound(MissionBean mission) =>
        Enum.IsDefined(mission.State)
        && mission.TimerID is >= GameGLDTimerID.None and <= GameGLDTimerID.Mission6;

    /// <summary>
    /// The version steps add up: a save of version 1 goes through all three, one of version 3 only
    /// gets the local bottle.
    /// </summary>
    void Migrate(GLDtoCDPData save)
    {
        // The record holds no level, so it is worked out from the finished progress.
        int level = game.MissionUnit.CalculateLevelByProgress(save.QueueProgress);
        // Union keeps the covers already owned and adds none twice: [3, 5] with [1, 3] becomes [3,
        // 5, 1].
        if (save.dataVer <= 1)
            save.CoverProgress = [.. save.CoverProgress.Union(CoversBelow(level))];
        if (GameGlobalData.IsBottleFeature)
            save.CurMissionBeans.SelectMany(static mission => mission.DemandBeans)
                .ForEach(ReplaceUnknownPiece);
        if (save.dataVer <= 2 && save.PayBrands.Count == 0)
            save.PayBrands = game.BrandUnit.GetBrandLowerLevel(level);

        // Only -1 means unknown; a stored 0 is a real amount and stays.
        if (save.gem == GLDtoCDPData.Absent)
            save.gem = local.gem;
        if (save.maxEnergy == GLDtoCDPData.Absent)
            save.maxEnergy = local.maxEnergy;
        if (save.reels == GLDtoCDPData.Absent)
            save.reels = local.reels;
        // The first entry speaks for the whole list. An empty list does not match and stays empty.
        if (save.pencils is [GLDtoCDPData.Absent, ..])
            save.pencils = local.pencils;
        // An empty bottle can be genuine and has no mark for unknown, so the version decides.
        if (save.dataVer <= 3)
            save.bottle = local.bottle;
    }

    /// <summary>
    /// The limit is strict: at level 5 a cover that needs level 4 is included, one that needs level
    /// 5 is not. The cheat that plants a save uses this too.
    /// </summary>
    public static IEnumerable<int> CoversBelow(int level) =>
        GLDSync
            .CoverDesign.data.Where(row => row.needLevel < level)
            .Select(static row => row.ConfigID);

    /// <summary>A piece that this game does not have becomes one that is like it.</summary>
    void ReplaceUnknownPiece(DemandBean demand)
    {
        // Only a finished demand of a definite category whose piece cannot be found here needs a
        // substitute.
        if (
            demand.CategoryID == CatalogsCategoryID.Any
            || !demand.isFinish
            || demand.DressItemHolder is not null
        )
            return;
        var brands = game.BrandUnit;
        // The demand's own wishes are tried first, then a blank demand in the same category. If
        // both find nothing, the id becomes null.
        var piece =
            brands.GetItemHolder(demand.CategoryID, demand)
            ?? brands.GetItemHolder(demand.CategoryID, new DemandBean());
        demand.DressItemID = piece?.id;
    }
}
