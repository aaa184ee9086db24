/*
 * Shows a voucher that turns over once, and deals such cards into a pack. Deal creates a card for
 * each brand and hooks RevealEnd to a check of the whole pack; a tap calls Reveal, which starts
 * Flip, and Flip calls RevealEnd near its end. RevealAll turns the rest without that call, so
 * whoever runs it must go on by itself.
 */
using System.Collections;

namespace Hemline;

/// <summary>A voucher, face down until it is tapped.</summary>
public sealed class VoucherItem : PackPiece
{
    const float Step = .15f;

    /// <summary>Runs after a turn by hand.</summary>
    public Action? RevealEnd;

    [Bind]
    Node scaleParent = null!,
        front = null!,
        back = null!,
        starParticle = null!;

    [Bind]
    Image logo = null!,
        light = null!;

    [Bind]
    Label brandName = null!;

    public bool IsRevealed { get; private set; }

    public static VoucherItem Create(Node parent, int brand)
    {
        var card = KivoLoad.Instantiate<VoucherItem>(
            nameof(VoucherItem),
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        string name = CatalogsDataExtension.GetBrandResName(brand);
        KivoSprite.SetSprite(card.logo, "card_front_" + name);
        KivoSprite.SetSprite(card.light, "light_" + name);
        card.brandName.Value = CatalogsDataExtension.GetBrandShowName(brand);
        return card;
    }

    /// <summary>Turns all that lie face down, one after the other.</summary>
    public static IEnumerator RevealAll(Pack pack)
    {
        // The filter is asked anew at each step, so a card turned by hand during the waits is
        // passed over.
        foreach (var card in pack.Pieces.OfType<VoucherItem>().Where(card => !card.IsRevealed))
        {
            card.Reveal(false);
            yield return Wait.Seconds(.1f);
        }
    }

    /// <summary>Fills a pack with cards. The action runs when the last of them is turned by hand.</summary>
    /// <param name="turnAll">The button that turns all that are left.</param>
    public static void Deal(Pack pack, List<int> brands, Button turnAll, Action allRevealed)
    {
        turnAll.Text = brands.Count == 1 ? "pack_reveal_one" : "pack_reveal";
        pack.Fill(
            Pack.CardsPicture(brands.Count),
            brands,
            (slot, brand) =>
            {
                var card = Create(slot, brand);
                card.RevealEnd = () =>
                {
                    // IsRevealed is set when a turn begins, but this runs when it ends. If the
                    // last two cards are tapped in quick succession, both find all turned, so
                    // allRevealed must bear a second call.
                    if (pack.Pieces.TrueForAll(piece => piece is VoucherItem { IsRevealed: true }))
                        allRevealed();
                };
                return card;
            }
        );
    }

    public override Node GetStarParticle() => starParticle;

    protected override void OnClick()
    {
        base.OnClick();
        Reveal(true);
    }

    public void Reveal(bool withEndAction)
    {
        if (IsRevealed)
            return;
        // Set before the turn, so a tap during it does not start another.
        IsRevealed = true;
        StartRoutine(Flip(withEndAction));
    }

    IEnumerator Flip(bool withEndAction)
    {
        PlayOnCreateParticleCreate.Create(Node, default, "sparkle");
        KivoAudio.PlayOnTarget(Node, "sound_effect/tap_collect");
        Tween.Scale(scaleParent, .8f, Step);
        yield return Wait.Seconds(Step);
        Tween.Scale(scaleParent, 1.3f, 2 * Step);
        // At 90 degrees the card is seen edge on, which hides the swap of back and front one Step
        // later.
        Tween.RotateLocalY(scaleParent, 90, Step);
        yield return Wait.Seconds(Step);
        back.Active = false;
        front.Active = true;
        Tween.RotateLocalY(scaleParent, 0, Step);
        yield return Wait.Seconds(Step);
        Moves.Pop(starParticle);
        PlayOnCreateParticleCreate.Create(Node, default, "stars")?.Node.Index = 0; // from behind the card
        Tween.Scale(scaleParent, 1, .2f).Ease(Ease.BackOut);
        // Comes three Steps, .45 seconds, after the turn began, while the card is still shrinking
        // back to its size.
        if (withEndAction)
            RevealEnd?.Invoke();
    }
}
