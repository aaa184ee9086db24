using System.Collections;

namespace Hemline;

/// <summary>The player dresses her own character to a challenge's requests. It costs nothing, and each confirmed step becomes her outfit.</summary>
public abstract class ChallengeCatalogs : DressUpScreen
{
    const float MostTurn = 11.25f;

    [Bind]
    protected ChallengeBrief brief = null!;
    WornChoice worn = null!;
    bool isManualCheck = true;

    /// <summary>The scene sets it before the screen starts.</summary>
    public ChallengeMission Challenge { get; set; } = null!;

    protected List<RequestBean> Requests => Challenge.Row!.RequestBeans;

    /// <summary>The ids of this screen's transactions begin with it.</summary>
    protected abstract string Mode { get; }

    protected override List<CatalogsCategoryID> Lacking =>
        Urgent.ConvertAll(static bubble => bubble.Request.CategoryID);

    /// <summary>
    /// The bubbles that keep the player from going on. Where accessories are asked for last, the clothes leave to them what they can meet.
    /// </summary>
    List<ChallengeRequestItemView> Urgent =>
        !IsLastStep && Requests[^1].IsAccRequired
            ? brief.Open.FindAll(bubble => !CanAccessoriesMeet(bubble.Request))
            : brief.Open;

    protected abstract WornChoice Wear(KivoRoleEntity her);

    /// <summary>Says whether analytics count a worn accessory as received.</summary>
    protected virtual bool IsReceived(KivoDressItemHolder accessory) => true;

    /// <summary>The plain piece that fills a gap in her outfit.</summary>
    public static string? GetRoleDefaultTDress(DressType type) =>
        type switch
        {
            DressType.Top => Fillers.Plain.Top,
            DressType.Bottom => Fillers.Plain.Bottom,
            DressType.Shoes => Fillers.Plain.Shoes,
            _ => null,
        };

    public void ShowMainStore() => MainStoreControl.Create(MainStoreType.MoneyStore);

    /// <summary>Judges her outfit anew. No bubble turns red by it.</summary>
    public void CheckForGreenNextBtn() => UpdateGate();

    protected override (Node, OutfitChoice) Prepare()
    {
        worn = Wear(roleControl.CurRole!);
        brief.Show(Challenge);
        Stage.TurnLimit = MostTurn;
        return (worn.Role.Node, worn);
    }

    protected override void OnSelectDressItemHandler(KivoDressItemHolder item, bool added)
    {
        isManualCheck = false;
        base.OnSelectDressItemHandler(item, added);
        isManualCheck = true;
    }

    protected override bool UpdateGate()
    {
        var pieces = worn.Pieces;
        if (Bench.IsShowDress || Requests is [.., { Amount: RequestAmount.All }])
            pieces.RemoveAll(IsAccessory);
        brief.Judge(pieces, !Bench.IsShowDress, isManualCheck);
        base.UpdateGate();
        KivoAudio.PlaySound(KivoAudioID.Category_Item_Click_105);
        return true;
    }

    /// <summary>With what she wears, and one of her own accessories of each kind.</summary>
    bool CanAccessoriesMeet(RequestBean wish)
    {
        var pieces = worn.Pieces.FindAll(item => !IsAccessory(item));
        foreach (var kind in Enum.GetValues<CatalogsCategoryID>())
            if (CatalogsDataExtension.IsAccessory(kind))
                pieces.AddRange(worn.List(kind).Where(IsOwnAndWished).Take(1));
        return GameGLDBrandUnit.CheckRequest(pieces, [wish]);

        bool IsOwnAndWished(KivoDressItemHolder item) =>
            worn.AccessTo(item) == ItemAccess.Available && wish.IsFullyMetBy(item);
    }

    static bool IsAccessory(KivoDressItemHolder item) =>
        CatalogsDataExtension.IsAccessory(item.CategoryID);

    protected override void OnNext()
    {
        if (Bench.IsShowDress || CanGoOn)
            ReportOrder();
        base.OnNext();
    }

    protected override void OnRefused()
    {
        base.OnRefused();
        Urgent.ForEach(static bubble => bubble.Pulse());
    }

    protected override bool Confirm()
    {
        worn.Store();
        var received = worn
            .Pieces.FindAll(item =>
                Bench.IsShowDress ? !IsAccessory(item) : IsAccessory(item) && IsReceived(item)
            )
            .ConvertAll(item =>
                CatalogsReport.Item(item, GameGLDBrandUnit.CheckDressIsRequirment(item, Requests))
            );
        DDNA.Transaction(
            new(
                true,
                null,
                null,
                received,
                Mode + (Bench.IsShowDress ? "_dressPay" : "_AccessoriesPay")
            )
        );
        return true;
    }

    protected override IEnumerator Depart()
    {
        Bench.DropRail(FinishSeconds / 2);
        return base.Depart();
    }

    void ReportOrder()
    {
        bool isClothes = Bench.IsShowDress;
        int accessories = isClothes ? 0 : 1;
        DDNA.Send(
            DDNAType.completeOrder,
            new()
            {
                ["orderCost"] = 0,
                ["orderType"] = isClothes ? "clothing" : "accessories",
                ["accessoriesBought"] = 0,
                ["sufficientCash"] = 1,
                ["clientRequestClothes"] = CanGoOn ? 1 : 0,
                ["clientRequestAccessories"] = Challenge.hasAccRequired ? accessories : -1,
            }
        );
    }
}
