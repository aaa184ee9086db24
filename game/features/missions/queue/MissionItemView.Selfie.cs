/*
 * Pays out a selfie from its avatar on the strip. The CollectSelfieMission signal runs
 * CollectSelfieReward, which takes back the lent clothes, books the prizes and finishes the
 * mission together, then reports and lets the prizes fly. SelfieFinish destroys the avatar after
 * the flight. The shared flag IsSelfieRewardInProcess turns away a second collection in the
 * meantime.
 */
namespace Hemline;

/// <summary>A selfie's avatar pays its reward when the queue's button asks for it.</summary>
public sealed partial class MissionItemView
{
    [Inject]
    InherentData InherentData = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    KivoDressStateModel dressStateModel = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData.CollectSelfieMission, CollectSelfieReward);
    }

    protected override void RemoveListeners()
    {
        // An avatar that goes in mid-flight must not leave the shared flag set, or later rewards
        // would be refused.
        GlobalData.IsSelfieRewardInProcess = false;
        base.RemoveListeners();
    }

    /// <summary>An older career's promotion may still name several brands. The last one stays.</summary>
    void KeepOneBrand(SelfieBean selfie)
    {
        if (selfie is { BrandIds.Count: 1, SelectBrandID: not -1 })
            return;
        // Brands 3, 5, 8 with no choice (-1) become just 8, and 8 is chosen; an empty list leaves
        // the choice at -1.
        selfie.BrandIds = [.. selfie.BrandIds.TakeLast(1)];
        if (selfie.SelectBrandID == -1)
            selfie.SelectBrandID = selfie.BrandIds.FirstOrDefault(-1);
        GLDControl.SaveState();
    }

    void CollectSelfieReward()
    {
        if (MissionData is not SelfieBean selfie || GlobalData.IsSelfieRewardInProcess)
            return;
        // Worked out before the watched flag is cleared below: 200 coins pay 400 after the video,
        // otherwise 200.
        int cash = selfie.RewardCoins * (selfie.IsSelfieRvWatched ? 2 : 1),
            likes = selfie.ConfigData?.postLikes ?? 0;
        var prizes = new Prizes { Prize.Cash(cash), new LikesPrize(likes) };
        // Only shrunk out of sight: the node is still needed until the prizes have landed.
        Node.Scale = default;
        GameGlobalData.IsSelfieAvailable = selfie.IsSelfieRvWatched = false;
        GLDControl.Together(() =>
        {
            Undress(); // first: the likes bring the level bar, which looks whether her portrait is still true
            prizes.Book();
            GLDControl.MissionUnit.FinishSelfieMission();
            GLDControl.AchievementUnit.ChangeProgress(
                AchievementType.SelfieMission,
                null,
                save: true
            );
        });
        DDNA.Transaction(
            new(false, null, new DDNAVirtual(cash, DDNAVirtualName.cash), "Selfie_Collect")
        );
        Report("xpPoints", likes);
        Report("cash", cash);
        DDNA.Send(DDNAType.missionCompleted);
        GlobalData.CurMission = null;
        GlobalData.IsSelfieRewardInProcess = true;
        prizes.Fly(KivoMainController.Canvas_UI, SelfieFinish);
    }

    /// <summary>The brand's clothes were only lent: everybody wears her own again.</summary>
    void Undress()
    {
        // The role now on stage is left out here and reset through ResetEmployeeDress below.
        foreach (var (key, employee) in GLDControl.CharacterUnit.EmployeeBeans)
            if (key != roleControl.CurRole?.DressRecordKey)
                dressStateModel.UpdateRoleDressItems(key, [.. employee.roleCurDressIds]);
        if (roleControl.CurRole is { } me)
            GLDControl.CharacterUnit.ResetEmployeeDress(me, null);
    }

    static void Report(string item, int amount) =>
        DDNA.Achievement("SelfieMissionCompleted", item, amount);

    void SelfieFinish()
    {
        GlobalData.IsSelfieRewardInProcess = false;
        Node.Live()?.Destroy();
    }
}
