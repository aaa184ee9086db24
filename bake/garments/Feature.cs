namespace Bake;

/// <summary>One word of the recipes for clothes, such as "sleeve" or "hem". All features of this assembly are found by themselves.</summary>
public abstract class Feature
{
    static readonly Dictionary<string, Feature> all = Program
        .Found<Feature>()
        .ToDictionary(f => f.Word);

    public abstract string Word { get; }

    public abstract void Add(Cloth cloth, Step step);

    public static void Follow(IEnumerable<Step> steps, Cloth cloth)
    {
        foreach (var step in steps)
            if (all.TryGetValue(step.Word, out var feature))
                feature.Add(cloth, step);
            else
                throw step.Fault($"nobody knows how to make '{step.Word}'");
    }
}
