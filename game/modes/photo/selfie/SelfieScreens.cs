/*
 * Connects promotions with the phone, the order book and the home screen. SelfieScreens creates a
 * promotion, writes its call, accepts it and shows its progress by its State, and Show starts the
 * run in SelfieControl. SelfieFeature covers the way back from the shelf: a flag set there makes
 * Continue start the first accepted promotion at home.
 */
namespace Hemline;

/// <summary>A promotion's call and its page in the order book hand over to the selfie.</summary>
sealed class SelfieScreens : ModeScreens
{
    const string Lines = "game_txt_selfie_dialog_";

    public override MissionType Mode => MissionType.Selfie;

    public override string Called(IMission mission) => "game_txt_promotion_deal";

    public override bool MakesWayForPromotions => false;

    static List<SelfieBean> Accepted => Game.gldStateModel.MissionData.CurSelfieMissionBeans;

    public override IMission? Create(int number) => Game.MissionUnit.CreateSelfieMissionBean();

    /// <summary>The first promotion is explained at length.</summary>
    public override CallScript? Script(IMission mission)
    {
        bool isKnown = Game.gldStateModel.MissionData.isAcceptedSelfieMission;
        var script = CallScript.Talk(
            Language.Get("game_txt_npc_quennic"),
            isKnown
                ? [string.Format(Language.Get(Lines + "npc1"), ((SelfieBean)mission).BrandIdsDesc)]
                : [Lines + "npc2", Lines + "npc3", Lines + "npc4"],
            Lines + "player1",
            "game_txt_common_selfie"
        );
        // Index ^2 is the line before the last. The changed copy that "with" makes has to be put
        // back into the list to count.
        if (!isKnown)
            script.Lines[^2] = script.Lines[^2] with { IsAnsweredAtOnce = true };
        return script;
    }

    /// <summary>A designer calls in person.</summary>
    public override PhoneCaller Caller(IMission mission, string name) =>
        new(GameRoleID.MaleDesigner, name);

    /// <summary>
    /// Counts as new only while no promotion has been accepted.
    /// </summary>
    public override bool IsNew(IMission mission) => Accepted.Count == 0;

    public override void Accept(IMission mission, bool now)
    {
        var selfie = (SelfieBean)mission;
        selfie.isLater = !now;
        // The first brand is passed along at acceptance, so BrandIds must not be empty.
        Game.MissionUnit.AcceptSelfie(selfie, selfie.BrandIds[0]);
        if (Game.FirstFlowUnit.isSelfieOver)
            return;
        DDNA.TutorialStep("Selfie", 1, "selfie_tutorial_start");
        Game.FirstFlowUnit.ChangeSeflieState(SeflieFistFlowStep.Booking, save: true);
    }

    public override bool HasPage(IMission mission) => true;

    public override AvatarFace Face(IMission mission)
    {
        // Accepted means the photos are still to be taken. SelfieControl sets Selfie when one is
        // posted and starts the timer, hence the countdown. Every other state shows as due.
        var sign = ((SelfieBean)mission).State switch
        {
            SelfieState.Accepted => AvatarSign.None,
            SelfieState.Selfie => AvatarSign.Countdown,
            _ => AvatarSign.Due,
        };
        return new(sign, "game_txt_common_collect", "cash");
    }

    public override string OnAvatar(IMission mission)
    {
        base.OnAvatar(mission);
        return mission is SelfieBean { State: SelfieState.Selfie }
            ? "selfieCoolOff"
            : "selfieStartMission";
    }

    /// <summary>
    /// Without a timer the comparison is null against false, which gives true, so a promotion that
    /// has not begun to wait can go on. Only a timer still running holds it back.
    /// </summary>
    public override bool CanGoOn(IMission mission) => mission.Timer?.IsTargetReached != false;

    /// <summary>
    /// When the player puts it off, nothing opens and the result is false.
    /// </summary>
    public override bool Proceed(IMission mission, bool now)
    {
        if (now)
            Open(mission);
        return now;
    }

    protected override void Show(IMission mission, Action? closed) =>
        SelfieControl.StartSelfie((SelfieBean)mission);
}

/// <summary>A promotion that was accepted at the brand shelf begins as soon as the player is home.</summary>
sealed class SelfieFeature : HomeFeature
{
    public override void Plug(HomeHooks home)
    {
        home.Resumes[HomeResume.Selfie] = Continue;
        home.SelfieHint = static () => SelfieIconShakeGuide.Create();
    }

    static bool Continue(HomeLoadControl home)
    {
        var data = GameGlobalData.Instance!;
        var accepted = GameGLDControl.Instance!.gldStateModel.MissionData.CurSelfieMissionBeans;
        bool isWanted = data.IsNeedContinueSelfie;
        // Cleared before the checks, so one request starts at most one selfie, and a request that
        // finds no accepted promotion does not linger until a later visit home.
        data.IsNeedContinueSelfie = false;
        if (!isWanted || accepted is not [var selfie, ..])
            return false;
        SelfieControl.StartSelfie(selfie);
        return true;
    }
}
