using Newtonsoft.Json;

namespace Hemline;

/// <summary>
/// How far the player has come in the calendar of daily gifts: one gift for each day on which she plays, seven in a round. Kept in the settings.
/// </summary>
public sealed class DailyRewardData
{
    public const string SAVEKEY = "DailyRewardData";
    public const int Days = 7;

    /// <summary>The brand whose pieces are only ever given.</summary>
    const int GiftBrand = 26;

    static DailyRewardData? instance;

    /// <summary>The number of the day that may be claimed next. It counts on from round to round.</summary>
    public int Today;

    /// <summary>The number of the day that was claimed last.</summary>
    public int CompleteDay;

    /// <summary>Midnight before the last claim.</summary>
    public DateTime saveTime;

    /// <summary>The piece that is set aside for the next gift of clothes.</summary>
    public string RewardDressId = "";

    /// <summary>The career for which it was read.</summary>
    GameGLDControl? owner;

    public static DailyRewardData Instance =>
        instance is { } read && ReferenceEquals(read.owner, Game) ? read : instance = Load();

    /// <summary>Callers run <see cref="UpdateDayIndex"/> first. There is no gift on the day of the installation.</summary>
    public static bool RewardReady =>
        !GameDataExtension.IsSameDay(Game.installTime, GameGlobalData.Now)
        && Instance.Today == Instance.CompleteDay + 1;

    /// <summary>The place of <see cref="Today"/> in the round, from 1 to 7.</summary>
    [JsonIgnore]
    public int Position => (Math.Max(Today, 1) - 1) % Days + 1;

    static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>The record as it is after a claim, from the save that paid the gift until the settings hold it too.</summary>
    static string? Paid
    {
        get => Game.gldStateModel.OtherData.PaidDailyReward;
        set => Game.gldStateModel.OtherData.PaidDailyReward = value;
    }

    public static DateTime GetToday() => GameGlobalData.Now.Date;

    public static GameGLDDailyRewardBean? GetRewardData(int day) =>
        GLDSync.DailyReward.GetDailyRewardBean(day);

    /// <summary>Takes over the record of another device. One that cannot be read leaves this one as it is.</summary>
    public static void dataFromCdp(string? content)
    {
        if (Parse(content) is not { } record)
            return;
        record.Save();
        instance = Load();
    }

    static DailyRewardData Load()
    {
        var record = Parse(Paid) ?? Parse(Settings.GetText(SAVEKEY)) ?? new();
        record.owner = Game;
        record.UpdateDayIndex();
        if (Paid is not null || Json.Write(record) != Settings.GetText(SAVEKEY))
            record.Settle();
        return record;
    }

    static DailyRewardData? Parse(string? text)
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : Json.Read<DailyRewardData>(text);
        }
        catch (JsonException fault)
        {
            Log.Error($"{SAVEKEY} cannot be read: {fault.Message}");
            return null;
        }
    }

    /// <summary>A new day offers the next gift; a clock that went back behind the last claim begins the calendar anew.</summary>
    public void UpdateDayIndex()
    {
        CheckRewardDress();
        if (GetToday() > saveTime)
            Today = CompleteDay + 1;
        else if (GetToday() < saveTime)
        {
            Today = 1;
            CompleteDay = 0;
        }
    }

    /// <summary>
    /// Notes the claim of today's gift. The settings are another file than the balances, so the save that pays the gift holds the claim as
    /// well: a game that stops between the two writes neither loses the gift nor gives it again.
    /// </summary>
    /// <param name="book">Books the gift, and runs the action that it is given inside the same save.</param>
    public void SaveRewardTime(Action<Action> book)
    {
        book(() =>
        {
            saveTime = GetToday();
            CompleteDay = Today;
            Paid = Json.Write(this);
        });
        CheckRewardDress();
        Settle();
    }

    void Settle()
    {
        if (!Save() || Paid is null)
            return;
        Paid = null;
        Game.SaveState();
    }

    public bool Save()
    {
        Settings.Set(SAVEKEY, Json.Write(this));
        return Settings.SaveNow(); // only then may the record forget the claim
    }

    /// <summary>Keeps one piece set aside that the player does not own, as long as there is one.</summary>
    void CheckRewardDress()
    {
        var brands = Game.BrandUnit;
        if (string.IsNullOrEmpty(RewardDressId) || brands.isRewardedDress(RewardDressId))
            RewardDressId = brands
                .GetRandomUnrewardDressIdsFromBrand(GiftBrand, 1)
                .FirstOrDefault("");
        if (RewardDressId != "" && brands.ExcludeUnrewardDressIds([RewardDressId]))
            Game.SaveState();
    }
}
