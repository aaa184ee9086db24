namespace Hemline;

/// <summary>Ends its own node: for buttons and the events of clips.</summary>
public sealed class DestroySelf : Component
{
    public void KillPopup() => Node.Destroy();
}

/// <summary>Shares a picture with words from the game's parameters.</summary>
public sealed class ShareButtonView : MainView
{
    [Inject]
    IShareService? shareService;

    [Inject]
    GeneralParameterConfigModel? parameters;

    [Inject]
    NetworkCheck? networkCheck;

    public void OnClick()
    {
        logger.Log(Tag, nameof(OnClick));
        if (networkCheck?.HasInternetConnection() != true)
            networkCheck?.ShowNoConnectionPopup();
        else
            shareService?.ShareWithImage(
                Text("ShareSubject"),
                Text("ShareBodyText"),
                Text("GooglePlayAppStoreUrl"),
                Text("ShareHeadLine")
            );
    }

    string Text(string id) => parameters?.GetString(id, "") ?? "";
}

/// <summary>A panel inside a screen that comes and goes by its animator, without being a popup.</summary>
public sealed class InnerPopUpOpenClose : MainView
{
    [Inject]
    InnerPopUpHideHudElementsSignal? hideHudElementsSignal;

    public Node? maskObject;
    public bool hideHudElements;

    public void OpenPanel() => Show(true);

    public void ClosePanel() => Show(false);

    void Show(bool open)
    {
        Node.Get<Animator>()?.Trigger(open ? "openPanel" : "closePanel");
        if (maskObject is not null)
            maskObject.Active = open;
        if (hideHudElements)
            hideHudElementsSignal?.Dispatch(open);
    }
}
