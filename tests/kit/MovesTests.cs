/*
 * Runs Appear and the Moves helpers on nodes under one canvas and looks at them part way and at
 * the end. Place makes a node, the test starts a movement on it, and Wait advances the world they
 * share. Nothing moves between those steps, so each assertion sees a known moment.
 */
using System.Numerics;

namespace Tests;

public class MovesTests
{
    readonly World world = new();
    readonly Node canvas;

    public MovesTests()
    {
        canvas = new(world, world.Root) { Box = new() };
        canvas.Add<Canvas>();
        world.Step(0);
    }

    Node Place(float x, float y)
    {
        var node = new Node(world, canvas)
        {
            Box = new()
            {
                Offset = new(x, y),
                Width = 100,
                Height = 50,
            },
        };
        world.Step(0);
        return node;
    }

    /// <summary>
    /// Goes in steps of a thirtieth of a second until at least the time asked for has passed, so
    /// the last step may overshoot it a little.
    /// </summary>
    void Wait(float seconds)
    {
        for (float t = 0; t < seconds; t += 1 / 30f)
            world.Step(1 / 30f);
    }

    [Theory]
    [InlineData(AppearWay.Popup)]
    [InlineData(AppearWay.Cover)]
    [InlineData(AppearWay.FromRight)]
    public void A_part_comes_to_its_place_and_goes_before_it_tells(AppearWay way)
    {
        var node = Place(30, 40);
        var appear = new Appear { Way = way };
        node.Add(appear);
        Wait(.5f);
        Assert.Equal(
            (new Vector2(30, 40), Vector3.One, 1f),
            (node.Box!.Offset, node.Scale, node.Get<Fade>()!.Alpha)
        );

        bool gone = false;
        appear.Leave(() => gone = true);
        Wait(.1f);
        Assert.False(gone);
        // Input is shut off while the part is still leaving, well before the callback comes.
        Assert.False(node.Get<Fade>()!.Interactable);
        Wait(.3f);
        Assert.True(gone);
    }

    [Fact]
    public void Rewards_fly_to_their_balance_one_by_one()
    {
        var (from, to) = (Place(-300, -100), Place(400, 300));
        int arrived = 0;
        Moves.Fly(canvas, new BitmapPicture(), from, to, 5, () => arrived++);
        Wait(.9f);
        Assert.InRange(arrived, 1, 4);
        Wait(.6f);
        // The two children are the start and the goal, so the five flying pictures are gone from
        // the canvas by now.
        Assert.Equal((5, 2, Vector3.One), (arrived, canvas.Children.Count, to.Scale));
    }

    [Fact]
    public void A_bar_that_fills_more_than_once_goes_on_from_empty()
    {
        var tape = Place(0, 0).Add<Tape>();
        tape.Amount = .5f;
        // From .5 the bar fills to 1, where it is seen after .55 s, then starts again at 0 and
        // ends at 1.25 - 1 = .25.
        Moves.Fill(tape, 1.25f);
        Wait(.55f);
        Assert.Equal(1, tape.Amount);
        Wait(.8f);
        Assert.Equal(.25f, tape.Amount);
    }

    [Fact]
    public void Figures_count_to_the_exact_end()
    {
        var label = Place(0, 0).Add<Label>();
        Moves.Count(label, 1000, 2500, "+");
        Wait(.2f);
        Assert.NotEqual("+2,500", label.Value);
        Wait(.3f);
        Assert.Equal("+2,500", label.Value);
    }
}
