namespace Hemline;

/// <summary>The line that shows what the festival adds to a pack of gems. Without any bonus it hides.</summary>
public sealed class FestivalBonus : Component
{
    [Bind]
    Label m_extraGemText = null!,
        m_extraFesCurrencyText = null!;

    public void Show(int gems, int currency)
    {
        Node.Active = gems > 0 || currency > 0;
        m_extraGemText.Value = Figures.Gain(gems);
        m_extraGemText.Node.Active = gems > 0;
        m_extraFesCurrencyText.Value = Figures.Gain(currency);
        m_extraFesCurrencyText.Node.Active = currency > 0;
    }
}
