using System.Numerics;

namespace Hemline;

/// <summary>The base of every popup: it grows in, hears its buttons, and closes once.</summary>
public class KivoGenericPopupBase : BackButtonView
{
    const string Content = "panel";
    static readonly string[] showSound = ["showPopupAudio"];

    /// <summary>This node grows when the popup opens, and shrinks when it closes. It is the part named "panel" unless the view names another.</summary>
    public Node? m_ScaleParent;
    public AppModalView? m_ModaleView;
    public float mNormalAniTime = .5f;
    public string m_PopupKey = "";
    public bool m_NeedAudio = true,
        m_IgnoreTimeScale = true;

    /// <summary>This action runs once the popup is gone. Whoever opened the popup may set it.</summary>
    public Action? onClose;

    protected KivoMainController? m_MainController;

    [Inject]
    protected KivoPopupShowSignal? popupShowSignal;

    [Inject]
    protected KivoPopupClosedSignal? popupClosedSignal;

    [Inject]
    protected KivoRemovePopupSignal? m_CloseSignal;

    [Inject]
    protected SoundManager? soundManager;

    [Inject]
    protected KivoUIButtonClickSignal? uiButtonClickSignal;

    bool isClosing;

    protected override void OnCreated()
    {
        _ = KivoLoad.GetOrAddComponent<AppModalView>(Node);
        m_ScaleParent ??= Node.Find(Content);
        if (m_ScaleParent?.Get<Appear>() is { } appear)
            appear.Enabled = false; // the whole popup moves as one
        base.OnCreated();
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(uiButtonClickSignal, OnUIButtonClick);
        Listen(m_CloseSignal, CloseBtnClick);
    }

    /// <summary>Without a game around it, for --show, a popup only opens. <see cref="Start"/> would find nobody to ask.</summary>
    protected override void RunStart()
    {
        if (IsRegistered)
        {
            Start();
            return;
        }
        Init();
        ShowPopup();
    }

    protected override void Start()
    {
        base.Start();
        Init();
        ShowPopup();
        popupShowSignal?.Dispatch(m_PopupKey);
    }

    /// <summary>Just before the popup opens. Looks that need no game belong here.</summary>
    protected virtual void Init()
    {
        m_ModaleView ??= Node.Get<AppModalView>();
        m_MainController = KivoMainController.Instance;
    }

    protected virtual void Clean() => m_ModaleView = null;

    protected virtual void ShowPopup()
    {
        Reopen();
        if (m_NeedAudio)
            soundManager?.PlaySound(showSound, SoundLayer.Main);
        Node.Active = true;
        if (m_ScaleParent is null)
        {
            Arrive();
            return;
        }
        m_ScaleParent.Scale = Vector3.Zero;
        Scale(1, Arrive);
    }

    /// <summary>The way in is over. A popup that another one hid meanwhile arrives once it is back, and the other one gone.</summary>
    protected void Arrive()
    {
        if (Node.Shown)
            OnShowFinished();
        else if (!Node.IsLeaving)
            StartRoutine(KivoWait.WaitForFrame(2, Arrive));
    }

    /// <summary>The popup is in its place, and in sight.</summary>
    protected virtual void OnShowFinished() { }

    /// <summary>Marks the popup as closing. It answers false when that has happened before, so that a popup closes only once.</summary>
    protected bool BeginClose() => !isClosing && (isClosing = true);

    protected void Reopen() => isClosing = false;

    public virtual void CloseBtnClick()
    {
        if (!BeginClose())
            return;
        if (m_ScaleParent is null)
            ClosePopup();
        else
            Scale(0, ClosePopup);
    }

    void Scale(float to, Action done)
    {
        var tween = Tween.Scale(m_ScaleParent!, to, mNormalAniTime).Ease(Ease.SineInOut).Done(done);
        if (m_IgnoreTimeScale)
            tween.Unscaled();
    }

    protected virtual void ClosePopup()
    {
        m_ModaleView.Live()?.Close();
        popupClosedSignal?.Dispatch(m_PopupKey);
        onClose?.Invoke();
    }

    protected override void OnDestroyed()
    {
        Clean();
        base.OnDestroyed();
    }

    /// <summary>This method hears every button of the game. A popup picks out its own by their id or key.</summary>
    protected virtual void OnUIButtonClick(KivoUINormalButton button) => Route(button);

    protected void Route(KivoUINormalButton button)
    {
        if (!Node.Shown)
            return;
        if (button.UseButtonID)
            OnButtonClickWithButtonId(button.ButtonID);
        else
            OnButtonClickWithButtonName(button.ButtonKey);
    }

    protected virtual void OnButtonClickWithButtonId(KivoUIButtonID buttonID)
    {
        if (buttonID == KivoUIButtonID.Popup_Close)
            CloseBtnClick();
    }

    protected virtual void OnButtonClickWithButtonName(string buttonName) { }

    public override bool HandleBackButtonPress() => OnBackButtonPress();

    /// <summary>The back key closes the popup. The answer is always true, so the key never reaches the scene below.</summary>
    protected virtual bool OnBackButtonPress()
    {
        if (!isClosing && m_MainController is not { TouchEnable: false })
            CloseBtnClick();
        return true;
    }
}
