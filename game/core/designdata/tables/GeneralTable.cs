namespace Hemline;

public interface IGLDSyncGernal : IGoogleSheetSync<GameGLDGeneralBean>
{
    /// <summary>Makes the first row the game's tuning. Without one the built-in values stay.</summary>
    void GetLocal();
}

sealed class GeneralTable(string name) : Table<GameGLDGeneralBean>(name), IGLDSyncGernal
{
    public void GetLocal()
    {
        Log.Plain("-------- set general ---- ");
        if (data.Count > 0)
            GameGLDConfig.Take(data[0]);
    }
}
