using System.Numerics;
using Bake;
using Bake.Coloring;

namespace Tests;

public class ColoringTests
{
    public static TheoryData<string> Pictures =>
        [
            .. new Table(new Content(Files.Root).Text("tables/coloring_picture.csv")).Rows.Select(
                row => row["PictureFile"]
            ),
        ];

    [Theory]
    [MemberData(nameof(Pictures))]
    public void Every_number_stands_in_the_area_that_it_names(string picture)
    {
        var job = new ColoringBaker()
            .Jobs(new Content(Files.Root))
            .Single(job => job.Path == picture + "_bytes");
        using var reader = new BinaryReader(new MemoryStream(job.Make()));
        reader.ReadInt64();
        var colours = reader.ReadInt32();
        reader.BaseStream.Seek(colours * 12, SeekOrigin.Current);
        var areas = reader.ReadInt32();
        Assert.InRange(areas, 8, 120);
        for (int area = 0; area < areas; area++)
        {
            Assert.InRange(reader.ReadInt32(), 0, colours - 1);
            var corner = new Vector2(reader.ReadInt32(), reader.ReadInt32());
            reader.ReadInt64();
            var number = new Vector2(reader.ReadInt32() + .4f, reader.ReadInt32() + .6f) - corner;
            Assert.InRange(reader.ReadInt32(), 4, 700);
            var points = Enumerable
                .Range(0, reader.ReadInt32())
                .Select(_ => new Vector2(reader.ReadSingle(), reader.ReadSingle()))
                .ToArray();
            var triangles = Enumerable
                .Range(0, reader.ReadInt32())
                .Select(_ => points[reader.ReadInt32()])
                .Chunk(3)
                .ToArray();
            Assert.Contains(triangles, t => Holds(t, number));
        }
        Assert.Equal(reader.BaseStream.Length, reader.BaseStream.Position);
    }

    static bool Holds(Vector2[] t, Vector2 point)
    {
        var sides = Enumerable
            .Range(0, 3)
            .Select(i => Cross(t[(i + 1) % 3] - t[i], point - t[i]))
            .ToArray();
        return sides.All(s => s >= 0) || sides.All(s => s <= 0);
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
