namespace Bake;

/// <summary>
/// A text of steps, one a line, each with its rows of numbers indented below it; "#" begins a remark, "like pencil" puts in the steps of
/// parts/pencil.txt.
/// </summary>
public sealed class Recipe
{
    public string Path { get; }

    /// <summary>All that it says, its parts included.</summary>
    public string Text { get; private set; }
    public List<Step> Steps { get; } = [];

    public Recipe(string path, string text, Func<string, Recipe>? part = null)
    {
        Path = path;
        Text = text;
        int number = 0;
        foreach (string raw in text.Split('\n'))
        {
            number++;
            string line = raw.Split('#')[0].TrimEnd();
            if (line.Length == 0)
                continue;
            string place = $"{path}:{number}";
            if (!char.IsWhiteSpace(line[0]))
            {
                var step = new Step(place, line);
                if (step.Word != "like")
                    Steps.Add(step);
                else if (part is null)
                    throw step.Fault("a part has no parts");
                else
                {
                    var included = part(step.Text(0));
                    Steps.AddRange(included.Steps);
                    Text += included.Text;
                }
            }
            else if (Steps.Count == 0)
                throw new Fault(place, "numbers before the first step");
            else
            {
                var words = new Step(place, "row " + line);
                Steps[^1]
                    .Rows.Add([
                        .. Enumerable.Range(0, words.Count).Select(k => words.Parse(words.Text(k))),
                    ]);
            }
        }
    }

    public Step? First(string word) => Steps.Find(s => s.Word == word);
}
