namespace Hemline;

/// <summary>What lies between a popup and the rest of the screen.</summary>
public enum IModalMaskType
{
    Masked,
    CloseOnOutSideTap,
    NonMasked,
}

/// <summary>A popup as the modality manager sees it.</summary>
public interface IModalHandle
{
    event Action<IModalHandle> CloseCompleteEvent;
    event Action OpenHandlerEvent;
    event Action CloseHandlerEvent;

    IModalMaskType MaskType { get; set; }

    /// <summary>Where the popup's view is placed.</summary>
    Node? Parent { get; set; }
    string Name { get; }

    void Open();
    void Close();
    void MoveToBackground();
    void RetunToForeground();
    void Destroy();
}

/// <summary>A popup's view that wants the data of its handle. It gets them before it opens.</summary>
public interface IModalDataReceiver<in TData>
{
    void SetData(TData data);
}
