using System.Net;
using System.Reflection;
using System.Runtime.CompilerServices;
using Xunit.Abstractions;
using Xunit.Sdk;

// One game at a time: host, settings and log are the process's own.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestCollectionOrderer("Tests.ByName", "Tests")]
[assembly: Tests.Afresh]

namespace Tests;

/// <summary>Every test begins at the same hour with the same dice and in no test group, whichever ran before it and on whatever machine.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class Afresh : BeforeAfterTestAttribute
{
    [ModuleInitializer]
    internal static void Begin()
    {
        string data = Files.Data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(data, true);
        HttpClient.DefaultProxy = new WebProxy(); // the tests' servers are on this machine
        Device.IsDeveloper = Files.IsFleeting = true;
        Reset();
    }

    /// <summary>After, since a test's constructor has already run when <c>Before</c> is called.</summary>
    public override void After(MethodInfo test) => Reset();

    static void Reset()
    {
        Clock.Follow(static () => new(2026, 3, 1, 12, 0, 0));
        Clock.Offset = default;
        Chance.Seed = 1;
        Device.IsOnline = true;
        Web.IsPrompt = false;
        Files.Saving = null;
        GameGlobalData.ABTest26_Group = GameGlobalData.ABTest27_Group = ABTestGroup.None;
        GameGlobalData.ABTest28_Group = GameGlobalData.ABTest148_Group = ABTestGroup.None;
        GameGlobalData.IAP_Z = false;
        GameGlobalData.IsCanShowConsentPopup = false; // else the next home waits for the answer of a player who has gone
    }
}

/// <summary>Else the classes run in another order each time, and a failure cannot be repeated.</summary>
public sealed class ByName : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> all) =>
        all.OrderBy(static tests => tests.DisplayName, StringComparer.Ordinal);
}
