/*
 * Shows the player's cash, either at once through UpdateGold or as a running count through
 * PlayGoldAnimation, each on its own signal; a change of language also redraws it. Both cancel a
 * running count first and write through Show, which remembers the figure as the start of the next
 * count.
 */
namespace Hemline;

public sealed class MBGoldbarView : BalanceBar
{
    const float Seconds = 1.2f;
    const int CheatCash = 1000;

    [Inject]
    MBGoldbarPlaySingal GoldbarPlaySingal = null!;

    [Inject]
    MBGoldbarUpdateSingal GoldUpdateSignal = null!;

    [Bind]
    Label m_TextGold = null!;

    int shownCash;

    public override CommonRewardType Currency => CommonRewardType.cash;

    protected override void AddListeners()
    {
        Listen(GoldbarPlaySingal, PlayGoldAnimation);
        Listen(GoldUpdateSignal, UpdateGold);
        Listen(updateSignal, UpdateGold);
    }

    protected override void Begin()
    {
        UpdateGold();
        LeadToStore("plusCash", MainStoreType.MoneyStore);
        Cheat(
            "test_add_gold",
            () =>
            {
                GLDControl.Purse.Give(CommonRewardType.cash, CheatCash);
                GoldUpdateSignal.Dispatch();
            }
        );
    }

    public void UpdateGold()
    {
        // Without this, the next step of a running count would overwrite the balance.
        Tween.Cancel(m_TextGold.Node);
        Show(GLDControl.RoleProfileUnit.MainRoleCurrencyAmount);
    }

    /// <summary>Counts from what it shows. A count that is cut short by another one never tells its end.</summary>
    public void PlayGoldAnimation(Action? onFinished)
    {
        var text = m_TextGold.Node;
        Tween.Cancel(text);
        var (from, to) = (shownCash, GLDControl.RoleProfileUnit.MainRoleCurrencyAmount);
        if (to >= from)
        {
            KivoAudio.PlayOnTarget(text, KivoAudioID.Coin_Counter_114);
            Moves.Bump(Node);
        }
        // The tween runs over the share from 0 to 1 and the sum is worked out in double, as a
        // float cannot hold every whole number above 16,777,216. From 1000 to 1600, half the way
        // shows 1300.
        Tween
            .Value(text, 0, 1, Seconds, part => Show(from + ((double)to - from) * part))
            .Done(() =>
            {
                KivoAudio.StopOnTarget(text);
                KivoAudio.PlaySound(KivoAudioID.DU_Next_Btn_Click_109);
                onFinished?.Invoke();
            });
    }

    void Show(double cash)
    {
        shownCash = (int)cash;
        m_TextGold.Value = Figures.Cash(cash);
    }

    static void Sample(MBGoldbarView bar) => bar.Show(12480);
}
