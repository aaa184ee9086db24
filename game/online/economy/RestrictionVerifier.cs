/*
 * Checks a list of requirements by handing each to the model that owns its type, and dispatches
 * the unmet ones in a signal.
 */
namespace Hemline;

/// <summary>Decides whether the player has enough of each currency, item and progress that something asks for.</summary>
public sealed class RestrictionVerifier(
    CurrencyStateModel currencyStateModel,
    InventoryStateModel inventoryStateModel,
    ProgressStateModel progressStateModel,
    RestrictionsNotMetSignal restrictionsNotMetSignal
)
{
    public bool VerifyRestrictions(IEnumerable<GameElementData> restrictions)
    {
        // Checks the whole list and does not stop at the first failure, so the signal can name all
        // that is lacking. An empty list passes.
        var unmet = restrictions.Where(restriction => !IsMet(restriction)).ToList();
        if (unmet.Count == 0)
            return true;
        restrictionsNotMetSignal.Dispatch(unmet);
        return false;
    }

    /// <summary>
    /// A restriction of a type not named here counts as met.
    /// </summary>
    bool IsMet(GameElementData restriction) =>
        restriction.type switch
        {
            GameElementType.Currency => currencyStateModel.VerifyRestriction(restriction),
            GameElementType.Item => inventoryStateModel.VerifyRestriction(restriction),
            GameElementType.State => progressStateModel.VerifyRestriction(restriction),
            _ => true,
        };
}
