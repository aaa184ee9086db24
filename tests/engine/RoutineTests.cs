/*
 * Checks how long a component's routines live when they are stopped by name, and when their node
 * rests or is switched off. The routines wait one step and then add a word to a list, so the list
 * shows which of them ran to their end, and in what order. World.Step drives them, and so the
 * lists are read only after it.
 */
using System.Collections;

namespace Tests;

public sealed class RoutineTests
{
    sealed class Owner : Component;

    [Theory]
    [InlineData("fade", "slide other")]
    [InlineData("nothing", "fade fade slide other")]
    [InlineData(null, "other")]
    public void A_component_stops_its_own_routines_by_name_or_all(string? name, string goOn)
    {
        var world = new World();
        var node = new Node(world, world.Root);
        var (owner, other) = (node.Add<Owner>(), node.Add<Owner>());
        List<string> ended = [];
        IEnumerator Say(string word)
        {
            yield return null;
            ended.Add(word);
        }
        foreach (string word in (string[])["fade", "fade", "slide"])
            owner.StartRoutine(Say(word), word);
        // The other component reuses the name fade: stopping fade on owner must leave this one
        // running.
        other.StartRoutine(Say("other"), "fade");

        owner.StopRoutines(name);
        world.Step(0);

        Assert.Equal(goOn.Split(' '), ended);
    }

    [Theory]
    [InlineData(true, "before meanwhile")]
    [InlineData(false, "")]
    public void Routines_end_when_their_node_is_switched_off_but_wait_while_it_rests(
        bool rests,
        string expected
    )
    {
        var world = new World();
        var popup = new Node(world, world.Root);
        var owner = new Node(world, popup).Add<Owner>();
        List<string> ended = [];
        IEnumerator Say(string word)
        {
            yield return null;
            ended.Add(word);
        }
        owner.StartRoutine(Say("before"));
        if (rests)
            popup.Rest();
        else
            popup.Active = false;
        // Started while the popup is already away: a resting node keeps the routine for later, a
        // node that is off never runs it.
        owner.StartRoutine(Say("meanwhile"));
        world.Step(0);
        world.Step(0);
        Assert.Empty(ended);

        popup.Active = true;
        world.Step(0);
        world.Step(0);
        Assert.Equal(expected, string.Join(' ', ended));
    }
}
