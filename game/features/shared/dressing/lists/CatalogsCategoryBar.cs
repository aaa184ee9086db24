namespace Hemline;

/// <summary>The head of a column. Folded, it tells whether its category is asked for, and what is chosen in it.</summary>
public sealed class CatalogsCategoryBar : Component
{
    [Bind]
    public Image CatalogIcon = null!;

    [Bind]
    Label m_TxtName = null!;

    [Bind]
    Node m_ArrowIcon = null!;

    [Bind]
    Label total = null!;

    [Bind]
    Fade summary = null!;

    [Bind]
    Node asked = null!;

    [Bind]
    Image chosen = null!;

    [Bind]
    HangTag priceTag = null!;

    [Bind]
    Fade light = null!;

    Tween? blinking;
    CatalogsCategoryID category;
    bool isAsked;

    public int Count
    {
        set => total.Value = value.ToString();
    }

    public void Show(CatalogsCategoryID shown, bool wished)
    {
        category = shown;
        isAsked = wished;
        KivoSprite.SetSprite(CatalogIcon, CatalogsDataExtension.GetCatogoryName(shown, icon: true));
        m_TxtName.Value = shown.CategoryPluralMultiLan().ToSentence();
    }

    public void ShowChoice(OutfitChoice choice)
    {
        var item = choice.Chosen(category);
        asked.Active = isAsked && item is null;
        chosen.Node.Active = item is not null;
        priceTag.Node.Active = item is not null && choice.ShowsPrices;
        if (item is null)
            return;
        item.LoadIconImage(chosen);
        PriceTags.Show(priceTag, item.cashCost);
    }

    /// <summary>Blinks three times, as the bare parts of a figure do. Asked again meanwhile, it keeps their beat.</summary>
    public void PointOut()
    {
        if (blinking?.IsOver != false)
            blinking = Tween.Alpha(light, 1, .35f).Ease(Ease.SineOut).PingPong(6);
    }

    public void Unfold(float part)
    {
        m_ArrowIcon.Turn.Z = float.Lerp(-90, 90, part);
        CatalogIcon.Node.Scale = new(float.Lerp(1, .8f, part));
        summary.Alpha = 1 - part;
        total.Node.Active = part > .5f;
    }
}
