/*
 * Holds a pose as an array indexed by Knob plus one ArmPose for each side, where a positive side
 * means left. Changes go through With and Mirrored, which hand back a new stance.
 */
namespace Bake;

/// <summary>One pose, complete.</summary>
sealed record Stance(float[] Values, ArmPose Left, ArmPose Right)
{
    public Stance()
        : this(Resting(), new(), new()) { }

    public float this[Knob knob] => Values[(int)knob];

    public ArmPose Arm(int side) => side > 0 ? Left : Right;

    public Stance With(Knob knob, float value)
    {
        // The clone is needed because "with" copies only the reference: writing to the shared
        // array would change this stance too.
        float[] values = (float[])Values.Clone();
        values[(int)knob] = value;
        return this with { Values = values };
    }

    public Stance With(int side, ArmPose arm) =>
        side > 0 ? this with { Left = arm } : this with { Right = arm };

    /// <summary>
    /// The arms trade places here, while Knobs.Mirror sees to the values.
    /// </summary>
    public Stance Mirrored() => new(Knobs.Mirror(Values), Right, Left);

    public override string ToString() => $"{string.Join(' ', Values)} {Left} {Right}";

    static float[] Resting()
    {
        float[] values = new float[Knobs.Count];
        foreach (int side in (int[])[1, -1])
        {
            values[(int)Knob.FootSide.Of(side)] = 8;
            values[(int)Knob.FootTurn.Of(side)] = 10;
        }
        return values;
    }
}
