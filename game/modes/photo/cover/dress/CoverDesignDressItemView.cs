using System.Numerics;

namespace Hemline;

/// <summary>One piece of the cover's brand. It has a frame while the model wears it, and pulses while it would fill a gap.</summary>
public sealed class CoverDesignDressItemView : KivoUINormalButton, IUndoes
{
    [Bind]
    Node m_Frame = null!;

    [Bind]
    Image m_Icon = null!;

    Tween? pulse;

    public KivoDressItemHolder itemHolder { get; private set; } = null!;
    public string ItemId => itemHolder.id;
    public bool isSelect => m_Frame.Active;

    public void SetData(KivoDressItemHolder item)
    {
        itemHolder = item;
        Node.Name = ItemId;
        item.LoadIconImage(m_Icon);
        ChangeSelect(false);
    }

    public void ChangeSelect(bool isWorn) => m_Frame.Active = isWorn;

    /// <summary>The picture pulses, so that the cells do not run into each other.</summary>
    public void ChangeTween(bool pulses)
    {
        if (pulses == (pulse is not null))
            return;
        pulse?.Cancel();
        m_Icon.Node.Scale = Vector3.One;
        pulse = pulses ? Tween.Scale(m_Icon.Node, 1.1f, .8f).PingPong() : null;
    }
}
