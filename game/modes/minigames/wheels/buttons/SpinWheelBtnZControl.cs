namespace Hemline;

/// <summary>The golden wheel's button for the store group Z, which has no other wheel.</summary>
public sealed class SpinWheelBtnZControl : HomeRightBaseButtonControl
{
    protected override void InitData()
    {
        base.InitData();
        ChangeSelfActiveState(GameGlobalData.IAP_Z);
    }

    protected override void OnClick() => GamePremiumWheelZPopup.Create(KivoStoreID.Wheel);
}
