namespace Hemline;

/// <summary>Where a player stands in a test. The names are stored.</summary>
public enum ABTestState
{
    /// <summary>The player was never asked.</summary>
    None,
    Pending,
    Included,
    Excluded,
}

/// <summary>
/// The player's part in one test, kept in the settings. Its letter decides which variants of the design tables hold, and some switches.
/// Developers change groups there: "setting KEY_group NAME".
/// </summary>
public sealed class ABTestUnit(ABTestBean test)
{
    /// <summary>Tests whose group "allPacks" means the usual store.</summary>
    const int UsualStore = 28;

    static List<ABTestUnit>? all;

    public static IReadOnlyList<ABTestUnit> All =>
        all ??= GLDSync.ABTest.data.ConvertAll(test => new ABTestUnit(test));

    public static ABTestUnit Of(int number) => All.First(unit => unit.Number == number);

    public int Number => test.Number;
    public bool IsInForce => test.Kind == ABTestKind.Lettered;
    public string Name => $"{nameof(ABTestUnit)}{Number}";
    public string TestKey => GameGLDConfig.ByPlatform(test.TestKeyGP, test.TestKeyIOS);
    public IReadOnlyList<string> validResponses =>
        GameGLDConfig.ByPlatform(test.Groups, test.AllGroups);
    public ABTestGroup ABGroup { get; private set; } = ABTestGroup.None;

    /// <summary>A request that was broken off has decided nothing.</summary>
    public bool hasReqed => State is ABTestState.Included or ABTestState.Excluded;

    public string Group
    {
        get => Settings.GetText(TestKey + "_group");
        set
        {
            Store("_group", value);
            DealGlobalData();
        }
    }

    public ABTestState State
    {
        get =>
            Enum.TryParse<ABTestState>(Settings.GetText(TestKey + "_state"), out var state)
                ? state
                : ABTestState.None;
        set => Store("_state", value == ABTestState.None ? "" : value.ToString());
    }

    public bool DidSendRemoveUsers
    {
        get => Settings.GetInt(TestKey + "_remove_users") == 1;
        set => Store("_remove_users", value ? "1" : "0");
    }

    /// <summary>She plays as this group does, without being counted in the test.</summary>
    public void Exclude(string group)
    {
        Group = group;
        DidSendRemoveUsers = false;
        State = ABTestState.Excluded;
    }

    void Store(string ending, string value)
    {
        Settings.Set(TestKey + ending, value);
        Settings.Save();
    }

    /// <summary>Called at the start of the game, before the first table is read.</summary>
    public static void InitData()
    {
        foreach (var unit in All.Where(static unit => unit.IsInForce))
            unit.Begin();
    }

    void Begin()
    {
        if (!hasReqed && test.FirstGroup != "")
        {
            State = ABTestState.Included;
            Group = test.FirstGroup;
        }
        else if (hasReqed)
            DealGlobalData();
    }

    /// <summary>Lets the group take effect.</summary>
    public void DealGlobalData() => Try(Group);

    /// <summary>Lets a group take effect that is not the player's own.</summary>
    public void Try(string group)
    {
        if (test.Kind == ABTestKind.Flag && Letter(group) == ABTestGroup.Z)
            GameGlobalData.IAP_Z = true;
        if (test.Kind is ABTestKind.None or ABTestKind.Flag)
            return;
        ABGroup = Letter(group);
        if (ABGroup == ABTestGroup.Z)
        {
            GameGlobalData.IAP_Z = Number != UsualStore;
            if (Number == UsualStore)
                ABGroup = ABTestGroup.A;
        }
        switch (Number)
        {
            case 26:
                GameGlobalData.ABTest26_Group = ABGroup;
                break;
            case 27:
                GameGlobalData.ABTest27_Group = ABGroup;
                break;
            case 28:
                GameGlobalData.ABTest28_Group = ABGroup;
                break;
            case 148:
                GameGlobalData.ABTest148_Group = ABGroup;
                break;
        }
    }

    ABTestGroup Letter(string group) =>
        group switch
        {
            "control" => ABTestGroup.A,
            "install" => ABTestGroup.A1,
            "internet" => ABTestGroup.A2,
            "allPacks" => ABTestGroup.Z,
            _ => IsInForce && test.AllGroups.IndexOf(group) is >= 0 and var place
                ? ABTestGroup.B + place
                : ABTestGroup.None,
        };

    /// <summary>The older tests had no letter to show.</summary>
    public string ToDebugString()
    {
        string name = Number <= 11 ? $"ABTest{Number}" : Name;
        string letter = Number is <= 19 or 21 ? "" : $"{ABGroup} - ";
        return $"[{name}] State:{State}, Group:{letter}{Group}, DidSendRemoveUsers:{DidSendRemoveUsers}";
    }
}
