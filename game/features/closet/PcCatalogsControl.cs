using System.Collections;

namespace Hemline;

/// <summary>The closet's catalogs dress the player's own character. Each confirmed step becomes her outfit; nothing is charged.</summary>
public sealed class PcCatalogsControl : DressUpScreen
{
    WornChoice worn = null!;

    /// <summary>The pieces that she has ever kept on in the closet.</summary>
    List<string> Styled => GLDControl.gldStateModel.CharacterData.PcPurchasedItemList;

    protected override (Node, OutfitChoice) Prepare()
    {
        Bench.ShowFree();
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

    public bool IsAlreadyPurchased(string itemId) => Styled.Contains(itemId);

    void PcSettlement()
    {
        Styled.AddRange(worn.Own.FindAll(id => !IsAlreadyPurchased(id)));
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
