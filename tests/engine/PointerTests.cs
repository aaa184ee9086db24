/*
 * Feeds made-up pointer events into the static Input and checks which components hear them, and in
 * what order. Each case gets a new world and an empty list named heard, into which Ear and Puller
 * write their names and what reached them. Play is the usual way in: for each event it steps the
 * world by a thirtieth of a second, feeds the event and delivers it. Places come from At, counted
 * from the middle of the stage with y upwards. Time passes only through steps and the Age of an
 * event, so pauses between taps are exact.
 */
using System.Numerics;

namespace Tests;

public class PointerTests
{
    readonly World world = new();
    readonly List<string> heard = [];
    readonly Node canvas;

    sealed class Ear(List<string> heard, string name)
        : Component,
            IPointerDown,
            IPointerUp,
            IPointerClick
    {
        public void OnPointerDown(PointerEvent e) => heard.Add(name + " down");

        public void OnPointerUp(PointerEvent e) => heard.Add(name + " up");

        public void OnPointerClick(PointerEvent e) => heard.Add(name + " click");
    }

    /// <summary>
    /// OnDrag writes nothing, as the number of drag events would otherwise get into the expected
    /// texts.
    /// </summary>
    sealed class Puller(List<string> heard, string name) : Component, IBeginDrag, IDrag, IEndDrag
    {
        public void OnBeginDrag(PointerEvent e) => heard.Add(name + " begin");

        public void OnDrag(PointerEvent e) { }

        public void OnEndDrag(PointerEvent e) => heard.Add(name + " end");
    }

    public PointerTests()
    {
        // Input is static and outlives a test, so a finger that an earlier one left down has to be
        // forgotten before this one begins.
        Input.Reset();
        canvas = new(world, world.Root) { Box = new() };
        canvas.Add<Canvas>();
        Stage.Of(world).Resize(1366, 768);
    }

    /// <summary>
    /// The Panel gives the area something that can be hit; without an Ear or a Button on it, it
    /// catches the pointer and nothing is heard.
    /// </summary>
    Node Area(Node parent, float x, float y, float width, float height)
    {
        var node = new Node(world, parent)
        {
            Box = new()
            {
                Offset = new(x, y),
                Width = width,
                Height = height,
            },
        };
        node.Add<Panel>();
        return node;
    }

    void Play(params InputEvent[] events)
    {
        foreach (var e in events)
        {
            // The step comes first, so that nodes made just before are in place when the event
            // looks for them. It also adds a thirtieth of a second before each event, on top of
            // the pauses that a test makes itself.
            world.Step(1 / 30f);
            Input.Feed(e);
            Input.Deliver(world);
        }
    }

    /// <summary>
    /// Half of 1366 by 768, the size that the constructor gives the stage.
    /// </summary>
    static Vector2 At(float x, float y) => new(683 + x, 384 + y);

    /// <summary>
    /// The pointer goes down on the item and moves by 30, enough to begin a drag. If the item has
    /// no Puller, the list above it takes the drag, and the item hears its up before the list
    /// begins.
    /// </summary>
    [Theory]
    [InlineData(true, "own down, own begin, own up, own click, own end")] // its own drag swallows nothing by itself
    [InlineData(false, "own down, own up, list begin, list end")] // taken by another object: no click
    public void Who_takes_the_drag_decides_about_the_click(bool itself, string expected)
    {
        var list = Area(canvas, 0, 0, 400, 400);
        list.Add(new Puller(heard, "list"));
        var item = Area(list, 0, 0, 100, 100);
        item.Add(new Ear(heard, "own"));
        if (itself)
            item.Add(new Puller(heard, "own"));
        Play(InputEvent.Down(At(0, 0)), InputEvent.Move(At(30, 0)), InputEvent.Up(At(30, 0)));
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Theory]
    [InlineData(0, 0, "small")]
    [InlineData(0, 26, "small")] // beyond its drawing, within 56 by 56
    [InlineData(24, 0, "neighbour")] // hit exactly: the reach of the small one does not count
    [InlineData(0, 60, "")]
    [InlineData(300, 0, "hidden")]
    public void Small_controls_reach_out_without_robbing_others(float x, float y, string expected)
    {
        // The order matters where areas overlap: the later one lies on top. The large area without
        // an Ear comes before the two controls, so it catches only what misses both, as at (0,
        // 60), and the expected name is then empty.
        Area(canvas, 300, 0, 50, 50).Add(new Ear(heard, "hidden"));
        Area(canvas, 0, 0, 200, 200);
        Area(canvas, 45, 0, 50, 50).Add(new Ear(heard, "neighbour"));
        Area(canvas, 0, 0, 20, 20).Add(new Ear(heard, "small"));
        Play(InputEvent.Down(At(x, y)), InputEvent.Up(At(x, y)));
        // Only the name in the last entry counts: "small click" gives "small".
        Assert.Equal(expected, heard.LastOrDefault()?.Split(' ')[0] ?? "");
    }

    /// <summary>
    /// The first tap always goes to the line, which puts the answer in its own place; the others
    /// fall on the answer. Between a click and the next press lie the pause and one step of Play:
    /// .6 + .03 - .5 of age leaves about .13 seconds, too few, while .4 + .03 is enough. With a
    /// Calm of .8, taps every .4 seconds never get through, however many there are.
    /// </summary>
    [Theory]
    [InlineData(0, .2f, 2, 0)]
    [InlineData(0, .4f, 2, 1)]
    [InlineData(0, .6f, 2, 0, .5f)] // she was quick, and the frame between them slow
    [InlineData(.8f, .4f, 5, 0)] // she is still tapping what stood there before
    [InlineData(.8f, 1, 2, 1)]
    public void Who_taps_on_does_not_press_what_has_just_come(
        float calm,
        float pause,
        int taps,
        int presses,
        float age = 0
    )
    {
        int pressed = 0;
        var line = Area(canvas, 0, 0, 100, 100).Add<Button>();
        var answer = Area(canvas, 0, 0, 100, 100).Add<Button>();
        answer.Calm = calm;
        answer.Click = () => pressed++;
        answer.Node.Active = false;
        line.Click = () => (line.Node.Active, answer.Node.Active) = (false, true);
        for (int tap = 0; tap < taps; tap++)
        {
            Play(InputEvent.Down(At(0, 0)) with { Age = age }, InputEvent.Up(At(0, 0)));
            world.Step(pause);
        }
        Assert.Equal(presses, pressed);
    }

    /// <summary>
    /// The tap before the window comes falls either where its button will be, or 200 beside it. The
    /// pauses are those before each tap on the button; after .6 seconds one counts, and once one
    /// has counted the next does too, even .1 later.
    /// </summary>
    [Theory]
    [InlineData(0, 0, .1f)] // it came up under her next click
    [InlineData(0, 0, .1f, .3f, .3f)] // she taps on
    [InlineData(1, 0, .1f, .6f)]
    [InlineData(2, 0, .6f, .1f)]
    [InlineData(0, 200, .1f, .3f)]
    [InlineData(0, 200, .05f, .25f, .25f, .25f)] // the first was meant for what lay there before
    [InlineData(1, 200, .3f, .3f, .3f)] // she has moved to the button, and insists
    public void A_window_that_asks_takes_no_tap_before_it_can_be_read(
        int presses,
        float before,
        params float[] pauses
    )
    {
        int pressed = 0;
        Play(InputEvent.Down(At(before, 0)), InputEvent.Up(At(before, 0)));
        // Built while inactive, so that the window appears as a whole, with its button, at the
        // moment it is made active.
        var window = new Node(world, world.Root) { Box = new(), Active = false };
        window.Add<Canvas>().Asks = true;
        Area(window, 0, 0, 100, 100).Add<Button>().Click = () => pressed++;
        window.Active = true;
        world.Step(0);
        // These two seconds must not count as time to read: in the first case a tap .1 seconds
        // later still presses nothing.
        world.Step(2); // a slow machine draws it
        foreach (float pause in pauses)
        {
            world.Step(pause);
            Play(InputEvent.Down(At(0, 0)) with { IsByHand = true }, InputEvent.Up(At(0, 0)));
        }
        Assert.Equal(presses, pressed);
    }

    /// <summary>
    /// It needs no body: to stand on the same node as what is clicked is enough.
    /// </summary>
    sealed class Wardrobe : Component, IUndoes;

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 3)]
    public void A_double_click_does_not_take_back_what_it_did(bool undoes, int expected)
    {
        var piece = Area(canvas, 0, 0, 100, 100);
        piece.Add(new Ear(heard, "piece"));
        if (undoes)
            piece.Add<Wardrobe>();
        // The second tap follows .2 seconds after the first and is the one that is dropped beside
        // a Wardrobe; the third comes after .5 and counts in both cases.
        foreach (float pause in new[] { .2f, .5f, .5f })
        {
            Play(InputEvent.Down(At(0, 0)) with { IsByHand = true }, InputEvent.Up(At(0, 0)));
            world.Step(pause);
        }
        Assert.Equal(expected, heard.Count(static word => word == "piece click"));
    }

    [Fact]
    public void What_covers_fades_or_is_scaled_away_decides_who_is_touched()
    {
        var below = Area(canvas, 0, 0, 100, 100);
        below.Add(new Ear(heard, "below"));
        var above = new Node(world, world.Root) { Box = new() };
        above.Add<Canvas>().Order = 5;
        var cover = Area(above, 0, 0, 500, 500);
        cover.Get<Panel>()!.Colour = SkiaSharp.SKColors.Transparent;
        // NodeAt is asked directly here, without Play, so the new nodes need a step first.
        world.Step(0);

        Assert.Same(cover, Stage.Of(world).NodeAt(At(0, 0))); // clear, and still it catches
        var fade = cover.Add<Fade>();
        fade.Blocks = false;
        Assert.Same(below, Stage.Of(world).NodeAt(At(0, 0)));
        fade.Blocks = true;
        cover.Scale = Vector3.Zero;
        Assert.Same(below, Stage.Of(world).NodeAt(At(0, 0)));
        // The cover is still scaled to nothing, so the silence that follows comes from this Fade
        // alone.
        below.Add<Fade>().Interactable = false;
        Play(InputEvent.Down(At(0, 0)), InputEvent.Up(At(0, 0)));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_list_coasts_springs_back_and_takes_drags_from_its_items()
    {
        var window = Area(canvas, 0, 0, 200, 300);
        var scroll = window.Add<Scroll>();
        var content = Area(window, 0, 0, 200, 1000);
        content.Box!.Cling("top");
        world.Step(0);
        var e = new PointerEvent();

        scroll.End(e); // an end without a beginning does no harm
        Play(
            InputEvent.Down(At(0, -100)),
            InputEvent.Move(At(0, -50)),
            InputEvent.Move(At(0, 50)),
            InputEvent.Up(At(0, 50))
        );
        // The pointer went up by 150 in all, and the list has followed about as far.
        float released = scroll.At.Y;
        Assert.InRange(released, 100, 200);
        for (int i = 0; i < 60; i++)
            world.Step(1 / 30f);
        Assert.True(scroll.At.Y > released + 20, "it coasts");

        content.Position = content.Position with { Y = 5000 }; // thrown out by code
        for (int i = 0; i < 60; i++)
            world.Step(1 / 30f);
        // The content is 1000 high and the window 300, so 700 is the furthest it can rest.
        Assert.Equal(700, scroll.At.Y, 1f);

        // A throw that a slow machine sees in one frame, and a wheel, which the list follows step by step.
        Input.Feed(InputEvent.Down(At(0, 0)));
        Input.Feed(InputEvent.Move(At(0, -50)));
        Input.Feed(InputEvent.Move(At(0, -100)));
        Input.Feed(InputEvent.Up(At(0, -100)));
        Input.Deliver(world);
        released = scroll.At.Y;
        for (int i = 0; i < 3; i++)
            world.Step(1 / 30f);
        Assert.True(scroll.At.Y < released - 30, "it coasts");

        // A tap holds the running list; only the next one reaches the item.
        int taps = 0;
        content.Add<Button>().Click = () => taps++;
        Play(InputEvent.Down(At(0, 0)), InputEvent.Up(At(0, 0)));
        Assert.Equal((0, default), (taps, scroll.Velocity));
        world.Step(1);
        Play(InputEvent.Down(At(0, 0)), InputEvent.Up(At(0, 0)));
        Assert.Equal(1, taps);
        // Back to the top, so that the way of the wheel can be measured: two notches make 180, of
        // which one step covers only a part.
        scroll.Place = default;
        Play(InputEvent.Wheel(At(0, 0), -2));
        world.Step(1 / 30f);
        Assert.InRange(scroll.At.Y, 20, 160);
        for (int i = 0; i < 20; i++)
            world.Step(1 / 30f);
        Assert.Equal(180, scroll.At.Y, .1f);
    }

    [Fact]
    public void Gestures_come_beside_the_canvas()
    {
        Area(canvas, 0, 0, 500, 500);
        var told = new List<string>();
        void Tapped(TapGesture g) => told.Add("tap");
        void Dragged(DragGesture g) => told.Add("drag " + g.Phase);
        void Pinched(PinchGesture g) => told.Add($"pinch {g.Phase} {MathF.Round(g.Delta)}");
        // These events are static too. The handlers are taken off in the finally, or they would go
        // on listening in later tests if an assertion failed.
        Gestures.Tapped += Tapped;
        Gestures.Dragged += Dragged;
        Gestures.Pinched += Pinched;
        try
        {
            Play(InputEvent.Down(At(0, 0)), InputEvent.Up(At(0, 0)));
            // The second finger ends the drag and begins a pinch at a distance of 100; its move to
            // 150 makes that 130, hence the 30. Lifting the first finger ends the pinch, and the
            // second stays down.
            Play(
                InputEvent.Down(At(0, 0)),
                InputEvent.Move(At(20, 0)),
                InputEvent.Down(At(120, 0), 1),
                InputEvent.Move(At(150, 0), 1),
                InputEvent.Up(At(20, 0))
            );
            Assert.Equal(
                "tap, drag Started, drag Ended, pinch Started 0, pinch Updated 30, pinch Updated 0, pinch Ended 0",
                string.Join(", ", told)
            );
        }
        finally
        {
            Gestures.Tapped -= Tapped;
            Gestures.Dragged -= Dragged;
            Gestures.Pinched -= Pinched;
        }
    }
}
