using SkiaSharp;

namespace Engine;

/// <summary>A panel that can be pressed. Two words for "not now": dimmed looks so but still answers, to say what is missing; not interactable does nothing.</summary>
public abstract class Control : Panel, IPointerDown, IPointerUp, IPointerClick
{
    public bool Interactable = true,
        Dimmed;

    /// <summary>Space and Enter press it, whatever else can be pressed.</summary>
    public bool Awaited;

    /// <summary>It comes up where the player may be tapping on. So many seconds without a tap there must pass before one presses it.</summary>
    public float Calm;

    /// <summary>Ground and text while it is dimmed or not interactable.</summary>
    public SKColor DimColour = new(0xFFD9CED6),
        DimTextColour = new(0xFF54405A);

    /// <summary>Name of what is heard at a tap.</summary>
    [Names("sound")]
    public string? Sound;

    /// <summary>The host connects this with its sounds.</summary>
    public static Action<string>? PlaySound { get; set; }

    public bool IsPressed { get; private set; }
    protected bool LooksOff => Dimmed || !Interactable;

    void IPointerDown.OnPointerDown(PointerEvent e) => IsPressed = Interactable;

    void IPointerUp.OnPointerUp(PointerEvent e) => IsPressed = false;

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!Interactable)
            return;
        if (!string.IsNullOrEmpty(Sound) && IsAlone)
            PlaySound?.Invoke(Sound);
        Tapped();
    }

    /// <summary>Another component that listens to taps here brings its own sound.</summary>
    bool IsAlone
    {
        get
        {
            foreach (var part in Node.Components)
                if (part != this && part is IPointerClick && part.Enabled)
                    return false;
            return true;
        }
    }

    protected abstract void Tapped();

    protected internal override void OnDisabled() => IsPressed = false;
}
