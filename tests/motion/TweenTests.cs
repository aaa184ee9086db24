/*
 * Drives tweens on a node by stepping a world in frames of 0.05 seconds and compares position,
 * scale, turn and callbacks with the elapsed time. xUnit builds the class anew for each test, so
 * world, node and running tweens are not shared between tests. Nothing moves between calls to
 * Step.
 */
using System.Numerics;

namespace Tests;

public class TweenTests
{
    readonly World world = new();
    readonly Node node;

    public TweenTests() => node = new(world, world.Root);

    void Run(float seconds)
    {
        // Rounding keeps float error from adding a frame: .45f gives 9 steps.
        for (int i = 0; i < MathF.Round(seconds * 20); i++)
            world.Step(.05f);
    }

    [Fact]
    public void LegsEasesAndDelaysMeetTheirTimes()
    {
        int done = 0;
        Tween.MoveLocalX(node, 10, 1).Delay(.5f).Ease(Ease.QuadIn).Done(() => done++);
        node.Position.X = 2; // read when the delay is over
        Run(1);
        // Half of the second went into the delay, so the leg is halfway: 2 + 8 * 0.5² = 4.
        Assert.Equal(4, node.Position.X, .01f);
        Run(.45f);
        Assert.Equal(0, done);
        Run(.05f);
        Assert.Equal((10, 1), (node.Position.X, done));

        Tween.Scale(node, 3, .5f).PingPong(2);
        Run(.5f);
        Assert.Equal(3, node.Scale.Y, .01f);
        Run(.5f);
        Assert.Equal(1, node.Scale.Y, .01f);
        Assert.Equal(0, world.Motion.Tweens);
    }

    [Fact]
    public void NothingHappensInsideTheCallAndNothingAfterTheEnd()
    {
        var calls = new List<string>();
        // A call with no delay waits for the next step, and one made during a step waits for the
        // step after.
        Tween.Call(
            node,
            0,
            () => Tween.Call(node, 0, () => calls.Add("second")).Done(() => calls.Add("both"))
        );
        Assert.Empty(calls);
        world.Step(.05f);
        Assert.Empty(calls);
        world.Step(.05f);
        Assert.Equal(["second", "both"], calls);

        Tween.Value(node, 0, 1, 1, _ => calls.Add("step")).Done(() => calls.Add("done"));
        node.Destroy();
        world.Step(.05f);
        calls.Clear();
        Run(2);
        Assert.Empty(calls);
    }

    [Fact]
    public void CancellingStopsOrFinishes()
    {
        int done = 0;
        var kept = Tween.RotateLocalZ(node, 720, 1).Done(() => done++);
        var stopped = Tween.MoveLocal(node, Vector3.One, 1).Done(() => done++);
        Run(.5f);
        Tween.Cancel(node, stopped.Id);
        // Cancelling by id leaves the node where it stands and skips Done; finish: true jumps to
        // the end and runs it, so done is 1.
        var stands = node.Position;
        Tween.Cancel(node, finish: true);
        Run(1);
        Assert.Equal((stands, 720f, 1), (node.Position, node.Turn.Z, done));
        Assert.True(kept.IsOver);
    }

    [Fact]
    public void TimeMayStandStill()
    {
        Tween.MoveLocalX(node, 1, .5f);
        Tween.MoveLocalY(node, 1, .5f).Unscaled();
        world.TimeScale = 0;
        Run(1);
        Assert.Equal(new(0, 1, 0), node.Position);
    }

    [Fact]
    public void AQuietFrameAllocatesNothing()
    {
        Tween.Scale(node, 1.1f, .6f).Ease(Ease.SineInOut).PingPong();
        Tween.PathLocal(node, [default, Vector3.UnitX, Vector3.UnitY, Vector3.One], 1).Loop();
        // Warms up first, so that start-up allocations are not counted.
        Run(2);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(5);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
