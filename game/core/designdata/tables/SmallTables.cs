/*
 * Wraps six small tables, each behind its own interface. Five of them find a row by an exact key,
 * while the names come as one list. A missing row gives null, or 0 for the cash figures.
 */
namespace Hemline;

public interface IGLDSyncNpcNames : IGoogleSheetSync<NpcNameBean>
{
    /// <summary>The names, always in the same list.</summary>
    List<string> GetNpcNames();
}

public interface IGLDSyncNoticication : IGoogleSheetSync<GameGLDNoticicationBean>
{
    /// <summary>The text in the player's language, or null.</summary>
    string? GetNoticication(NotificationID id);
}

public interface IGLDSyncDailyReward : IGoogleSheetSync<GameGLDDailyRewardBean>
{
    GameGLDDailyRewardBean? GetDailyRewardBean(int day);
}

public interface IGLDSyncCoverDesignText : IGoogleSheetSync<CoverTextConfigBean>
{
    CoverTextConfigBean? GetBean(int id);
}

public interface IGLDSyncBagMinigame : IGoogleSheetSync<GameGLDBagMinigameBean>
{
    GameGLDBagMinigameBean? GetBean(int id);
}

public interface IGLDSyncCashRv : IGoogleSheetSync<GameGLDCashRvBean>
{
    int GetRewardByLevel(int level);
    int GetLimitByLevel(int level);
}

sealed class NpcNameTable(string name) : Table<NpcNameBean>(name), IGLDSyncNpcNames
{
    /// <summary>
    /// Built from the rows at the first call and then kept, so callers share this one list and a
    /// change made by one shows to the others.
    /// </summary>
    List<string>? names;

    public List<string> GetNpcNames() => names ??= data.ConvertAll(row => row.NpcName);
}

sealed class NotificationTable(string name)
    : Table<GameGLDNoticicationBean>(name),
        IGLDSyncNoticication
{
    /// <summary>
    /// Content is a text key and not the text. It is looked up at each call and not stored here.
    /// </summary>
    public string? GetNoticication(NotificationID id) =>
        data.Find(row => row.NotificationID == id) is { } row ? Language.Get(row.Content) : null;
}

sealed class DailyRewardTable(string name)
    : Table<GameGLDDailyRewardBean>(name),
        IGLDSyncDailyReward
{
    public GameGLDDailyRewardBean? GetDailyRewardBean(int day) => data.Find(row => row.Day == day);
}

sealed class CoverTextTable(string name) : Table<CoverTextConfigBean>(name), IGLDSyncCoverDesignText
{
    public CoverTextConfigBean? GetBean(int id) => data.Find(row => row.Id == id);
}

sealed class BagTable(string name) : Table<GameGLDBagMinigameBean>(name), IGLDSyncBagMinigame
{
    public GameGLDBagMinigameBean? GetBean(int id) => data.Find(row => row.Id == id);
}

sealed class CashVideoTable(string name) : Table<GameGLDCashRvBean>(name), IGLDSyncCashRv
{
    /// <summary>
    /// A level without a row of its own gives 0; there is no fall back to a lower level.
    /// </summary>
    public int GetRewardByLevel(int level) => Find(level)?.reward ?? 0;

    public int GetLimitByLevel(int level) => Find(level)?.limit ?? 0;

    /// <summary>
    /// Reward and limit both come through here, so they are read from the same row.
    /// </summary>
    GameGLDCashRvBean? Find(int level) => data.Find(row => row.level == level);
}
