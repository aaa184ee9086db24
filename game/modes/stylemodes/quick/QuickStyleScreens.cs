namespace Hemline;

/// <summary>Its call and its avatar lead to the mode's scene, where the energy is paid.</summary>
sealed class QuickStyleScreens : ModeScreens
{
    public override MissionType Mode => MissionType.QuickStyle;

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
