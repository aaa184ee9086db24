using System.Numerics;

namespace Bake;

/// <summary>"lace 1320 1080 7 14": crossed laces from this height to that one, so many times, so wide to each side; eyelets of metal.</summary>
sealed class LaceFeature : Feature
{
    public override string Word => "lace";

    public override void Add(Cloth cloth, Step step)
    {
        float from = step.Length(0),
            to = step.Length(1),
            half = step.Length(3);
        int count = (int)step.Number(2);
        var behind = step.Has("back") ? -0.15f : 0.15f;
        var thread = Sewing.ThreadOf(step, Thread.Trim);
        cloth.Finish.Add(sewing =>
        {
            for (int i = 0; i < count; i++)
            {
                float upper = Fields.Mix(from, to, i / (float)count),
                    lower = Fields.Mix(from, to, (i + 1f) / count);
                foreach (var side in (ReadOnlySpan<int>)[1, -1])
                {
                    Vector3 a = new(side * half, upper, behind),
                        b = new(-side * half, lower, behind);
                    sewing.Band([a, (a + b) / 2, b], 0.0035f, side > 0 ? 0.0025f : 0.0035f, thread);
                    sewing.Button(a, 0.0035f, 0.0012f, Thread.Metal);
                }
            }
        });
    }
}
