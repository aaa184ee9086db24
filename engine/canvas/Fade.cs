namespace Engine;

/// <summary>Opacity and touch of a whole branch.</summary>
public sealed class Fade : Component, IFading
{
    public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons and the like below show, but do nothing.</summary>
    public bool Interactable = true;

    /// <summary>Off: taps and drags go through to what lies behind.</summary>
    public bool Blocks = true;

    /// <summary>Nothing shows through a branch because it, or one above it, is fading.</summary>
    internal static bool IsSolid(Node? node)
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<Fade>() is { Enabled: true, Alpha: < 1 })
                return false;
        return true;
    }
}
