using System.Reflection;

namespace Hemline;

/// <summary>How the game takes a new host over.</summary>
sealed class HemlineStart : GameStart
{
    public override string Title => "Hemline";

    public override void LoadState(string text) { }

    public override void Prepare(Host host)
    {
        foreach (var name in (string[])["Framework", "Core"]) // views name classes that no code here has touched yet
            Assembly.Load(name);
    }

    public override void Begin(Host host)
    {
        Prepare(host);
        host.Scenes.Load(0);
    }

    public override bool Reach(Host host, string scene) => host.Scenes.Load(scene) is not null;
}
