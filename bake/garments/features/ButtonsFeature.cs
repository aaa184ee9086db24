/*
 * Sews a row of equal buttons onto the front, evenly spaced between two heights, from a callback
 * queued in cloth.Finish.
 */
namespace Bake;

/// <summary>"buttons 0 1345 1010 6 5.8": so far to the side, from this height to that one, how many, how big. "pair" mirrors them.</summary>
sealed class ButtonsFeature : Feature
{
    public override string Word => "buttons";

    public override void Add(Cloth cloth, Step step)
    {
        float x = step.Length(0),
            from = step.Length(1),
            to = step.Length(2),
            radius = step.Length(4, 5.8f);
        int count = (int)step.Number(3);
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        cloth.Finish.Add(sewing =>
        {
            for (int i = 0; i < count; i++)
            {
                // A single button sits at the first height, since 0 / 0 would give no number. Six
                // from 1345 to 1010 lie 67 apart, with both ends included.
                float t = count == 1 ? 0 : i / (count - 1f);
                foreach (int side in step.Has("pair") ? (ReadOnlySpan<int>)[1, -1] : [1])
                    sewing.Button(
                        sewing.Facing(new(side * x, Fields.Mix(from, to, t), 0.15f)),
                        radius,
                        step.Length("high", 0.8f),
                        thread
                    );
            }
        });
    }
}
