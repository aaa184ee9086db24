namespace Hemline;

/// <summary>Whether a rewarded video can be watched has changed; buttons that offer one look again.</summary>
public sealed class UpdateRvStatusSignal : Signal;

/// <summary>The state of a plain store's items has changed.</summary>
public sealed class KivoStoreUpdateStateSignal : Signal;

/// <summary>The player leaves: the time to plan reminders.</summary>
public sealed class RequestGeneralLocalNotificationSignal : Signal;

/// <summary>The player leaves: a game may plan its reminders here.</summary>
public class RequestGeneralLocalNotificationCommand : Command
{
    public bool IsTestMode { get; set; }

    public override void Execute() { }
}

sealed class StudioSignals : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Share<UpdateRvStatusSignal>();
        context.Share<KivoStoreUpdateStateSignal>();
        context.Share<RequestGeneralLocalNotificationSignal>();
    }
}

sealed class StudioBindings : GameBindings
{
    public override void Bind(GameContext context)
    {
        context.Binder.Bind<KivoGlobalRecordModel>().Single();
        context.Binder.Bind<KivoAudio>().Single();
        DeveloperCommands.Add(
            "DebugUi",
            words => KivoDebugSettingsData.Instance.IsSvEnabled = words[0] != "on"
        );
    }
}
