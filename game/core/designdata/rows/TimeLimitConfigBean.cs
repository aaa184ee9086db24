/*
 * Carries a runway event's talk, price and rewards, with the energy amounts stored once per
 * platform. CoseEnergyPerModel and RewardEnergy choose between the stored pairs through
 * GameGLDConfig.ByPlatform on each read, so later changes to a pair show at once.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A runway event.</summary>
public sealed class TimeLimitConfigBean
{
    public string ConfigID { get; set; } = "";
    public int Order { get; set; }
    public TimeLimitType Type { get; set; }

    /// <summary>In seconds.</summary>
    public int ExpiredTime { get; set; }
    public List<int> BrandIDs { get; set; } = [];

    [TextKey("line", 4, Compact = true)]
    public List<string> DialogsDesigner { get; set; } = [];

    [TextKey("question")]
    public string DialogsPlayer { get; set; } = "";
    public int CoseEnergyPerModelGP { get; set; }
    public int CoseEnergyPerModelIOS { get; set; }
    public int RewardEnergyGP { get; set; }
    public int RewardEnergyIOS { get; set; }
    public int RewardCash { get; set; }
    public int RewardDressCount { get; set; }
    public int RewardVoucherCount { get; set; }
    public int RewardTicket { get; set; }
    public int RewardBottle { get; set; }
    public int RewardFestivalCurrency { get; set; }
    public int PostLikes { get; set; }
    public int ModelsCount { get; set; }

    /// <summary>
    /// JsonIgnore keeps this derived value out of the data; a row sets the two platform columns
    /// instead. The GP value goes first and the iOS value second, an order that matters because
    /// both are plain ints and the compiler would accept a swap.
    /// </summary>
    [JsonIgnore]
    public int CoseEnergyPerModel =>
        GameGLDConfig.ByPlatform(CoseEnergyPerModelGP, CoseEnergyPerModelIOS);

    [JsonIgnore]
    public int RewardEnergy => GameGLDConfig.ByPlatform(RewardEnergyGP, RewardEnergyIOS);
}
