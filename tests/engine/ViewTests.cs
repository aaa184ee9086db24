using System.Text.RegularExpressions;
using Bake;
using Engine.Stored;

namespace Tests;

public partial class ViewTests
{
    /// <summary>Every class, member, method, picture, colour and style that any view names exists, and every member that only a view fills is filled.</summary>
    [Fact]
    public void Every_view_loads_without_fault()
    {
        _ = Subsystems.Assemblies; // the classes of all its parts are known
        var views = new Views(Files.Content, static _ => { });
        var faults = views.All.SelectMany(views.Check).Distinct().ToList();
        if (faults.Count > 0)
        {
            var baked = Bake
                .Program.Found<Baker>()
                .SelectMany(b => b.Jobs(new Content(Files.Root)))
                .Select(j => Path.ChangeExtension(j.Path, null))
                .ToHashSet();
            faults.RemoveAll(fault =>
                Missing().Match(fault) is { Success: true } missing
                && baked.Any(path => path.EndsWith(missing.Groups[1].Value))
            );
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Developers look at popups with --show, which runs no game around them.</summary>
    [Fact]
    public void Every_popup_opens_without_a_game()
    {
        using var host = new HeadlessHost();
        var faults = new List<string>();
        host.World.Log = faults.Add;
        foreach (string view in host.Views.All.Where(IsPopup))
        {
            var ground = new Node(host.World, host.World.Root) { Box = new() };
            ground.Add<Canvas>();
            host.Views.Show(view, ground);
            for (int frame = 0; frame < 20; frame++)
                host.Step();
            ground.Destroy();
            host.Step();
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        bool IsPopup(string view) =>
            host.Views.Plan(view)!.Types.Any(typeof(KivoGenericPopupBase).IsAssignableFrom);
    }

    /// <summary>They come up by themselves, under taps that are meant for the shop or the cards, and the first press counts.</summary>
    [Theory]
    [InlineData("DailyDealVoucherPopup")]
    [InlineData("Prefab_FestivalCalendar")]
    [InlineData("PickStyle_TimesUpPopup")]
    [InlineData("QuickStyle_TimesUpPopup")]
    public void What_interrupts_the_player_can_be_read_first(string view)
    {
        using var host = new HeadlessHost();
        Assert.True(host.Views.Show(view, host.World.Root)!.Get<Canvas>()!.Asks);
    }

    /// <summary>A resource that the bake makes need not be there yet.</summary>
    [GeneratedRegex(@": no \w+ '([^']+)'")]
    private static partial Regex Missing();
}
