/*
 * Plays the timed runs unattended: Taps names the buttons to press, and Think taps one card and
 * reports whether it found one.
 */
namespace Hemline;

/// <summary>Picks cards once a second: in pick style the right ones, in quick style any.</summary>
sealed class StyleModesAuto : AutoPlay
{
    public override IEnumerable<string> Taps
    {
        get
        {
            yield return "tutorial/nextStep";
            if (Host.Current.World.First<QuickStyleShowControl>() is { CanStart: var can })
                yield return can ? "btnStart" : "back";
        }
    }

    public override bool Think()
    {
        // Waits while the table is closed, the run is over, or the tutorial or a popup is up;
        // StyleFtuePopup is the one popup that does not hold it back.
        if (
            Host.Current.World.First<StyleRunControl>() is not { IsOpen: true } table
            || KivoRoot.GetInstance<StyleRunData>() is not { IsOver: false } run
            || Sees("tutorial/nextStep")
            || KivoMainController.isPopupShowing
                && Host.Current.World.First<StyleFtuePopup>() is null
        )
            return false;
        var cards = table.Node.Below<FlipCard>();
        // CompleteAmount selects the outfit whose cards are right at the moment; without a match
        // the card stays null.
        var card =
            run is PickStyleData pick
                ? cards.Find(card => pick.Outfit(pick.CompleteAmount).Contains(card.Node.Name))
            : cards.Count > 0 ? Chance.Of(cards)
            : null;
        card?.OnButtonClick();
        return card is not null;
    }
}
