using Engine.Stored;

namespace Hemline;

/// <summary>The framework's overlay for developers. It outlives scenes.</summary>
public sealed class DebugCanvas : MainView
{
    [Bind]
    Node debugPanel = null!;

    [Bind]
    TextInput playerIdInput = null!;

    protected override void Start()
    {
        base.Start();
        debugPanel.Active = false;
    }

    public void ToggleDebugPanel() => debugPanel.Active ^= true;

    public void SelectPlayerId()
    {
        playerIdInput.Value = playerIdInput.Value.Trim();
        Log.Plain($"Debug - set player ID to {playerIdInput.Value}");
    }

    // A game that has what these are about gives them something to do.
    public void RefreshData() { }

    public void Connect() { }

    public void ChangeLevel(int delta) { }

    public void ChangeXp(int delta) { }

    public void GiveEnergy(int delta) { }

    public void UseEnergy(int delta) { }
}

/// <summary>Each tap shows the next of three: the game's own debug canvas, the framework's panel, and nothing.</summary>
public sealed class DebugButton : GameView
{
    [Bind]
    Node debugPanel = null!;

    Node? gameCanvas;

    protected override void OnRegister()
    {
        base.OnRegister();
        gameCanvas = FrameworkResources.Load<Plan>("Debug/GameDebugCanvas")?.Create(World.Kept);
        if (gameCanvas is null)
            return;
        gameCanvas.Active = false;
        logger.Log(Tag, "Loaded game debug canvas...");
    }

    public void ToggleOnClick()
    {
        if (gameCanvas is null)
            debugPanel.Active ^= true;
        else
            (debugPanel.Active, gameCanvas.Active) = (
                gameCanvas.Active,
                !gameCanvas.Active && !debugPanel.Active
            );
    }
}

/// <summary>Brings the debug canvas into a developer's run whose settings have not asked for it.</summary>
sealed class DebugCanvasCheats : Cheats
{
    public override CheatPage Page => CheatPage.Checks;

    public override IEnumerable<Cheat> Rows =>
        [new(nameof(DebugCanvas), "Show the debug canvas", Silent(Show))];

    static void Show(string[] words)
    {
        ClosePanel();
        var world = Host.Current.World;
        if (world.First<DebugCanvas>() is null)
            InitCommand.ShowDebugCanvas(world);
    }
}
