namespace Hemline.Spare;

/// <summary>One page of a <see cref="BrandScrollRect"/>.</summary>
public interface IBrandScrollRect
{
    BrandBean BrandBean { get; set; }

    /// <summary>The page's width.</summary>
    float Dis { get; }

    /// <summary>The page lies left of the place of the current one.</summary>
    bool isLeft { get; }

    /// <summary>How far from that place it lies.</summary>
    float getCurDis { get; }

    /// <summary>Where the content stands when this page is the current one.</summary>
    float selectX { get; }

    void Select();
}

/// <summary>Beside a horizontal <see cref="Scroll"/> of brand pages: after a drag it settles on one of them.</summary>
public sealed class BrandScrollRect : Component, IBeginDrag, IEndDrag
{
    const float Near = 240,
        Far = 1000,
        Seconds = .25f;

    List<IBrandScrollRect> m_Items = [];
    bool isDragging;

    Scroll Scroll => Node.Get<Scroll>()!;

    protected override void Start() => resetItems();

    public void resetItems()
    {
        m_Items = Node.Below<IBrandScrollRect>();
        Log.Plain($"count : {m_Items.Count}");
    }

    void IBeginDrag.OnBeginDrag(PointerEvent e) => isDragging = true;

    void IEndDrag.OnEndDrag(PointerEvent e)
    {
        isDragging = false;
        bool toRight = Scroll.Velocity.X > 0;
        var ahead = Nearest(page => page.getCurDis < Near && page.isLeft == toRight);
        if (Scroll.Enabled && (ahead ?? Nearest(page => page.getCurDis < Far)) is { } target)
            Settle(target, MathF.Min((ahead?.getCurDis ?? Near) / target.Dis, 1) * Seconds);
    }

    public void ScrollTo(int brand)
    {
        if (!Scroll.Enabled || isDragging)
            return;
        Log.Plain($"scroll : {brand}");
        if (m_Items.Find(page => page.BrandBean.brandId == brand) is { } target)
            Settle(target, Seconds);
    }

    IBrandScrollRect? Nearest(Func<IBrandScrollRect, bool> counts) =>
        m_Items.Where(counts).MinBy(page => page.getCurDis);

    void Settle(IBrandScrollRect page, float seconds)
    {
        Scroll.Stop();
        Scroll.Enabled = false;
        Tween
            .MoveLocalX(Scroll.Content!, page.selectX, seconds)
            .Ease(Ease.CubicOut)
            .Done(() =>
            {
                page.Select();
                Scroll.Enabled = true;
            });
    }
}
