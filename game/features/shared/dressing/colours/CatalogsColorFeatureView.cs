/*
 * Shows the three colours of a piece and lets the player open closed ones with bottles. After
 * Create, SetData has to fill the bubble before ShowGuide or a tap can have an effect. OnUnlock
 * pays through ColorBottles, notes the opened piece and redraws the slots. OnClose sends all that
 * was noted in one signal and destroys the bubble.
 */
using System.Numerics;

namespace Hemline;

/// <summary>A piece beside its two other colours, in a bubble below its cell. The list learns of opened ones when the bubble closes.</summary>
public sealed class CatalogsColorFeatureView : BackButtonView
{
    const string Place = "ColorUnlockPopup";

    /// <summary>The distance from the middle of a cell to the foot of the bubble.</summary>
    const float Reach = 384;

    static CatalogsColorFeatureView? control;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    CatalogBottleUnlcokItemSignal BottleUnlcokItemSignal = null!;

    [Inject]
    CatalogsData? CatalogsData;

    [Bind]
    Node m_Content = null!;

    [Bind]
    Node m_Top = null!;

    [Bind]
    List<ColourSlot> slots = [];

    /// <summary>
    /// Runs parallel to the slots: the index of a piece here is also that of its slot and the
    /// variation that OnUnlock receives.
    /// </summary>
    List<KivoDressItemHolder> itemHolders = [];
    CatalogsCategoryID purchaseCategory = CatalogsCategoryID.None;
    List<string>? unlockIds;

    public static bool IsOpen => control.Live() is not null;

    public static CatalogsColorFeatureView Create(Node parent)
    {
        DDNA.Click("RecolorButton", DDNAView.CurSceneName);
        return control =
            control.Live()
            ?? KivoLoad.Instantiate<CatalogsColorFeatureView>(
                "Prefab_DUColorFeature",
                parent,
                KivoLoad.TransStayOption.Local
            )!;
    }

    public static bool FitsBelow(Node cell) => cell.ToScreen(new(0, -Reach)).Y >= 0;

    public override bool HandleBackButtonPress()
    {
        // The key counts as handled even while touch is disabled; the bubble just stays open then.
        if (KivoMainController.Instance.TouchEnable)
            OnClose();
        return true;
    }

    public void SetData(string showId, Node cell)
    {
        // A set of any other size, or none, leaves the bubble unfilled and unplaced, and no signal
        // goes out.
        if (GLDControl.ColorFeatureUnit.GetColorFeatureItemHolders(showId) is not { Count: 3 } set)
            return;
        itemHolders = [.. set.OrderBy(item => item.colorGroup).ThenBy(item => item.order)];
        ShowVariations();
        var foot = cell.ToScreen(new Vector2(0, -cell.Size.Y / 2));
        // The offset counts from the view's upper edge, the converted point from its middle. In a
        // view 1000 high, a foot at 100 gives 100 - 500 = -400.
        m_Content.Box!.Offset.Y = Node.FromScreen(foot)!.Value.Y - Node.Size.Y / 2;
        m_Top.Box!.Offset.X = m_Content.FromScreen(foot)!.Value.X;
        CatalogsData?.ColoursShownSignal.Dispatch(showId, this);
    }

    /// <summary>As long as both colours are closed, a hand points at the one that the client wants, if the player has a bottle for it.</summary>
    public void ShowGuide()
    {
        var colours = GLDControl.ColorFeatureUnit;
        var wishes = GameGlobalData.Instance?.CurMissionBean?.DemandBeans ?? [];
        // The last match wins: if both other colours qualify, the result is 2. No match gives -1,
        // and 0 is the first colour in the order, so only a result above 0 gets a hand.
        int wanted = itemHolders.FindLastIndex(item =>
            colours.GetBottleCount(item.ColorID) > 0
            && wishes.Exists(wish => wish.isRequired && wish.IsFullyMetBy(item))
        );
        if (wanted > 0)
            PointingHand.At(
                Node,
                () => itemHolders.Skip(1).Any(colours.IsCanShow) ? null : slots[wanted].Node
            );
    }

    void ShowVariations()
    {
        foreach (var (slot, item) in slots.Zip(itemHolders))
            slot.Show(
                item,
                GLDControl.ColorFeatureUnit.IsCanShow(item),
                CatalogsData?.Choice.IsChosen(item) == true
            );
    }

    void OnUnlock(int variation)
    {
        if (itemHolders.ElementAtOrDefault(variation) is not { } item)
            return;
        DDNA.Click("unlockButton", Place);
        // Without a bottle Spend has already opened the store, so nothing is reported or noted and
        // the slots stay as they are.
        if (!ColorBottles.Spend(GLDControl, item, slots[variation].Node))
            return;
        DDNA.Transaction(
            new(
                true,
                new(1, DDNAVirtualName.colorBottle),
                null,
                [CatalogsReport.Item(item, false)],
                ColorBottles.ButtonId
            )
        );
        purchaseCategory = item.CategoryID;
        (unlockIds ??= []).Add(item.id);
        ShowVariations();
    }

    void OnClose()
    {
        DDNA.Click("closeButton", Place, "closeButton");
        // Sent even if nothing was opened, with the category None and null for the ids, so
        // listeners must accept both.
        BottleUnlcokItemSignal.Dispatch(purchaseCategory, unlockIds);
        Node.Destroy();
    }
}
