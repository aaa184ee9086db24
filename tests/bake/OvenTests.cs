/*
 * Checks when the oven makes a file, takes it from the cache or falls back on another, and what
 * changes the key a file is stored under. The first tests bake with Kitchen, a small baker whose
 * bread is made from dough and whose dough is made from a flour text. Each round opens a new
 * Content, since one keeps its texts as first read; the cache folder, and in one test the index,
 * carry over between rounds. The later tests ask the real bakers which contents and which code
 * their files depend on.
 */
using System.Text;
using Bake;

namespace Tests;

public sealed class OvenTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(root, true);

    void Write(string path, string text) =>
        Oven.Write(Path.Combine(root, "content", path), Encoding.UTF8.GetBytes(text));

    /// <summary>Bread is made of dough. Dough without flour is a fault, and whatever is spare stands in.</summary>
    sealed class Kitchen(bool keepsLast = false) : Baker
    {
        public override IEnumerable<Job> Jobs(Content content)
        {
            // Read once as the jobs are listed, so the jobs below share this text, both as input
            // and in what they make.
            string flour = content.Text("flour");
            // Has no input of its own; naming dough in Uses makes bread change when dough does.
            yield return new("bread", [], () => [.. content.Oven.Read("dough"), .. " bread"u8])
            {
                Uses = ["dough"],
            };
            yield return new("dough", [flour], Knead)
            {
                StandIn = () => Encoding.UTF8.GetBytes(content.Text("spare")),
                KeepsLast = keepsLast,
            };
            // Without keepsLast the kitchen offers bread and dough only.
            if (!keepsLast)
                yield break;
            // Same input and same work as dough, so both run into the same fault.
            yield return new("cake", [flour], Knead) { KeepsLast = true };
            yield return new("menu", [flour], () => Encoding.UTF8.GetBytes(flour))
            {
                Uses = ["dough"], // it names nothing that is not baked
                KeepsLast = true,
            };

            // Has three outcomes: "old" is reported but still gives dough, an empty flour throws
            // and gives none, and anything else gives dough without a fault.
            byte[] Knead()
            {
                if (flour == "old")
                    content.Report("flour", "it will do, but it is old");
                return flour != ""
                    ? Encoding.UTF8.GetBytes(flour)
                    : throw new Fault("flour", "none");
            }
        }
    }

    [Fact]
    public void A_file_follows_what_it_is_made_of_and_a_fault_is_told_by_every_bake()
    {
        string cache = Path.Combine(root, "cache");
        foreach (
            var (flour, spare, bread, made, faults) in ((string, string, string, int, int)[])
                [
                    ("rye", "oat", "rye bread", 2, 0),
                    ("rye", "oat", "rye bread", 0, 0),
                    ("", "oat", "oat bread", 0, 1),
                    ("", "corn", "corn bread", 0, 1),
                    ("old", "corn", "old bread", 0, 1),
                    ("old", "corn", "old bread", 0, 1),
                    ("wheat", "corn", "wheat bread", 2, 0),
                    ("rye", "corn", "rye bread", 0, 0),
                ]
        )
        {
            Write("flour", flour);
            Write("spare", spare);
            var content = new Content(root, cache, [new Kitchen()]);
            content.Oven.Bake(content.Oven.Paths);
            string key = content.Oven.Index().Single(file => file.Path == "bread").Key;
            Assert.Equal(
                (bread, made, faults),
                (File.ReadAllText(Baked.File(key, cache)), content.Oven.Made, content.Faults)
            );
        }
    }

    [Fact]
    public void The_last_file_without_a_fault_stays_until_there_is_another()
    {
        string cache = Path.Combine(root, "cache");
        // In the first round there is no earlier file, so even old flour is used. After rye,
        // neither old nor empty flour replaces it; wheat has no fault and does, and then stays
        // when old flour returns.
        foreach (
            var (flour, dough) in ((string, string)[])
                [
                    ("old", "old"),
                    ("rye", "rye"),
                    ("old", "rye"),
                    ("", "rye"),
                    ("wheat", "wheat"),
                    ("old", "wheat"),
                ]
        )
        {
            Write("flour", flour);
            var oven = new Content(root, cache, [new Kitchen(keepsLast: true)]).Oven;
            foreach (string path in (string[])["dough", "cake", "menu"]) // the first two tell the same fault
                Assert.Equal(dough, Encoding.UTF8.GetString(oven.Read(path)));
            // Written after the reads, so that it lists what this round settled on. The next round
            // starts with this index and the same cache.
            string index = Baked.IndexText(oven.Index());
            Oven.Write(Baked.IndexFile(root), Encoding.UTF8.GetBytes(index));
        }
    }

    [Fact]
    public void A_text_that_is_saved_during_a_bake_waits_for_the_next_one()
    {
        string cache = Path.Combine(root, "cache");
        Write("flour", "rye");
        var now = new Content(root, cache, [new Kitchen()]);
        // Asking for the key lists the jobs and so reads the flour, before it is changed below.
        string key = now.Oven.Key("dough");
        Assert.False(now.IsBeingEdited);
        Write("flour", "wheat");
        // Sets the time clearly later, as two quick writes could otherwise carry the same one.
        File.SetLastWriteTimeUtc(now.Path("flour"), DateTime.UtcNow.AddSeconds(1));
        // The bake goes on with the text it first read, so its files fit together, and only tells
        // that something was edited.
        Assert.Equal(("rye", true), (now.Text("flour"), now.IsBeingEdited));
        var next = new Content(root, cache, [new Kitchen()]);
        Assert.NotEqual(key, next.Oven.Key("dough"));
    }

    [Fact]
    public void A_damaged_file_is_made_again()
    {
        string cache = Path.Combine(root, "cache");
        Write("flour", "rye");
        // Empty, cut short, and wrong in one letter at the same length, which a check of the size
        // alone would miss. The last is the right content, so nothing is made.
        foreach (string damaged in (string[])["", "ry", "rya", "rye"])
        {
            var oven = new Content(root, cache, [new Kitchen()]).Oven;
            Oven.Write(Baked.File(oven.Key("dough"), cache), Encoding.UTF8.GetBytes(damaged));
            Assert.Equal("rye"u8, oven.Read("dough"));
            Assert.Equal(damaged == "rye" ? 0 : 1, oven.Made);
        }
    }

    [Fact]
    public void A_change_reaches_the_files_that_show_it_and_no_others()
    {
        var real = new Content(Files.Root);
        foreach (
            string folder in (string[])
                ["fabrics", "figures", "garments", "motion", "rooms", "tables"]
        )
        foreach (string path in real.Files(folder))
            Write(path, real.Text(path));
        // Opens the edited contents anew. The test compares keys only and bakes nothing itself.
        Oven Open() =>
            new Content(
                root,
                bakers:
                [
                    new CollectionBaker(),
                    new FigureBaker(),
                    new HairBaker(),
                    new MotionBaker(),
                    new PortraitBaker(),
                    new RoomBaker(),
                    new WardrobeBaker(),
                ]
            ).Oven;
        const string portrait = "icon_hair_001.png",
            shop = "rooms/boutique.mesh",
            shirt = "shapes/casual_shirt_001.mesh",
            clip = "motion/woman/standby.clip";
        var before = Open();
        // The lists of reached files below must keep this order, because Where does.
        string[] watched = [portrait, shop, shirt, clip];
        var keys = watched.ToDictionary(path => path, before.Key);

        // Each case names a file, the text to replace, its replacement and the watched files whose
        // keys must change. An unused print or pose, or a shorter price row, must change none: a
        // key follows the parts that a file shows, not the whole text they stand in.
        foreach (
            var (file, old, edited, reached) in ((string, string, string, string[])[])
                [
                    ("garments/casual_shirt_001.txt", "\nhem ", "\nhem 1", [portrait, shirt]),
                    ("garments/glam_dress_004.txt", "\nhem ", "\nhem 1", [shop]),
                    ("tables/items.csv", ",Shirt,White,", ",Shirt,Green,", [portrait]),
                    ("tables/items.csv", ",Dress,Red,", ",Dress,Green,", [shop]),
                    (
                        "tables/items_price.csv",
                        "\ncasual_shirt_001_001,60,100,0,1010,0,all,Simple,3 0 0 0 0\n",
                        "\ncasual_shirt_001_001,60\n",
                        []
                    ),
                    ("fabrics/prints.txt", "\nblossoms ", "\nunused stripes\nblossoms ", []),
                    ("figures/hair/hair_001.txt", "\n", "\nwisps\n", [portrait]),
                    (
                        "motion/figures/poses/2-standing.txt",
                        "pose stand\n",
                        "pose stand\n  left shoulder up 1\n",
                        [portrait, clip]
                    ),
                    (
                        "motion/figures/poses/2-standing.txt",
                        "pose stand\n",
                        "pose unused\npose stand\n",
                        []
                    ),
                ]
        )
        {
            // If the old text were gone, Replace would do nothing, and the cases that expect no
            // change would pass without testing anything.
            Assert.Contains(old, real.Text(file));
            Write(file, real.Text(file).Replace(old, edited));
            var after = Open();
            Assert.Equal(reached, watched.Where(path => after.Key(path) != keys[path]));
            // Puts the text back, since each case is compared with the keys from before any edit.
            Write(file, real.Text(file));
        }
    }

    [Fact]
    public void A_bake_ends_when_the_disk_refuses_a_file_and_leaves_no_part_of_it()
    {
        string cache = Path.Combine(root, "cache");
        Write("flour", "rye");
        var oven = new Content(root, cache, [new Kitchen()]).Oven;
        string place = Baked.File(oven.Key("dough"), cache);
        Directory.CreateDirectory(place); // so the file finds no place
        // Bread needs dough, so the refusal comes up through both. It may arrive inside another
        // exception, which is why any type is accepted and DiskRefusal.In looks for it.
        var fault = Assert.ThrowsAny<Exception>(() => oven.Bake(["bread"]));
        Assert.NotNull(DiskRefusal.In(fault));
        // Looks for leftovers named after the file with a dot and more behind. The folder in its
        // place is not listed, as GetFiles gives files only.
        Assert.Empty(
            Directory.GetFiles(Path.GetDirectoryName(place)!, $"{Path.GetFileName(place)}.*")
        );
    }

    [Fact]
    public void A_change_of_code_reaches_what_is_made_with_it_and_nothing_else()
    {
        // Code counts as reached if the baker's members include the type itself or a member
        // declared in it. The case is part of both compared values, so a failure shows which one
        // it was.
        foreach (
            var (baker, code, reached) in ((Baker, Type, bool)[])
                [
                    (new Bake.Sprites.SpriteBaker(), typeof(PaintSets), true), // the button of a lipstick
                    (new RoomBaker(), typeof(Engine.Light), true), // the shadows in the closet
                    (new TablesBaker(), typeof(MBLURewardItemData), true), // part of a row
                    (new WardrobeBaker(), typeof(CollarFeature), true), // found by itself
                    (new Bake.Filters.FilterBaker(), typeof(PaintSets), false),
                    (new RoomBaker(), typeof(World), false),
                    (new PortraitBaker(), typeof(Oven), false),
                    (new Bake.Places.PlaceBaker(), typeof(Weaves), false), // it takes its time
                    (new CollectionBaker(), typeof(GameGLDControl), false),
                ]
        )
            Assert.Equal(
                (baker, code, reached),
                (baker, code, BakerCode.Of(baker).Any(m => (m as Type ?? m.DeclaringType) == code))
            );
    }

    /// <summary>The compiler numbers lambdas and the like by the place of their method in the class.</summary>
    [Fact]
    public void A_new_method_that_nobody_calls_changes_no_other()
    {
        // Joins the text of Sum with that of the code it uses from this module, such as its
        // lambdas and local function. The class name is cut out, as it would differ between the
        // two.
        static string Code(Type type)
        {
            var sum = new CodePart(type.GetMethod(nameof(Short.Sum))!);
            var below = sum.Uses.Where(used => used.Module == type.Module);
            return string.Join('\n', [sum.Text, .. below.Select(used => new CodePart(used).Text)])
                .Replace(type.Name, "");
        }
        // Makes sure the text really shows what is called; two empty texts would be equal as well.
        Assert.Contains("Abs", Code(typeof(Short)));
        Assert.Equal(Code(typeof(Short)), Code(typeof(Longer)));
    }

    /// <summary>
    /// Sum has a lambda that captures numbers, one that captures nothing and a local function. It
    /// must stay word for word the same as in Longer, or the comparison fails for the wrong reason.
    /// </summary>
    static class Short
    {
        public static int Sum(int[] numbers)
        {
            return numbers.Select(int.Abs).Where(n => n > numbers[0]).Sum(static n => n + 1)
                + Own(2);
            int Own(int n) => n * numbers.Length;
        }
    }

    static class Longer
    {
        /// <summary>
        /// Stands before Sum and has a lambda of its own, which shifts the numbers of those in Sum.
        /// Nobody calls it, so the text of Sum must not change.
        /// </summary>
        public static bool Any(int[] numbers) => numbers.Select(int.Sign).Any(n => n > numbers[0]);

        public static int Sum(int[] numbers)
        {
            return numbers.Select(int.Abs).Where(n => n > numbers[0]).Sum(static n => n + 1)
                + Own(2);
            int Own(int n) => n * numbers.Length;
        }
    }
}
