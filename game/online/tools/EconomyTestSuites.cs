/*
 * Registers developer checks for energy and for the store. Each suite adds its rows in Init, after
 * its services have been injected, and a row delivers its result through the report callback it is
 * given.
 */
namespace Hemline;

/// <summary>Takes one unit of the framework's energy, and gives one back.</summary>
public sealed class EnergyTestSuite : TestSuite
{
    [Inject]
    EnergySystemService energySystemService = null!;

    [PostConstruct]
    void Init()
    {
        Add("Consume Energy", () => energySystemService.ConsumeEnergy(1));
        Add("Charge Energy", () => energySystemService.ChargeEnergy(1, allowOvercharge: false));
    }

    /// <summary>
    /// Success means only that the call came back: an exception from act skips the report, and the
    /// energy itself is not compared.
    /// </summary>
    void Add(string description, Action act) =>
        AddTest(
            report =>
            {
                act();
                report(new(TestCaseResultCode.Success, "Success!"));
            },
            description
        );
}

/// <summary>Asks the framework's store whether the player could buy anything.</summary>
public sealed class StoreTestSuite : TestSuite
{
    [Inject]
    IStoreManager storeManager = null!;

    [PostConstruct]
    void Init() => AddTest(TestAnyItem, "Any Item Available To Buy", "Returns True/False");

    /// <summary>
    /// Either answer can be right, so it is shown as text, True or False, without a verdict.
    /// </summary>
    void TestAnyItem(Action<TestCaseResult> report) =>
        report(
            new(
                TestCaseResultCode.Inconclusive,
                $"{storeManager.AnyItemAvailableToBuy(CurrencyType.AutoDetect)}"
            )
        );
}
