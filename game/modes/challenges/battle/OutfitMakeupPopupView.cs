namespace Hemline;

/// <summary>The make-up table before a battle. The back key cancels it.</summary>
public sealed class OutfitMakeupPopupView : ChallengeMakeupPopup
{
    public const string Key = "OutfitMakeupPopup";

    protected override MakeupCategoryButton.Type TabType => MakeupCategoryButton.Type.Outfit;
    protected override string ButtonId => "Makeup_Outfit";
    protected override string ConfirmKey => "Venue";

    public static OutfitMakeupPopupView? Create() => MBPopup.Create<OutfitMakeupPopupView>(Key);

    /// <summary>The board shows her portrait, so that is taken anew.</summary>
    protected override void SaveMakeupDatas(MakeupLook look)
    {
        base.SaveMakeupDatas(look);
        GlobalData.roleAvatar.Live()?.Destroy();
        GlobalData.roleAvatar = GLDControl.RoleProfileUnit.SnapshotRoleAvatar(m_Role, "standby");
        GlobalData.roleAvatarLook = null;
    }
}
