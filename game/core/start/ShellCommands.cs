namespace Hemline;

/// <summary>These are the commands of developers and tours for the shell.</summary>
sealed class ShellCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add(
            "language",
            words =>
                context
                    .Binder.Get<KivoLanguageSetSingal>()
                    .Dispatch(KivoLanguageSetting.Parse(words[0]))
        );
        DeveloperCommands.Add("Toast", words => KivoNative.ShowPrompt(words[0]));
        DeveloperCommands.Add(
            "auto", // auto on 2, auto on next: until that level is reached
            words =>
            {
                GameDebugAutoMission.IsAuto = words[0] == "on";
                GameDebugAutoMission.GoalLevel = words switch
                {
                    [_, "next"] => Game.MissionUnit.GetCurLevel() + 1,
                    [_, var level] => Number(level),
                    _ => int.MaxValue,
                };
            }
        );
    }
}
