using System.Numerics;

namespace Hemline;

/// <summary>
/// The base of the game's popups: a darkened ground that closes it, a springy way in and out, and an ear for its own buttons only.
/// Its view is any of the layouts with a backdrop and a part named "panel".
/// </summary>
public class GameGenericPopupBase : KivoGenericPopupBase
{
    const float FadeShare = .85f,
        ClosedScale = .5f;

    /// <summary>Says whether the screen behind the popup is darkened.</summary>
    public bool m_NeedMask = true;

    /// <summary>A tap beside the popup closes it.</summary>
    public bool m_MaskAutoClosePanel = true;

    /// <summary>This action runs halfway through the closing animation.</summary>
    public Action OnMiddleClose = static () => { };

    /// <summary>A popup that closes stays opaque for so long.</summary>
    protected float m_FadeDelay;

    protected Fade m_CanvasGroup = null!;
    protected KivoUINormalButton? m_BtnMaskClose;

    protected override void OnCreated()
    {
        mNormalAniTime = .3f;
        m_CanvasGroup = KivoLoad.GetOrAddComponent<Fade>(Node);
        m_CanvasGroup.Alpha = 0;
        base.OnCreated();
        if (m_NeedMask)
            AddMask();
        InitButton();
    }

    void AddMask()
    {
        if (m_ScaleParent == Node)
            throw new InvalidOperationException(
                "[GameGenericPopupBase] m_ScaleParent shoule not be this panel"
            );
        if (Node.FirstBelow<Backdrop>() is not { } mask)
        {
            var ground = KivoLoad.InstantiateOrCreate("", Node);
            ground.Name = "Mask";
            ground.Index = 0;
            mask = ground.Add<Backdrop>();
            Engine.Stored.Views.Main.Wear(mask, "");
        }
        mask.Touch = true;
        if (!m_MaskAutoClosePanel)
            return;
        m_BtnMaskClose = KivoLoad.GetOrAddComponent<KivoUINormalButton>(mask.Node);
        m_BtnMaskClose.ButtonID = KivoUIButtonID.Popup_Close;
        m_BtnMaskClose.pressScale = 1;
        m_BtnMaskClose.Enabled = false;
    }

    /// <summary>Connects all buttons inside the popup. A popup that creates buttons later calls this again.</summary>
    protected void InitButton()
    {
        foreach (var button in Node.Below<KivoUINormalButton>(hidden: true))
        {
            button.OnClickEvent -= OnButtonClick;
            button.OnClickEvent += OnButtonClick;
        }
    }

    protected override void ShowPopup()
    {
        Reopen();
        if (m_NeedAudio)
            KivoAudio.PlaySound(KivoAudioID.Popup_Show_Hide_103);
        Node.Active = true;
        m_CanvasGroup.Alpha = 0;
        Tween.Alpha(m_CanvasGroup, 1, FadeShare * mNormalAniTime);
        var content = m_ScaleParent ?? Node;
        if (content != Node)
            content.Scale = Vector3.Zero;
        Tween.Scale(content, 1, mNormalAniTime).Ease(Ease.BackOut).Done(Arrive);
    }

    protected override void OnShowFinished()
    {
        base.OnShowFinished();
        if (m_BtnMaskClose is not null)
            m_BtnMaskClose.Enabled = true;
    }

    public override void CloseBtnClick()
    {
        if (!BeginClose())
            return;
        m_CanvasGroup.Blocks = m_CanvasGroup.Interactable = false;
        Tween.Alpha(m_CanvasGroup, 0, mNormalAniTime - m_FadeDelay).Delay(m_FadeDelay);
        Tween
            .Scale(m_ScaleParent ?? Node, ClosedScale, mNormalAniTime)
            .Ease(Ease.BackIn)
            .Done(ClosePopup);
        Tween.Call(Node, mNormalAniTime / 2, () => OnMiddleClose());
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        onClose = null;
    }

    /// <summary>A popup that fills the screen switches the shop and its buttons off while it is open. Elsewhere this does nothing.</summary>
    public static void SetHomeCameraEnable(bool enable)
    {
        if (KivoRoot.GetInstance<KivoGlobalData>()?.CurSceneID != KivoSceneID.CoverPage)
            return;
        KivoMainController.MainCamera?.Enabled = enable;
        if (KivoMainController.Canvas_UI is { } canvas)
            KivoLoad.GetOrAddComponent<Fade>(canvas).Alpha = enable ? 1 : 0;
    }

    /// <summary>This kind of popup ignores the common button signal, which also carries the buttons of other popups.</summary>
    protected override void OnUIButtonClick(KivoUINormalButton button) { }

    protected virtual void OnButtonClick(KivoUINormalButton button) => Route(button);

    public static void ShowPopup(string name, KivoAudioID audioID = KivoAudioID.None) =>
        KivoMainController.ShowPopup(name, audioID: audioID);

    /// <summary>Opens a popup by the name of its view, and gives its component. The answer is null when there is no such view.</summary>
    public static T? ShowPopup<T>(string name, KivoAudioID audioID = KivoAudioID.None)
        where T : class => KivoMainController.ShowPopup<T>(name, audioID: audioID);
}
