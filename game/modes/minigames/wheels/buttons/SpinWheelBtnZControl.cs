namespace Hemline;

/// <summary>The golden wheel's button for the store group Z, which has no other wheel.</summary>
public sealed class SpinWheelBtnZControl : HomeRightBaseButtonControl
{
    public override void UpdateState()
    {
        ChangeSelfActiveState(GameGlobalData.IAP_Z);
        base.UpdateState();
    }

    protected override void OnClick() => GamePremiumWheelZPopup.Create(KivoStoreID.Wheel);
}
