/*
 * Stands in for a server connection: connecting succeeds at once, and progress is kept as text in
 * the local database.
 */
using System.Globalization;

namespace Hemline;

/// <summary>No game server is configured: everything stays here, and nobody waits.</summary>
public sealed class OfflineSync(IGameDB gameDB) : ISyncService
{
    public Promise TryConnectToServer() => Promise.Resolved();

    public void SyncData() { }

    public void GetServerTime() { }

    public int GetMaxProgress() =>
        int.TryParse(
            gameDB.LoadSyncInfo("maxProgress"),
            CultureInfo.InvariantCulture,
            out int progress
        )
            ? progress
            : 0;

    /// <summary>
    /// Written in the invariant culture, as GetMaxProgress reads it. The number is not compared
    /// with the stored one here.
    /// </summary>
    public void ReportMaxProgress(int progress) =>
        gameDB.SaveSyncInfo("maxProgress", progress.ToString(CultureInfo.InvariantCulture));
}
