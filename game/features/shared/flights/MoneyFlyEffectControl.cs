/*
 * Runs as one coroutine: the bar drops in with the old balance, the star flies, then the bar
 * counts up and the effect ends.
 */
using System.Collections;

namespace Hemline;

/// <summary>Cash, booked before, swoops to its bar as a star. The screen stays free meanwhile.</summary>
public sealed class MoneyFlyEffectControl : RewardEffect
{
    [Inject]
    MBGoldbarPlaySingal GoldbarPlaySingal = null!;

    [Bind]
    BarCopy bar = null!;

    int Cash => GLDControl.RoleProfileUnit.MainRoleCurrencyAmount;

    public static MoneyFlyEffectControl Create(int money, Action? onfinishAction = null) =>
        Make<MoneyFlyEffectControl>(
            nameof(MoneyFlyEffectControl),
            null,
            onfinishAction,
            e => e.StartRoutine(e.Fly(money))
        );

    IEnumerator Fly(int money)
    {
        // The money is booked already, so 1000 now with 200 won starts at 800.
        int before = Cash - money;
        bar.Figure.Value = Figures.Cash(before);
        bar.Show();
        yield return Wait.Seconds(BarCopy.Drop);
        // Waits until the star has destroyed itself, so the count starts at its landing.
        yield return StartRoutine(
            MoneyStarView.Create(money, Node, bar.Sprite.Node.WorldPosition).Play()
        );
        GoldbarPlaySingal.Dispatch(null);
        Moves.Bump(bar.Node);
        Tween.Value(bar, before, Cash, 1, cash => bar.Figure.Value = Figures.Cash(cash));
        // Outlasts the count of 1 second by .2, so the final sum can be read.
        yield return Wait.Seconds(1.2f);
        Finish();
    }
}
