namespace Hemline;

/// <summary>A panel of the desktop's publisher. It lies above everything of the game's, goes by real time, and is answered once.</summary>
public class DesktopPanel : Component
{
    const float Seconds = .18f;

    /// <summary>What the back key answers.</summary>
    public bool backMeans;

    [Bind]
    Fade veil = null!;

    /// <summary>Runs with the answer when the panel is gone.</summary>
    public Action<bool>? Answered { get; set; }

    protected override void OnCreated()
    {
        veil.Alpha = 0;
        Tween.Alpha(veil, 1, Seconds).Unscaled();
    }

    public virtual void Back() => Answer(backMeans);

    public void Answer(bool yes)
    {
        if (!veil.Interactable)
            return;
        veil.Interactable = false;
        Tween.Cancel(veil);
        Tween
            .Alpha(veil, 0, Seconds)
            .Unscaled()
            .Done(() =>
            {
                Node.Destroy();
                Answered?.Invoke(yes);
            });
    }
}
