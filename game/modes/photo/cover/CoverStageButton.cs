namespace Hemline;

/// <summary>The button of one stage of a cover. Only the stage that is due answers; those before it carry a check.</summary>
public sealed class CoverStageButton : KivoUINormalButton
{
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
        if (finished.Active || (isDue && cover.isCostedEnergy))
            Face.Icon = null;
        else
            Face.Price = $"{cover.NeedCostEnergy(Due)}";
        if (!isDue)
            SetUiGrey();
    }

    void SetUiGrey() => (Face.Dimmed, Face.Interactable) = (true, false);
}
