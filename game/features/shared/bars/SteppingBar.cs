namespace Hemline;

/// <summary>A plain figure whose signal says whether it counts to its balance or jumps there.</summary>
public abstract class SteppingBar : BalanceBar
{
    const float Seconds = .8f;

    int last;

    protected abstract Label Text { get; }
    protected abstract int Balance { get; }
    protected abstract Signal<bool> Fresh { get; }

    protected override void AddListeners()
    {
        Listen(Fresh, RefreshView);
        Listen(updateSignal, () => RefreshView(false));
    }

    protected override void Begin() => RefreshView(false);

    public void RefreshView(bool stepping)
    {
        Tween.Cancel(Text.Node);
        if (!stepping)
        {
            Show(Balance);
            return;
        }
        Moves.Bump(Node);
        Tween.Value(Text.Node, last, Balance, Seconds, Show);
    }

    /// <summary>Shows another amount than the balance; the next count starts from there.</summary>
    public void UpdateCurrencyValueExtern(int amount) => Show(amount);

    void Show(float amount)
    {
        last = (int)amount;
        Text.Value = Figures.Plain(amount);
    }
}
