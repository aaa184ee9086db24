/*
 * Shows the offline notice and reports its impression and close click. Both flags are static, so
 * they outlast a single popup: isOpen keeps scenes from opening a second one, and isSendDDNA
 * silences reports after the first close click.
 */
namespace Hemline;

/// <summary>Holds the player until there is a connection. What happened is counted once for each time offline.</summary>
public sealed class AbtestNoInternetPopup : GameGenericPopupBase
{
    public const string View = "Popup_NoInternet_Abtest";
    const string Name = "forceOnlinePopup";

    static bool isSendDDNA;

    public static bool isOpen { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        isOpen = true;
    }

    protected override void Start()
    {
        base.Start();
        Count(
            "impression",
            Name,
            DDNAView.CurSceneName is "" ? "home_scene" : DDNAView.CurSceneName,
            "popUp"
        );
    }

    public override void CloseBtnClick()
    {
        // Counted before the flag is set, or this click would be dropped as well.
        Count("click", "closeButton", Name, "button");
        isSendDDNA = true;
        base.CloseBtnClick();
    }

    static void Count(string action, string name, string place, string type)
    {
        if (!isSendDDNA)
            DDNA.Ui(action, name, place, type);
    }

    protected override void ClosePopup()
    {
        isOpen = false;
        // Closing while still offline keeps the silence for the next popup; closing online lets
        // counting start again.
        isSendDDNA &= !NetworkCheck.IsOnline;
        base.ClosePopup();
    }

    protected override void OnDestroyed()
    {
        isOpen = false;
        base.OnDestroyed();
    }
}
