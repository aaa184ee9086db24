/*
 * Reads a purse's totals through the base's GetData, which adds a new entry for an unknown name.
 */
namespace Hemline.Spare;

/// <summary>Purses by name.</summary>
public sealed class KivoCurrencyStateModel
    : KivoNumericalStateModel<KivoCurrencyStateData, KivoCurrencyData>
{
    public int GetTotalIncome(string key) => GetData(key).TotalIncome;

    public int GetTotalSpending(string key) => GetData(key).TotalSpending;
}
