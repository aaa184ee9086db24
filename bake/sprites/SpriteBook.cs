/*
 * Reads the sprite texts into one table by name, which the baker then goes through. The
 * constructor's order matters: palette, names of colours, sets, hand drawings and at last the
 * recipes, which look things up in all that came before. A recipe goes through the first Add,
 * which makes one sprite for each member of a set if its name has braces, and then through the
 * second, which reads the options after the name and stores the result. Mistakes found in those
 * two are reported on the block, and reading goes on.
 */
using System.Globalization;
using SkiaSharp;

namespace Bake.Sprites;

/// <summary>A sprite's recipe. <see cref="Drawn"/> holds the text of one that was drawn by hand.</summary>
sealed record Sprite(string Name, TextLine Block, List<TextLine> Lines, string[] Colours)
{
    public float Width { get; init; } = 64;
    public float Height { get; init; } = 64;

    /// <summary>Canvas units for one unit of the drawing.</summary>
    public float Scale { get; init; } = 1;
    /// <summary>
    /// Null for a recipe. SpriteBaker makes jobs for those alone.
    /// </summary>
    public string? Drawn { get; init; }
}

/// <summary>
/// All sprites of content/sprites: drawings by hand, and recipes. "shelt_{brands}" is a sprite for each line of the set "brands",
/// in which {} stands for that line's name and its colours have their names.
/// </summary>
sealed class SpriteBook
{
    readonly Dictionary<string, Sprite> sprites = [];
    /// <summary>
    /// Looked up in lower case by Add, so a set has to be named in lower case to be found.
    /// </summary>
    readonly Dictionary<string, List<TextLine>> sets = [];
    /// <summary>
    /// From a colour in capital hex digits back to its name. Where two names share a colour, the
    /// first keeps it.
    /// </summary>
    readonly Dictionary<string, string> names = [];

    public SpriteBook(Content content)
    {
        // One digest for the whole folder, because a recipe may lean on the palette, a set or
        // another sprite. SpriteBaker gives it to all its jobs, so a change in one text touches
        // them all.
        Digest = Baked.Key([.. content.Files("sprites").Select(content.Text)]);
        var blocks = content
            .Files("sprites", "*.txt")
            .SelectMany(file => TextLine.Read(content, file))
            .ToList();
        // Without a block called "colours" this throws, and a second one is not read.
        Palette = new(blocks.First(b => b.Name == "colours"));
        foreach (string name in Palette.Names)
            names.TryAdd(Palette[name]!.ToUpperInvariant(), name);
        foreach (var set in blocks.Where(b => b.Name == "set"))
            sets[set.Words[1]] = set.Inside;
        // Members are "001", "002" and so on, each with a pair such as "it=#CF2350". These three
        // come after the written sets and replace any of the same name.
        sets["eyes"] = Makeup(content, PaintSets.EyeColour);
        sets["lips"] = Makeup(content, PaintSets.LipColour);
        sets["shadows"] = Makeup(content, PaintSets.ShadowColour);
        foreach (string file in content.Files("sprites", "*.svg"))
        {
            // Cuts off the folder and the ending: "sprites/bow.svg" is "bow".
            string name = file["sprites/".Length..^".svg".Length];
            string drawn = content.Text(file);
            // The size is told by the text of a 96 view box. Any other drawing counts as 64 wide
            // and high.
            int side = drawn.Contains("0 0 96 96") ? 96 : 64;
            sprites[name] = new(name, new(content, file, [name]), [], [])
            {
                Width = side,
                Height = side,
                Drawn = drawn,
            };
        }
        // Those like others need them first
        foreach (
            var block in blocks
                .Where(b => b.Name is not ("colours" or "set"))
                .OrderBy(b => b.Words.Contains("like"))
        )
            Add(block);
    }

    /// <summary>The colours that faces can wear, so that a button shows what it paints.</summary>
    static List<TextLine> Makeup(Content content, Func<int, SKColor> colour) =>
        [
            .. Enumerable
                .Range(1, PaintSets.Count)
                .Select(i => new TextLine(
                    content,
                    "make-up",
                    [$"{i:D3}", $"it=#{(uint)colour(i) & 0xFFFFFF:X6}"]
                )),
        ];

    /// <summary>Changes with any text that sprites are made of.</summary>
    public string Digest { get; }
    public Palette Palette { get; }
    public IEnumerable<Sprite> All => sprites.Values;

    public Sprite? Find(string name) => sprites.GetValueOrDefault(name);

    /// <summary>What the palette calls a colour.</summary>
    public string? NameOf(string hex) => names.GetValueOrDefault(hex.ToUpperInvariant());

    void Add(TextLine block)
    {
        int from = block.Name.IndexOf('{');
        int to = block.Name.IndexOf('}');
        if (from < 0)
        {
            Add(block.Name, block, block.Inside, []);
            return;
        }
        // A name with an opening brace needs a closing one after it and something between, or this
        // fails.
        string name = block.Name[(from + 1)..to];
        // A capital in the braces asks for a capital in the result: with a member "rose",
        // "bag_{brands}" gives "bag_rose" and "bag{Brands}" gives "bagRose".
        bool big = char.IsUpper(name[0]);
        if (!sets.TryGetValue(name.ToLowerInvariant(), out var members))
        {
            block.Report($"no set is called '{name}'");
            return;
        }
        foreach (var member in members)
        {
            string called = big
                ? char.ToUpperInvariant(member.Name[0]) + member.Name[1..]
                : member.Name;
            var lines = block
                .Inside.Select(line =>
                    line with
                    {
                        Words = [.. line.Words.Select(w => Meant(w, member))],
                    }
                )
                .ToList();
            var head = block with { Words = [.. block.Words.Select(w => Meant(w, member))] };
            // A member's other pairs, such as "for=lips", have done their work in Meant. Those
            // whose value is no colour are left out here.
            Add(
                block.Name[..from] + called + block.Name[(to + 1)..],
                head,
                lines,
                [.. member.Words.Where(w => Palette.Knows(w))]
            );
        }
    }

    /// <summary>{} is the member's name, {for} what it says of itself after "for=".</summary>
    static string Meant(string word, TextLine member)
    {
        if (!word.Contains('{'))
            return word;
        word = word.Replace("{}", member.Name);
        // For a member "rose for=lips", "{}_{for}" becomes "rose_lips". Braces that no pair
        // answers stay as they are.
        foreach (string[] pair in member.Words.Select(w => w.Split('=')).Where(p => p.Length == 2))
            word = word.Replace($"{{{pair[0]}}}", pair[1]);
        return word;
    }

    /// <summary>After the name: "like OTHER", "box 150 200" for the drawing's size, "size 80" for its width on the canvas, colours.</summary>
    void Add(string name, TextLine block, List<TextLine> lines, string[] colours)
    {
        float width = 64,
            height = 64,
            size = 0;
        string[] words = block.Words;
        // Starts behind the name. Options work from left to right, so a "box" after "like" changes
        // the size taken over, while one before it is overwritten.
        for (int i = 1; i < words.Length; i++)
            switch (words[i])
            {
                // Finds just what is stored already. Recipes with "like" are added last, in
                // reading order, so one that builds on another such recipe must stand after it. If
                // the other is unknown, the word falls to the default and is reported.
                case "like" when i + 1 < words.Length && Find(words[i + 1]) is { } other:
                    (width, height) = (other.Width, other.Height);
                    // The other sprite becomes a first "use" line at the middle of the drawing,
                    // ahead of the recipe's own lines. Its Scale is not taken over.
                    lines =
                    [
                        block with
                        {
                            Words = ["use", other.Name, Text(width / 2), Text(height / 2), "1"],
                        },
                        .. lines,
                    ];
                    i++;
                    break;
                case "box" when i + 2 < words.Length:
                    (width, height) = (Number(words[i + 1]), Number(words[i + 2]));
                    i += 2;
                    break;
                case "size" when i + 1 < words.Length:
                    size = Number(words[++i]);
                    break;
                case var word when word.Contains('='):
                    // Put behind the member's colours, so that Palette.With, where the last pair
                    // for a name wins, would prefer the recipe's own.
                    colours = [.. colours, word];
                    break;
                default:
                    block.Report($"'{words[i]}' means nothing here");
                    break;
            }
        // The first sprite of a name stays, be it a drawing or a recipe. "box 150 200 size 75"
        // gives a Scale of 75 / 150 = .5, and without a size it is 1.
        if (
            !sprites.TryAdd(
                name,
                new(name, block, lines, colours)
                {
                    Width = width,
                    Height = height,
                    Scale = size > 0 ? size / width : 1,
                }
            )
        )
            block.Report($"'{name}' is already there");
    }

    /// <summary>
    /// Unreadable text quietly counts as 64, the usual side.
    /// </summary>
    static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float n)
            ? n
            : 64;

    static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
}
