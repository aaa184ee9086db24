/*
 * Builds a stage 100 units from its parent, dresses four temporary clients alike, and saves one
 * strip of four pictures per outfit. Each, Mixed and One choose the outfits and yield to Show,
 * which dresses the clients, waits, aims the camera at one after another, joins the shots and
 * counts triangles. Person i goes with acts[i] throughout. All three routines finish in End, which
 * destroys the stage that people and camera hang from, so one Parade serves for one run.
 */
using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// Puts clothes on four clients who stand, turn their back, walk and talk, and photographs them. The pictures go into "parade" in the
/// player's folder. Whoever is dressed in more triangles than she may have is reported.
/// </summary>
sealed class Parade
{
    const int MostTriangles = 18_000;
    static readonly Vector2 Cell = new(300, 480);

    static readonly (string Clip, float From, float Turn)[] acts =
    [
        ("standby", 0, 10),
        ("walk", .5f, 165),
        ("walk", 0, -45),
        ("talk02", .25f, 25),
    ];

    readonly GameGLDControl game;
    readonly Node stage;
    readonly Camera camera;
    readonly KivoRoleEntity[] people;

    public Parade(KivoRoleControl roles, GameGLDControl game, Node parent)
    {
        this.game = game;
        stage = new(parent.World, parent) { Position = new(0, 0, 100) };
        camera = new Node(parent.World, stage).Add<Camera>();
        camera.Films = false;
        camera.Film = Cell;
        // Aim puts the camera 4 units away, so this leaves about 2 units behind a client in view.
        camera.Far = 6;
        camera.Ground = new(0xFFC9D6CB);
        people = [.. acts.Select((_, i) => roles.CreateTempRole("client", $"Parade{i}", stage)!)];
        foreach (var (i, person) in people.Index())
        {
            // The camera looks along Z, and its widest view at 4 units is about 2.08 * 300 / 480 =
            // 1.3 units across, so a neighbour 20 units away stays out of the picture.
            person.Node.Position = new(i * 20, 0, 0);
            person.Node.Turn = new(0, acts[i].Turn, 0);
        }
    }

    IEnumerable<KivoDressItemHolder> Clothes =>
        game.ConfigHolder.ItemHolderDic.Values.Where(static item =>
            item.CategoryID != CatalogsCategoryID.None
        );

    /// <summary>Every piece whose id begins with one of these words. "cuts": the first colour of every cut.</summary>
    public IEnumerator Each(string[] words)
    {
        // With no words, or with "cuts" alone, the first test holds for every piece, because All
        // is true of an empty list.
        var chosen = Clothes.Where(item =>
            words.All(static w => w == "cuts") || words.Any(item.id.StartsWith)
        );
        // Without its last digits casual_shirt_001_002 becomes casual_shirt_001_, which all
        // colours of that cut share; DistinctBy keeps the first one it meets.
        foreach (
            var item in words.Contains("cuts")
                ? chosen.DistinctBy(static item => item.id.TrimEnd("0123456789".ToCharArray()))
                : chosen
        )
            yield return Show(item.id, [.. Under(item.CategoryID), item.id], item.CategoryID);
        End();
    }

    /// <summary>Whole outfits, drawn by chance.</summary>
    public IEnumerator Mixed(int count)
    {
        var offered = Clothes
            .Where(static item => item.BrandID >= 0)
            .ToLookup(static item => item.CategoryID, static item => item.id);
        for (int i = 1; i <= count; i++)
        {
            List<CatalogsCategoryID> worn =
                Chance.Value < .3f
                    ? [CatalogsCategoryID.Dress]
                    :
                    [
                        CatalogsCategoryID.Shirt,
                        Chance.Value < .5f ? CatalogsCategoryID.Skirt : CatalogsCategoryID.Pants,
                    ];
            // Only a shirt outfit has two pieces by now, so about .7 * .5 = 35% of outfits get a
            // coat. Shoes have to be added after this test, or a dress would pass it too.
            if (worn.Count > 1 && Chance.Value < .5f)
                worn.Add(CatalogsCategoryID.Coat);
            worn.Add(CatalogsCategoryID.Shoes);
            // This counts through the enum by value, so the categories from Shades to Bag must
            // stay next to each other, with nothing but extras between them.
            for (var extra = CatalogsCategoryID.Shades; extra <= CatalogsCategoryID.Bag; extra++)
                if (Chance.Value < .4f)
                    worn.Add(extra);
            yield return Show(
                $"outfit_{i:D2}",
                worn.ConvertAll(category => Chance.Of([.. offered[category]])),
                CatalogsCategoryID.Dress
            );
        }
        End();
    }

    public IEnumerator One(string name, List<string> outfit)
    {
        // Dress takes the last case in Aim, which frames the whole figure.
        yield return Show(name, outfit, CatalogsCategoryID.Dress);
        End();
    }

    void End()
    {
        stage.Destroy();
        Log.Plain("the parade is over");
    }

    /// <summary>
    /// The piece to be shown is put after these in the list, so the list for a shirt holds two
    /// shirts, with the shown one last.
    /// </summary>
    static string[] Under(CatalogsCategoryID category) =>
        category switch
        {
            CatalogsCategoryID.Shirt
            or CatalogsCategoryID.Coat
            or CatalogsCategoryID.Pants
            or CatalogsCategoryID.Skirt =>
            [
                "casual_shirt_001_002",
                "swag_pants_001_001",
                "casual_shoes_001_001",
            ],
            _ => ["casual_dress_002_001", "glam_shoes_001_001"],
        };

    IEnumerator Show(string name, List<string> outfit, CatalogsCategoryID seen)
    {
        var clients = game.CharacterUnit.GetAllClients();
        foreach (var (i, person) in people.Index())
        {
            // The choice hangs on the name, so a repeated run shows a piece on the same clients
            // while the client list is unchanged. A name that sums to 97 picks 7, 4, 1 and 8 out
            // of ten clients.
            game.CharacterUnit.UpdateClientRole(
                person,
                clients[(name.Sum(static c => c) + i * 7) % clients.Count],
                outfit
            );
            person.Animation.Play(
                new KVAnimationData(acts[i].Clip, "", WrapMode.Loop, acts[i].From)
            );
        }
        yield return Wait.Seconds(.47); // half a stride; skirts swing by then
        using var strip = new Texture((int)Cell.X * people.Length, (int)Cell.Y);
        foreach (var (i, person) in people.Index())
        {
            Aim(person, seen);
            using var shot = KVShot.GetScreenShotWithRect(
                SKRect.Create(Cell.X, Cell.Y),
                camera,
                TextureFormat.RGB24
            );
            // A pixel takes four bytes, so a row of a shot is 300 * 4 = 1200 bytes. A row of the
            // strip is four of these: row 2 of the second shot starts at (2 * 4 + 1) * 1200 =
            // 10800.
            int row = shot.Width * 4;
            for (int y = 0; y < shot.Height; y++)
                Array.Copy(shot.Pixels, y * row, strip.Pixels, (y * people.Length + i) * row, row);
        }
        KVShot.SaveTextureToPersistentDataPath(strip, $"parade/{name}");
        // The meshes are summed for each client and the heaviest client counts. Exactly 18,000
        // still passes.
        int triangles = people.Max(static person =>
            person
                .Dress.GetAllDressItems()
                .SelectMany(static set => set.ItemRenderers)
                .Sum(static mesh => mesh.TriangleCount)
        );
        Log.Plain(
            $"parade {name}: {triangles} triangles{(triangles > MostTriangles ? ", too many" : "")} in {string.Join(' ', outfit)}"
        );
    }

    void Aim(KivoRoleEntity person, CatalogsCategoryID category)
    {
        // A bone that is not found gives the world's origin, and the camera then looks there.
        Vector3 At(string bone) => person.Dress.GetBone(bone)?.WorldPosition ?? default;
        var feet = person.Node.WorldPosition;
        // The heights replace the Y of the feet instead of being added to it, so they hold only
        // for a floor at world height 0.
        var (middle, height) = category switch
        {
            CatalogsCategoryID.Shirt or CatalogsCategoryID.Coat => (feet with { Y = 1.15f }, 1.15f),
            CatalogsCategoryID.Skirt or CatalogsCategoryID.Pants or CatalogsCategoryID.Bag => (
                feet with
                {
                    Y = .62f,
                },
                1.4f
            ),
            CatalogsCategoryID.Shoes => (feet with { Y = .35f }, 1f),
            CatalogsCategoryID.Bracelet => (At("RHand"), .45f),
            CatalogsCategoryID.Shades
            or CatalogsCategoryID.Earring
            or CatalogsCategoryID.Necklace => (At("Head") - new Vector3(0, .05f, 0), .6f),
            _ => (feet with { Y = .94f }, 2.08f),
        };
        const float distance = 4;
        camera.Node.WorldPosition = middle + new Vector3(0, .3f, distance);
        // Height over distance is nearly the angle in radians while the angle is small: 2.08 / 4 =
        // .52, or 29.8 degrees, where the exact value is about 29.2.
        camera.View = float.RadiansToDegrees(height / distance);
        camera.LookAt(middle);
    }
}
