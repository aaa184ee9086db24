namespace Hemline;

/// <summary>The magazine calls the player. Its call and its page in the order book lead to the studio.</summary>
sealed class CoverScreens : ModeScreens
{
    public override MissionType Mode => MissionType.Cover;

    public override IMission? Create(int number) => Game.CoverUnit.OnCreateCoverBean(number);

    public override CallScript? Script(IMission mission)
    {
        var row = ((CoverBean)mission).ConfigBean;
        return CallScript.Offer(mission, row?.DialogsDesigner, row?.DialogsPlayer);
    }

    public override void Accept(IMission mission, bool now)
    {
        mission.isLater = !now;
        mission.isFlyedAvatar = now;
        Game.CoverUnit.AcceptCoverBean((CoverBean)mission, true);
    }

    public override bool Proceed(IMission mission, bool now)
    {
        Report("start", now);
        if (!now)
            return false;
        GameGlobalData.Instance!.CurCoverMode = CoverDesignMode.Main;
        return Enter(KivoSceneID.CoverDesign);
    }
}
