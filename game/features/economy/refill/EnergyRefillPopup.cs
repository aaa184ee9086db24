namespace Hemline;

public sealed class EnergyRefillPopup : GameGenericPopupBase
{
    public static EnergyRefillPopup? Create(string locationSource, string buttonSource) => null;
}
