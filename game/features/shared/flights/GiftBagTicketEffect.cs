using System.Numerics;

namespace Hemline;

public sealed class GiftBagTicketEffect : GiftEffect
{
    const float AboveButton = 84 * Node.CanvasUnit;

    [Inject]
    MBBagTicketFreshSignal BagTicketFreshSignal = null!;

    protected override int Balance => GLDControl.BagMinigameUnit.GetBagTicket();

    public static GiftBagTicketEffect Create(
        int count,
        Vector3 from,
        Node? parent,
        Action? finished = null,
        bool mask = false
    ) => Make<GiftBagTicketEffect>("Prefab_BagTicketCollect", count, from, parent, finished, mask);

    /// <summary>The ticket of a second chance.</summary>
    public static GiftBagTicketEffect CreateRecovery(
        int count,
        Vector3 from,
        Node? parent,
        Action? finished = null,
        bool mask = false
    ) => Make<GiftBagTicketEffect>("Prefab_BagTicketRecovery", count, from, parent, finished, mask);

    protected override void Start()
    {
        base.Start();
        CheckTicketBtnPos();
    }

    /// <summary>At home the tickets' bar stands over the button of the shopping bags, unless a popup covers that.</summary>
    void CheckTicketBtnPos()
    {
        if (KivoMainController.isPopupShowing)
            return;
        if (InherentControl.Control?.GetBagBtn() is not { Shown: true } button)
            return;
        Tween.Cancel(bar.Node);
        bar.Node.LayOut();
        bar.Node.PutAt(
            button.WorldPosition + Vector3.UnitY * AboveButton,
            AboveButton / Node.CanvasUnit
        );
        Moves.Pop(bar.Node);
    }

    /// <summary>Nobody waits for a free ticket while she has one.</summary>
    protected override void OnArrived()
    {
        if (Balance > 0)
            GLDControl.BagMinigameUnit.StopRefill();
    }

    protected override void OnCounted() => BagTicketFreshSignal.Dispatch();
}
