/*
 * Plays the reward effects of a sale as a chain: each effect gets the next step as its callback,
 * and a step with nothing to show calls the next one directly. Cash starts without a check for
 * zero, and the last step hands over to done.
 */
namespace Hemline;

/// <summary>What a sale has paid flies to its bars, one kind after the other. All of it is booked already.</summary>
public static class SaleRewards
{
    public static void Fly(MissionBean sold, Action done)
    {
        var canvas = KivoMainController.Canvas_UI!;
        var from = canvas.WorldPosition;
        GiftCashIconEffect.Create(sold.cashAmount, from, canvas, Gems);

        void Gems()
        {
            if (sold.GemAmount > 0)
                GiftGemEffect.Create(sold.GemAmount, from, canvas, Bottles);
            else
                Bottles();
        }

        // Bottles go on to Festival, while pencils end the chain with done. Sale.DrawExtras sets
        // either pencils or festival currency in one draw, not both.
        void Bottles()
        {
            if (sold.ColorBottles.Count > 0)
                GiftBottleIconEffect.Create(from, canvas, sold.ColorBottles, Festival);
            else if (sold.ColoringPencil.y > 0)
                GiftColoringCurrencyEffect.Create(
                    ((ColoringPencilType)sold.ColoringPencil.x, sold.ColoringPencil.y),
                    from,
                    canvas,
                    done
                );
            else
                Festival();
        }

        void Festival()
        {
            if (sold.FesCurrencyAmount > 0)
                GiftFestivalCurrencyEffect.Create(sold.FesCurrencyAmount, from, canvas, done);
            else
                done();
        }
    }
}
