namespace Hemline;

sealed class PickStyleScreens : StyleRunScreens
{
    const int Energy = 10;

    public override MissionType Mode => MissionType.PickStyle;

    public override string Called(IMission mission) => "sign_pick";

    public override IMission? Create(int number) =>
        Game.PickStyleUnit.OnCreatePickStyleBean(number);

    public override CallScript? Script(IMission mission)
    {
        var row = ((PickStyleBean)mission).ConfigBean;
        return CallScript.Offer(mission, row?.DialogsDesigner, row?.DialogsPlayer) is { } script
            ? script with
            {
                Energy = Energy,
            }
            : null;
    }

    public override void Accept(IMission mission, bool now)
    {
        mission.isLater = !now;
        mission.isFlyedAvatar = now;
        Game.PickStyleUnit.AcceptBean((PickStyleBean)mission, true);
    }

    public override MissionCard? Card(IMission mission) =>
        ((PickStyleBean)mission).ConfigBean is { } row
            ? new("PickStyleMissionCard", KivoSceneID.PickStyle, Language.Get(row.MissionName))
            {
                Rewards = Rewards(row),
                Energy = row.needEnergy,
            }
            : null;

    public override bool CanGoOn(IMission mission) =>
        ((PickStyleBean)mission).ConfigBean is { } row && CanPay(mission, row.needEnergy);

    public override bool Proceed(IMission mission, bool now)
    {
        Report("start", now);
        if (mission.isCostedEnergy)
            DDNA.Send(DDNAType.missionStarted);
        return now && Enter(KivoSceneID.PickStyle);
    }
}
