namespace Hemline;

/// <summary>A line of the receipt: what a piece has cost, and what it sells for.</summary>
public sealed class NewSaleItemView : GameView
{
    const float CountSeconds = .4f,
        FadeSeconds = .15f,
        LargestIcon = 68;

    [Bind]
    Image m_CategoeyIcon = null!;

    [Bind]
    Label m_TitleText = null!;

    [Bind]
    Label m_CostText = null!;

    [Bind]
    Label m_CashText = null!;

    SaleRow row;

    Fade Fade => Node.Get<Fade>()!;

    /// <summary>The row takes its room at once, and is seen when it is shown.</summary>
    public void SetData(SaleRow sold, float height)
    {
        Node.Box!.Height = height;
        m_CategoeyIcon.Node.Box!.Width = m_CategoeyIcon.Node.Box.Height = Math.Min(
            height - 4,
            LargestIcon
        );
        row = sold;
        KivoSprite.SetSprite(
            m_CategoeyIcon,
            CatalogsDataExtension.GetCatogoryName(row.Category, true)
        );
        m_TitleText.Value = row.Category.CategoryMultiLan(true);
        Fade.Alpha = 0;
    }

    public void Show()
    {
        Tween.Alpha(Fade, 1, FadeSeconds);
        Moves.Pop(m_CategoeyIcon.Node);
        Moves.Count(m_CostText, 0, row.Cost, "-", CountSeconds);
        Moves.Count(m_CashText, 0, row.Price, "+", CountSeconds);
    }
}
