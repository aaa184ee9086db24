using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The bar under the contest's photos: a heart for each vote, what a right guess pays, and how many were right.</summary>
public sealed class VoteTally : Component
{
    const float Away = -500,
        Shown = -228,
        IconSide = 52,
        Leg = .5f;

    [Bind]
    List<Image> m_ProgressImages = [];

    /// <summary>Show what a right guess pays.</summary>
    [Bind]
    List<Image> rewardIcons = [];

    [Bind]
    Label m_GainedRewardText = null!;

    string[] rewards = [];
    int wins;

    Node Indicator => rewardIcons[0].Node.Parent!;

    /// <param name="icons">The sprites of what a right guess pays: one or two.</param>
    public void Begin(params string[] icons)
    {
        rewards = icons;
        Node.Box!.Offset.Y = Away;
        rewardIcons.ShowEach(icons, static (icon, name) => KivoSprite.SetSprite(icon, name));
    }

    public void SlideIn() => Tween.AnchoredY(Node, Shown, .6f).Ease(Ease.BackOut);

    /// <summary>A right guess flies its rewards from the card to the bar; then the vote's heart is marked.</summary>
    public IEnumerator PlayResult(bool isWin, VoteCard card, int index)
    {
        if (isWin)
            foreach (string reward in rewards)
                yield return Fly(reward, card);
        var heart = m_ProgressImages[index];
        KivoSprite.SetSprite(heart, isWin ? "heart" : "heart-broken");
        if (isWin)
            Icon(rewards[0], heart.Node, new(14, -14), IconSide / 2);
        Tween.Scale(heart.Node, 1.3f, .3f).PingPong(2);
        yield return Wait.Seconds(isWin && index == m_ProgressImages.Count - 1 ? .8f : .5f);
        if (!isWin)
            yield break;
        m_GainedRewardText.Value = $"{++wins}";
        Tween.Scale(m_GainedRewardText.Node, 1.3f, .1f).PingPong(2);
    }

    IEnumerator Fly(string reward, VoteCard card)
    {
        var from = card.Node.Box!.Offset;
        var icon = Icon(reward, Node.Parent!, from - new Vector2(0, 140), IconSide);
        KivoLoad.Instantiate("Vote_TrailingStar", icon);
        icon.Scale = Vector3.Zero;
        Tween.Scale(icon, 2, .2f);
        Tween.Anchored(icon, from - new Vector2(card.Side * 100, 0), Leg).Ease(Ease.CubicOut);
        yield return Wait.Seconds(Leg);
        Tween.Move(icon, Indicator.WorldPosition, Leg).Ease(Ease.CubicIn);
        Tween.Scale(icon, 1, Leg);
        yield return Wait.Seconds(Leg);
        icon.Destroy();
        Tween.Scale(Indicator, 1.2f, .1f).PingPong(2);
    }

    static Node Icon(string sprite, Node parent, Vector2 place, float side)
    {
        var node = new Node(parent.World, parent)
        {
            Name = "reward",
            Box = new()
            {
                Width = side,
                Height = side,
                Offset = place,
            },
        };
        var image = node.Add<Image>();
        image.Touch = false;
        KivoSprite.SetSprite(image, sprite);
        return node;
    }
}
