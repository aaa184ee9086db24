/*
 * Sways a node about its place with one routine for each axis, both begun anew whenever the
 * component is enabled.
 */
using System.Collections;

namespace Hemline;

/// <summary>Lets a reward float about its place.</summary>
public sealed class VoucherIdle : Component
{
    public float VerticalRange = 10,
        HorizontalRange = 5,
        MoveTime = 1;

    /// <summary>Off: strictly to and fro.</summary>
    public bool RandomTurn = true;
    public bool Alive = true;

    protected override void OnEnabled()
    {
        StopRoutines();
        StartRoutine(Float(1, VerticalRange, Tween.MoveLocalY));
        StartRoutine(Float(0, HorizontalRange, Tween.MoveLocalX));
    }

    IEnumerator Float(int axis, float range, Func<Node, float, float, Tween> move)
    {
        yield return Wait.Seconds(Chance.Range(0f, 2f));
        // Taken once, so the sway does not drift.
        float centre = Node.Position[axis];
        // The first move goes to the minus side. With RandomTurn the same side may come up again,
        // and the node then rests for one MoveTime.
        for (bool ahead = false; Alive && Enabled; ahead = RandomTurn ? Chance.Value < .5f : !ahead)
        {
            move(Node, centre + (ahead ? range : -range), MoveTime).Ease(Ease.CubicInOut);
            yield return Wait.Seconds(MoveTime);
        }
    }
}
