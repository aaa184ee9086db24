/*
 * Shows how a wish was judged: Show dresses the bubble and sets both marks from one state, so at
 * most one mark is visible. Celebrate and Pulse add effects and leave that state alone.
 */
using Engine.Stored;

namespace Hemline;

public enum RequestState
{
    Open,
    Right,
    Wrong,
}

/// <summary>The bubble behind a wish, with its check or its cross.</summary>
public sealed class RequestGround : Component
{
    [Bind]
    Node right = null!;

    [Bind]
    Node wrong = null!;

    Tween? pulse;

    public void Show(RequestState state)
    {
        Views.Main.Wear(
            Node.Get<Panel>()!,
            state switch
            {
                RequestState.Right => "plain demand right",
                RequestState.Wrong => "plain demand wrong",
                _ => "plain demand",
            }
        );
        Mark(right, state == RequestState.Right);
        Mark(wrong, state == RequestState.Wrong);
    }

    static void Mark(Node mark, bool shown)
    {
        // Tested before Active is set, so a mark pops only when it appears, not when the same
        // state is shown again.
        if (shown && !mark.Active)
            Moves.Pop(mark);
        mark.Active = shown;
    }

    public void Celebrate() =>
        PlayOnCreateParticleCreate.Create(right, default, "Particle_boom_star_001");

    public void Pulse()
    {
        // Starts when there is no pulse yet or the last one is over; a running pulse is left to
        // finish.
        if (pulse?.IsOver != false)
            pulse = Tween.Scale(Node, 1.1f, .2f).PingPong(6);
    }
}
