/*
 * Checks a guard that wants the same press twice: the first Confirms puts up a note and returns
 * false, and a later one with the same question returns true while that still counts. The tests
 * vary what lies between the calls: time, a popup, a quick run of presses.
 */
using System.Numerics;

namespace Tests;

public class SecondPressTests
{
    const string Question = "dressing_leave";

    [Fact]
    public void It_counts_as_long_as_the_note_can_be_read_and_only_where_it_was_asked()
    {
        using var run = new Run().Boot();
        Assert.False(SecondPress.Confirms(Question));
        run.Step(4 * 30);
        Assert.True(SecondPress.Confirms(Question));

        // A yes uses the question up, so this call asks anew; the popup opened next makes that
        // asking void as well.
        Assert.False(SecondPress.Confirms(Question));
        MBPopup.Create("start/DamageNotice");
        Assert.False(SecondPress.Confirms(Question));
        run.Host.World.First<DamageNotice>()!.CloseBtnClick();
        run.Until(() => run.Host.World.First<KivoToast>() is null, 1);
    }

    [Fact]
    public void A_quick_run_of_presses_is_no_answer()
    {
        using var run = new Run().Boot();
        Input.Feed(InputEvent.Press(Key.Escape) with { IsByHand = true });
        run.Step();
        for (int press = 0; press < 6; press++, run.Step(5))
            Assert.False(SecondPress.Confirms(Question));
        // With the 5 frames after the last press this makes a pause of 20, long enough for an
        // answer.
        run.Step(15);
        Assert.True(SecondPress.Confirms(Question));
    }

    [Fact]
    public void Its_note_hides_no_button()
    {
        using var run = new Run().Boot();
        var canvas = new Node(run.Host.World, run.Host.World.Root) { Box = Box.Filling() };
        canvas.Add<Canvas>();
        var buttons = new[] { -200f, 200 }
            .Select(x =>
            {
                var box = new Box { Width = 300, Height = 80 };
                box.Cling("bottom");
                box.Offset = new(x, 100);
                var node = new Node(run.Host.World, canvas) { Box = box };
                node.Add<Button>();
                return node;
            })
            .ToList();
        run.Step();
        SecondPress.Confirms(Question);
        var (low, high) = run.Host.World.First<KivoToast>()!.Node.FirstBelow<Fade>()!.Node.Extent;
        // Two boxes are apart if one lies wholly beyond the other on either axis; edges may touch.
        foreach (var (from, to) in buttons.Select(button => button.Extent))
            Assert.True(high.Y <= from.Y || low.Y >= to.Y || high.X <= from.X || low.X >= to.X);
    }
}
