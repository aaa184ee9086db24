namespace Hemline;

/// <summary>The energy is paid in the scene.</summary>
sealed class QuickStyleScreens : StyleRunScreens
{
    public override MissionType Mode => MissionType.QuickStyle;

    public override string Called(IMission mission) => "sign_quick";

    public override IMission? Create(int number) =>
        Game.QuickStyleUnit.OnCreateQuickStyleBean(number);

    public override CallScript? Script(IMission mission)
    {
        var row = ((QuickStyleBean)mission).ConfigBean;
        return CallScript.Offer(mission, row?.DialogsDesigner, row?.DialogsPlayer);
    }

    public override void Accept(IMission mission, bool now)
    {
        mission.isLater = !now;
        mission.isFlyedAvatar = now;
        Game.QuickStyleUnit.AcceptBean((QuickStyleBean)mission, true);
    }

    public override MissionCard? Card(IMission mission)
    {
        if (((QuickStyleBean)mission).ConfigBean is not { } row)
            return null;
        int seconds = Math.Max(0, row.TimeLimitSec);
        return new("QuickStyleMissionCard", KivoSceneID.QuickStyle, Language.Get(row.MissionName))
        {
            Rewards = Rewards(row),
            Fill = page =>
                page.Find("time")!.Get<Label>()!.Value = $"{seconds / 60:D2}:{seconds % 60:D2}",
        };
    }

    public override bool CanGoOn(IMission mission) =>
        ((QuickStyleBean)mission).ConfigBean is { } row && CanPay(mission, row.needEnergy);

    public override bool Proceed(IMission mission, bool now)
    {
        DDNA.Send(
            DDNAType.missionStarted,
            new()
            {
                ["attemptNumber"] = 1,
                ["missionTime"] = ((QuickStyleBean)mission).ConfigBean?.TimeLimitSec,
            }
        );
        Report("start", now);
        if (now)
            KivoMainController.EnterScene(KivoSceneID.QuickStyle);
        return now;
    }
}
