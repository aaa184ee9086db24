namespace Hemline;

/// <summary>The way on for every screen that finds energy short.</summary>
public static class EnergyRefill
{
    /// <summary>Opens the offer that this player gets: for a video, or for gems. The texts are for analytics.</summary>
    public static GameGenericPopupBase? Offer(string locationSource, string buttonSource)
    {
        KivoSignals.GameDDNAShopSourceSingle.Dispatch(locationSource, buttonSource);
        return GameGlobalData.IsEnergyRefillByRv
            ? EnergyRefillByRvPopup.Create(locationSource, buttonSource)
            : EnergyRefillPopup.Create(locationSource, buttonSource);
    }
}
