/*
 * Adds a developer command that books vouchers from two typed numbers, then dispatches the voucher
 * signal.
 */
namespace Hemline;

/// <summary>Vouchers for developers and tours.</summary>
sealed class CollectionCommands : DeveloperBindings
{
    public override void Bind(GameContext context) => DeveloperCommands.Add("Vouchers", Give); // Vouchers 27 3

    static void Give(string[] words)
    {
        // "27 3" becomes VoucherPrize(3, 27).
        new Prizes { new VoucherPrize(Number(words[1]), Number(words[0])).IfNeeded }.Book();
        KivoRoot.GetInstance<MBVoucherFreshSignal>()!.Dispatch();
    }
}
