/*
 * Checks the scene tree of World and Node where a mistake would show late: cloning with references
 * inside the tree, moving between parents, and changing the children during a loop over them. Each
 * test builds a small world of its own, so they share no state. Marker exists to give a component
 * the kinds of reference that a clone must redirect.
 */
using System.Numerics;

namespace Tests;

public class NodeTests
{
    /// <summary>
    /// Holds a node, a list of components and a delegate, which each have to be redirected in their
    /// own way.
    /// </summary>
    sealed class Marker : Component
    {
        public Node? Other;
        public List<Marker> Friends = [];
        public Action? Call;
        public int Called;

        public void Hit() => Called++;
    }

    [Fact]
    public void A_clone_points_into_its_own_tree()
    {
        var world = new World();
        var top = new Node(world, world.Root) { Name = "top" };
        var below = new Node(world, top) { Name = "below" };
        var first = top.Add<Marker>();
        var second = below.Add<Marker>();
        first.Other = below;
        first.Call = second.Hit;
        first.Friends.Add(second);

        var copy = top.Clone().Get<Marker>()!;
        // The delegate was bound to second, in the old tree. The two counts below show whose Hit
        // ran: 1 in the copy, 0 in the original.
        copy.Call!();

        Assert.NotSame(below, copy.Other);
        Assert.Equal("below", copy.Other!.Name);
        Assert.Equal(1, copy.Friends[0].Called);
        Assert.Equal(0, second.Called);
    }

    [Fact]
    public void Moving_keeps_the_place_in_the_world_when_asked()
    {
        var world = new World();
        var left = new Node(world, world.Root)
        {
            Position = new(1, 2, 3),
            Turn = new(10, 50, 0),
            Scale = new(2),
        };
        // Its turn differs from left's and it sets no scale, so the child's own values must change
        // for its place to stay. The scale of 2 that came from left must end up in the child.
        var right = new Node(world, world.Root)
        {
            Position = new(-4, 0, 1),
            Turn = new(0, -120, 20),
        };
        var child = new Node(world, left) { Position = new(0, 1, 0), Turn = new(0, 30, 0) };
        // Both are read before the move, as they are worked out from the parents of that moment.
        var (place, forward) = (child.WorldPosition, child.Forward);

        child.MoveTo(right, Keep.World);

        Assert.True(Vector3.Distance(place, child.WorldPosition) < 1e-4f);
        Assert.True(Vector3.Distance(forward, child.Forward) < 1e-4f);
        Assert.True(MathF.Abs(2 - child.Scale.X) < 1e-4f);
    }

    [Fact]
    public void A_loop_over_children_meets_each_of_them_while_it_removes_and_adds()
    {
        var world = new World();
        var parent = new Node(world, world.Root);
        foreach (string name in "abcd".Select(letter => $"{letter}"))
            _ = new Node(world, parent) { Name = name };

        string met = "";
        // a, b and d are destroyed while they are visited, and e is added during the visit to d.
        // It is still met, and destroyed in turn, which leaves c.
        foreach (var child in parent.Children)
        {
            met += child.Name;
            if (child.Name != "c")
                child.Destroy();
            if (child.Name == "d")
                _ = new Node(world, parent) { Name = "e" };
        }

        Assert.Equal("abcde", met);
        Assert.Equal("c", Assert.Single(parent.Children).Name);
    }
}
