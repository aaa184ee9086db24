namespace Hemline;

/// <summary>How the game takes a new host over.</summary>
sealed class HemlineStart : GameStart
{
    string? server;

    public override string Title => "Hemline";
    public override string FailureView => "start/Failure";

    public override void LoadState(string text) => ProgressText.Load(text);

    public override void UseServer(string address) => server = address;

    /// <summary>Views name classes of all the game's parts, so all have to be there. Their text keys read in the player's language.</summary>
    public override void Prepare(Host host)
    {
        _ = Subsystems.Assemblies;
        Label.Translate = Language.Get;
        KivoLanguageSetting.LoadLanguage();
    }

    public override void Begin(Host host)
    {
        string? damaged = Installation.FirstDamaged();
        if (damaged is not null)
            Installation.UseUnbakedTexts();
        Prepare(host);
        GLDSync.Source = Installation.Table;
        ConnectionSettings.Apply();
        if (server is not null)
            ConnectionSettings.UseServer(server);
        Installation.Guard(host.Scenes);
        if (damaged is null)
            host.Scenes.Load(0);
        else
            Installation.Refuse(damaged);
    }

    public override bool Reach(Host host, string scene) => new Arrival(host).At(scene);
}
