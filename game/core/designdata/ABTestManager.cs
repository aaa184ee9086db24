namespace Hemline;

/// <summary>Which test new players are asked into, and when the game's data is ready for its groups.</summary>
public static class ABTestManager
{
    const int InForce = 148;

    static readonly string[] retired =
    [
        "energy_abtest",
        "speedUpDelivery_abtest",
        "speedUpDeliveryV2_abtest",
        "fashionShowEnergyModels",
        "FTUEmakeUpNoAdsForceOnline",
        "storeReviewV136",
    ];

    /// <summary>Off: nobody is asked into a test.</summary>
    public static bool IsOpen { get; set; } = true;
    public static bool IsReady { get; private set; }
    public static ABTestUnit CurUnit => ABTestUnit.Of(InForce);

    public static event Action? ABTestReadyAction;

    /// <summary>Forgets the tests of former versions.</summary>
    public static void ClearABTestKey()
    {
        foreach (string test in retired)
        foreach (string ending in (string[])["_group", "_state", "_remove_users"])
            Settings.Delete(test + ending);
    }

    public static void OnABTestGroupReady()
    {
        IsReady = true;
        ABTestReadyAction?.Invoke();
    }
}
