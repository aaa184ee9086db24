/*
 * Reads a room's recipe and gathers by name the parts it puts up, directly or through other parts.
 * The constructor does the gathering, and the properties then answer from the recipe and the
 * parts. All makes the plans of one folder through Try, where a Fault becomes a report and a null
 * that All drops.
 */
namespace Bake;

/// <summary>A room's recipe, together with the parts that it puts up.</summary>
sealed class RoomPlan
{
    readonly Content content;
    /// <summary>
    /// Ordinal order gives Texts the same sequence whatever the culture or the order of the put
    /// steps.
    /// </summary>
    readonly SortedDictionary<string, Recipe> parts = new(StringComparer.Ordinal);

    RoomPlan(Content content, string path)
    {
        // Set first, since Read needs it while the recipe is read and gathered.
        this.content = content;
        Name = Path.GetFileNameWithoutExtension(path);
        Recipe = new(path, content.Text(path), Read);
        Gather(Recipe);
    }

    public string Name { get; }
    public Recipe Recipe { get; }

    /// <summary>All that it is made from.</summary>
    public string[] Texts => [Recipe.Text, .. parts.Values.Select(part => part.Text)];

    /// <summary>The clothes on its rails.</summary>
    public IEnumerable<string> Hung =>
        Steps("hang")
            .SelectMany(step => Enumerable.Range(0, step.Count).Skip(4).Select(i => step.Text(i)));

    /// <summary>The baked pictures that its colours name.</summary>
    public IEnumerable<string> Pictures =>
        Steps("colour")
            .Select(step => step.Text("picture", ""))
            .Where(name => name != "")
            .Select(name => $"textures/rooms/{name}.png");

    public Recipe Part(string name) => parts[name];

    /// <summary>The recipes that lie in this very folder. One with a fault is reported and left out.</summary>
    public static IEnumerable<RoomPlan> All(Content content, string folder) =>
        content
            .Files(folder, "*.txt")
            .Where(path => path == $"{folder}/{Path.GetFileName(path)}")
            .Select(path => Try(content, path))
            .OfType<RoomPlan>();

    static RoomPlan? Try(Content content, string path)
    {
        try
        {
            return new(content, path);
        }
        catch (Fault fault)
        {
            content.Report(fault.Place, fault.Message);
            return null;
        }
    }

    IEnumerable<Step> Steps(string word) =>
        parts.Values.Prepend(Recipe).SelectMany(r => r.Steps).Where(step => step.Word == word);

    /// <summary>
    /// A part is stored before its own steps are followed, so two parts that put up each other do
    /// not keep this walk going for ever.
    /// </summary>
    void Gather(Recipe recipe)
    {
        foreach (string name in recipe.Steps.Where(s => s.Word == "put").Select(s => s.Text(0)))
            if (!parts.ContainsKey(name))
                Gather(parts[name] = Read(name));
    }

    /// <summary>
    /// The parts folder wins: "x" is rooms/parts/x.txt if that exists, else rooms/x.txt, and the
    /// Fault names the latter.
    /// </summary>
    Recipe Read(string name)
    {
        string path = $"rooms/parts/{name}.txt";
        if (!File.Exists(content.Path(path)))
            path = $"rooms/{name}.txt";
        return File.Exists(content.Path(path))
            ? new(path, content.Text(path), Read)
            : throw new Fault(path, "there is no such part");
    }
}
