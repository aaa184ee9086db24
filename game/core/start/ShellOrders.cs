namespace Hemline;

/// <summary>What developers and tours may order of the shell.</summary>
sealed class ShellOrders : OrderBindings
{
    public override void Bind(GameContext context)
    {
        Orders.Add(
            "language",
            words =>
                context
                    .Binder.Get<KivoLanguageSetSingal>()
                    .Dispatch(KivoLanguageSetting.Parse(words[0]))
        );
        Orders.Add("Toast", words => KivoNative.ShowPrompt(words[0]));
        Orders.Add(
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
