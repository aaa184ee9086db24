using Engine.Stored;

namespace Tests;

public class ViewTests
{
    /// <summary>Every class, member, method, picture, colour and style that any view names exists, and every member that only a view fills is filled.</summary>
    [Fact]
    public void Every_view_loads_without_fault()
    {
        Assert.NotNull(typeof(SewnLabel)); // the game's classes are known
        var views = new Views(Files.Content, static _ => { });
        var faults = views.All.SelectMany(views.Check).Distinct().ToList();
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
