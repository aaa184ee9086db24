/*
 * Drives fields, toggles and long lists the way a player would, through fed input events, and
 * checks the state they end in. Input and the focused field are static and outlive a test, so the
 * constructor resets the input before it builds the canvas. Play is the one path for events: it
 * steps the world, feeds them in order and delivers them. Place makes the nodes to be hit and At
 * gives points on the screen that match them.
 */
using System.Numerics;

namespace Tests;

public class ControlTests
{
    readonly World world = new();
    readonly Node canvas;

    public ControlTests()
    {
        Input.Reset();
        canvas = new(world, world.Root) { Box = new() };
        canvas.Add<Canvas>();
        Stage.Of(world).Resize(1366, 768);
    }

    Node Place(Node parent, float width, float height, float x = 0) =>
        new(world, parent)
        {
            Box = new()
            {
                Width = width,
                Height = height,
                Offset = new(x, 0),
            },
        };

    /// <summary>
    /// The step comes first, so that nodes made just before have their places when the events are
    /// delivered. Events of one call reach the controls in a single delivery, in the order given.
    /// </summary>
    void Play(params InputEvent[] events)
    {
        world.Step(1 / 30f);
        foreach (var e in events)
            Input.Feed(e);
        Input.Deliver(world);
    }

    /// <summary>
    /// Nodes count from the centre, input from the corner of the screen; half of 1366 by 768 turns
    /// one into the other.
    /// </summary>
    static Vector2 At(float x, float y = 0) => new(683 + x, 384 + y);

    [Fact]
    public void A_field_is_written_like_anywhere_else()
    {
        var field = Place(canvas, 400, 58).Add<TextInput>();
        string ended = "";
        field.Limit = 8;
        field.Ended = text => ended = text;
        Play(InputEvent.Down(At(0)), InputEvent.Up(At(0)));
        Assert.Same(field, TextInput.Focused);

        Play(InputEvent.Type("Anna bélle"));
        // The limit cuts typed text instead of refusing it: the first 8 letters stay.
        Assert.Equal("Anna bél", field.Value);
        // The field is full, so the backspace has to make room before the "H" fits.
        Play(
            InputEvent.Press(Key.Home),
            InputEvent.Press(Key.Right),
            InputEvent.Press(Key.Backspace),
            InputEvent.Type("H")
        );
        Assert.Equal("Hnna bél", field.Value);
        // Control and A select everything, so the next letter replaces the whole text. Control is
        // released first, or it would still be held while typing.
        Play(
            InputEvent.Press(Key.Control),
            InputEvent.Press(Key.A),
            InputEvent.Release(Key.Control),
            InputEvent.Type("👗")
        );
        Assert.Equal("👗", field.Value);
        Play(InputEvent.Press(Key.Backspace));
        Assert.Equal("", field.Value);

        Play(InputEvent.Type("a👍🏽"), InputEvent.Press(Key.Backspace));
        Assert.Equal("a", field.Value); // the skin tone and its hand go together
        field.RefusesUnshowable = true;
        // Only the letter that cannot be shown is dropped; the "b" typed along with it arrives.
        Play(InputEvent.Type("\U0003FFFDb"));
        Assert.Equal("ab", field.Value);
        field.Value = "";

        Play(InputEvent.Type("Q"), InputEvent.Press(Key.Escape), InputEvent.Release(Key.Escape));
        Assert.Equal(
            ("Q", true, false),
            (ended, TextInput.Focused is null, Input.Released(Key.Escape))
        ); // this one was not for the screen behind
    }

    [Fact]
    public void Only_one_toggle_of_a_group_is_on()
    {
        var group = Place(canvas, 400, 100);
        group.Add<ToggleGroup>();
        // The toggles sit at -100, 0 and 100, so a tap in the centre hits the second.
        var toggles = Enumerable
            .Range(0, 3)
            .Select(i => Place(group, 80, 80, i * 100 - 100).Add<Toggle>())
            .ToList();
        toggles[0].On = true;
        Play(InputEvent.Down(At(0)), InputEvent.Up(At(0)));
        Assert.Equal([false, true, false], toggles.Select(t => t.On));
        Play(InputEvent.Down(At(0)), InputEvent.Up(At(0)));
        Assert.Same(toggles[1], group.Get<ToggleGroup>()!.Chosen); // tapped again, it stays
    }

    [Fact]
    public void A_long_list_has_only_the_rows_that_show()
    {
        // The object itself is not kept; list.New below names a stored view without being handed
        // any views.
        _ = new Engine.Stored.Views(Files.Content, static _ => { });
        var window = Place(canvas, 400, 300);
        window.Add<Scroll>();
        var list = window.Add<LoopList>();
        int made = 0;
        list.Begin(
            1000,
            index =>
            {
                var row = list.New("kit/row");
                row.Find("title")!.Get<Label>()!.Value = $"row {index}";
                // Rows may differ in height. Rows 0 to 2 take 222 of the 300 and the tall row 3
                // runs past the end, so about four rows are enough.
                row.Height = index == 3 ? 150 : 74;
                made++;
                return row;
            }
        );
        world.Step(1 / 30f);
        string Shown(int index) => list.RowAt(index)?.Find("title")!.Get<Label>()!.Value ?? "none";
        Assert.InRange(made, 4, 6);
        Assert.Equal(("row 2", "none"), (Shown(2), Shown(20)));

        list.MoveTo(500, 100);
        world.Step(1 / 30f);
        Assert.Equal(("none", "row 500"), (Shown(2), Shown(500)));
        Assert.InRange(window.Children[0].Children.Count, 4, 14); // rows serve again
        var top = list.RowAt(500)!.ToScreen(new(0, 37));
        // The window reaches 150 to either side of 384, and the top of row 500, 37 above its
        // middle, has to lie 100 inside the edge at 534.
        Assert.Equal(384 + 150 - 100, top.Y, 1f);

        list.SetCount(502);
        world.Step(1 / 30f);
        // Rows now run from 0 to 501, so 502 is the first index without one.
        Assert.Equal("none", Shown(502));
    }
}
