namespace Hemline;

/// <summary>The key that closes popups is easily pressed once too often, so the game asks before it ends.</summary>
public sealed class LeavePopup : GameGenericPopupBase
{
    void OnLeave() => backButtonService?.DefaultBackButtonAction();
}
