/*
 * Names the record for currency purses and supplies the empty instance that Clone fills.
 */
namespace Hemline;

public sealed class KivoCurrencyStateData : KivoNumericalStateData<KivoCurrencyData>
{
    public override string GetStateName() => "kivoCurrencyState";

    protected override KivoNumericalStateData<KivoCurrencyData> Create() =>
        new KivoCurrencyStateData();
}
