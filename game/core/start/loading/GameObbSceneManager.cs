using System.Collections;

namespace Hemline;

/// <summary>The very first scene: everything has come with the game, so it only shows its name and hands over.</summary>
public sealed class GameObbSceneManager : Component
{
    const float Seconds = 1;
    const int Boot = 1;

    [Bind]
    Tape m_ProcressImage = null!;

    /// <summary>How far the tape gets here; the next scene goes on from there.</summary>
    public float share = .1f;

    protected override void Start()
    {
        FirstSceneLoadedCommand.realStartupTime = (float)World.RealTime;
        FirstSceneLoadedCommand.currentTime = (float)World.Time;
        Tween.Value(this, 0, share, Seconds, amount => m_ProcressImage.Amount = amount);
        StartRoutine(HandOver());
    }

    protected override void OnUpdate()
    {
        if (Input.Released(Key.Escape))
            BackButtonService.Quit();
    }

    IEnumerator HandOver()
    {
        yield return Wait.Seconds(Seconds);
        ABTestUnit.InitData();
        Host.Current.Scenes.Load(Boot);
    }
}
