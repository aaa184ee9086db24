namespace Hemline;

/// <summary>Commands for developers and tours that play the shared talks and the phone's snapshot over the shop.</summary>
sealed class TalkCommands : DeveloperBindings
{
    sealed class Rehearsal : ClosingCall
    {
        protected override (string, string) Lines => ("visit_goodbye", "visit_farewell");

        protected override void Book() => Log.Plain("the call is booked");
    }

    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add(
            "ClosingCall", // ClosingCall Q1M1: by the client of that order
            words =>
            {
                GameGlobalData.Instance!.CurMission = NewOrder(words[0]);
                KivoLoad
                    .Instantiate("talk/ClosingCall", KivoMainController.Canvas_UI)!
                    .Add<Rehearsal>();
            }
        );
        DeveloperCommands.Add("Snapshot", words => PhoneCapturePanel.Create(Number(words[0]))); // Snapshot 5: with five likes
        DeveloperCommands.Add(
            "PostTalk", // PostTalk 1: the talk after the first outfit of the day
            words =>
            {
                var challenge =
                    Game.OotdUnit.CreateDebugBean(Number(words[0]) - 1)
                    ?? throw new FormatException("no such challenge");
                var row = challenge.ConfigBean?.PhonePostDialogData ?? challenge.PhonePreDialogData;
                var dialog = PhonePostDialog.Create(challenge, row)!;
                PhoneTalk.MoveShopCamera();
                dialog.EndAction = () =>
                {
                    Log.Plain("the talk is over");
                    dialog.Node.Destroy();
                    InherentAnimationData.Idle(context.Binder.Get<KivoRoleControl>().CurRole!);
                    HomeCameraController.Instance?.MoveBack(1);
                };
            }
        );
    }
}
