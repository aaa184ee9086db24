/*
 * Plays the user's part on widgets: a test builds a view or bare nodes in a Run, feeds pointer
 * events to Input, steps frames and compares what the listeners were told. At turns a node's local
 * point into a screen position and Drag performs a whole press, move and release there. Frames
 * must be stepped between events and results, since widgets move, settle and remove themselves
 * over time. Device is static, so a test that changes the platform has to restore it.
 */
using System.Numerics;
using Hemline.Spare;

namespace Tests;

public class WidgetTests
{
    static Vector2 At(Node node, float x = 0, float y = 0) => node.ToScreen(new(x, y));

    /// <summary>
    /// Travels in five equal parts with a frame after each, so a way of 70 arrives as 14 pixels per
    /// frame. A way of 0 is a tap. The ten frames after the release leave time for settling.
    /// </summary>
    static void Drag(Run run, Vector2 from, float way)
    {
        Input.Feed(InputEvent.Down(from));
        run.Step();
        for (int i = 1; i <= 5; i++)
        {
            Input.Feed(InputEvent.Move(from + new Vector2(way * i / 5, 0)));
            run.Step();
        }
        Input.Feed(InputEvent.Up(from + new Vector2(way, 0)));
        run.Step(10);
    }

    [Fact]
    public void A_slider_follows_the_finger_and_settles_at_the_nearer_end()
    {
        using var run = new Run();
        var gallery = run.Host.Views.Create("Debug/WidgetGallery", run.Host.World.Root)!;
        run.Step();
        var slider = gallery.FirstBelow<ToggleSlider>()!;
        var told = new List<bool>();
        slider.onToggle = told.Add;

        // 30 pixels is too short to reach the nearer half of the other end, so the slider slides
        // back and tells nobody; 70 carries it over, and a tap flips it whatever the distance.
        Drag(run, At(slider.Node), 30);
        Assert.Empty(told);
        Drag(run, At(slider.Node), 70);
        Assert.Equal([true], told);
        Drag(run, At(slider.Node), 0); // a tap
        Assert.Equal([true, false], told);
        slider.SetOn(true);
        // SetOn from code changes the slider without calling onToggle, so the count stays at two.
        Assert.Equal(2, told.Count);
    }

    [Theory]
    [InlineData(Platform.Phone, 0)]
    [InlineData(Platform.Desktop, 1)]
    public void A_swipe_counts_once_when_the_finger_lifts_or_the_mouse_sets_off(
        Platform platform,
        int fingers
    )
    {
        using var run = new Run();
        var swipes = new List<int>();
        // The listener records how many fingers are down at the moment of the swipe: 0 means it
        // came after the lift, 1 means it came during the drag. A single entry also shows that it
        // came once.
        new Node(run.Host.World, run.Host.World.Root).Add<GestureController>().OnSwipeEvent += () =>
            swipes.Add(Input.Fingers);
        Device.Platform = platform;
        try
        {
            Drag(run, new(300, 300), 0);
            Assert.Empty(swipes);
            Drag(run, new(300, 300), 50);
        }
        finally
        {
            // The platform is shared by all tests, so it goes back to Phone even when an assertion
            // above fails.
            Device.Platform = Platform.Phone;
        }
        Assert.Equal([fingers], swipes);
    }

    [Fact]
    public void A_listener_hears_only_the_touches_it_was_added_for()
    {
        using var run = new Run();
        var gallery = run.Host.Views.Create("Debug/WidgetGallery", run.Host.World.Root)!;
        run.Step();
        var node = gallery.Find("diamond")!;
        var heard = new List<EventTriggerType>();
        // The loop variable is new in each round, so each listener records its own type; a type
        // that never occurs would betray itself in the list.
        foreach (var type in Enum.GetValues<EventTriggerType>())
            node.GetOrAdd<EventTrigger>().AddTriggertListener(type, _ => heard.Add(type));

        Drag(run, At(node), 300); // the finger leaves the diamond: no click
        Assert.Equal([EventTriggerType.PointerDown, EventTriggerType.PointerUp], heard);
        Drag(run, At(node), 0);
        Assert.Equal(EventTriggerType.PointerClick, heard.Last());
        // Two entries from the drag plus down, up and click from the tap.
        Assert.Equal(5, heard.Count);
    }

    [Fact]
    public void Taps_beside_a_polygon_pass_through()
    {
        using var run = new Run();
        var gallery = run.Host.Views.Create("Debug/WidgetGallery", run.Host.World.Root)!;
        run.Step();
        var diamond = gallery.Find("diamond")!;

        Assert.Same(diamond, UiEvents.NodeAt(At(diamond)));
        // A point 50 off on both axes lies beyond the slanted edge of the shape, so the hit test
        // must go by the polygon and not stop at the node.
        Assert.NotSame(diamond, UiEvents.NodeAt(At(diamond, -50, 50)));
    }

    [Fact]
    public void An_effect_removes_itself()
    {
        using var run = new Run();
        var canvas = new Node(run.Host.World, run.Host.World.Root) { Box = new() };
        canvas.Add<Canvas>();

        Assert.NotNull(PlayOnCreateParticleCreate.Create(canvas, default, "stars"));
        // The effect is still there after 20 frames and gone after 40 without any call from here.
        // An unknown effect name gives null instead of an exception.
        run.Step(20);
        Assert.Single(canvas.Children);
        run.Step(20);
        Assert.Empty(canvas.Children);
        Assert.Null(PlayOnCreateParticleCreate.Create(canvas, default, "nothing"));
    }

    [Fact]
    public void Pictures_change_while_a_slow_task_runs()
    {
        using var run = new Run();
        var splash = run
            .Host.Views.Create("Debug/Splash", run.Host.World.Root)!
            .FirstBelow<SplashScreen>()!;
        var seen = new HashSet<Texture?>();
        bool over = false,
            done = false;
        // The task ends only when over becomes true. The lambda reads the variable afresh, so
        // setting it further down releases the splash, and Done must not come earlier.
        splash.Enqueue(() => EnumerableAction.WaitFor(() => over));
        splash.Done += () => done = true;
        for (int i = 0; i < 120; i++)
        {
            run.Step();
            // A set keeps each texture once, so its size is the number of different pictures
            // shown; frames without a picture add a null that the count skips.
            seen.Add(splash.Node.FirstBelow<Plate>()!.Texture);
        }

        Assert.Equal(3, seen.Count(static picture => picture is not null));
        Assert.False(done);
        // Leaves the first segment alone, so the blending has to go on with one picture as both
        // source and target.
        splash.segments.RemoveRange(1, 2);
        run.Step(120);
        float blending = run.Host.World.First<ShaderProcessor>()!.material!.GetFloat("_now");
        Assert.True(blending > 2, "the one that is left blends into itself");
        over = true;
        run.Step(60);
        Assert.True(done);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_list_of_toggles_has_one_choice(bool allowsNone)
    {
        using var run = new Run();
        var template = new Node(run.Host.World, run.Host.World.Root) { Active = false };
        template.Add<Toggle>();
        var node = new Node(run.Host.World, run.Host.World.Root);
        node.Add<ToggleGroup>().AllowNone = allowsNone;
        var list = node.Add<ToggleViewList>();
        list.templateData.itemTemplate = template;
        var told = new List<int>();
        list.ToggleSelectedEvent += _ => told.Add(list.SelectedIndex);
        list.SetItems([1, 2, 3, 4]);
        // A shorter list replaces the longer one, so the last toggle below the node is now the one
        // with index 2.
        list.SetItems([1, 2, 3]);

        // Passing false selects silently. Switching the last toggle then reports 2 and selecting
        // index 1 reports 1, while index 3 is past the end of three items and changes nothing.
        list.SelectItemByIndex(0, false);
        node.Below<Toggle>().Last().On = true;
        list.SelectItemByIndex(1);
        list.SelectItemByIndex(3);
        list.RemoveItemAt(0);
        run.Step();

        Assert.Equal([2, 1], told);
        // Removing the item before the chosen one shifts the choice from 1 to 0. The same item
        // stays chosen, so no event is raised.
        Assert.Equal(0, list.SelectedIndex);
        Assert.Equal([true, false], node.Below<Toggle>().Select(t => t.On));
    }

    [Fact]
    public void A_node_grows_about_its_pivot()
    {
        using var run = new Run();
        var gallery = run.Host.Views.Create("Debug/WidgetGallery", run.Host.World.Root)!;
        // With a zero pivot the node's origin is the corner of its box, so growing from 100 by 10
        // to 300 by 50 must leave that corner where it was on screen.
        var bar = new Node(run.Host.World, gallery)
        {
            Box = new()
            {
                Width = 100,
                Height = 10,
                Pivot = Vector2.Zero,
            },
        };
        run.Step();
        var corner = At(bar);

        bar.SetSize(new(300, 50));
        run.Step();

        Assert.Equal((corner, new Vector2(300, 50)), (At(bar), bar.GetSize()));
    }
}
