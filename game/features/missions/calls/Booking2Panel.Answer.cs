/*
 * Turns the answer to a call into a stored job and a next screen. Accept hands the job to the unit
 * or list for its kind and refuses what is not new; Proceed picks the scene after hanging up,
 * mostly through Enter. m_IsSure splits both: true starts the job now, false keeps it for later.
 * Kinds without a case in Proceed lead back to the home screen.
 */
namespace Hemline;

/// <summary>What the answer makes of each kind of call.</summary>
public sealed partial class Booking2Panel
{
    List<SelfieBean> Selfies => gldControl.gldStateModel.MissionData.CurSelfieMissionBeans;

    /// <summary>
    /// An order is known by its MissionID, while a single stored selfie blocks the next one. For
    /// the rest it is enough that there is a mission; null answers false.
    /// </summary>
    bool IsNew =>
        mission switch
        {
            MissionBean => gldControl.MissionUnit.GetMissionBean(mission.MissionID) is null,
            SelfieBean => Selfies.Count == 0,
            _ => mission is not null,
        };

    /// <summary>False when the player has this job already.</summary>
    bool Accept()
    {
        // This also stops a null mission, on which the lines below rely.
        if (!IsNew)
            return false;
        // An OutfitBean keeps its isLater untouched, and for OotdBean and LongEvent it becomes
        // false even when the answer is "later".
        if (mission is not OutfitBean)
            mission!.isLater = !m_IsSure && mission is not (OotdBean or LongEvent);
        if (mission is CoverBean or PickStyleBean or QuickStyleBean)
            mission.isFlyedAvatar = m_IsSure;
        switch (mission)
        {
            case MissionBean order:
                Accept(order);
                break;
            case SelfieBean selfie:
                Accept(selfie);
                break;
            case TimeLimitBean show:
                show.IsLater = !m_IsSure;
                gldControl.TimeLimitUnit.AcceptTimeLimitBean(show, true);
                break;
            case CoverBean cover:
                gldControl.CoverUnit.AcceptCoverBean(cover, true);
                break;
            case PickStyleBean pick:
                gldControl.PickStyleUnit.AcceptBean(pick, true);
                break;
            case QuickStyleBean quick:
                gldControl.QuickStyleUnit.AcceptBean(quick, true);
                break;
            case OotdBean ootd:
                gldControl.OotdUnit.AcceptOotdBean(ootd, true);
                break;
            case OutfitBean battle:
                gldControl.OutfitUnit.AcceptOutfitBean(battle, true);
                break;
            case FashionTourBean tour:
                gldControl.FashionTourUnit.AcceptBean(tour, true);
                break;
            case ColoringBean coloring:
                coloring.CurPictureBean = null;
                gldControl.ColoringUnit.AcceptBean(coloring, true);
                break;
        }
        return true;
    }

    void Accept(MissionBean order)
    {
        var timers = gldControl.TimerUnit;
        order.State = MissionState.Accepted;
        // The timer's number comes first, as the caption is set under it. Without a config the
        // interval below is zero seconds.
        order.TimerID = timers.GetIdleMissionTimerID();
        timers.SetMissionTimerText(
            order.TimerID,
            Language.Get(order.ClientBean?.ClientFirstName ?? "")
        );
        order.Timer?.ChangeInterval(
            TimeSpan.FromSeconds(order.ConfigBean?.ExpiredTime ?? 0),
            false
        );
        gldControl.MissionUnit.AddNewMission(order);
        // Asked once the order is in; when no further order comes of it, the likes phone is
        // wanted.
        if (gldControl.MissionUnit.CreateMissionBean() is null)
            gldControl.gldStateModel.IsNeedLikePhone = true;
    }

    void Accept(SelfieBean selfie)
    {
        selfie.State = SelfieState.Accepted;
        // Only the first brand is kept: [7, 3, 9] becomes [7] with SelectBrandID 7. An empty or
        // missing list is left alone.
        if (selfie.BrandIds is [int brand, ..])
        {
            selfie.BrandIds = [brand];
            selfie.SelectBrandID = brand;
        }
        Selfies.Add(selfie);
        if (gldControl.FirstFlowUnit.isSelfieOver)
            return;
        DDNA.TutorialStep("Selfie", 1, "selfie_tutorial_start");
        gldControl.FirstFlowUnit.ChangeSeflieState(SeflieFistFlowStep.Booking, true);
    }

    /// <summary>Before the popup of a mode that has one.</summary>
    static void Introduce(IMission mission)
    {
        // Proceed has no case of its own for ColoringBean, so its start is reported here.
        if (mission is ColoringBean)
        {
            DDNA.Send(DDNAType.missionStarted);
            GameGlobalData.IsSessionColoringHelpShowed = true;
        }
        DDNA.Click(mission is LongEvent ? $"{mission.missionType}" : "#OOTD Challenge", Place);
    }

    /// <summary>After hanging up. False: back to the home screen.</summary>
    bool Proceed()
    {
        switch (mission)
        {
            case MissionBean:
                return Enter(KivoSceneID.Catalogs, "immediate");
            case TimeLimitBean:
                return Enter(KivoSceneID.TimeLimit, "view event");
            case CoverBean:
                if (m_IsSure)
                    GlobalData.CurCoverMode = CoverDesignMode.Main;
                return Enter(KivoSceneID.CoverDesign, "start");
            case PickStyleBean:
                return Enter(KivoSceneID.PickStyle, "start");
            case QuickStyleBean quick:
                // Enter reports a start for MissionBean and PickStyleBean alone, so this one goes
                // out from here with its time limit.
                DDNA.Send(
                    DDNAType.missionStarted,
                    new()
                    {
                        ["attemptNumber"] = 1,
                        ["missionTime"] = quick.ConfigBean?.TimeLimitSec,
                    }
                );
                return Enter(KivoSceneID.QuickStyle, "start");
            case SelfieBean:
                if (m_IsSure)
                    ModeScreens.Open(mission);
                return m_IsSure;
            // This start type answers true without entering a scene, so the player is not sent
            // back to the home screen.
            case OotdBean { startType: 1 }:
                return true;
            case OotdBean:
                // Accept does not set this flag for OotdBean, so it is set and saved here.
                mission.isFlyedAvatar = true;
                gldControl.SaveState();
                return false;
            default:
                return false;
        }
    }

    /// <summary>
    /// Reports the answer, either the given word or "later", and enters the scene only when the
    /// player is sure. Proceed passes the result on as its own.
    /// </summary>
    bool Enter(KivoSceneID scene, string yes)
    {
        DDNA.Click(m_IsSure ? yes : "later", Place);
        if (mission is (MissionBean or PickStyleBean) and { isCostedEnergy: true })
            DDNA.Send(DDNAType.missionStarted);
        if (!m_IsSure)
            return false;
        if (mission is not QuickStyleBean)
            DDNAView.SceneEnterSource = nameof(DDNASceneName.home_scene);
        KivoMainController.EnterScene(scene);
        return true;
    }
}
