/*
 * Plays the first order as routines that hand over through the saved step: the meeting ends in
 * Dialoged, the fitting in Fitting and the sale in Saled. ClientEnter builds the client and the
 * talk, which the scenes share until clearCharater takes the client away, so talk may be used only
 * after ClientEnter has run. Since a scene can also be the first one after a restart, it asks for
 * the client itself, and initCharacter reads the step to decide on her outfit and the mannequin.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

// The first client in the shop: she tells her wish, tries the outfit on, and pays. Each scene saves the next step and launches it.
public sealed partial class GuideControl
{
    const string Bubble = "Prefab_GuideDialog";
    const float EntranceSeconds = 1,
        CloseShotSeconds = .8f,
        BehindSaleSeconds = .3f,
        ReturnSeconds = 1,
        OfferPause = .6f; // what she said has an end before the present comes
    /// <summary>
    /// ShowLevelup still books stars at level 2 and leaves at level 3.
    /// </summary>
    const int LastLevelWithStars = 2;

    /// <summary>Who speaks each line: true for the player's character. Further lines are not played.</summary>
    static readonly bool[] meetingSpeakers = [false, true, false, true],
        saleSpeakers = [false, true, false, false];

    [Inject]
    MBFansAddSingal FansAddSingal = null!;

    [Inject]
    HomeHooks hooks = null!;

    MissionBean mission = null!;
    /// <summary>
    /// Null means that no client is in the shop. ClientEnter relies on this to create her only
    /// once, and clearCharater sets it back.
    /// </summary>
    KivoRoleEntity? clientRole;
    ShopTalk talk = null!;

    KivoRoleEntity Employee => roleControl.CurRole!;

    /// <summary>The mannequin comes with the first order. Before that it would crowd the close shots in which the player meets everybody.</summary>
    bool IsShopBare => Flow.CurFistFlowStep <= FistFlowStep.Dialoged;

    /// <summary>The client comes in, unless she is in the shop already.</summary>
    IEnumerator ClientEnter(Vector3 shot, Vector3 angles)
    {
        if (clientRole is not null)
            yield break;
        initCharacter();
        // The glide is not waited for, so the camera moves while she walks in.
        talk.Glide(shot, angles, EntranceSeconds);
        yield return talk.WalkIn();
    }

    void initCharacter()
    {
        clientRole = InherentData.CreateClient(mission)!;
        var client = mission.ClientBean!;
        // Steps are compared by their order in the enum. From Fitting on she has already been
        // dressed, so a client built after a restart gets the order's clothes at once; before that
        // null is passed, and OnStartFitting dresses her.
        var outfit = Flow.CurFistFlowStep >= FistFlowStep.Fitting ? mission.GetAllDressIds() : null;
        GLDControl.CharacterUnit.UpdateClientRole(clientRole, client, outfit);
        Tween
            .RotateLocal(Employee.Node, ShopTalk.EmployeeTurn, EntranceSeconds)
            .Ease(Ease.SineInOut);
        DeliveryAnimations.Begin(Employee);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(Employee);
        talk = new(Employee, clientRole, client.ClientName)
        {
            Mannequin = IsShopBare ? null : GlobalData.MannequinRole.Live(),
        };
    }

    void clearCharater()
    {
        // When a collected sale is resumed, ClientEnter never ran and there is no client to
        // remove. The mannequin and the employee are reset all the same.
        if (clientRole.Live() is { } client)
            roleControl.DestoryMainRole(client.DressRecordKey);
        InherentData.ClientRole = clientRole = null;
        GlobalData.MannequinRole.Live()?.Node.Active = true;
        // Takes back the turn towards the client that initCharacter gave her.
        Employee.Node.Turn = default;
        InherentAnimationData.Idle(Employee);
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(Employee);
    }

    /// <summary>
    /// Empty texts are dropped before the pairing, so speakers go by the position among the
    /// remaining lines. With the speakers false, true, false, the texts "a", "", "b" give "a" to
    /// the client and "b" to the employee. The client must exist, because her role is put into the
    /// pairs here.
    /// </summary>
    List<(KivoRoleEntity Speaker, string Text)> Lines(IEnumerable<string> texts, bool[] speakers) =>
        [
            .. texts
                .Where(static text => !string.IsNullOrEmpty(text))
                .Zip(speakers, (text, isPlayer) => (isPlayer ? Employee : clientRole!, text)),
        ];

    void GoOnTo(FistFlowStep step)
    {
        // The step changes first, so whatever Launch starts already finds the new one.
        Flow.ChangeState(step);
        Launch();
    }

    IEnumerator OnShowDelivery()
    {
        yield return Wait.Frames(2);
        yield return ClientEnter(
            GameGlobalData.CameraTalkNormalPos,
            GameGlobalData.CameraTalkNormalAngle
        );
        HideAvatar();
        talk.UseBubble(Bubble);
        yield return talk.GlideToGuest(CloseShotSeconds);
        var lines = Lines(mission.ConfigBean!.PhoneDialogs, meetingSpeakers);
        foreach (var (i, (speaker, text)) in lines.Index())
        {
            CutToCloseShot(speaker);
            // Only the last line waits for an answer from the player; with four lines that is
            // index 3. The scene cannot reach Dialoged before Ask has ended.
            yield return i < lines.Count - 1
                ? talk.Say(speaker, text)
                : talk.Ask(speaker, text, "game_txt_common_style_her", "");
        }
        talk.DropBubble();
        GoOnTo(FistFlowStep.Dialoged);
    }

    void CutToCloseShot(KivoRoleEntity speaker)
    {
        // The employee gets a cut at each call, also when Sell asks for one. The client gets one
        // only if talk is not filming her already, so her running shot is not broken.
        if (speaker == Employee)
            talk.CutTo(
                speaker,
                GameGlobalData.CameraEmployeePos,
                GameGlobalData.CameraEmployeeAngle
            );
        else if (talk.Filmed != speaker)
            talk.CutTo(
                speaker,
                GameGlobalData.CameraClientPos,
                ShopTalk.PastEmployee(GameGlobalData.CameraClientAngle)
            );
    }

    IEnumerator OnStartFitting()
    {
        yield return ClientEnter(
            GameGlobalData.CameraTalkNearPos,
            GameGlobalData.CameraTalkNearAngle
        );
        // The change of clothes is handed over as a callback, so ShowFitting sets the moment at
        // which it happens.
        yield return talk.ShowFitting(() =>
            GLDControl.CharacterUnit.UpdateClientRole(
                clientRole!,
                mission.ClientBean!,
                mission.GetAllDressIds()
            )
        );
        Log.Plain($"OnStartFitting : {mission.ClientBean!.ClientID}");
        GLDControl.TimerUnit.FinishTimer(mission.TimerID, save: false);
        GoOnTo(FistFlowStep.Fitting);
    }

    /// <summary>A sale that was collected before the game stopped is not made again.</summary>
    IEnumerator OnStartSale()
    {
        yield return Wait.Frames(2);
        if (mission.State != MissionState.Sale)
        {
            yield return ClientEnter(
                GameGlobalData.CameraTalkNearPos,
                GameGlobalData.CameraTalkNearAngle
            );
            yield return TalkOfSale();
            yield return Sell();
        }
        // Runs for a resumed sale too, because the game may have stopped between the payment and
        // the booking of the order. ShowLevelup itself leaves if the order is finished.
        yield return ShowLevelup();
        FinishOver();
    }

    IEnumerator TalkOfSale()
    {
        var bubble = talk.UseBubble(Bubble);
        var lines = Lines(mission.ConfigBean!.DeliveryDialogs, saleSpeakers);
        foreach (var (i, (speaker, text)) in lines.Index())
        {
            // The offer comes before the last line, so of four lines three are said first. With a
            // single line the offer opens the talk, and with none it does not come at all.
            if (i == lines.Count - 1)
            {
                bubble.HideDialog();
                yield return Wait.Seconds(OfferPause);
                yield return ShowSpecialOffer();
            }
            yield return talk.Say(speaker, text);
        }
        talk.DropBubble();
    }

    IEnumerator ShowSpecialOffer()
    {
        // The offer is tried only if its timer exists and is not running; a missing timer fails
        // the pattern. FirstOffer is called only if the offer reports that it was shown.
        if (
            GLDControl.TimerUnit.GetTimerData(GameGLDTimerID.SpecialOffer) is { IsTiming: false }
            && GLDControl.SpecialOfferUnit.ShowSpecialOffer()
        )
            hooks.FirstOffer?.Invoke();
        // Polls once a frame until popup and selfie reward are both done, so the last line is not
        // spoken behind them. If no offer came up, this usually passes at once.
        while (
            KivoMainController.isPopupShowing || GameGlobalData.Instance!.IsSelfieRewardInProcess
        )
            yield return null;
    }

    IEnumerator Sell()
    {
        bool isPaid = false;
        Hud.ChangeProp(UIProp.Cash, true);
        var sale = KivoMainController.ShowPopup<NewSalePanel>(nameof(NewSalePanel))!;
        sale.SetData(mission);
        // Closing the panel does not end the sale yet: it sends the rewards flying, and their
        // callback sets isPaid, for which the last line of this routine waits.
        sale.OnMiddleClose = () => sale.FlyRewards(() => isPaid = true);
        yield return Wait.Seconds(BehindSaleSeconds);
        CutToCloseShot(Employee);
        yield return Wait.Until(() => isPaid);
    }

    /// <summary>The order counts as done and its fans are booked, in one save and only once.</summary>
    IEnumerator ShowLevelup()
    {
        var missions = GLDControl.MissionUnit;
        if (missions.IsFinishedMission(Id))
            yield break;
        DDNA.Send(DDNAType.missionCompleted);
        yield return Wait.Frames(2);
        if (missions.GetCurLevel() > LastLevelWithStars)
            yield break;
        // Read before the order is removed below, and used for the booking, the report and the
        // flying stars alike.
        int stars = mission.ConfigBean!.RewardStars;
        Hud.ChangeProp(UIProp.Level, true);
        GLDControl.Together(() =>
        {
            missions.RemoveMission(Id, false);
            missions.CheckLevelup();
            FansAddSingal.Dispatch(stars);
        });
        DDNA.Achievement("FTUE", "xpPoints", stars);
        bool hasLanded = false; // the level bar says so after the rewards that it opens
        FansStarControl.Create(stars, () => hasLanded = true);
        yield return Wait.Until(() => hasLanded);
    }

    void FinishOver()
    {
        foreach (var avatar in m_MissionParent.Children)
            avatar.Destroy();
        HomeCameraController.Instance?.MoveBack(ReturnSeconds, Ease.CubicIn);
        // Has to come before the step changes, so that the launch of Saled finds no client left
        // from this order.
        clearCharater();
        GoOnTo(FistFlowStep.Saled);
    }
}
