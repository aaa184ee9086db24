using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// One of the two photos of a vote, with its glow and its likes. The print slides in and out; the likes and the reason for them stay until
/// the next photos come, so that there is time to read them.
/// </summary>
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
    Node print = null!,
        badge = null!;

    [Bind]
    Label likes = null!,
        praise = null!;

    /// <summary>-1 is the left card, 1 the right one.</summary>
    public float Side;

    /// <summary>The card waits beside the screen with a new photo.</summary>
    public void Deal(Picture picture)
    {
        photo.Picture = picture;
        Node.Box!.Offset = new(Side * Middle, Low);
        print.Box!.Offset.X = Side * (Away - Middle);
        glow.Colour = SKColors.White.WithAlpha(0);
        Node.Active = print.Active = true;
        badge.Active = praise.Node.Active = false;
    }

    public void SlideIn() => Tween.AnchoredX(print, 0, .4f).Ease(Ease.QuadIn);

    public void Float() => Tween.AnchoredY(Node, High, 1).Ease(Ease.SineInOut).PingPong();

    public void SlideOut(float seconds)
    {
        Tween.Cancel(Node);
        Tween
            .AnchoredX(print, Side * (Away - Middle), seconds)
            .Ease(Ease.QuadIn)
            .Done(() => print.Active = false);
    }

    /// <summary>
    /// The crowd's favourite always has more likes than the other, and is told why. Colours that go together can win by far, others
    /// only just: whoever looks for them learns what the crowd likes, though chance decides.
    /// </summary>
    public void ShowLikes(bool isFavourite, bool isSurprise)
    {
        float lead = Chance.Range(0f, isSurprise ? .1f : 1f);
        likes.Value = PhonePopup.Likes(
            isFavourite ? 100 + (int)(lead * 199) : 99 - (int)(lead * 98)
        );
        badge.Active = true;
        badge.Scale = Vector3.Zero;
        Tween
            .Scale(badge, isFavourite ? 1.4f : 1.1f, BadgeSeconds)
            .Ease(Ease.BackOut)
            .Done(() => Tween.Scale(badge, 1, BadgeSeconds));
        if (isFavourite)
            Praise(isSurprise ? "contest_why_daring" : "contest_why_colours");
    }

    void Praise(string text)
    {
        praise.Value = Language.Get(text);
        praise.Node.Active = true;
        praise.Node.Scale = Vector3.Zero;
        Tween.Scale(praise.Node, 1, BadgeSeconds).Ease(Ease.BackOut);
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
