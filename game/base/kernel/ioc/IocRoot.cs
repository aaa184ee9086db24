using System.Collections;

namespace Hemline;

/// <summary>Builds both contexts when the application starts its modules, and sets the start sequence going at the end of that frame.</summary>
public sealed class IocRoot : Module
{
    static IocRoot? current;

    /// <summary>The running game's, once its contexts are there.</summary>
    public static IocRoot? Current =>
        current.Live() is { } root && root.World == Host.Current.World ? root : null;

    public MainContext MainContext { get; private set; } = null!;
    public GameRoot? GameRoot { get; private set; }
    public override int Stage => 1;

    protected override IEnumerator ModuleInitializer()
    {
        yield break;
    }

    public override void StartModule()
    {
        CoreLogger.LogDebug(nameof(IocRoot), nameof(StartModule));
        try
        {
            MainContext = new(Node.Get<GameApplication>() ?? Node.Above<GameApplication>()!);
            current = this;
            var node = new Node(World, Node) { Name = nameof(GameRoot) };
            GameRoot = node.Add<GameRoot>();
            GameRoot.Init(MainContext);
            MainContext.ShareValue(GameRoot);
            StartRoutine(SendStart());
        }
        catch (Exception fault)
        {
            OnFailure(fault);
        }
    }

    /// <summary>A boot that waited for ever would be worse.</summary>
    internal static void OnFailure(Exception fault)
    {
        Log.Error(fault);
        Device.Abort($"The start failed, and the game ends: {fault.Message}");
    }

    IEnumerator SendStart()
    {
        yield return Engine.Wait.FrameEnd;
        MainContext.SendStartSignal();
    }

    protected override void OnDestroyed()
    {
        if (current == this)
            MainContext.SendContextDestroyedSignal();
        base.OnDestroyed();
    }
}

/// <summary>Carries the game's context.</summary>
public sealed class GameRoot : Component
{
    public GameContext Context { get; private set; } = null!;

    public void Init(MainContext main) => Context = new(main);

    protected override void OnDestroyed() => Context?.SendContextDestroyedSignal();
}
