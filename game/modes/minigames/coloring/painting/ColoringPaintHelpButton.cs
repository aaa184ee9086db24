namespace Hemline;

/// <summary>The hint's button. After a hint it rests for a while.</summary>
public sealed class ColoringPaintHelpButton : KivoUINormalButton
{
    [Bind]
    Image m_FillImage = null!;

    public float IntervalSec = 15;

    /// <summary>Runs at a tap, and answers whether a hint was given.</summary>
    public Func<bool>? ClickAction;

    protected override void OnClick()
    {
        var face = Node.Get<Button>()!;
        if (face.Dimmed || ClickAction?.Invoke() != true)
            return;
        base.OnClick();
        face.Dimmed = m_FillImage.Node.Active = true;
        m_FillImage.Fill = 0;
        Tween
            .Fill(m_FillImage, 1, IntervalSec)
            .Done(() => face.Dimmed = m_FillImage.Node.Active = false);
    }
}
