namespace Hemline;

/// <summary>Buttons that mean the same in every screen. Others are told apart by a key.</summary>
public enum KivoUIButtonID
{
    None = 0,
    Common_Back,
    Common_Ok,
    Common_Complete,
    Common_Next,
    Popup_Close = 100,
    Popup_Save,
    Map_Ranking = 302,
    Map_DailyBonus,
    Map_Role,
    Map_Coupon,
    Map_Btn_MoreApps = 310,
    Map_Btn_Store,
    Map_Btn_Contest,
}
