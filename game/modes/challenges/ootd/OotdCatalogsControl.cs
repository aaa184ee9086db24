/*
 * Fits the shared catalogs to this mode by narrowing the item range, and counts an accessory as
 * received when its id is not among the purchased items.
 */
namespace Hemline;

/// <summary>The catalogs of the outfit of the day.</summary>
public sealed class OotdCatalogsControl : ChallengeCatalogs
{
    protected override string Mode => "OOTD";

    protected override WornChoice Wear(KivoRoleEntity her) =>
        new(GLDControl, her, Fillers.Plain) { UseRange = ItemUseRange.OOTD, Wishes = Requests };

    protected override bool IsReceived(KivoDressItemHolder accessory) =>
        !GLDControl.gldStateModel.CharacterData.PcPurchasedItemList.Contains(accessory.id);
}
