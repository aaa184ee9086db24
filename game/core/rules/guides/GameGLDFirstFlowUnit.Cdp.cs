namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDFirstFlowUnit : ICdpPart
{
    const int Over = 100,
        CoverShootPlace = 6,
        OldestCount = 8;

    /// <summary>The lessons stand in this order in a save. The photo shoot's place holds its step, and no mark.</summary>
    (bool IsOver, Action End)[] SharedLessons =>
        [
            (isSelfieOver, () => ChangeSeflieState(SeflieFistFlowStep.Finish, false)),
            (isAccOver, () => ChangeAccState(AccFistFlowStep.Finish, false)),
            (isCollectionOver, () => ChangeCollectionState(CollectionFistFlowStep.Finish, false)),
            (isCoverOver, () => ChangeCoverState(false)),
            (isUnlcokOver, () => ChangeUnlockState(UnlockFistFlowStep.Finish, false)),
            (isMissionGuideOver, () => SetMissionGuideOver(false)),
            (false, static () => { }),
            (IsPickStyleOver, () => ChangePickStyleState(false)),
            (
                GLDStateModel.BagMinigameData.IsFirstFlowShowed,
                () => GLDStateModel.BagMinigameData.IsFirstFlowShowed = true
            ),
            (IsClothingUnlockOver, () => ChangeClothingUnlocState(false)),
            (isColorBottleOver, () => ChangeColorBottleState(false)),
            (IsQuickStyleOver, () => ChangeQuiStyleState(false)),
        ];

    public void dataToCdp(GLDtoCDPData data)
    {
        data.guides =
        [
            .. SharedLessons.Select(static lesson => lesson.IsOver ? Over : GLDtoCDPData.Absent),
        ];
        data.guides[CoverShootPlace] = Settings.GetInt(CoverShootKey);
    }

    /// <summary>A lesson that is over here stays over.</summary>
    public void dataFromCdp(GLDtoCDPData data)
    {
        if (data.guides.Count < OldestCount)
            return;
        foreach (var (mark, lesson) in data.guides.Zip(SharedLessons))
            if (mark == Over)
                lesson.End();
        Settings.Set(CoverShootKey, data.guides[CoverShootPlace]);
    }
}
