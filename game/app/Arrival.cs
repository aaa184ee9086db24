using System.Diagnostics;

namespace Hemline;

/// <summary>Takes a game that has just begun to a scene as a player would get there, and says what the way cost.</summary>
sealed class Arrival(Host host)
{
    const double Patience = 60,
        FrameMs = 1000 / 30.0;

    static KivoSceneID? Open =>
        KivoMainController.sceneSwitchControl.Live() is null
            ? GameGlobalData.Instance?.CurSceneID
            : null;

    /// <summary>Scenes outside the game's table are simply loaded once the game has started.</summary>
    public bool At(string scene)
    {
        if (!Step("start", IsAtHome))
            return false;
        var row = KivoMainController.Instance.StartModule.SceneConfigDataDic.Values.FirstOrDefault(
            row => row.sceneName == scene
        );
        if (row is null)
        {
            bool isThere = host.Scenes.Load(scene) is not null;
            host.Step(); // it learns its orders as it starts
            return isThere;
        }
        if (
            Subsystems.Make<SceneEntrance>().FirstOrDefault(way => way.Scene == row.sceneId) is
            { } entrance
        )
            entrance.Enter();
        else if (Open != row.sceneId)
            KivoMainController.EnterScene(row.sceneId);
        return Step("change", () => Open == row.sceneId);
    }

    static bool IsAtHome()
    {
        DeveloperCommands.Run("Age", "11");
        GuideControl.SkipAll();
        return InherentControl.Control is not null && KivoMainController.Instance.TouchEnable;
    }

    /// <summary>Designed waits aside: only what a frame takes beyond its thirtieth of a second holds the player up.</summary>
    bool Step(string name, Func<bool> isThere)
    {
        double late = 0,
            end = host.World.RealTime + Patience;
        var slow = new List<string>();
        while (!isThere())
        {
            if (host.World.RealTime > end)
                return false;
            long began = Stopwatch.GetTimestamp();
            host.Step();
            double took = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            late += Math.Max(0, took - FrameMs);
            if (took > 100)
                slow.Add(
                    $"{host.Scenes.Current?.Name} {took:F0} (3D {(host as WindowHost)?.Scenery:F0})"
                );
        }
        Console.WriteLine(
            $"{name, -12} {late, 6:F0} ms late; frames above 100 ms: {string.Join(", ", slow)}"
        );
        return true;
    }
}
