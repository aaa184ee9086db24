using Newtonsoft.Json;

namespace Hemline;

/// <summary>A question that was put to the players: each group plays a game that differs in one thing.</summary>
public sealed class ABTestBean
{
    public int Number;
    public string TestKeyGP = "";
    public string TestKeyIOS = "";

    /// <summary>The first has the letter B.</summary>
    public List<string> Groups = [];

    /// <summary>Their letters follow. On the phone platform nobody can be put into them.</summary>
    public List<string> GroupsIOS = [];

    /// <summary>Where every new player begins. Empty for a test that players are asked into.</summary>
    public string FirstGroup = "";
    public ABTestKind Kind;

    [JsonIgnore]
    public List<string> AllGroups => [.. Groups, .. GroupsIOS];
}

/// <summary>This says what a stored group does. Only lettered tests are still in force; the others are kept for their keys.</summary>
public enum ABTestKind
{
    None,

    /// <summary>Only the groups that all tests share have a letter.</summary>
    Common,

    /// <summary>The group "allPacks" chooses the other store, and nothing has a letter.</summary>
    Flag,
    Lettered,
}
