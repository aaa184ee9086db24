namespace Hemline;

/// <summary>The client's make-up, between fitting and sale.</summary>
public sealed class MakeupPopupView : KivoGenericPopupBase
{
    public static MakeupPopupView? Create() =>
        KivoMainController.ShowPopup<MakeupPopupView>("MakeupPopup");
}
