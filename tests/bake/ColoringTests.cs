using Bake;
using Hemline;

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
            Assert.Same(region, regions.Find(hit => hit.Contains(region.numberX, region.numberY)));
            Assert.True(region.numberSize >= 8);
        }
    }

    [Fact]
    public void A_file_that_is_cut_or_whose_counts_lie_is_refused()
    {
        var whole = Bytes("coloring_001");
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
        Assert.All(
            damaged.Select(Parse),
            worker => Assert.True(worker is { data: null, error: not null })
        );
    }
}
