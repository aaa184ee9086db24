/*
 * Carries the pencil kind beside the amount through booking, analytics and flight, because the
 * reward type is the same for every kind.
 */
namespace Hemline;

/// <summary>Pencils of one kind, for the colouring event.</summary>
public sealed class PencilPrize(ColoringPencilType pencil, int amount)
    : Prize(CommonRewardType.pencil, amount)
{
    /// <summary>
    /// Invariant lowering keeps the sprite name the same under any system language.
    /// </summary>
    public override string Picture => "pencil_" + pencil.ToString().ToLowerInvariant();

    public override DDNATransaction Transaction(string buttonId) =>
        new(
            false,
            null,
            null,
            [new DDNAItem(Amount, pencil.ToDDNAPencilType(), "pencils")],
            buttonId
        );

    /// <summary>
    /// The purse's answer replaces the promised amount, so a later transaction or flight shows what
    /// was given.
    /// </summary>
    protected internal override void Book() => Amount = Game.Purse.Give(Kind, Amount, (int)pencil);

    protected internal override void Fly(Node? parent, Action landed) =>
        GiftColoringCurrencyEffect.Create((pencil, Amount), Start, parent, landed);
}
