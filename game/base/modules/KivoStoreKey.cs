namespace Hemline;

/// <summary>The views of the popups that the main controller opens by itself.</summary>
public static class KivoStoreKey
{
    public const string MainStorePopupPath = "Store_Money",
        MiniStorePopupPath = "Store_Mini",
        NoInternetPopupPath = "Popup_NoInternet";
}
