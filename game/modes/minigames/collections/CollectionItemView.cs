/*
 * Shows how much of a collection is owned, through its models, a count and a bar, and offers to
 * play or to view it. SetData comes first, because it fixes the BrandID that UpdateDress reads;
 * after that two signals keep the view current. The flag isInGame divides the behaviour: the panel
 * hides the buttons and the tip and lights up a won piece alone, while an entry of the list
 * refreshes as a whole.
 */
namespace Hemline;

/// <summary>One collection: its mark, its models and how much of it is owned. It is an entry of the list, or the card game's panel.</summary>
public sealed class CollectionItemView : GameView
{
    const float SparkleSeconds = 4;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    CollectionData? CollectionData = null;

    [Inject]
    MBVoucherFreshSignal MbVoucherFreshSignal = null!;

    [Bind]
    CollectionFigure m_DressModel = null!;

    [Bind]
    Image m_BrandImage = null!,
        niche = null!;

    [Bind]
    Label brandName = null!,
        m_Count = null!;

    [Bind]
    Tape progress = null!;

    [Bind]
    Button m_BtnPlay = null!,
        m_BtnView = null!;

    [Bind]
    CollectionRibbon m_Festival = null!;

    [Bind]
    Node m_FestivalTip = null!;

    PointingHand? hand;

    /// <summary>The view is the card game's panel.</summary>
    public bool isInGame;

    public Action<int>? PlayAction;

    public int BrandID { get; private set; }

    public static CollectionItemView Create(int brand, Node parent)
    {
        var entry = KivoLoad.Instantiate<CollectionItemView>("Prefab_CollectionItem", parent)!;
        entry.SetData(brand);
        return entry;
    }

    protected override void AddListeners()
    {
        Listen(CollectionData?.CollectionRewardItemIdSignal, OnRewardItemHandler);
        Listen(MbVoucherFreshSignal, UpdateDress);
    }

    public void SetData(int brand)
    {
        BrandID = brand;
        string name = CatalogsDataExtension.GetBrandResName(brand);
        KivoSprite.SetSprite(m_BrandImage, "logo_" + name);
        KivoSprite.SetSprite(niche, "niche_" + name);
        brandName.Value = CatalogsDataExtension.GetBrandShowName(brand);
        // && binds tighter than ||, so a coloring collection wears its ribbon in the game too, a
        // festival collection in the list only.
        m_Festival.Show(
            brand,
            CatalogsDataExtension.IsColoringCollection(brand)
                || !isInGame && CatalogsDataExtension.IsFestivalCollection(brand)
        );
        m_DressModel.Show(brand);
        UpdateDress();
        if (!isInGame && CollectionData!.PointsAtEntry(brand))
            hand = PointingHand.At(Node, () => m_BtnPlay.Node, new(80, 18));
    }

    public void UpdateDress()
    {
        m_DressModel.ShowOwned();
        ShowProgress();
        var unit = GLDControl.CollectionUnit;
        bool isAffordable = CollectionData.IsAffordable(BrandID);
        // Being affordable counts only while vouchers are still needed. In the list exactly one of
        // the two buttons below is on view, in the panel neither.
        bool canPlay =
            unit.CanPlay(BrandID) || isAffordable && unit.GetNeedVoucherCount(BrandID) > 0;
        m_FestivalTip.Active = !isInGame && isAffordable;
        m_BtnPlay.Node.Active = !isInGame && canPlay;
        m_BtnView.Node.Active = !isInGame && !canPlay;
    }

    void ShowProgress()
    {
        var (owned, all) = (m_DressModel.OwnedCount, m_DressModel.PieceCount);
        m_Count.Value = $"{owned}/{all} {Language.Get("game_txt_common_collected")}";
        // Without the cast, 3 of 12 would be 0 instead of .25. A collection without pieces gives 0
        // / 1, so the bar is empty rather than not a number.
        progress.Amount = (float)owned / Math.Max(all, 1);
    }

    public void HideHand() => hand.Live()?.Node.Destroy();

    public void ChangeDressActive(bool active) =>
        m_DressModel.Node.Active = m_BrandImage.Node.Active = active;

    void OnRewardItemHandler(string dressId)
    {
        // A piece that these models do not have, or a view in the list, takes the full refresh.
        // The panel can do without it, as its buttons stay hidden whatever the piece changes.
        if (!isInGame || m_DressModel.PieceOf(dressId) is not { } piece)
        {
            UpdateDress();
            return;
        }
        piece.Active = true;
        ShowProgress();
        PlayParticle(dressId, piece);
    }

    void PlayParticle(string dressId, Node piece)
    {
        if (KivoLoad.Instantiate<Sparkles>("Particle_CollcetionItem_dress", piece) is not { } stars)
            return;
        var category = GLDControl.ConfigHolder.GetItemHolder(dressId)!.CategoryID;
        bool isSmall =
            category == CatalogsCategoryID.Shoes || CatalogsDataExtension.IsAccessory(category);
        stars.Rate = isSmall ? 20 : 40;
        // Half the mean side: a piece of 100 by 60 gets a radius of 40.
        stars.Radius = (piece.Size.X + piece.Size.Y) / 4;
        Tween.Call(stars, SparkleSeconds, stars.Node.Destroy);
    }

    void OnPlay()
    {
        DDNA.Click($"play_{BrandID}", CollectionData.Place);
        // Both handlers go before the game is asked for, so a second tap cannot ask again.
        m_BtnPlay.Click = m_BtnView.Click = null;
        PlayAction?.Invoke(BrandID);
    }
}
