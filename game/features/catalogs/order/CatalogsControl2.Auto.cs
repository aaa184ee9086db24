/*
 * Lets the order screen play itself. OnStepArrived returns DebugAutoPick, which picks an outfit
 * through AutoPickupDress and then presses the next button if the cash suffices. AutoPickupDress
 * is also called alone, by the debug button and a developer command.
 */
using System.Collections;

namespace Hemline;

public sealed partial class CatalogsControl2
{
    [Bind]
    Node debugButtons = null!;

    public void Walk() => mannequin.Walk();

    void OnDebugAuto() => AutoPickupDress();

    IEnumerator DebugAutoPick()
    {
        yield return GameDebugAutoMission.Awaited();
        yield return Wait.Seconds(1);
        var next = Bench.Next.Button;
        // The button is asked first, so nothing is picked or bought when it does not handle
        // clicks.
        if (!next.handleClick || !AutoPickupDress())
            yield break;
        yield return Wait.Seconds(.5);
        yield return Wait.Until(() => next.IsTouchEnabled);
        // Step is read anew here, so its price includes the picks just made, and the cash is what
        // the brands have left.
        if (till.IsAffordable(Step))
            next.OnButtonClick();
        else
            GiveUp("the cash is short");
    }

    /// <summary>Picks for the present step, and buys the brands that it needs.</summary>
    public bool AutoPickupDress()
    {
        var finder = new OutfitFinder(GLDControl, Step);
        if (finder.Find() is not { } outfit)
        {
            Log.Error($"no clothes meet {missionBean.MissionID}");
            return false;
        }
        // ToList settles the brands before the first purchase changes which are owned. Each is
        // checked against what the earlier ones left, and those already bought stay bought if a
        // later one is too dear.
        foreach (var brand in finder.BrandsToBuy(outfit).ToList())
        {
            if (!GLDControl.CanAfford(brand))
                return GiveUp($"{brand.ShowName} is too dear");
            GLDControl.PurchaseBrand(brand);
            CatalogsData.CatalogUnlockingUpdateSignal.Dispatch(brand.brandId);
        }
        foreach (var item in outfit)
            CatalogsData.Choice.Choose(item);
        // One signal, for the last piece, stands for the whole outfit. An empty outfit sends none
        // and still counts as success.
        if (outfit is [.., var last])
            CatalogsData.SelectCatalogsDressItemSignal.Dispatch(last, true);
        return true;
    }

    /// <summary>
    /// Returns false, so that a caller can log and fail in one statement.
    /// </summary>
    bool GiveUp(string why)
    {
        Log.Plain($"auto-play cannot style {missionBean.MissionID}: {why}");
        return false;
    }
}
