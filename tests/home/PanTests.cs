/*
 * Checks how far a node with ObjectViewportMovement can be moved: Pan sets one up, the test moves
 * it and compares its position with fixed limits and with ClampPosition.
 */
using System.Numerics;

namespace Tests;

public sealed class PanTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    ObjectViewportMovement Pan(Vector2 range, float? damping = null)
    {
        var pan = new Node(host.World, host.World.Root).Add<ObjectViewportMovement>();
        pan.XRange = range;
        pan.MoveDumpping = damping;
        pan.Init();
        return pan;
    }

    /// <summary>
    /// The second row gives its ends in falling order and the third leaves zero out; the limits
    /// come out as -1 to 3 and 0 to 2.
    /// </summary>
    [Theory]
    [InlineData(-2, 2, -2, 2)]
    [InlineData(3, -1, -1, 3)]
    [InlineData(1, 2, 0, 2)]
    public void It_stops_at_both_edges_and_leaves_them_at_once(
        float from,
        float to,
        float least,
        float most
    )
    {
        var pan = Pan(new(from, to));
        pan.MoveX(99);
        Assert.Equal(most, pan.Node.Position.X, 3);
        // The half step back must show at once. If the rest of the 99 were kept, the node would
        // still stand at the edge.
        pan.MoveX(-.5f);
        Assert.Equal(most - .5f, pan.Node.Position.X, 3);
        Assert.Equal(least, pan.ClampPosition(new(-99, 0, 0)).X, 3);
    }

    [Fact]
    public void Going_forward_keeps_its_share_of_the_view_and_damping_comes_to_rest()
    {
        var pan = Pan(new(-2, 2), 8);
        pan.MoveX(99);
        pan.MoveZ(99);
        host.Step();
        host.Step();
        Assert.InRange(pan.Node.Position.Z, .1f, 3);
        for (int i = 0; i < 60; i++)
            host.Step();
        Assert.Equal(pan.ClampPosition(new(99, 0, 99)).X, pan.Node.Position.X, 5);
        // With the node fully forward the edge lies further out than 2: 4 * tan 20° adds about
        // 1.456.
        Assert.Equal(2 + 4 * MathF.Tan(float.DegreesToRadians(20)), pan.Node.Position.X, 3);
    }
}
