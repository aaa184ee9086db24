/*
 * Runs scenes and views in a windowless host at several window sizes. The form is chosen when a
 * scene loads and a later resize only changes the bands, so the order of Resize and Load decides
 * what is tested. The view test collects crowding faults at two widths and reports those that only
 * the narrow one has.
 */
using System.Numerics;

namespace Tests;

/// <summary>Screens have two forms, for wide and for narrow windows.</summary>
public sealed class FormTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(1366, 768, false, 1366, 768)]
    [InlineData(1280, 800, false, 1280, 800)]
    [InlineData(1240, 800, false, 1240, 775)] // between the forms: the wide one, with bands above and below
    [InlineData(1200, 800, true, 1200, 800)]
    [InlineData(1024, 768, true, 1024, 768)]
    [InlineData(900, 900, true, 900, 675)]
    public void A_scene_opens_in_the_form_that_suits_the_window(
        int width,
        int height,
        bool isNarrow,
        int seenWidth,
        int seenHeight
    )
    {
        host.Resize(width, height);
        host.Scenes.Load("Empty");
        Assert.Equal(isNarrow, GameGlobalData.isPad);
        Assert.Equal(new(seenWidth, seenHeight), Device.Screen);
    }

    [Fact]
    public void A_scene_keeps_its_form_between_bands()
    {
        host.Scenes.Load("Empty");
        host.Resize(1024, 768);
        // Still the wide form: 1024 / 1.6 = 640. Only the next load switches to the narrow one,
        // which fills the window.
        Assert.Equal(new(1024, 640), Device.Screen);
        host.Scenes.Load("Empty");
        Assert.Equal(new(1024, 768), Device.Screen);
        host.Resize(1366, 768);
        // The narrow form grows no wider than 3 to 2, and 768 * 1.5 = 1152.
        Assert.Equal(new(1152, 768), Device.Screen);
    }

    /// <summary>What fits a wide window fits a narrow one too: nothing leaves it, and no button or text lies below another.</summary>
    [Fact]
    public void Every_view_fits_a_narrow_window()
    {
        var faults = new List<string>();
        foreach (string view in host.Views.All.Where(IsPlayed))
        {
            // Faults that the wide window has too are taken off by their text, so only what the
            // narrow one adds fails the test.
            var known = Faults(view, 1366);
            faults.AddRange(Faults(view, 1024).Except(known).Select(fault => $"{view}: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    static bool IsPlayed(string view) =>
        view.Split('/')[0] is not ("scenes" or "kit" or "layout" or "debug")
        && !view.Contains("/Debug/")
        && !view.Contains("Gallery");

    IReadOnlyList<string> Faults(string view, int width)
    {
        host.Resize(width, 768);
        var ground = new Node(host.World, host.World.Root) { Box = new() };
        ground.Add<Canvas>();
        host.Views.Show(view, ground);
        // The view gets 45 frames to settle before it is judged.
        for (int frame = 0; frame < 45; frame++)
            host.Step();
        var faults = Crowding.In(host.World);
        ground.Destroy();
        // One more step after the destruction, so that the next view starts without leftovers of
        // this one.
        host.Step();
        return faults;
    }
}
