namespace Hemline;

/// <summary>A knob that is dragged or tapped between off and on. It follows the finger and settles at the nearer end.</summary>
public sealed class ToggleSlider : Component, IDrag, IEndDrag, IPointerClick
{
    const float Settling = .15f;

    /// <summary>Canvas units from one end to the other.</summary>
    public float slideDistance = 100;

    /// <summary>What moves, from its place at the off end.</summary>
    [Bind]
    Node knob = null!;

    public Action<bool>? onToggle;

    float share; // 0 off, 1 on
    float offEnd;
    bool isOn_,
        dragged;

    protected override void OnCreated() => offEnd = knob.Box!.Offset.X;

    public bool isOn
    {
        get => isOn_;
        set
        {
            Settle(value);
            if (isOn_ == value)
                return;
            isOn_ = value;
            onToggle?.Invoke(value);
        }
    }

    public void Toggle() => isOn = !isOn;

    /// <summary>Switches it without telling anybody.</summary>
    public void SetOn(bool state)
    {
        isOn_ = state;
        Tween.Cancel(knob);
        Show(state ? 1 : 0);
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (e.CanvasDelta.X == 0)
            return;
        Tween.Cancel(knob);
        dragged = true;
        Show(Math.Clamp(share + e.CanvasDelta.X / slideDistance, 0, 1));
    }

    void IPointerClick.OnPointerClick(PointerEvent e)
    {
        if (!dragged)
            Toggle();
    }

    void IEndDrag.OnEndDrag(PointerEvent e)
    {
        if (dragged) // a finger that only moved up or down has tapped
            isOn = share >= .5f;
        dragged = false;
    }

    void Settle(bool on) =>
        Tween.Value(knob, share, on ? 1 : 0, Settling, Show).Ease(Ease.CubicOut);

    void Show(float value)
    {
        share = value;
        knob.Box!.Offset.X = offEnd + slideDistance * share;
    }
}
