namespace Hemline;

/// <summary>A word of praise for a finished shoot. It pays nothing, and only the cheat panel opens it.</summary>
public sealed class CovershootRewardPopup : GameGenericPopupBase
{
    public static CovershootRewardPopup? Create() =>
        MBPopup.Create<CovershootRewardPopup>(nameof(CovershootRewardPopup));
}
