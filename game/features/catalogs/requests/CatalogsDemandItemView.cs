/*
 * Shows a wish as an icon with an energy number, grey until the wish has a piece. SetData fills
 * it, the selection signal repaints it through UpdateSelect, and a tap sends its category out
 * through DemandItemClick.
 */
namespace Hemline;

/// <summary>A wish in its smallest form: its category, lit once something is chosen, and the category's energy.</summary>
public sealed class CatalogsDemandItemView : GameView
{
    [Inject]
    CatalogsData? CatalogsData;

    [Bind]
    Image m_CatalogIcon = null!;

    [Bind]
    Label m_TxtEnergy = null!;

    [Bind]
    RequestGround ground = null!;

    DemandBean? demandBean;
    Tween? shake;

    /// <summary>
    /// Set this before SetData, which reads the energy from here but the icon from the wish. Taps
    /// send this value too.
    /// </summary>
    public CatalogsCategoryID CategoryID { get; set; }

    protected override void AddListeners() =>
        Listen(CatalogsData?.SelectCatalogsDressItemSignal, OnSelectDressItem);

    public void SetData(DemandBean demand)
    {
        demandBean = demand;
        KivoSprite.SetSprite(
            m_CatalogIcon,
            CatalogsDataExtension.GetCatogoryName(demand.CategoryID, icon: true)
        );
        m_TxtEnergy.Value = CatalogsDataExtension.GetCatogoryEnergy(CategoryID).ToString();
        UpdateSelect();
    }

    void OnSelectDressItem(KivoDressItemHolder item, bool added) => UpdateSelect();

    public void UpdateSelect()
    {
        bool finished = demandBean?.isFinish == true;
        m_CatalogIcon.Filter = finished ? null : Filter.Grey;
        ground.Show(finished ? RequestState.Right : RequestState.Open);
    }

    void OnTap() => CatalogsData?.DemandItemClick.Dispatch(CategoryID);

    public void OnShake()
    {
        // Three shakes start at 0, .7 and 1.4 seconds and last .35 each. The field ends up holding
        // the last one, so further calls are ignored for about 1.75 seconds.
        if (shake?.IsOver != false)
            for (int i = 0; i < 3; i++)
                shake = Tween
                    .RotateLocalZ(m_CatalogIcon.Node, 15, .35f)
                    .Ease(Ease.Shake)
                    .Delay(i * .7f);
    }
}
