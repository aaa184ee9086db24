/*
 * Connects quick-style missions to the screens that offer, accept and start them. Card describes
 * the mission, Accept hands it to the quick-style unit to be saved, and Proceed reports the start
 * and enters the scene.
 */
namespace Hemline;

/// <summary>The energy is paid in the scene.</summary>
sealed class QuickStyleScreens : StyleRunScreens
{
    public override MissionType Mode => MissionType.QuickStyle;

    public override string Called(IMission mission) => "sign_quick";

    public override IMission? Create(int number) =>
        Game.QuickStyleUnit.OnCreateQuickStyleBean(number);

    /// <summary>
    /// The cast requires a quick-style mission; another kind throws.
    /// </summary>
    protected override QuickStyleConfigBean? Row(IMission mission) =>
        ((QuickStyleBean)mission).ConfigBean;

    public override void Accept(IMission mission, bool now)
    {
        Note(mission, now);
        Game.QuickStyleUnit.AcceptBean((QuickStyleBean)mission, save: true);
    }

    public override MissionCard? Card(IMission mission)
    {
        // A mission without a table row gets no card.
        if (Row(mission) is not { } row)
            return null;
        // A negative limit counts as 0, and 90 seconds read 01:30.
        int seconds = Math.Max(0, row.TimeLimitSec);
        return new("QuickStyleMissionCard", KivoSceneID.QuickStyle, Language.Get(row.MissionName))
        {
            Rewards = Rewards(row),
            Fill = page =>
                page.Find("time")!.Get<Label>()!.Value = $"{seconds / 60:D2}:{seconds % 60:D2}",
        };
    }

    public override bool Proceed(IMission mission, bool now)
    {
        DDNA.Send(
            DDNAType.missionStarted,
            new() { ["attemptNumber"] = 1, ["missionTime"] = Row(mission)?.TimeLimitSec }
        );
        Report("start", now);
        // Both reports go out even when now is false, but the scene is then not entered and the
        // answer is false.
        return now && Enter(KivoSceneID.QuickStyle);
    }
}
