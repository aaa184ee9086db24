namespace Hemline;

/// <summary>How the game takes a new host over.</summary>
sealed class HemlineStart : GameStart
{
    public override string Title => "Hemline";

    public override void LoadState(string text) { }

    public override void Begin(Host host)
    {
        Prepare(host);
        host.Scenes.Load("Gallery");
    }
}
