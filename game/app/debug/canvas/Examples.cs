namespace Hemline;

/// <summary>The example of how the framework is used: a view sends this signal, and a command answers it.</summary>
public sealed class ExampleRequestOpenShopSignal : Signal;

sealed class BindExamples : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<ExampleRequestOpenShopSignal>();
        context.Commands.Bind<ExampleRequestOpenShopSignal>().To<ExampleShopButtonCommand>();
    }
}

/// <summary>The example's button knows only the signal.</summary>
public sealed class ExampleShopButtonView : GameView
{
    [Inject]
    ExampleRequestOpenShopSignal openShopSignal = null!;

    [Inject]
    SoundManager soundManager = null!;

    public void OnClick()
    {
        soundManager.PlaySound(SoundMapping.Map.GeneralButtonClick, SoundLayer.Main);
        openShopSignal.Dispatch();
    }
}

/// <summary>The example's command opens the window.</summary>
public sealed class ExampleShopButtonCommand(IModalityManager modalityManager) : GameCommand
{
    public override void Execute()
    {
        CoreLogger.LogDebug(Tag, nameof(Execute));
        modalityManager.Add(new AppModalHandle("GamePopups/ExampleShopModal"));
    }
}

/// <summary>The example of a milestone: it is sent once, when the publisher's configuration has loaded.</summary>
public sealed class AppsflyerEventExampleClass : Component
{
    ZuzuEventSystem? events;

    public bool ShouldSentAppsFlyerEvent() => true;

    protected override void OnCreated()
    {
        events = ZuzuEventSystem.Instance;
        events.onConfigurationLoaded += Send;
    }

    protected override void OnDestroyed() => events?.onConfigurationLoaded -= Send;

    void Send()
    {
        events?.onConfigurationLoaded -= Send;
        KivoRoot.GetInstance<IAppsFlyer>()?.LogEvent("High_Lvl", []);
    }
}
