namespace Hemline;

/// <summary>Brings the player's career and the rules.</summary>
public sealed class GameGLDModule : KivoModuleBase
{
    protected override void InitSignals() => Bind<GameGLDTimerTargetReachedSignal>();

    protected override void InitDatas()
    {
        Clock.Offset += TimeSpan.FromSeconds(GameGlobalData.DateNowOff);
        ABTestUnit.InitData();
        Bind<GameGLDStateModel>();
        Bind<GameGLDStateModel2>();
    }

    protected override void InitObjects()
    {
        var control = Node.Get<GameGLDControl>() ?? Node.Add<GameGLDControl>();
        BindValue(control);
        GameGLDControl.SetInstance(control);
        control.StartupTimerLoop();
        if (KivoDebugSettingsData.Instance.IsGlobalEnabled)
            KivoLoad.Instantiate("DebugTimeScaleBar", Node);
    }

    protected override void CleanObjects()
    {
        GameGLDControl.SetInstance(null);
    }
}

/// <summary>The game plans no reminders: a desktop would show none while it is closed.</summary>
public sealed class GameGLDNotificationCommand : RequestGeneralLocalNotificationCommand;
