/*
 * Setting IsSelected shows or hides the mark and, if m_HideMainOnSelected is on, does the opposite
 * to the main image.
 */
namespace Hemline;

/// <summary>A button that shows whether it is chosen.</summary>
public class KivoUISelectableButton : KivoUINormalButton
{
    /// <summary>Shown while it is chosen.</summary>
    public Node? m_SelectGo;
    public bool m_HideMainOnSelected = true;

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
            // An image on the button's own node is only disabled, as deactivating that node would
            // take the whole button away.
            if (m_MainImage.Node == Node)
                m_MainImage.Enabled = !value;
            else
                m_MainImage.Node.Active = !value;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Runs the setter with the present value, so the nodes match it from the start.
        IsSelected = IsSelected;
    }
}
