/*
 * Builds one colour swatch and passes itself to onItemClick when it is tapped. MakeupTable creates
 * the swatches, sets that handler and decides through SetSelect which of them is marked.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>A swatch of the hair colours.</summary>
public sealed class MakeupHairColorButton : KivoUINormalButton
{
    public Action<MakeupHairColorButton>? onItemClick;

    [Bind]
    Panel m_Icon = null!;

    [Bind]
    Node m_Select = null!,
        m_Own = null!;

    /// <summary>From 1.</summary>
    public int HairColorIndex { get; private set; }

    public static MakeupHairColorButton Create(string view, Node parent, SKColor colour, int index)
    {
        var swatch = KivoLoad.Instantiate<MakeupHairColorButton>(view, parent)!;
        swatch.m_Icon.Colour = colour;
        swatch.HairColorIndex = index;
        swatch.Node.Name = $"haircolor_{index:D3}";
        return swatch;
    }

    public SKColor Colour => m_Icon.Colour;

    /// <summary>She came with this colour.</summary>
    public void MarkOwn() => m_Own.Active = true;

    public void SetSelect(bool isSelect) => m_Select.Active = isSelect;

    protected override void OnClick()
    {
        // The marked swatch ignores a tap, so neither the base click nor the handler runs again
        // for a colour she already wears.
        if (m_Select.Active)
            return;
        base.OnClick();
        onItemClick?.Invoke(this);
    }
}
