/*
 * Lists the effects and pieces of music found in the content, each with the sources it depends on
 * and a function that renders it. Patches are read first, since effects, music and the studio look
 * them up by name. Nothing is rendered here: that happens when a recording's Render is called.
 */
namespace Bake.Sounds;

/// <summary>A sound that the game asks for by <paramref name="Name"/>, and what it is made from.</summary>
sealed record Recording(
    string Name,
    string[] Inputs,
    bool IsMusic,
    bool Loops,
    float Level,
    Func<Track> Render
)
{
    /// <summary>content/sounds/: patches/ says how things sound, effects/ and music/ what is played on them.</summary>
    public static List<Recording> All(Content content)
    {
        var patches = new Dictionary<string, Patch>();
        // The first patch of a name stays, and later ones are reported. They are still built, so
        // errors inside them show up too.
        foreach (
            var block in content
                .Files("sounds/patches")
                .SelectMany(file => TextLine.Read(content, file))
        )
            if (!patches.TryAdd(block.Name, new(block)))
                block.Report($"'{block.Name}' is already there");
        var studio = new Studio(patches);
        var all = new List<Recording>();

        foreach (
            var block in content
                .Files("sounds/effects")
                .SelectMany(file => TextLine.Read(content, file))
        )
        {
            var effect = new Effect(block);
            foreach (
                string unknown in effect
                    .Hits.Select(h => h.Patch)
                    .Distinct()
                    .Where(p => !patches.ContainsKey(p))
            )
                block.Report($"no patch is called '{unknown}'");
            // Lists the patches as well as the block, because a changed patch changes the sound of
            // each effect that uses it.
            string[] inputs = [block.Source, .. Sources(effect.Hits.Select(h => h.Patch))];
            all.Add(
                new(
                    effect.Name,
                    inputs,
                    false,
                    effect.Loop > 0,
                    effect.Level,
                    () => studio.Render(effect)
                )
            );
        }
        foreach (string file in content.Files("sounds/music", "*.txt"))
        {
            var score = new Score(content, file);
            // Cuts folder and ending: "sounds/music/town.txt" becomes "town".
            string name = file["sounds/music/".Length..^".txt".Length];
            string[] inputs = [score.Source, .. Sources(score.Parts.Select(p => p.Patch))];
            all.Add(new(name, inputs, true, true, score.Level, () => studio.Render(score)));
        }
        return all;

        // Sorted by patch name without repeats, so the order of hits or parts does not matter. An
        // unknown patch gives an empty text.
        IEnumerable<string> Sources(IEnumerable<string> names) =>
            names.Distinct().Order().Select(name => patches.GetValueOrDefault(name)?.Source ?? "");
    }
}
