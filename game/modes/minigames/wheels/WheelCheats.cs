namespace Hemline;

/// <summary>The wheels' page of the cheat panel.</summary>
sealed class WheelCheats : Cheats
{
    public override CheatPage Page { get; } = new("Wheels");

    public override IEnumerable<Cheat> Rows =>
        [new("SetUpWheels", "Open the wheels without waiting for a daily gift", Silent(static _ => Game.SpinWheelUnit.InitSpinState())), new("WheelGroupZ", "Store group Z, from the next visit of the home screen", Silent(SetGroupZ), CheatField.OneOf(["on", "off"]))];

    static void SetGroupZ(string[] words) => GameGlobalData.IAP_Z = words is not ["off"];
}
