namespace Hemline;

public interface IModalsCanvas
{
    event Action MaskClickEvent;
    void ShowMask();
    void HideMask();
}

/// <summary>Holds all popups, and the mask that keeps taps from what lies beneath them.</summary>
public sealed class ModalsCanvas : Component, IModalsCanvas
{
    Node? mask;

    public event Action MaskClickEvent = static () => { };

    public void ShowMask() => SetMask(true);

    public void HideMask() => SetMask(false);

    /// <summary>The mask's tap, bound in the view.</summary>
    void OnMaskClick() => MaskClickEvent();

    void SetMask(bool shown)
    {
        if (mask is not null)
            mask.Active = shown;
    }
}
