namespace Hemline;

/// <summary>Says why the game would like to send notifications, before the system asks for leave.</summary>
public sealed class PrevNotificationPanel : GameGenericPopupBase
{
    const float RegisterAfter = .5f;

    [Bind]
    Button m_BtnConfirm = null!;

    Action? endAction;

    /// <param name="endAction">Runs once when the panel is gone, whichever way it was closed.</param>
    public static PrevNotificationPanel Create(Action? endAction)
    {
        var panel = ShowPopup<PrevNotificationPanel>("Prefab_PreNotificationPanel")!;
        panel.endAction = endAction;
        return panel;
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (GameDebugAutoMission.IsAuto)
            OnConfirm();
    }

    void OnConfirm()
    {
        m_BtnConfirm.Interactable = false;
        Tween.Call(KivoMainController.Instance, RegisterAfter, Register); // the panel is gone by then
        CloseBtnClick();
    }

    static void Register()
    {
        var game = GameGLDControl.Instance!;
        game.gldStateModel.OtherData.IsReqedNotification = true;
        game.SaveState();
        KivoMainController.PluginManager.RegisterNotifications();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        endAction?.Invoke();
        endAction = null;
    }
}
