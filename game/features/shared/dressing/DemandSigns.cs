namespace Hemline;

/// <summary>A wish in pictures: what, in which colour, in which style.</summary>
public sealed class DemandSigns : Component
{
    const float Apart = 22;

    [Bind]
    public Image CatalogIcon = null!;

    [Bind]
    public Image ColorIcon = null!;

    [Bind]
    public Image FeatureIcon = null!;

    /// <summary>The piece may have any colour and style.</summary>
    [Bind]
    Node m_AnyImage = null!;

    /// <summary>Whatever the player likes will do.</summary>
    [Bind]
    Node m_FreeStyle = null!;

    public void Show(IDemand demand)
    {
        var category = demand is RequestBean { Type: RequestType.Accessory }
            ? CatalogsCategoryID.Accessories
            : demand.CategoryID;
        bool colour = demand.ColorID >= 0,
            style = demand.FeatureID >= 0,
            any = !colour && !style;
        m_FreeStyle.Active = any && category < 0;
        m_AnyImage.Active = any && category >= 0;
        CatalogIcon.Node.Active = !m_FreeStyle.Active;
        ColorIcon.Node.Active = colour;
        FeatureIcon.Node.Active = style;
        KivoSprite.SetSprite(
            CatalogIcon,
            CatalogsDataExtension.GetCatogoryName(category, icon: true)
                + (IsDyed(category, demand.ColorID) ? $"_{demand.ColorID}".ToLowerInvariant() : "")
        );
        if (colour)
            KivoSprite.SetSprite(ColorIcon, CatalogsDataExtension.GetIconResName(demand.ColorID));
        if (style)
            KivoSprite.SetSprite(
                FeatureIcon,
                CatalogsDataExtension.GetIconResName(demand.FeatureID)
            );
        ColorIcon.Node.Box!.Offset.Y = style ? Apart : 0;
        FeatureIcon.Node.Box!.Offset.Y = colour ? -Apart : 0;
    }

    /// <summary>White shoes are drawn white; what may be any piece, or has many colours, keeps the sign's own.</summary>
    static bool IsDyed(CatalogsCategoryID category, CatalogsColorID colour) =>
        category is >= CatalogsCategoryID.Dress and <= CatalogsCategoryID.Bag
        && colour is >= CatalogsColorID.Red and <= CatalogsColorID.Brown;
}
