namespace Hemline;

public sealed class MBLURewardPopupView : GameGenericPopupBase
{
    public const string POPUP_KEY = "MBLURewardPopupView";

    public static MBLURewardPopupView? Create() => null;
}
