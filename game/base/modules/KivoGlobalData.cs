namespace Hemline;

/// <summary>Which scene the player is in, and where she came from. The game adds what a run remembers.</summary>
public class KivoGlobalData
{
    /// <summary>Written when a change of scene begins; scenes read it while they clean up.</summary>
    public static KivoSceneID EnterSceneID;

    /// <summary>The loading scene has announced the start of play.</summary>
    public static bool m_GamePlayIsStarted;

    KivoSceneID curSceneID;

    public KivoSceneID FrontSceneID { get; private set; }

    public KivoSceneID CurSceneID
    {
        get => curSceneID;
        set
        {
            FrontSceneID = curSceneID;
            curSceneID = value;
        }
    }

    /// <summary>The clock of every timer.</summary>
    public static DateTime Now2 => Clock.Now;

    public virtual bool CanShowInterstitialBetweenScene(
        KivoSceneID prevSceneId,
        KivoSceneID nextSceneId
    ) => prevSceneId != KivoSceneID.CoverPage;

    /// <summary>What a video unlocked for a while is locked again.</summary>
    public virtual void ClearRvRelease() { }
}
