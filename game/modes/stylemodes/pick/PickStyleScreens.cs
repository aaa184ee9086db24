/*
 * Tells the mission screens how to create, label, offer, accept and start a pick-style run. Row
 * casts the mission to PickStyleBean, as Accept does, so runs of another mode must not be passed
 * in. A run without a config row gets no card.
 */
namespace Hemline;

sealed class PickStyleScreens : StyleRunScreens
{
    public override MissionType Mode => MissionType.PickStyle;

    public override string Called(IMission mission) => "sign_pick";

    public override IMission? Create(int number) =>
        Game.PickStyleUnit.OnCreatePickStyleBean(number);

    protected override PickStyleConfigBean? Row(IMission mission) =>
        ((PickStyleBean)mission).ConfigBean;

    /// <summary>In the call every run costs the same; the order book asks the run's own price.</summary>
    public override CallScript? Script(IMission mission) =>
        base.Script(mission) is { } script
            ? script with
            {
                Energy = GameGLDConfig.PRE_PICK_STYLE_COST_ENERY,
            }
            : null;

    public override void Accept(IMission mission, bool now)
    {
        // The choice between now and later only reaches Note; the run is accepted and saved in
        // both cases.
        Note(mission, now);
        Game.PickStyleUnit.AcceptBean((PickStyleBean)mission, save: true);
    }

    public override MissionCard? Card(IMission mission) =>
        Row(mission) is { } row
            ? new("PickStyleMissionCard", KivoSceneID.PickStyle, Language.Get(row.MissionName))
            {
                Rewards = Rewards(row),
                Energy = row.needEnergy,
            }
            : null;

    public override bool Proceed(IMission mission, bool now)
    {
        Report("start", now);
        // The mission start is sent only for a run whose energy is already paid.
        if (mission.isCostedEnergy)
            DDNA.Send(DDNAType.missionStarted);
        // With now false, Enter is not called at all and the result is false.
        return now && Enter(KivoSceneID.PickStyle);
    }
}
