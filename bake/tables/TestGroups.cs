using System.Runtime.CompilerServices;
using Hemline;

namespace Bake;

/// <summary>
/// The sets of test groups in which a player can be. A new one has the first groups, and the test that runs puts her into one of its own;
/// who has played for longer may be in another group of an older test.
/// </summary>
static class TestGroups
{
    /// <summary>What is found in any set, with the first group in which it is. Sets that read the same tables count once.</summary>
    public static IEnumerable<string> ForEach(Func<IEnumerable<string>> find)
    {
        var (seen, told) = (new HashSet<string>(), new HashSet<string>());
        foreach (var test in GLDSync.ABTest.data.Where(row => row.Kind == ABTestKind.Lettered))
        foreach (string group in (string[])["control", .. test.AllGroups])
        {
            Begin();
            new ABTestUnit(test).Try(group);
            GLDSync.General.GetLocal();
            if (!seen.Add(Tables()))
                continue;
            foreach (string fault in find())
                if (told.Add(fault))
                    yield return $"{group}: {fault}";
        }
        Begin();
    }

    static string Tables() =>
        string.Join(
            ' ',
            typeof(GLDSync)
                .GetProperties()
                .Select(static table => RuntimeHelpers.GetHashCode(table.GetValue(null)))
        );

    /// <summary>The groups in which a new player begins.</summary>
    public static void Begin()
    {
        GameGlobalData.IAP_Z = false;
        GameGlobalData.ABTest26_Group = GameGlobalData.ABTest28_Group = ABTestGroup.B;
        GameGlobalData.ABTest27_Group = GameGlobalData.ABTest148_Group = ABTestGroup.None;
        GLDSync.General.GetLocal();
    }
}
