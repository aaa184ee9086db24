/*
 * Reads and moves the progress of the tutorial lessons, which is kept in GLDStateModel and
 * GLDStateModel2 and not in this class. Most moves go through Change, which refuses a repeated
 * step and any step after the last one, and tells the caller whether something changed, so that
 * follow-up work such as analytics runs only then. The save flag lets a caller make several
 * changes and store them together. SkipAll and SkipFtue jump to the end instead; SkipFtue also
 * settles the gift, the reward queue and the guide mission.
 */
namespace Hemline;

/// <summary>
/// The lessons: how far each one is. A lesson that is over takes no more steps, and a step that is reached already changes nothing.
/// </summary>
public sealed partial class GameGLDFirstFlowUnit : GameGLDControlUnitBase
{
    const string CoverShootKey = "CoverShootGuideStep";
    /// <summary>
    /// Added once to the currency and once to the likes, so skipping gives 50 of each.
    /// </summary>
    const int GiftOfSkipping = 50;

    protected override string Key => "GameGLDFirstFlowUnit";

    FirstFlowData Data => GLDStateModel.FirstFlowData;

    /// <summary>
    /// Worked out from the state at each read, as are the flags below, so a check made right after
    /// an assignment already sees the new step.
    /// </summary>
    public FistFlowStep CurFistFlowStep => GLDStateModel.FirstFlowStateFlags;
    public bool isOver => CurFistFlowStep == FistFlowStep.Finish;
    public SeflieFistFlowStep CurSeflieFistFlowStep => GLDStateModel.SelfieFirstFlowStateFlags;
    public bool isSelfieOver => CurSeflieFistFlowStep == SeflieFistFlowStep.Finish;
    public bool isMissionGuideOver => Data.isGuideMission;
    public CollectionFistFlowStep CurCollectionFistFlowStep => Data.collectionFirstFlowStateFlags;
    public bool isCollectionOver => CurCollectionFistFlowStep == CollectionFistFlowStep.Finish;
    /// <summary>
    /// Lives in the second state model, which is why ChangeFestivalState stores it with SaveState2.
    /// </summary>
    public FestivalFistFlowStep festivalGuideCollectionFistFlowStep =>
        GLDStateModel2.FestivalData.FestivalGuideState;
    public bool isFestivalCollectionOver =>
        festivalGuideCollectionFistFlowStep == FestivalFistFlowStep.Finish;
    public AccFistFlowStep CurAccFistFlowStep => Data.AccState;
    public bool isAccOver => CurAccFistFlowStep == AccFistFlowStep.Finish;
    public UnlockFistFlowStep CurUnlockFistFlowStep => Data.UnlockState;
    public bool isUnlcokOver => CurUnlockFistFlowStep == UnlockFistFlowStep.Finish;

    /// <summary>The lesson is over, too, when the piece that it is about has no variants to open.</summary>
    public bool isColorBottleOver =>
        Data.ColorBottleState == 1
        || !Owner.ColorFeatureUnit.IsColorFeature(GameGLDConfig.COLOR_BOTTLE_GUIDE_DRESS);
    public bool isCoverOver => Data.CoverGuide == 1;
    public bool IsPickStyleOver => Data.PickStyleGuide == 1;
    public bool IsQuickStyleOver => Data.QuickStyleGuide == 1;
    public bool IsClothingUnlockOver => Data.clothingUnlock == 1;
    public InsertFlowStep CurInsertStep => Data.InsertStep;
    public bool isInsertOver => CurInsertStep == InsertFlowStep.Catalog_Payed;
    public FirstCharacterCustomizationStep CurCharacterCustomizationStep =>
        Data.CharacterCustomizationStep;
    public bool IsCharacterCustomizationOver =>
        CurCharacterCustomizationStep == FirstCharacterCustomizationStep.MakeupEnd;
    public FirstColoringStep CurColoringStep => Data.ColoringStep;
    public bool IsColoringOver => CurColoringStep == FirstColoringStep.Finish;

    /// <summary>The first promotion is due, and explains itself.</summary>
    public bool IsSelfieFirstDialog() =>
        Owner.MissionUnit.GetCurLevel() >= GameGLDConfig.SELFIE_START_LEVEL
        && CurSeflieFistFlowStep == SeflieFistFlowStep.None;

    public void ChangeState(FistFlowStep step)
    {
        // Steps are compared for equality only, not for order: until Finish is reached, an earlier
        // step is accepted too.
        if (isOver || step == CurFistFlowStep)
            return;
        GLDStateModel.FirstFlowStateFlags = step;
        // The guard above has ruled out a lesson that was already over, so this is true only on
        // the move to Finish, and the closing work runs once.
        if (isOver)
        {
            Owner.FinishFirstTimeFlow();
            DDNA.TutorialStep("FTUE", 8, "finish_first_tutorial");
        }
        // Comes after FinishFirstTimeFlow and, unlike in the other lessons, cannot be put off by
        // the caller.
        Owner.SaveState();
    }

    /// <summary>
    /// Keeps the same rule as Change, written out for this one flag.
    /// </summary>
    public void ChangeSeflieState(SeflieFistFlowStep step, bool save)
    {
        if (isSelfieOver || step == CurSeflieFistFlowStep)
            return;
        GLDStateModel.SelfieFirstFlowStateFlags = step;
        SaveIf(save);
    }

    public void SetMissionGuideOver(bool save)
    {
        // There is no guard here: a repeated call sets the same value and still passes the save
        // flag on.
        Data.isGuideMission = true;
        SaveIf(save);
    }

    public void ChangeCollectionState(CollectionFistFlowStep step, bool save) =>
        Change(ref Data.collectionFirstFlowStateFlags, step, CollectionFistFlowStep.Finish, save);

    public void ChangeFestivalState(FestivalFistFlowStep step)
    {
        // Passes save: false because this step belongs to the second state model; that one is
        // stored below, and only when the step changed.
        if (
            Change(
                ref GLDStateModel2.FestivalData.FestivalGuideState,
                step,
                FestivalFistFlowStep.Finish,
                save: false
            )
        )
            Owner.SaveState2();
    }

    public void ChangeAccState(AccFistFlowStep step, bool save)
    {
        // A refused step ends here, so it is not reported again. Loading a cross-device save that
        // ends this lesson does pass, and reports its end.
        if (!Change(ref Data.AccState, step, AccFistFlowStep.Finish, save))
            return;
        if (step == AccFistFlowStep.Category)
            DDNA.TutorialStep("Accessory", 2, "Accessory_tutorial_select_category");
        else if (isAccOver)
            DDNA.TutorialStep("Accessory", 3, "Accessory_tutorial_end");
    }

    public void ChangeUnlockState(UnlockFistFlowStep step, bool save) =>
        Change(ref Data.UnlockState, step, UnlockFistFlowStep.Finish, save);

    public void ChangeColorBottleState(bool save)
    {
        // The lesson also counts as over when the guide's piece has no colour feature. Then the
        // stored state stays as it is and nothing is reported.
        if (!isColorBottleOver && Change(ref Data.ColorBottleState, 1, 1, save))
            DDNA.TutorialStep("ColorBottle", 2, "ColorBottle_tutorial_end");
    }

    /// <summary>
    /// With 1 as both the step and the last step, the first call moves 0 to 1 and later calls
    /// change nothing. The other lessons with a single step work the same way.
    /// </summary>
    public void ChangeCoverState(bool save) => Change(ref Data.CoverGuide, 1, 1, save);

    public void ChangePickStyleState(bool save) => Change(ref Data.PickStyleGuide, 1, 1, save);

    public void ChangeQuiStyleState(bool save) => Change(ref Data.QuickStyleGuide, 1, 1, save);

    public void ChangeClothingUnlocState(bool save)
    {
        if (Change(ref Data.clothingUnlock, 1, 1, save))
            DDNA.TutorialStep("clothingUnlock", 1, "finish_clothing_unlock");
    }

    public void ChangeInsertState(InsertFlowStep step, bool save) =>
        Change(ref Data.InsertStep, step, InsertFlowStep.Catalog_Payed, save);

    public void ChangeCharacterCustomizationState(
        FirstCharacterCustomizationStep step,
        bool save
    ) =>
        Change(
            ref Data.CharacterCustomizationStep,
            step,
            FirstCharacterCustomizationStep.MakeupEnd,
            save
        );

    public void ChangeColoringState(FirstColoringStep step, bool save) =>
        Change(ref Data.ColoringStep, step, FirstColoringStep.Finish, save);

    /// <summary>
    /// Takes the field by reference and so writes straight into the state. For example, with
    /// current and last both Finish, any step returns false and nothing is saved.
    /// </summary>
    bool Change<T>(ref T current, T step, T last, bool save)
        where T : struct
    {
        if (current.Equals(step) || current.Equals(last))
            return false;
        current = step;
        SaveIf(save);
        return true;
    }

    /// <summary>Ends all lessons; the small ones count as over too.</summary>
    public void SkipAll()
    {
        // Returns early when the first tutorial is over already; the assignments below still run.
        // They bypass the Change methods, so they send no analytics and save nothing: the caller
        // has to save.
        SkipFtue();
        Data.InsertStep = InsertFlowStep.Catalog_Payed;
        Data.AccState = AccFistFlowStep.Finish;
        Data.UnlockState = UnlockFistFlowStep.Finish;
        Data.ColorBottleState = Data.clothingUnlock = 1;
        GLDStateModel.SelfieFirstFlowStateFlags = SeflieFistFlowStep.Finish;
    }

    /// <summary>The player knows it all: the first order counts as done.</summary>
    public void SkipFtue()
    {
        // Keeps the gift from being paid twice, since the next line makes isOver true.
        if (isOver)
            return;
        ChangeState(FistFlowStep.Finish);
        Owner.RoleProfileUnit.IncreaseMainRoleCurrency(GiftOfSkipping, save: true);
        Owner.RoleProfileUnit.IncreaseMainRoleLikesAmount(GiftOfSkipping, save: true);
        // Empties the queue and sets its saved level to 0. The next AddReward therefore begins at
        // level 2 again, so this has to stand before the level check at the end.
        MBLURewardData.Instance.ClearReward();
        SetMissionGuideOver(save: true);
        // This step is kept in the settings, not in the state; dataToCdp sends it along from
        // there.
        Settings.Set(CoverShootKey, 1);
        Owner.SpecialOfferUnit.StartNewInterval(GameGLDConfig.FIXED_SPECIAL_TIMER_INTERVAL);
        var missions = Owner.MissionUnit;
        missions.RemoveMission(GameGLDConfig.MISSION_ID_GUIDE, true);
        missions.MarkFinished(GameGLDConfig.MISSION_ID_GUIDE);
        // Last, so that the check already finds the guide mission removed and marked as finished.
        missions.CheckLevelup();
    }
}
