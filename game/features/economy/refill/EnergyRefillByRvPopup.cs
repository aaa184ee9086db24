namespace Hemline;

public sealed class EnergyRefillByRvPopup : GameGenericPopupBase
{
    public static EnergyRefillByRvPopup? Create(string locationSource, string buttonSource) => null;
}
