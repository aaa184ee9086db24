/*
 * Builds a tree of JSON files out of nested dictionaries. Jobs lists the ids of each branch, maps
 * every file name to a function that makes its content, and yields one job for each. The root
 * refers to the other files by path, and both the paths and the job names come from File and
 * Folder, so they agree. Items, scenes and roles refer to each other by id alone: Role names the
 * ids that People, Category and Men give out.
 */
using System.Globalization;

namespace Bake;

using Holder = Dictionary<string, object>;

/// <summary>
/// The configuration that characters dress by: a root file that names one file for each category, scene, dress list, body and role. All of
/// it follows from the tables of items and brands.
/// </summary>
public sealed class DressTreeBaker : Baker
{
    /// <summary>
    /// Prefix of the job names and also of the paths in the root. The two must stay the same for
    /// the root to find its files.
    /// </summary>
    const string Folder = "asset_config/";

    /// <summary>
    /// The highest hair number that still belongs to a woman: Role gives hair 100 the woman's
    /// figure and 101 the man's.
    /// </summary>
    const int LastOfWomen = 100;

    /// <summary>Categories and what their pieces cover. Only hair stays on when somebody is dressed anew.</summary>
    static readonly (string Id, string Cover)[] categories =
    [
        ("hair", "Head_Hair"),
        .. Hemline.KivoAssetConfigHolder.CoverOf.Select(c =>
            (Hemline.CatalogsDataExtension.GetCatogoryName(c.Key), c.Value.ToString())
        ),
    ];

    /// <summary>
    /// Each of these gets an entry in the root and a file of its own, so a new role needs only a
    /// line here. One without a row in the people's table gets head and body.
    /// </summary>
    static readonly string[] roles =
    [
        "common",
        "kivo",
        "kivo2",
        "kivo3",
        "kivo4",
        "kivo5",
        "client",
        "aside",
        "mannequin",
        "temp",
        "MaleDesigner",
        "FemaleDesigner",
        "TimeLimitDesigner",
    ];

    public override IEnumerable<Job> Jobs(Content content)
    {
        // The texts are read at once because they are the inputs of the jobs; they are parsed only
        // when a job makes its file.
        string items = content.Text("tables/items.csv"),
            brands = content.Text("tables/brands.csv"),
            men = content.Text(Wardrobe.Men),
            people = content.Text("figures/people.csv"),
            outfits = content.Text(DesignerOutfits.Table);
        // These numbers are also joined into the inputs, so that a new or removed hair file
        // changes them though no table does.
        int[] hair = content.Files("figures/hair").Select(FaceRecipe.NumberOf).ToArray();
        var files = new Dictionary<string, Func<Holder>>();
        // Parsed when the first job asks for it, then shared by those that need the items.
        var table = new Lazy<Table>(() => new(items));
        // The root is written from these lists, the files from the entries below. An id added to
        // one alone gives either a path without a file or a file that nothing in the root names.
        var lists = new Dictionary<string, string[]>
        {
            ["categoryConfigHolders"] = [.. categories.Select(c => c.Id), "body", "men"],
            ["sceneConfigHolders"] = ["catalogs"],
            ["roleDressConfigHolders"] = ["common", "kivo"],
            ["roleBodyConfigHolders"] = ["common"],
            ["roleConfigHolders"] = roles,
        };
        // The root's name is fixed, while the others are composed by File.
        files["config_asset_global"] = () => Root(lists);
        files[File("categoryConfigHolders", "body")] = People;
        files[File("categoryConfigHolders", "men")] = () => Men(new(men));
        foreach (var (id, cover) in categories)
            files[File("categoryConfigHolders", id)] = () => Category(id, cover, table.Value, hair);
        files[File("sceneConfigHolders", "catalogs")] = () => Catalogs(table.Value);
        files[File("roleDressConfigHolders", "common")] = () =>
            With("common", "sceneHolders", [Scene("common", table.Value.Rows)]);
        files[File("roleDressConfigHolders", "kivo")] = () => Brands(table.Value, new(brands));
        files[File("roleBodyConfigHolders", "common")] = Body;
        foreach (string role in roles)
            files[File("roleConfigHolders", role)] = () =>
                Role(
                    role,
                    new Table(people),
                    DesignerOutfits.Of(content, role).FirstOrDefault() ?? []
                );

        // Every job has the same inputs, whichever tables its own file draws on. The content is
        // made and written as JSON only when the job runs.
        foreach (var (name, make) in files)
            yield return new(
                Folder + name,
                [items, brands, men, people, outfits, string.Join(' ', hair)],
                () => System.Text.Encoding.UTF8.GetBytes(Json.Write(make()))
            )
            {
                Uses = ["gld/items.json", "gld/brands.json"], // while one of them has a fault, nobody loses a piece here either
                KeepsLast = true,
            };
    }

    /// <summary>"categoryConfigHolders" and "hair": "category_hair".</summary>
    static string File(string list, string id) => $"{list.Replace("ConfigHolders", "")}_{id}";

    /// <summary>
    /// The shape that most levels of the tree share: an id, and a list of what is below it under
    /// the given key. ToList runs the query here, so that a finished list is stored.
    /// </summary>
    static Holder With(string id, string key, IEnumerable<Holder> below) =>
        new() { ["id"] = id, [key] = below.ToList() };

    /// <summary>
    /// For each list, the ids with the path of their file: "kivo" in "roleConfigHolders" gets
    /// "asset_config/role_kivo".
    /// </summary>
    static Holder Root(Dictionary<string, string[]> lists)
    {
        var root = new Holder { ["id"] = "global" };
        foreach (var (list, ids) in lists)
            root[list] = ids.Select(id => new Holder
                {
                    ["id"] = id,
                    ["assetPath"] = Folder + File(list, id),
                })
                .ToList();
        return root;
    }

    /// <summary>
    /// Hair is made from the numbers of its files, all other categories from the rows of the items
    /// table. Number 7 becomes the item hair_007_001 with the model hair/hair_007; numbers above
    /// HairStyles go without an icon.
    /// </summary>
    static Holder Category(string id, string cover, Table table, int[] hair)
    {
        var holders =
            id == "hair"
                ? hair.Select(i =>
                    Item(
                        $"hair_{i:D3}_001",
                        $"hair/hair_{i:D3}",
                        i <= Hemline.MakeupData.HairStyles ? $"icon_hair_{i:D3}" : null
                    )
                )
                : Of(id, table)
                    .Select(i => Item(i["ID"], $"garments/{i["ID"]}", $"pictures/items/{i["ID"]}"));
        var category = With(id, "itemHolders", holders);
        category["coverLayerId"] = cover;
        category["isMain"] = id == "hair";
        return category;
    }

    /// <summary>
    /// Case is ignored, so the table may write a category differently from its id here. A category
    /// without rows gives an empty list.
    /// </summary>
    static IEnumerable<IReadOnlyDictionary<string, string>> Of(string category, Table table) =>
        table.Rows.Where(r => r["CategoryID"].Equals(category, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// An item with a single model, which bears the item's id too. Cover and icon are left out as
    /// keys when they aren't given, while the list of meshes is written even if it is empty.
    /// </summary>
    static Holder Item(
        string id,
        string model,
        string? icon = null,
        string cover = "",
        params string[] meshes
    )
    {
        var holder = new Holder
        {
            ["id"] = id,
            ["modelHolders"] = new List<Holder>
            {
                new()
                {
                    ["id"] = id,
                    ["assetPath"] = model,
                    ["meshes"] = meshes.ToList(),
                },
            },
        };
        // Pieces of an ordinary category do without this, since Category sets the layer for all of
        // them. Head, body and the men's clothes share a category but not a layer, so they bring
        // their own.
        if (cover != "")
            holder["coverLayerId"] = cover;
        if (icon is not null)
            holder["spriteHolders"] = new List<Holder>
            {
                new() { ["id"] = id, ["assetPath"] = icon },
            };
        return holder;
    }

    /// <summary>Skeleton, head and body are worn like clothes, and never come off.</summary>
    static Holder People()
    {
        // Each figure yields three items from the same model, told apart by their meshes. The
        // suffixes must match those in Role, which puts these ids together by itself.
        var holders = new List<Holder>();
        foreach (
            var (suffix, figure) in ((string, string)[])
                [
                    ("", "figures/woman"),
                    ("_man", "figures/man"),
                    ("_mannequin", "figures/mannequin"),
                ]
        )
        {
            // Names no meshes and covers nothing; Role refers to it as the item of the bones.
            holders.Add(Item("player" + suffix, figure));
            holders.Add(
                Item(
                    "head" + suffix,
                    figure,
                    null,
                    "Head_Skin,Head_Eyeball,Head_Eyebrow,Head_Eyelash",
                    "Head",
                    "EyeBall",
                    "EyeBrow",
                    "Eyelash",
                    "tooth",
                    "tongue"
                )
            );
            holders.Add(
                Item("body" + suffix, figure, null, "Body", "Body", "Suit", "Leg", "Foot", "Stand")
            );
        }
        var category = With("body", "itemHolders", holders);
        category["isMain"] = true;
        return category;
    }

    /// <summary>
    /// Skip leaves out hair, which therefore has to stay the first of the categories. Items are
    /// listed by id only, as their models are in the category files.
    /// </summary>
    static Holder Catalogs(Table table) =>
        With(
            "catalogs",
            "categoryHolders",
            categories
                .Skip(1)
                .Select(c =>
                    With(
                        c.Id,
                        "itemHolders",
                        Of(c.Id, table).Select(i => new Holder { ["id"] = i["ID"] })
                    )
                )
        );

    /// <summary>A brand's clothes under the name of its pictures.</summary>
    static Holder Brands(Table table, Table brands) =>
        With(
            "kivo",
            "sceneHolders",
            brands.Rows.Select(b =>
                Scene(b["ResName"], table.Rows.Where(i => i["BrandID"] == b["brandId"]))
            )
        );

    /// <summary>
    /// Serves the common list with all items and the brands with their own. The price is 0 for each
    /// item, whatever the table says.
    /// </summary>
    static Holder Scene(string id, IEnumerable<IReadOnlyDictionary<string, string>> items) =>
        With(id, "itemHolders", items.Select(i => new Holder { ["id"] = i["ID"], ["price"] = 0 }));

    /// <summary>
    /// The renderers are a dictionary of each name to itself, unlike the bones, whose keys differ
    /// from their values.
    /// </summary>
    static Holder Body() =>
        new()
        {
            ["id"] = "common",
            ["bodyBones"] = new Dictionary<string, string>
            {
                ["Root"] = "Hips",
                ["Head"] = "Head",
                ["Body"] = "Chest",
            },
            ["bodyRenderers"] = (
                (string[])["Head", "Body", "Eyelash", "EyeBall", "EyeBrow", "Foot", "Arm", "Leg"]
            ).ToDictionary(n => n),
        };

    /// <summary>The player's characters and the designers come dressed; everybody else starts with head and body.</summary>
    static Holder Role(string id, Table people, string[] outfit)
    {
        // The first row with exactly this role counts. Without one there is neither hair nor
        // clothes, and even an outfit that was passed in is ignored.
        var person = people.Rows.FirstOrDefault(p => p["Role"] == id);
        // The mannequin is decided by its id before the table is consulted; for the others the
        // hair number tells man from woman.
        string suffix =
            id == "mannequin" ? "_mannequin"
            : person is not null && Hair(person) > LastOfWomen ? "_man"
            : "";
        List<string> basic = ["head" + suffix, "body" + suffix];
        if (person is not null)
            basic.AddRange([
                $"hair_{Hair(person):D3}_001",
                .. person["Dress"].Split(' ', StringSplitOptions.RemoveEmptyEntries),
                .. outfit,
            ]);
        // The prefix decides on the dress list: "kivo" to "kivo5" take "kivo", all others
        // "common". Both lists have their file in Jobs.
        return new()
        {
            ["id"] = id,
            ["boneItemId"] = "player" + suffix,
            ["basicItemIds"] = basic,
            ["dressId"] = id.StartsWith("kivo") ? "kivo" : "common",
            ["enableShadow"] = id is not ("aside" or "temp"),
        };
    }

    /// <summary>
    /// Throws if the value is no number, so each person whose role is listed needs one.
    /// </summary>
    static int Hair(IReadOnlyDictionary<string, string> person) =>
        int.Parse(person["Hair"], CultureInfo.InvariantCulture);

    /// <summary>What no catalog shows.</summary>
    static Holder Men(Table clothes)
    {
        // The ids serve as keys in lower case, hence the conversion below. A row whose category
        // isn't among them throws, and its file isn't made.
        var covers = categories.ToDictionary(c => c.Id, c => c.Cover);
        var worn = clothes.Rows.Select(i =>
            Item(
                i["ID"],
                $"garments/{i["ID"]}",
                $"pictures/items/{i["ID"]}",
                covers[i["CategoryID"].ToLowerInvariant()]
            )
        );
        return With("men", "itemHolders", worn);
    }
}
