/*
 * Carries the state of the lessons into the cross-device save and back. Both directions walk
 * SharedLessons, so a lesson is known only by its place in that list: dataToCdp writes a mark for
 * each place, and dataFromCdp runs the End action of each place marked as over. Those actions pass
 * save: false, so storing the changed state is left to the caller.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDFirstFlowUnit : ICdpPart
{
    /// <summary>
    /// Index 6 is the entry in SharedLessons that does nothing. A list of 8 reaches from the selfie
    /// lesson to the pick-style lesson.
    /// </summary>
    const int Over = 100,
        CoverShootPlace = 6,
        OldestCount = 8;

    /// <summary>The lessons stand in this order in a save. The photo shoot's place holds its step, and no mark.</summary>
    (bool IsOver, Action End)[] SharedLessons =>
        [
            (isSelfieOver, () => ChangeSeflieState(SeflieFistFlowStep.Finish, save: false)),
            (isAccOver, () => ChangeAccState(AccFistFlowStep.Finish, save: false)),
            (
                isCollectionOver,
                () => ChangeCollectionState(CollectionFistFlowStep.Finish, save: false)
            ),
            (isCoverOver, () => ChangeCoverState(save: false)),
            (isUnlcokOver, () => ChangeUnlockState(UnlockFistFlowStep.Finish, save: false)),
            (isMissionGuideOver, () => SetMissionGuideOver(save: false)),
            (false, static () => { }),
            (IsPickStyleOver, () => ChangePickStyleState(save: false)),
            (
                GLDStateModel.BagMinigameData.IsFirstFlowShowed,
                () => GLDStateModel.BagMinigameData.IsFirstFlowShowed = true
            ),
            (IsClothingUnlockOver, () => ChangeClothingUnlocState(save: false)),
            (isColorBottleOver, () => ChangeColorBottleState(save: false)),
            (IsQuickStyleOver, () => ChangeQuiStyleState(save: false)),
        ];

    public void dataToCdp(GLDtoCDPData data)
    {
        data.guides =
        [
            .. SharedLessons.Select(static lesson => lesson.IsOver ? Over : GLDtoCDPData.Absent),
        ];
        // Must follow the list above, which puts Absent in this place.
        data.guides[CoverShootPlace] = Settings.GetInt(CoverShootKey);
    }

    /// <summary>A lesson that is over here stays over.</summary>
    public void dataFromCdp(GLDtoCDPData data)
    {
        if (data.guides.Count < OldestCount)
            return;
        // Zip stops at the shorter list: a save with 8 marks leaves the last four lessons as they
        // are.
        foreach (var (mark, lesson) in data.guides.Zip(SharedLessons))
            if (mark == Over)
                lesson.End();
        // Unlike the lessons, this step is overwritten with whatever the save holds, even an
        // earlier one.
        Settings.Set(CoverShootKey, data.guides[CoverShootPlace]);
    }
}
