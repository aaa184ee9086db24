/*
 * Adds a chosen state to the normal button. Setting IsSelected shows the mark and, if asked to,
 * hides the main image; a press then changes the mark's picture instead of the base's.
 */
namespace Hemline.Spare;

/// <summary>A button that shows whether it is chosen.</summary>
public class KivoUISelectableButton : KivoUINormalButton
{
    /// <summary>Shown while it is chosen.</summary>
    public Node? m_SelectGo;
    public bool m_HideMainOnSelected = true;

    /// <summary>The mark shows this picture while the chosen button is pressed.</summary>
    public Picture? selectPressSprite;
    public Image? m_SelectImage;

    Picture? originSelectSprite;

    public bool IsSelected
    {
        get;
        set
        {
            field = value;
            if (m_SelectGo is not null)
                m_SelectGo.Active = value;
            if (!m_HideMainOnSelected || m_MainImage is null)
                return;
            // When the image sits on the button's own node, switching that node off would hide the
            // whole button, so only the image is disabled.
            if (m_MainImage.Node == Node)
                m_MainImage.Enabled = !value;
            else
                m_MainImage.Node.Active = !value;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_SelectImage ??= m_SelectGo?.FirstBelow<Image>(hidden: true);
        // Remembered so that a release can put it back after selectPressSprite was shown.
        originSelectSprite = m_SelectImage?.Picture;
        // Looks idle, but runs the setter, which brings the mark and the main image in line with
        // the current state.
        IsSelected = IsSelected;
    }

    protected override void SwitchSpriteOnPress(bool press)
    {
        if (!IsSelected)
            base.SwitchSpriteOnPress(press);
        else if (selectPressSprite is not null)
            m_SelectImage?.Picture = press ? selectPressSprite : originSelectSprite;
    }
}
