using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>One of the two photos of a vote, with its glow and its likes.</summary>
public sealed class VoteCard : Component
{
    const float Away = 1020,
        Middle = 232,
        Low = 90,
        High = 110,
        GlowSeconds = .16f,
        GlowPause = 1.5f,
        BadgeSeconds = .3f;

    static readonly SKColor Right = new(0xFF5DD68C),
        Wrong = new(0xFFFF4D5E);

    [Bind]
    RawPicture photo = null!;

    [Bind]
    Panel glow = null!;

    [Bind]
    Node badge = null!;

    [Bind]
    Label likes = null!;

    /// <summary>-1 is the left card, 1 the right one.</summary>
    public float Side;

    /// <summary>The card waits beside the screen with a new photo.</summary>
    public void Deal(Picture picture)
    {
        photo.Picture = picture;
        Node.Box!.Offset = new(Side * Away, Low);
        glow.Colour = SKColors.White.WithAlpha(0);
        Node.Active = true;
        badge.Active = false;
    }

    public void SlideIn() => Tween.AnchoredX(Node, Side * Middle, .4f).Ease(Ease.QuadIn);

    public void Float() => Tween.AnchoredY(Node, High, 1).Ease(Ease.SineInOut).PingPong();

    public void SlideOut(float seconds)
    {
        Tween.Cancel(Node);
        Tween
            .AnchoredX(Node, Side * Away, seconds)
            .Ease(Ease.QuadIn)
            .Done(() => Node.Active = false);
    }

    /// <summary>The crowd's favourite always has more likes than the other.</summary>
    public void ShowLikes(bool isFavourite)
    {
        likes.Value = PhonePopup.Likes(isFavourite ? Chance.Range(100, 300) : Chance.Range(1, 100));
        badge.Active = true;
        badge.Scale = Vector3.Zero;
        Tween
            .Scale(badge, isFavourite ? 1.4f : 1.1f, BadgeSeconds)
            .Ease(Ease.BackOut)
            .Done(() => Tween.Scale(badge, 1, BadgeSeconds));
    }

    public void ShowGlow(bool isWin)
    {
        var colour = isWin ? Right : Wrong;
        glow.Colour = colour.WithAlpha(0);
        Tween
            .Color(glow, colour, GlowSeconds)
            .Done(() => Tween.Color(glow, colour.WithAlpha(0), GlowSeconds).Delay(GlowPause));
    }
}
