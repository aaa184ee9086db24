namespace Hemline;

/// <summary>Rows for one page of the cheat panel. A feature brings its own by deriving from this; nothing lists them.</summary>
public abstract class Cheats
{
    /// <summary>The cheat panel while it is open.</summary>
    public static GameGenericPopupBase? Panel
    {
        get => field.Live();
        set;
    }

    /// <summary>Opens the cheat panel, in developer runs only.</summary>
    public static void OpenPanel()
    {
        if (Device.IsDeveloper && Panel is null)
            GameGenericPopupBase.ShowPopup("Prefab_GameDebugPanel");
    }

    public abstract CheatPage Page { get; }

    /// <summary>The page asks for them anew whenever it is shown.</summary>
    public abstract IEnumerable<Cheat> Rows { get; }

    protected static GameGLDControl Game =>
        GameGLDControl.Instance ?? throw new CheatRefusal("ERROR : no career is open yet");

    /// <summary>Where things fly that a cheat gives; null is the scene's canvas.</summary>
    protected static Node? Stage => Panel?.Node.Parent;

    protected static T Get<T>()
        where T : class =>
        KivoRoot.GetInstance<T>()
        ?? throw new CheatRefusal($"ERROR : this scene has no {typeof(T).Name}");

    protected static void ClosePanel() => Panel?.CloseBtnClick();

    protected static int Number(
        string word,
        string complaint,
        int least = int.MinValue,
        int most = int.MaxValue
    ) =>
        int.TryParse(word, out int number) && number >= least && number <= most
            ? number
            : throw new CheatRefusal(complaint);

    /// <summary>Wraps a cheat that has nothing to say.</summary>
    protected static Func<string[], string?> Silent(Action<string[]> run) =>
        words =>
        {
            run(words);
            return null;
        };
}

sealed class CheatCommands : GameBindings
{
    public override void Bind(GameContext context)
    {
        if (!Device.IsDeveloper)
            return;
        foreach (var cheat in Subsystems.Make<Cheats>().SelectMany(static page => page.Rows))
            DeveloperCommands.Add(
                cheat.Name,
                words =>
                {
                    if (cheat.Do(words) is { } info)
                        Log.Plain(info);
                }
            );
    }
}
