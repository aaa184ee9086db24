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
        if (Enter(scene) is { } id)
            return Step("change", () => Open == id);
        bool isThere = host.Scenes.Load(scene) is not null;
        host.Step(); // it learns its orders as it starts
        return isThere;
    }

    /// <summary>Sets out for a scene of the game's table, with what it needs. Null when the table has none of that name.</summary>
    public static KivoSceneID? Enter(string scene)
    {
        var rows = KivoMainController.Instance.StartModule.SceneConfigDataDic.Values;
        if (rows.FirstOrDefault(row => row.sceneName == scene)?.sceneId is not { } id)
            return null;
        if (Subsystems.Make<SceneEntrance>().FirstOrDefault(way => way.Scene == id) is { } entrance)
            entrance.Enter();
        else if (Open != id)
            KivoMainController.EnterScene(id);
        return id;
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
            if (took > 100 && !Stage.Of(host.World).IsCurtained)
                slow.Add(
                    $"{host.Scenes.Current?.Name} {took:F0} (3D {(host as WindowHost)?.Scenery:F0})"
                );
        }
        Console.WriteLine(
            $"{name, -12} {late, 6:F0} ms late; frames in sight above 100 ms: {string.Join(", ", slow)}"
        );
        return true;
    }
}

sealed class VisitCommand : DeveloperBindings
{
    /// <summary>Visit CoverShoot: from the home screen, as the bench gets there.</summary>
    public override void Bind(GameContext context) =>
        DeveloperCommands.Add(
            "Visit",
            words => Arrival.Enter(words[0]) is null ? $"no scene '{words[0]}'" : null
        );
}
