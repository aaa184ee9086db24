using System.Collections;

namespace Hemline;

/// <summary>The closet's catalogs dress the player's own character. Each confirmed step becomes her outfit; nothing is charged.</summary>
public sealed class PcCatalogsControl : DressUpScreen
{
    WornChoice worn = null!;

    protected override (Node, OutfitChoice) Prepare()
    {
        var her = roleControl.CurRole!;
        worn = new(GLDControl, her, Fillers.Of(her, GLDControl.CharacterUnit))
        {
            UseRange = ItemUseRange.PersonalCloset,
        };
        return (her.Node, worn);
    }

    protected override bool Confirm()
    {
        PcSettlement();
        return true;
    }

    void PcSettlement()
    {
        var styled = GLDControl.gldStateModel.CharacterData.PcPurchasedItemList;
        styled.AddRange([.. worn.Outfit.Except(styled)]);
        worn.Store();
    }

    protected override IEnumerator Depart()
    {
        Bench.DropRail(FinishSeconds / 2);
        Bench.Close.Active = false;
        yield return Wait.Seconds(FinishSeconds);
        Stage.ChangeCameraTrans(CameraTrans.BeautyTime);
    }
}
