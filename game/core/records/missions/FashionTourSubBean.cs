/*
 * Keeps the progress of one job card: its clients, the outfits made for them and its state. Price,
 * voucher and difficulty come from the row whose MissionID equals ConfigOrder. The difficulty is
 * added to the timer id, so a MissionType of 1 leads to FashionTourEasy.
 */
using Newtonsoft.Json;

namespace Hemline;

/// <summary>A job card of a tour.</summary>
public sealed class FashionTourSubBean
{
    bool paid;

    public List<string> ClientIds = [];
    public Dictionary<string, List<string>> ModelsDressIds = [];
    public int ConfigOrder;
    public int CardIndex;
    public FashionTourState State = FashionTourState.None;
    public bool IsBeigined;

    /// <summary>Its show is over, and the board has not counted its points yet.</summary>
    [JsonIgnore]
    public bool IsUnbooked => State == FashionTourState.StyleEnd && SubConfigBean is not null;

    /// <summary>
    /// Compares counts, not ids; a card without clients is therefore finished.
    /// </summary>
    public bool isFinishAllModels => ModelsDressIds.Count >= ClientIds.Count;

    public bool isCostedEnergy
    {
        // A price below 1 reads as paid. With a higher price, or without a row, the stored mark
        // decides.
        get => SubConfigBean?.CostEnergyPerModel < 1 || paid;
        set => paid = value;
    }

    /// <summary>Whose outfit was paid last.</summary>
    [JsonIgnore]
    public string NeedDealClientId = "";

    /// <summary>Each difficulty has its own.</summary>
    [JsonIgnore]
    public KivoTimerData? Timer =>
        SubConfigBean is { } row
            ? GameGLDControl.Instance?.TimerUnit.GetTimerData(
                GameGLDTimerID.FashionTour + (int)row.MissionType
            )
            : null;

    /// <summary>
    /// False when there is no timer, because null is not equal to false.
    /// </summary>
    [JsonIgnore]
    public bool isNeedStartTimer => Timer?.IsTiming == false;

    /// <summary>
    /// Needs both a voucher count above 0 in the row and the collection's consent.
    /// </summary>
    [JsonIgnore]
    public bool IsRewardVoucher =>
        SubConfigBean?.RewardVoucherCount > 0
        && GameGLDControl.Instance?.CollectionUnit.IsCanRewardBasicVoucher() == true;

    [JsonIgnore]
    public FashionTourSubConfigBean? SubConfigBean =>
        GLDSync.FashionTour.data.Find(row => row.MissionID == ConfigOrder);
}
