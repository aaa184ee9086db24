/*
 * Ties covers to the calls, cards and order book that missions share. Create and Accept hand the
 * cover to CoverUnit, Card describes its next stage, and Proceed enters the studio at the choice
 * of stages. A mission passed to the methods that cast it must be a CoverBean.
 */
namespace Hemline;

/// <summary>The magazine calls the player. Its call and its page in the order book lead to the studio.</summary>
sealed class CoverScreens : ModeScreens
{
    public override MissionType Mode => MissionType.Cover;

    public override string Called(IMission mission) => "sign_cover";

    public override IMission? Create(int number) => Game.CoverUnit.OnCreateCoverBean(number);

    public override CallScript? Script(IMission mission) =>
        CallScript.Offer(mission, ((CoverBean)mission).ConfigBean);

    public override void Accept(IMission mission, bool now)
    {
        Note(mission, now);
        Game.CoverUnit.AcceptCoverBean((CoverBean)mission, save: true);
    }

    public override MissionCard? Card(IMission mission)
    {
        var cover = (CoverBean)mission;
        if (cover.ConfigBean is not { } row)
            return null;
        // The same rule that pays at the end, asked now: if the room for vouchers changes in
        // between, the card and the payment can differ.
        var prize = CoverRewardControl.PrizeOf(row);
        return new("CoverMissionCard", KivoSceneID.CoverDesign, Language.Get(row.MissionName))
        {
            Rewards = [(prize.Picture, prize.Amount)],
            Start = cover.GetStateBtnLabel(),
            Click = cover.GetStateBtnLabel(),
            Energy = cover.NeedCostEnergy(),
            Fill = page => page.Get<CoverMissionCard>()!.Show(cover.State),
            Chosen = () => Choose(cover.State),
        };
    }

    static void Choose(CoverState state)
    {
        var data = GameGlobalData.Instance!;
        // The state names the last step done and the mode names the next one, so a cover in state
        // Dress opens the shoot. Other states leave the mode alone.
        data.CurCoverMode = state switch
        {
            CoverState.Accept => CoverDesignMode.Dress,
            CoverState.Dress => CoverDesignMode.Shot,
            CoverState.Shot => CoverDesignMode.Design,
            _ => data.CurCoverMode,
        };
    }

    public override bool CanGoOn(IMission mission) =>
        CanPay(mission, ((CoverBean)mission).NeedCostEnergy());

    public override bool Proceed(IMission mission, bool now)
    {
        // The report goes out even when now is false and the studio is not entered.
        Report("start", now);
        if (!now)
            return false;
        GameGlobalData.Instance!.CurCoverMode = CoverDesignMode.Main;
        return Enter(KivoSceneID.CoverDesign);
    }
}

/// <summary>The three steps of a cover, and how many are done.</summary>
sealed class CoverMissionCard : Component
{
    [Bind]
    Node isDressed = null!,
        isShot = null!;

    [Bind]
    Tape progress = null!;

    public void Show(CoverState state)
    {
        isDressed.Active = state >= CoverState.Dress;
        isShot.Active = state >= CoverState.Shot;
        // Accept gives 0, Dress .43, and Shot or a later state .85, so the tape is not filled to 1
        // here.
        progress.Amount =
            isShot.Active ? .85f
            : isDressed.Active ? .43f
            : 0;
    }
}
