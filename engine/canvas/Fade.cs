namespace Engine;

/// <summary>Opacity and touch of a whole branch.</summary>
public sealed class Fade : Component, IFading
{
    public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons and the like below show, but do nothing.</summary>
    public bool Interactable = true;

    /// <summary>Off: taps and drags go through to what lies behind.</summary>
    public bool Blocks = true;
}
