namespace Hemline;

/// <summary>Who has spent everything and has nothing to sell can always go on.</summary>
sealed class CashRvFeature : HomeFeature
{
    public override void Plug(HomeHooks home) => home.StripFilled += AddCashRvButton;

    static void AddCashRvButton(InherentControl hud)
    {
        if (
            !CashRvButtonView.IsAlwaysOn
            && (
                hud.IsMissionCoolingDown
                || !CashRvButtonView.IsShortOfCash(GameGLDControl.Instance!)
            )
        )
            return;
        DDNA.Impression("rvCashButton", DDNASceneName.home_scene, "button");
        CashRvButtonView.Create(hud.m_MissionParent).Node.Index = 0;
    }
}
