/*
 * Makes the bottle effect from its prefab under the given parent, passing on the finish action and
 * an empty callback.
 */
using System.Numerics;

namespace Hemline;

public sealed class GiftBottleIconEffect : RewardEffect
{
    public static GiftBottleIconEffect Create(
        Vector3 pFrom,
        Node? pParent,
        List<CatalogsColorID> colorIds,
        Action? pOnfinishAction = null
    ) =>
        Make<GiftBottleIconEffect>(
            "Prefab_BottleCollectEffect",
            pParent,
            pOnfinishAction,
            _ => { }
        );
}
