/*
 * Checks the baked colouring pictures through the loader that parses them. Each row of the picture
 * table becomes one case, whose bytes go through Parse; it calls Run on a LoadWorker directly and
 * hands the worker back with its data or error to inspect. The damaged-file test sends altered
 * copies of one picture down the same path. The LoadManager test instead steps a World by hand
 * until its loads have come in.
 */
using Bake;

namespace Tests;

public class ColoringTests
{
    public static TheoryData<string, string> Pictures
    {
        get
        {
            var rows = new Table(new Content(Files.Root).Text("tables/coloring_picture.csv")).Rows;
            var pictures = new TheoryData<string, string>();
            foreach (var row in rows)
                pictures.Add(row["PictureFile"], row["MissionType"]);
            return pictures;
        }
    }

    static byte[] Bytes(string picture) => Resources.Baked.Load(picture + "_bytes")!;

    static LevelFileLoader.LoadWorker Parse(byte[] bytes)
    {
        var worker = new LevelFileLoader.LoadWorker(bytes);
        worker.Run();
        return worker;
    }

    [Theory]
    [MemberData(nameof(Pictures))]
    public void A_tap_on_each_number_hits_its_region(string picture, string difficulty)
    {
        var regions = Parse(Bytes(picture)).data!.regions;
        var (least, most) = difficulty switch
        {
            "Easy" => (53, 90),
            "Middle" => (95, 170),
            _ => (200, 330),
        };
        Assert.InRange(regions.Count, least, most);
        foreach (var region in regions)
        {
            // Find gives the first region that holds the point, so an earlier region that overlaps
            // this number fails the test too.
            Assert.Same(region, regions.Find(hit => hit.Contains(region.numberX, region.numberY)));
            Assert.True(region.numberSize >= 8);
        }
    }

    [Fact]
    public void The_loader_shares_a_load_forgets_a_cancelled_one_and_drops_the_oldest_file()
    {
        using var run = new Run().Boot();
        var world = new World();
        var loader = new Node(world, world.Root).Add<LoadManager>();
        loader.maxLoadedLevels = 6;
        var pictures = Enumerable
            .Range(1, 7)
            .Select(static id => new ColoringPictureBean { ConfigID = id })
            .ToList();
        List<int> loaded = [];
        int Load(int index) =>
            loader.LoadLevel(pictures[index], (picture, _) => loaded.Add(picture.ConfigID));

        var ids = Enumerable.Range(0, 6).Select(Load).ToList();
        // Picture 1 is now asked for twice, and only the first request is cancelled below, so it
        // still arrives once. Picture 6 loses its one request and must not arrive.
        Load(0);
        loader.Cancel(pictures[0].ConfigID, ids[0]);
        loader.Cancel(pictures[5].ConfigID, ids[5]);
        SpinWait.SpinUntil(
            () =>
            {
                world.Step(0);
                return loaded.Count >= 5;
            },
            TimeSpan.FromMinutes(1)
        );

        Assert.Equal([1, 2, 3, 4, 5], loaded.Order());
        Assert.Equal(0, Load(0));
        // Picture 1 was just asked for again, so room for picture 7 is made by dropping 2.
        Load(6);
        Assert.Equal(
            [1, 3, 4, 5],
            pictures
                .Where(picture => picture.FileBean is not null)
                .Select(picture => picture.ConfigID)
        );
    }

    [Fact]
    public void A_file_that_is_cut_or_whose_counts_lie_is_refused()
    {
        byte[] whole = Bytes("coloring_001");
        // This is an offset in bytes: a 12-byte header, then 12 bytes a colour. With 5 colours it
        // is 72.
        int regionCount = 12 + BitConverter.ToInt32(whole, 8) * 12;
        byte[] With(int at, int value) =>
            [.. whole[..at], .. BitConverter.GetBytes(value), .. whole[(at + 4)..]];
        byte[][] damaged =
        [
            [],
            whole[..^2],
            whole[..(whole.Length / 2)],
            With(0, 0), // the width
            With(8, -1), // the count of colours
            With(8, int.MaxValue),
            With(regionCount, int.MaxValue),
            With(regionCount + 4, 99), // the first region's colour
            With(regionCount + 36, int.MaxValue), // its count of points
            With(whole.Length - 4, 1_000_000), // a corner of the last triangle
        ];
        // Run must report the damage through error; an exception out of it would fail the test in
        // Parse.
        Assert.All(
            damaged.Select(Parse),
            worker => Assert.True(worker is { data: null, error: not null })
        );
    }
}
