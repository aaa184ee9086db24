/*
 * Registers the signals of the balances and ties each of the three add signals to its booking
 * command, so that dispatching an amount runs the command with it.
 */
namespace Hemline;

public sealed class MBGoldModule : KivoModuleBase
{
    protected override void InitSignals()
    {
        Bind<MBGoldbarPlaySingal>();
        Bind<MBGoldbarUpdateSingal>();
        Bind<MBGoldAddSingal>();
        BindCommand<MBGoldAddSingal, MBGoldIncreaseCommond>();
    }
}

public sealed class MBLevelbarModule : KivoModuleBase
{
    protected override void InitSignals()
    {
        // Has no command of its own, and MBFansIncreaseCommond does not dispatch it: whoever adds
        // likes plays the bar separately.
        Bind<MBLevelbarPlaySingal>();
        Bind<MBFansAddSingal>();
        BindCommand<MBFansAddSingal, MBFansIncreaseCommond>();
    }
}

/// <summary>Energy, and what tells the bars of all other balances.</summary>
public sealed class EnergyModule : KivoModuleBase
{
    protected override void InitSignals()
    {
        // MBEnergyAddCommond takes this signal in its constructor, so the command depends on this
        // binding.
        Bind<MBEnergyUpdateSingal>();
        Bind<MBEnergyAddSingal>();
        Bind<MBEnergyFreshSignal>();
        Bind<MBVoucherFreshSignal>();
        Bind<MBVoucherUpdateSignal>();
        Bind<MBBagTicketFreshSignal>();
        Bind<MBGemFreshSignal>();
        Bind<MBBottleFreshSignal>();
        Bind<MBFestivalCurrencyFreshSignal>();
        Bind<MBColoringCurrencyFreshSignal>();
        Bind<MBGlobesFreshSignal>();
        BindCommand<MBEnergyAddSingal, MBEnergyAddCommond>();
    }
}
