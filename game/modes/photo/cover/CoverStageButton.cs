namespace Hemline;

/// <summary>The button of one stage of a cover. Only the stage that is due answers; those before it carry a check.</summary>
public sealed class CoverStageButton : KivoUINormalButton
{
    const float FadeWay = 60;

    /// <summary>The stage is due while the cover is in this state.</summary>
    public CoverState Due;

    /// <summary>What it opens.</summary>
    public CoverDesignMode Mode;

    [Bind]
    Node finished = null!;

    Button Face => Node.Get<Button>()!;

    public void Show(CoverBean cover)
    {
        bool isDue = cover.State == Due;
        finished.Active = cover.State > Due;
        Face.Value = cover.GetStateBtnLabel(Due);
        if (finished.Active || cover.IsFree || (isDue && cover.isCostedEnergy))
            Face.Icon = null;
        else
            Face.Price = $"{cover.NeedCostEnergy(Due)}";
        if (!isDue)
            SetUiGrey();
    }

    /// <summary>A grey button fades before the edge of the screen would cut it.</summary>
    /// <param name="room">The distance from its middle to the nearer edge.</param>
    public void FadeAtEdge(float room)
    {
        if (Face.Dimmed)
            Node.Get<Fade>()!.Alpha = Math.Clamp((room - Node.Box!.Width / 2) / FadeWay, 0, 1);
    }

    void SetUiGrey() => (Face.Dimmed, Face.Interactable) = (true, false);
}
