namespace Hemline;

/// <summary>One side of a duel's score: the card of the present style with its points, and the bar that gathers them.</summary>
public sealed class DuelSide : Component
{
    public const float CardSeconds = .3f,
        CountSeconds = .5f;
    const float BarHeight = 478,
        CardFrom = 100,
        CardTo = 60;
    const int Stars = 5;

    /// <summary>The way from this side to the middle of the screen: 1 is to the right.</summary>
    float inward = 1;

    [Bind]
    Fade card = null!;

    [Bind]
    StyleLabel style = null!;

    [Bind]
    Label points = null!,
        total = null!;

    [Bind]
    Node bar = null!,
        marker = null!;
    int full,
        gathered,
        scored;
    int? shownPoints,
        shownTotal;

    /// <param name="fullScore">This score fills the bar to its top.</param>
    public void Begin(int fullScore)
    {
        full = fullScore;
        ShowTotal(0);
    }

    public void ShowCard(OutfitStyleID shown)
    {
        style.Show(shown);
        scored = 0;
        Show(points, ref shownPoints, 0);
        card.Node.Box!.Offset.X = -inward * CardFrom;
        Slide(0, 1);
    }

    public void HideCard() => Slide(inward * CardTo, 0);

    void Slide(float x, float alpha)
    {
        Tween.AnchoredX(card.Node, x, CardSeconds);
        Tween.Alpha(card, alpha, CardSeconds);
    }

    public void Count(int from, int to)
    {
        scored = to;
        Tween.Value(points, from, to, CountSeconds, count => Show(points, ref shownPoints, count));
    }

    public void Bump()
    {
        Moves.Bump(points.Node);
        if (scored > 0)
            PlayOnCreateParticleCreate.Create(points.Node, default, "stars");
    }

    public void FlyToBar() => Fly(points.Node, marker);

    public void FlyFrom(Node banner) => Fly(banner, points.Node);

    /// <summary>A style without points has no stars to give.</summary>
    void Fly(Node from, Node to)
    {
        if (scored > 0)
            Moves.Fly(Node, ResourceManager.Load<Picture>("star")!, from, to, Stars);
    }

    public void Gather(int more)
    {
        Tween
            .Value(total, gathered, gathered + more, CountSeconds, ShowTotal)
            .Ease(Ease.QuartInOut);
        gathered += more;
    }

    void ShowTotal(float score)
    {
        Show(total, ref shownTotal, score);
        marker.Box!.Offset.Y = bar.Box!.Height = full > 0 ? BarHeight * score / full : 0;
    }

    /// <summary>A figure that stands still for some frames makes no garbage.</summary>
    static void Show(Label label, ref int? shown, float figure)
    {
        if (shown == (int)figure)
            return;
        shown = (int)figure;
        label.Value = Figures.Plain(figure);
    }
}
