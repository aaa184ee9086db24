/*
 * Books the payment of an order's halves. The clothes' price is kept in needRevertCoins until the
 * order is completed, so that Abandon can have it returned. Pay takes the money and books the
 * change, and reports purchases only on completion. DDNAOrder reports an attempt and must run
 * before Pay, while the cash is still untouched.
 */
namespace Hemline;

/// <summary>Takes the money for an order, and gives it back when the order is left unfinished. Each of these is one save.</summary>
public sealed class OrderTill(GameGLDControl game)
{
    /// <summary>Orders of this level have no accessories.</summary>
    const int ShortLevel = 2;

    public bool IsAffordable(OrderStep step) =>
        game.Purse.Covers(CommonRewardType.cash, step.Price);

    /// <summary>Paying it completes the order.</summary>
    public bool IsLast(OrderStep step) =>
        !step.IsDress
        || step.Mission.ConfigBean?.needLevel == ShortLevel
        || !game.FirstFlowUnit.isOver;

    /// <summary>False when the cash is short.</summary>
    /// <param name="paid">Books what else the payment means.</param>
    public bool Pay(OrderStep step, Action paid)
    {
        var mission = step.Mission;
        // Decided before the booking, which changes the state of the first lessons that IsLast
        // reads.
        bool completes = IsLast(step);
        // For accessories this is the sum that the clothes left behind, read before Book sets it
        // to zero. With clothes at 300 and accessories at 50, the first call takes 300 and keeps
        // 300; the second takes 50, keeps 0 and reports both sums.
        int clothes = step.IsDress ? step.Price : mission.needRevertCoins;
        if (!game.Purse.Pay(CommonRewardType.cash, step.Price, Book))
            return false;
        // Clothes that can still be given back are not reported yet.
        if (!completes)
            return true;
        Report(step with { IsDress = true }, clothes, step.IsDress, "dressPay");
        if (!step.IsDress)
            Report(step, step.Price, true, "AccessoriesPay");
        return true;

        void Book()
        {
            mission.needRevertCoins = completes ? 0 : clothes;
            if (completes)
            {
                // From here on the scene no longer treats the order as one to be styled for the
                // client, since that takes the state Accepted.
                mission.State = MissionState.Ordered;
                game.FirstFlowUnit.ChangeState(FistFlowStep.Catalogs);
                AchievementChange(mission);
            }
            // Runs for each paid half, after the order's own changes.
            paid();
        }
    }

    /// <summary>
    /// Refund and clearing go together, so that the money does not come back while the picks stay.
    /// The scene also calls this on entry, for what an earlier visit left.
    /// </summary>
    public void Abandon(OrderStep step) =>
        game.Together(() =>
        {
            game.MissionUnit.RevertCoins(save: true);
            step.Mission.CleanDemandBeans(step.IsDress);
        });

    /// <summary>
    /// Counts the pieces of both halves. A piece with three features, one of them hidden, counts
    /// once for colour, twice for features and once for category, and once more if its brand is a
    /// collection.
    /// </summary>
    void AchievementChange(MissionBean mission)
    {
        void Count(AchievementType type, object? what) =>
            game.AchievementUnit.ChangeProgress(type, what?.ToString(), save: false);
        foreach (var item in game.ConfigHolder.GetItemHolders(mission.GetAllDressIds()))
        {
            Count(AchievementType.DressColor, item.ColorID);
            foreach (var feature in item.FeatureIDs)
                if (!CatalogsDataExtension.IsHide(feature))
                    Count(AchievementType.DressFeature, feature);
            Count(AchievementType.DressCategory, item.CategoryID);
            if (CatalogsDataExtension.IsCollection(item.BrandID))
                Count(AchievementType.DressDesignerItem, null);
        }
    }

    static void Report(OrderStep step, int price, bool isSpend, string button)
    {
        // A half that cost nothing, such as accessories that were skipped, sends no transaction.
        if (price > 0)
            DDNA.Transaction(
                new(
                    isSpend,
                    new(price, DDNAVirtualName.cash),
                    null,
                    step.Picks.ConvertAll(pick =>
                        CatalogsReport.Item(pick.DressItemHolder!, pick.isRequired)
                    ),
                    button
                )
            );
    }

    /// <summary>Every attempt to pay is counted, also one that fails.</summary>
    public void DDNAOrder(OrderStep step)
    {
        bool enough = IsAffordable(step);
        // Passing takes both the cash and the met conditions: with 200 in cash and a price of 300
        // it is 0, however good the outfit.
        int passes = enough && step.CanBePaid ? 1 : 0;
        DDNA.Send(
            DDNAType.completeOrder,
            new()
            {
                ["orderCost"] = step.Price,
                ["orderType"] = step.IsDress ? "clothing" : "accessories",
                ["accessoriesBought"] = !step.IsDress && step.Price > 0 ? 1 : 0,
                ["sufficientCash"] = enough ? 1 : 0,
                ["clientRequestClothes"] = step.IsDress ? passes : 1,
                ["clientRequestAccessories"] =
                    !step.Mission.hasAccRequired ? -1
                    : step.IsDress ? 0
                    : passes,
            }
        );
    }
}
