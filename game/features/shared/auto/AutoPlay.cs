namespace Hemline;

/// <summary>
/// What a player taps in a mode, so that the game can play itself there too. Every class derived from this takes part. Its words are those of
/// tours: names of nodes, keys of buttons, paths.
/// </summary>
public abstract class AutoPlay
{
    protected static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>The home screen's buttons that are worth a visit now.</summary>
    public virtual IEnumerable<string> Doors => [];

    /// <summary>What leads on in the mode's own screens. Of several that can be reached, the one that was not tapped for longest is next.</summary>
    public virtual IEnumerable<string> Taps => [];

    /// <summary>A move that takes an eye for the game. False when there is none.</summary>
    public virtual bool Think() => false;

    protected static bool Sees(string name) => AutoPlayer.Find(name) is not null;

    protected static bool IsIn(KivoSceneID scene) => GameGlobalData.Instance?.CurSceneID == scene;

    protected static bool HasEnergy(int cost) => Game.gldStateModel.Energy.CheckEnergy(cost);
}
