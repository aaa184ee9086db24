/*
 * Takes a client's order from the phone to its delivery. Script words the call, Accept books the
 * order and gives it a timer, and Proceed enters the catalogs after a yes. Later a tap on the
 * avatar comes to OnAvatar, which opens the queue or starts the delivery. Several methods cast the
 * mission to MissionBean, so only orders may be passed to them.
 */
namespace Hemline;

/// <summary>A client's order leads to the catalogs.</summary>
sealed class ClientScreens : ModeScreens
{
    /// <summary>A game that plays itself cuts a countdown short for this share of the purse at most.</summary>
    const int Impatience = 10;

    public override MissionType Mode => MissionType.Normal;

    public override string Called(IMission mission) => mission.ClientBean?.ClientName ?? "";

    /// <summary>
    /// The number is ignored: the mission unit decides which order comes next.
    /// </summary>
    public override IMission? Create(int number) => Game.MissionUnit.CreateMissionBean();

    public override CallScript? Script(IMission mission)
    {
        if (
            mission
            is not MissionBean
            {
                // Needs at least four entries and ignores further ones. The third must be present
                // even when it has no text, since the answer is taken from the fourth place.
                ConfigBean.PhoneDialogs: [var a, var b, var c, var answer, ..]
            } order
        )
            return null;
        // Three lines of hers and the answer make four; when the third key has no text, the call
        // has three.
        return CallScript.Talk(
            order.ClientBean?.ClientName ?? "",
            KivoLocalization.Exists(c) ? [a, b, c] : [a, b],
            answer,
            "game_txt_common_style_her"
        ) with
        {
            Energy = MissionEnergy.OfClient(Game),
        };
    }

    /// <summary>
    /// An order counts as new until the mission unit knows its ID, which Accept brings about
    /// through AddNewMission.
    /// </summary>
    public override bool IsNew(IMission mission) =>
        Game.MissionUnit.GetMissionBean(mission.MissionID) is null;

    public override void Accept(IMission mission, bool now)
    {
        var order = (MissionBean)mission;
        var timers = Game.TimerUnit;
        order.isLater = !now;
        order.State = MissionState.Accepted;
        // Comes before the two timer steps below: the label is set by this ID, and the interval on
        // the order's timer.
        order.TimerID = timers.GetIdleMissionTimerID();
        timers.SetMissionTimerText(
            order.TimerID,
            Language.Get(order.ClientBean?.ClientFirstName ?? "")
        );
        order.Timer?.ChangeInterval(
            TimeSpan.FromSeconds(order.ConfigBean?.ExpiredTime ?? 0),
            false
        );
        Game.MissionUnit.AddNewMission(order);
        // Only whether another order can be made matters here, not the order itself. It is asked
        // once this one has been added.
        if (Game.MissionUnit.CreateMissionBean() is null)
            Game.gldStateModel.IsNeedLikePhone = true;
    }

    public override bool HasPage(IMission mission) => ((MissionBean)mission).IsWaiting();

    public override AvatarFace Face(IMission mission)
    {
        // Any state besides Accepted and Ordered shows as due.
        var sign = ((MissionBean)mission).State switch
        {
            MissionState.Accepted => AvatarSign.None,
            MissionState.Ordered => AvatarSign.Countdown,
            _ => AvatarSign.Due,
        };
        return new(sign, "game_txt_common_pickup", "bag");
    }

    public override string? OnAvatar(IMission mission)
    {
        var order = (MissionBean)mission;
        // While the order waits, a tap only opens the queue; the delivery starts once the wait is
        // over.
        if (order.IsWaiting())
        {
            MissionQueuePanel.Create(order);
            return "AvatarClick";
        }
        KivoAudio.PlaySound(KivoAudioID.Mision_Pickup_Click_111);
        KivoMainController.PopManager.CloseCovered(); // a popup that is just going would bring it back
        InherentControl.UnLoad(HomeState.Delivery);
        StetControl.UnLoad();
        MissionDelivery.StartDelivery(order);
        return "AvatarPickUp";
    }

    /// <summary>
    /// An accepted order needs its energy paid or affordable. For a waiting one, a purse of 1000
    /// allows a delivery price of up to 100. Anything else can go on at once.
    /// </summary>
    public override bool CanGoOn(IMission mission) =>
        mission switch
        {
            MissionBean { State: MissionState.Accepted } => CanPay(
                mission,
                MissionEnergy.OfClient(Game)
            ),
            MissionBean order when order.IsWaiting() => DeliveryPrice.Of(order.TimeLeft(), false)
                <= Game.RoleProfileUnit.MainRoleCurrencyAmount / Impatience,
            _ => true,
        };

    /// <summary>
    /// The answer is reported either way, but the start only when energy was taken. After a "later"
    /// it returns false, which sends the player back to the home screen.
    /// </summary>
    public override bool Proceed(IMission mission, bool now)
    {
        Report("immediate", now);
        if (mission.isCostedEnergy)
            DDNA.Send(DDNAType.missionStarted);
        return now && Enter(KivoSceneID.Catalogs);
    }
}
