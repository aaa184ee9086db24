using System.Collections.Concurrent;
using System.Numerics;

namespace Bake;

/// <summary>Every piece that the table of items lists, made from the recipe of its family: "casual_shirt_001_003" from "casual_shirt_001.txt".</summary>
public sealed class Wardrobe
{
    /// <summary>What the men of the game wear. No catalog sells it.</summary>
    public const string Men = "garments/men.csv";
    const string Parts = "garments/parts/";

    readonly Content content;
    readonly Dictionary<string, Recipe> recipes = [];
    readonly Dictionary<Recipe, Fault> unreadable = [];
    readonly ConcurrentDictionary<string, Lazy<Piece>> pieces = new();

    public Drapery Drapery { get; }
    public List<IReadOnlyDictionary<string, string>> Items { get; } = [];

    public Wardrobe(Content content)
    {
        this.content = content;
        Drapery = new(content);
        foreach (string path in content.Files("garments", "*.txt").Where(p => !p.StartsWith(Parts)))
            try
            {
                recipes[Path.GetFileNameWithoutExtension(path)] = new(
                    path,
                    content.Text(path),
                    Part
                );
            }
            catch (Fault fault)
            {
                GiveUp(path, fault);
            }
        foreach (string table in (string[])["tables/items.csv", Men])
        foreach (var item in new Table(content.Text(table)).Rows)
        {
            string id = item["ID"];
            if (Recipe(id) is null)
                GiveUp($"garments/{id}.txt", new(table, $"no recipe in garments/ for '{id}'"));
            Items.Add(item);
        }
    }

    /// <summary>The recipe keeps its place, empty, so that its pieces get stand-ins.</summary>
    void GiveUp(string path, Fault fault)
    {
        content.Report(fault.Place, fault.Message);
        unreadable[recipes[Path.GetFileNameWithoutExtension(path)] = new(path, "")] = fault;
    }

    static bool IsForMen(Recipe recipe) => Path.GetFileName(recipe.Path).StartsWith("man_");

    /// <summary>The item's own recipe, or its family's.</summary>
    public Recipe? Recipe(string id) =>
        recipes.GetValueOrDefault(id) ?? recipes.GetValueOrDefault(Family(id));

    Recipe Part(string name)
    {
        string path = $"{Parts}{name}.txt";
        return File.Exists(content.Path(path))
            ? new(path, content.Text(path))
            : throw new Fault(path, "there is no such part");
    }

    static string Family(string id) => id.LastIndexOf('_') is > 0 and var cut ? id[..cut] : id;

    public static Body BodyOf(Recipe recipe) => IsForMen(recipe) ? Body.Man : Body.Woman;

    public Piece Piece(Recipe recipe, bool far = false) =>
        unreadable.TryGetValue(recipe, out var fault)
            ? throw fault
            : pieces
                .GetOrAdd(
                    recipe.Path + far,
                    _ => new(() => Tailor.Make(recipe, BodyOf(recipe), far))
                )
                .Value;

    /// <summary>The path of a recipe's drawing, or "" when nothing is drawn on its pieces.</summary>
    public static string Drawing(Recipe recipe) =>
        !Tailor.HasDrawing(recipe)
            ? ""
            : $"details/{Path.GetFileNameWithoutExtension(recipe.Path)}.png";

    internal Make Make(IReadOnlyDictionary<string, string> item) =>
        new(Recipe(item["ID"])!, item, Drapery, Drawing(Recipe(item["ID"])!));

    /// <summary>Where the shape is baked that all items of a recipe share. Tailoring takes long; a new colour needs none.</summary>
    public static string Shape(Recipe recipe, bool far = false) =>
        $"shapes/{Path.GetFileNameWithoutExtension(recipe.Path)}{(far ? "_far" : "")}.mesh";

    public static string MeshPath(string id, bool far = false) =>
        $"garments/{id}{(far ? "_far" : "")}.mesh";

    /// <summary>The baked files that it takes to show an item: its mesh, its fabric and its seams.</summary>
    public IEnumerable<string> FilesOf(string id)
    {
        yield return MeshPath(id);
        if (Items.Find(item => item["ID"] == id) is not { } item || TryMake(item) is not { } make)
            yield break;
        yield return make.Texture;
        if (Drawing(Recipe(id)!) is { Length: > 0 } drawing)
            yield return drawing;
    }

    /// <summary>Null after a fault, which the item's own job reports.</summary>
    internal Make? TryMake(IReadOnlyDictionary<string, string> item)
    {
        try
        {
            return Make(item);
        }
        catch (Fault)
        {
            return null;
        }
    }

    /// <summary>The item as the game gets it, which may be a stand-in.</summary>
    public MeshFile Baked(string id) => MeshFile.Read(content.Oven.Read(MeshPath(id)));

    public MeshFile Mesh(IReadOnlyDictionary<string, string> item, bool far = false) =>
        Dyed(MeshFile.Read(content.Oven.Read(Shape(Recipe(item["ID"])!, far))), item);

    /// <summary>A jewel for its own picture, which shows it larger than anybody wears it.</summary>
    public MeshFile Polished(string id)
    {
        var recipe = Recipe(id)!;
        return Dyed(
            Tailor.Make(recipe, BodyOf(recipe), polished: true).File(),
            Items.Find(item => item["ID"] == id)!
        );
    }

    MeshFile Dyed(MeshFile file, IReadOnlyDictionary<string, string> item)
    {
        var make = Make(item);
        foreach (var mesh in file.Meshes)
            mesh.Material = mesh.Name switch
            {
                "metal" => make.Metal,
                "Foot" => "skin _MainTex=textures/faces/body_001.png",
                _ => make.Cloth,
            };
        return file;
    }

    /// <summary>The piece; when its recipe has a fault, the first sound one of its category in plain grey.</summary>
    public (string Id, MeshFile File) OrStandIn(
        IReadOnlyDictionary<string, string> item,
        bool far = false
    )
    {
        var alike = Items.Where(other =>
            other["CategoryID"] == item["CategoryID"]
            && IsForMen(Recipe(other["ID"])!) == IsForMen(Recipe(item["ID"])!)
        );
        foreach (var (index, other) in alike.Prepend(item).Index())
            try
            {
                var file = Mesh(other, far);
                foreach (var mesh in file.Meshes.Where(m => index > 0 && m.Name != "Foot"))
                    mesh.Material = "cloth _Color=#BDBCC0 _TrimColor=#BDBCC0";
                return (other["ID"], file);
            }
            catch (Fault)
            {
                // the piece's own job reports it
            }
        throw new Fault(Recipe(item["ID"])!.Path, "no sound piece can stand in for it");
    }

    /// <summary>
    /// A studio with this piece alone in it: without the feet that a shoe brings, and a bag upright.
    /// </summary>
    public Studio Show(MeshFile file, string id)
    {
        var studio = new Studio();
        var recipe = Recipe(id)!;
        var place = recipe.First("at") is { } at
            ? Anchor.Of(at.Text(0), BodyOf(recipe))!.Back
            : Matrix4x4.Identity;
        foreach (var mesh in file.Meshes.Where(mesh => mesh.Name != "Foot"))
            studio.Add(new(mesh, Look(mesh)) { Place = place });
        return studio;
    }

    public Look Look(MeshData mesh) => Bake.Look.Parse(mesh.Material, Texture);

    Texels Texture(string path) => Texels.Read(content.Oven.Read(path));
}
