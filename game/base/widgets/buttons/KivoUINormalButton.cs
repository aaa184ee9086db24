using System.Numerics;

namespace Hemline;

/// <summary>
/// What all the game's buttons have in common: they grow under the finger, sound once, and tell everybody.
/// Stands beside the <see cref="Button"/> that is seen, or on anything else that can be touched.
/// </summary>
public class KivoUINormalButton : GameView, IPointerDown, IPointerUp, IPointerClick, IKeyed
{
    public enum AudioPlayType
    {
        PressDown,
        Click,
    }

    const float PressSeconds = .15f;

    public KivoUIButtonIDProperty buttonId = new();

    /// <summary>The button grows by this factor under a finger. At 1 it keeps its size.</summary>
    public float pressScale = 1.1f;

    /// <summary>The main image shows this picture while the button is pressed.</summary>
    public Picture? pressSprite;
    public Image? m_MainImage;

    /// <summary>While this is false the button still grows under a finger, but its clicks do not count.</summary>
    public bool handleClick = true;
    public KivoUIButtonAudioProperty clickAudio = new();
    public AudioPlayType audioPlayType;

    Vector3 originalScale = Vector3.One;
    Picture? originalSprite;
    int pressTween;

    [Inject]
    protected KivoUIButtonClickSignal? uiButtonClickSignal;

    [Inject]
    protected KivoUIButtonTriggerClickSignal? uiButtonTriggerClickSignal;

    /// <summary>This event is raised on a click, after the signal that all buttons share.</summary>
    public event Action<KivoUINormalButton>? OnClickEvent;

    public bool UseButtonID => buttonId.Listed is not null;

    public KivoUIButtonID ButtonID
    {
        get => buttonId.Listed ?? KivoUIButtonID.None;
        set => buttonId = new(value);
    }

    public string ButtonKey
    {
        get => buttonId.Name ?? "";
        set => buttonId = new(value);
    }

    string IKeyed.Key => buttonId.ToString();

    /// <summary>Says whether the screen takes taps, that is, whether nobody holds the touch lock.</summary>
    public virtual bool IsTouchEnabled => KivoMainController.Instance.Live()?.TouchEnable != false;

    public Image? MainImage => m_MainImage;

    bool Accepts =>
        IsTouchEnabled && handleClick && Node.Get<Control>() is not { Interactable: false };

    protected override void OnCreated()
    {
        base.OnCreated();
        originalScale = Node.Scale;
        m_MainImage ??= Node.FirstBelow<Image>(hidden: true);
        originalSprite = m_MainImage?.Picture;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(uiButtonTriggerClickSignal, OnTriggerClick);
    }

    public virtual void OnPointerDown(PointerEvent e) => OnButtonPress(true);

    public virtual void OnPointerUp(PointerEvent e) => OnButtonPress(false);

    public virtual void OnPointerClick(PointerEvent e) => OnButtonClick();

    /// <summary>Clicks the button from code, as a tap would.</summary>
    public void OnButtonClick()
    {
        if (Accepts)
            OnClick();
    }

    void OnTriggerClick(KivoUIButtonIDProperty id)
    {
        if (handleClick && buttonId == id)
            OnClick();
    }

    /// <summary>A release always goes through, so that no button stays grown when the screen is locked meanwhile.</summary>
    protected virtual void OnButtonPress(bool press)
    {
        if (press && (!IsTouchEnabled || Node.Get<Control>() is { Interactable: false }))
            return;
        if (press && audioPlayType == AudioPlayType.PressDown)
            PlayTapSound();
        if (pressScale != 1)
        {
            if (pressTween != 0)
                Tween.Cancel(Node, pressTween);
            pressTween = Tween
                .Scale(Node, originalScale * (press ? pressScale : 1), PressSeconds)
                .Unscaled()
                .Id;
        }
        SwitchSpriteOnPress(press);
    }

    protected virtual void SwitchSpriteOnPress(bool press)
    {
        if (pressSprite is not null && m_MainImage is not null)
            m_MainImage.Picture = press ? pressSprite : originalSprite;
    }

    protected virtual void OnClick()
    {
        if (audioPlayType == AudioPlayType.Click)
            PlayTapSound();
        uiButtonClickSignal?.Dispatch(this);
        OnClickEvent?.Invoke(this);
    }

    protected void PlayTapSound()
    {
        if (clickAudio.Listed is { } id)
            KivoAudio.PlaySound(id);
        else
            KivoAudio.PlaySound(clickAudio.Name ?? "");
    }
}
