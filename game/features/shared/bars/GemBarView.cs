/*
 * Gives its stepping base the gem balance, the label and the signal to refresh on, and once begun
 * makes the bar's button lead to the gem store.
 */
namespace Hemline;

public sealed class GemBarView : SteppingBar
{
    [Inject]
    MBGemFreshSignal MbGemFreshSignal = null!;

    [Bind]
    Label m_TextGem = null!;

    public override CommonRewardType Currency => CommonRewardType.gem;
    protected override Label Text => m_TextGem;
    protected override int Balance => GLDControl.RoleProfileUnit.MainRoleGemAmount;
    protected override Signal<bool> Fresh => MbGemFreshSignal;

    protected override void Begin()
    {
        base.Begin();
        LeadToStore("plusGem", MainStoreType.GemStore);
    }

    static void Sample(GemBarView bar) => bar.Text.Value = "86";
}
