using System.Numerics;

namespace Hemline;

/// <summary>The button of one stage of a cover. Only the stage that is due answers; those before it carry a check.</summary>
public sealed class CoverStageButton : KivoUINormalButton
{
    const float FadeWay = 60,
        BesideArrow = 112,
        Margin = 24;

    /// <summary>The stage is due while the cover is in this state.</summary>
    public CoverState Due;

    /// <summary>The screen of that stage.</summary>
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

    /// <summary>The due button stays on the screen, and off the arrow back. A grey one fades before the edge would cut it.</summary>
    /// <param name="edge">The distance from the screen's middle to its sides.</param>
    public void StandAt(Vector2 place, float edge)
    {
        float room = edge - Node.Box!.Width / 2;
        if (Face.Dimmed)
            Node.Get<Fade>()!.Alpha = Math.Clamp((room - MathF.Abs(place.X)) / FadeWay, 0, 1);
        else
            place.X = Math.Clamp(place.X, BesideArrow - room, room - Margin);
        Node.Box.Offset = place;
    }

    void SetUiGrey()
    {
        Face.Dimmed = true;
        Face.Interactable = false;
    }
}
