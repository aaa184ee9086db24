namespace Hemline;

/// <summary>Promotions: the player's own character in the clothes of a brand.</summary>
public sealed partial class GameGLDMissionUnit
{
    const int FirstBrand = 16;
    const int Offered = 9;

    public SelfieBean? CreateSelfieMissionBean()
    {
        if (
            Data.CurSelfieMissionBeans.Count > 0
            || GetCurLevel() < GameGLDConfig.SELFIE_START_LEVEL
        )
            return null;
        var selfie = new SelfieBean
        {
            acceptLevel = GetCurLevel(),
            MissionID = $"S{Data.finishSelfieCount + 1:D5}",
            BrandIds = PromotedBrands(),
        };
        foreach (int brand in selfie.BrandIds)
            selfie.BrandDressIds[brand.ToString()] = ClothesToChooseFrom(brand);
        return selfie;
    }

    /// <summary>Remembered until a promotion is finished, so that the next offer is about the same brand.</summary>
    List<int> PromotedBrands()
    {
        if (!Data.isAcceptedSelfieMission)
            return [FirstBrand];
        if (Data.CurSelfieMissionBrandIds.Count == 0)
        {
            Data.CurSelfieMissionBrandIds =
                Owner.BrandUnit.GetRandomBrandIds(1, true) ?? [FirstBrand];
            Owner.SaveState();
        }
        return Data.CurSelfieMissionBrandIds;
    }

    /// <summary>Nine pieces: of the brand's first category as far as they go, then of the others. Her first clothes come late.</summary>
    List<string> ClothesToChooseFrom(int brand)
    {
        if (Owner.BrandUnit.GetItemData(brand) is not { } row)
            return [];
        var items = Owner.ConfigHolder.GetItemHolders(row.itemIds);
        var first = items.FindAll(item => item.CategoryID == row.CategoryIds.FirstOrDefault());
        Chance.Shuffle(first);
        var basic =
            Owner
                .ConfigHolder.GetRoleHolder(Owner.CharacterUnit.SelectEmployeeBean.RoleConfigId)
                ?.basicItemIds
            ?? [];
        return
        [
            .. first
                .OrderBy(item => basic.Contains(item.id))
                .Concat(items)
                .Select(item => item.id)
                .Distinct()
                .Take(Offered),
        ];
    }

    /// <summary>Files a promotion among the running ones, for one of its brands. The caller saves.</summary>
    public void AcceptSelfie(SelfieBean selfie, int brand)
    {
        selfie.State = SelfieState.Accepted;
        selfie.BrandIds = [brand];
        selfie.SelectBrandID = brand;
        Data.CurSelfieMissionBeans.Add(selfie);
    }

    public SelfieConfigData? GetSelfieConfigData(int level)
    {
        var row = GLDSync.SelfieMission.data.Find(row => row.level == level);
        if (row is null)
            Log.Plain($"GLDMission-> GetSelfieConfigData: level - {level} = null");
        return row;
    }

    /// <summary>A posted selfie gets a free timer, set to its wait; the home screen starts it. While none is free it has none.</summary>
    public void GiveSelfieTimer(SelfieBean selfie)
    {
        selfie.TimerID = Owner.TimerUnit.GetIdleMissionTimerID();
        Owner.TimerUnit.SetSelfieTimerText(selfie.TimerID);
        selfie.Timer?.ChangeInterval(TimeSpan.FromSeconds(selfie.ExpiredTime), false);
    }

    public bool isHasSelfied() =>
        Data.CurSelfieMissionBeans.Exists(selfie => selfie.State == SelfieState.Selfie);

    public void FinishSelfieMission()
    {
        if (Data.CurSelfieMissionBeans.FirstOrDefault() is not { } selfie)
            return;
        Owner.TimerUnit.FinishTimer(selfie.TimerID, save: true);
        Data.isAcceptedSelfieMission = true;
        Data.CurSelfieMissionBeans.Clear();
        Data.finishSelfieCount++;
        Data.CurSelfieMissionBrandIds = [];
        if (
            selfie.photoFileNamePanel is { } panel
            && File.Exists(GameGLDRoleProfileUnit.PhotoFile(panel))
        )
            File.Delete(GameGLDRoleProfileUnit.PhotoFile(panel));
        Owner.SaveState();
        Owner.CountBonusMission();
    }
}
