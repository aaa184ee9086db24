using System.Numerics;
using Bake;

namespace Tests;

public class PlaceTests
{
    static readonly Content content = new(Files.Root);

    [Fact]
    public void Every_place_of_a_story_is_photographed()
    {
        TableSource.Use(content);
        foreach (string sheet in (string[])["calls", "orders"])
        foreach (var row in Csv.Rows(Files.Text($"rooms/places/{sheet}.csv")!).Skip(1))
            Assert.Contains($"places/{row.Cells[0]}.jpg", content.Oven.Paths);
        Assert.All(
            GLDSync.NormalMission.data,
            order => Assert.Contains(StoryPlaces.OfSale(order) + ".jpg", content.Oven.Paths)
        );
    }

    [Theory]
    [InlineData("NPC1", "Q1M3", "schoolyard")]
    [InlineData("NPC7", "Q15M3", "cafe")] // a baker, but today she stands before her window
    [InlineData("NPC21", "MC005", "beach")] // the editor's cover of the summer
    [InlineData("MaleDesigner", "S00001", "carpet")] // he has a role and no client's look
    public void People_call_from_the_place_that_they_speak_of(
        string caller,
        string mission,
        string place
    ) => Assert.Equal($"places/{place}", StoryPlaces.OfCall(caller, mission));

    [Fact]
    public void A_ray_ends_at_the_nearest_of_many_things_and_a_shadow_ignores_those_that_throw_none()
    {
        var carpenter = new Carpenter();
        foreach (int depth in (int[])[9, 3, 6])
            carpenter.Box(carpenter.Of($"wall{depth}"), new(0, 0, -depth), new(2, 2, 1));
        var obstacles = new Obstacles(carpenter.Drafts);
        int farWall = carpenter.Drafts[0].Triangles.Count / 3;
        var from = new Vector3(.31f, .17f, 0);

        Assert.Equal(2.5f, obstacles.Free(from, -Vector3.UnitZ, 20), 3);
        Assert.Equal(20, obstacles.Free(from, Vector3.UnitZ, 20));
        Assert.True(obstacles.Cast(from, -Vector3.UnitZ, 8, shadowing: farWall).IsMiss);
        Assert.False(obstacles.Cast(from, -Vector3.UnitZ, 9, shadowing: farWall).IsMiss);
    }
}
