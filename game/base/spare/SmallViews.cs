namespace Hemline.Spare;

/// <summary>Ends its own node: for buttons and the events of clips.</summary>
public sealed class DestroySelf : Component
{
    public void KillPopup() => Node.Destroy();
}

// Views may still carry these three; none does anything: a button's sound comes from KivoUINormalButton.

public sealed class ButtonClickSound : View;

public sealed class ButtonClickBasicSound : Component;

public sealed class FixShaderTool : Component;

/// <summary>Shares a picture with words from the game's parameters.</summary>
public sealed class ShareButtonView : MainView
{
    [Inject]
    IShareService? shareService;

    [Inject]
    GeneralParameterConfigModel? generalParameterConfigModel;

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

    string Text(string id) => generalParameterConfigModel?.GetString(id, "") ?? "";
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

/// <summary>A text whose German words need another size.</summary>
public sealed class ZDVGameUILocalizeView : GameUILocalizeView
{
    /// <summary>Below 0: as in all languages.</summary>
    public int m_GermanFontSize = -1;
    float? ownSize;

    protected override void OnLocalize()
    {
        base.OnLocalize();
        if (m_GermanFontSize < 0 || Node.Get<Label>() is not { } label)
            return;
        ownSize ??= label.Size;
        label.Size =
            KivoLanguageSetting.Language == KivoLanguage.German ? m_GermanFontSize : ownSize.Value;
    }
}

public sealed class RequestMultiplayerInviteSignal : Signal;

public sealed class RequestMultiplayerQuickMatchSignal : Signal;

public sealed class RequestMultiplayerWaitingRoomSignal : Signal;
