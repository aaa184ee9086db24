/*
 * Offers energy in return for a watched video. Start hands OnWatched to the video button as its
 * reward callback; OnWatched reports the energy and then lets the base's Grant book it.
 */
namespace Hemline;

/// <summary>A little energy for a video.</summary>
public sealed class EnergyRefillByRvPopup : EnergyRefillPopupBase
{
    [Bind]
    RvButtonStateControl video = null!;

    protected override int Amount => GameGLDConfig.ENERGY_REFILL_ENERGY_BY_RV;

    /// <summary>The texts are for analytics.</summary>
    public static EnergyRefillByRvPopup? Create(string locationSource, string buttonSource) =>
        Open<EnergyRefillByRvPopup>(
            "Store_EnergyRefillByRvPopup",
            "rv_for_energyRefill",
            locationSource,
            buttonSource
        );

    protected override void Start()
    {
        base.Start();
        video.Offer(
            new("energy_refill_rv_reward", isAfterwGrey: true),
            "EnergyRefill",
            "rvEnergy",
            OnWatched
        );
    }

    void OnWatch() => video.TryUnlock();

    void OnWatched()
    {
        DDNA.Transaction(
            new(
                false,
                null,
                new DDNAVirtual(Amount, DDNAVirtualName.energy),
                "RvRefill_RewardEnergy"
            )
        );
        // Price 0 takes the same path as a gem purchase, so Grant also sets IsPaid, flies the
        // energy to the player and closes the popup.
        Grant(price: 0);
    }
}
