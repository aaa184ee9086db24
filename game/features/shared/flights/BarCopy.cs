using System.Numerics;

namespace Hemline;

/// <summary>An effect's own picture of a bar, so that a reward has somewhere to go on any screen. It covers the real bar where there is one.</summary>
public sealed class BarCopy : Component
{
    public const float Drop = .25f;
    const float Above = 76;
    static readonly Vector2 Corner = new(-26, -24);

    public CommonRewardType Currency;

    [Bind]
    public Label Figure = null!;

    [Bind]
    public Image Sprite = null!;

    [Bind]
    public Tape Gauge = null!;

    /// <summary>The copy drops in from above, unless the real bar is there already.</summary>
    public void Show()
    {
        Node.Active = true;
        bool meetsTitle = RewardStage.CanvasOf(Node)!.FirstBelow<TopTitle>() is not null;
        if (!meetsTitle && Cover())
            return;
        if (meetsTitle)
        {
            Node.Box!.Cling("right top");
            Node.Box.Offset = Corner;
        }
        float rest = Node.Box!.Offset.Y;
        Node.Box.Offset.Y = Above;
        Tween.AnchoredY(Node, rest, Drop).Ease(Ease.CubicOut);
    }

    bool Cover()
    {
        if (BalanceBar.Find(Currency)?.Node is not { } real)
            return false;
        Node.Width = real.Width;
        Node.LayOut();
        Node.PutAt(real.WorldPosition);
        Node.Find("plus")!.Active = real.Find("plus")!.Active;
        Figure.Node.Box!.Offset.X = real.Find("value")!.Box!.Offset.X;
        CheckGiftIconState(real.FirstBelow<EventGift>()?.Icon);
        return true;
    }

    /// <summary>An event's bar has a present, which is grey while its timer runs.</summary>
    void CheckGiftIconState(Image? real)
    {
        var copy = Node.Find("gift")!.Get<Image>()!;
        copy.Node.Active = real is { Node.Active: true };
        copy.Filter = real?.Filter;
    }
}
