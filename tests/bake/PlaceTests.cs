using System.Numerics;
using Bake;

namespace Tests;

public class PlaceTests
{
    static readonly Content content = new(Files.Root);

    [Fact]
    public void Every_order_is_sold_at_a_place_that_is_photographed()
    {
        TableSource.Use(content);
        var pictures = GLDSync.NormalMission.data.ToDictionary(
            o => o.MissionID,
            SalePlaces.PictureOf
        );

        Assert.All(
            pictures.Values,
            picture => Assert.Contains(picture + ".jpg", content.Oven.Paths)
        );
        Assert.Equal("places/park", pictures["Q1M1"]);
        Assert.Equal("venue/big_venue6", pictures["Q4M3"]);
    }

    [Theory]
    [InlineData("Q1M3", "schoolyard")]
    [InlineData("Q1M2", "roofgarden")]
    [InlineData("Q15M3", "cafe")] // its caller is a baker, but today she stands before her window
    public void A_client_calls_from_the_place_that_her_order_tells_of(string order, string place)
    {
        TableSource.Use(content);
        var pictures = GLDSync.NormalMission.data.ToDictionary(
            o => o.MissionID,
            o => CallPlaces.PictureOf(o.ClientID, o.MissionID)
        );

        Assert.All(
            pictures.Values,
            picture => Assert.Contains(picture + ".jpg", content.Oven.Paths)
        );
        Assert.Equal($"places/{place}", pictures[order]);
    }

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
