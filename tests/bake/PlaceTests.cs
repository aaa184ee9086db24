/*
 * Checks the places that phone calls and orders are shown with, a ray caster, and the step that
 * turns stored light into a picture. The first two tests work on the real content: the photographs
 * that the story asks for must be among the oven's paths, and a call must lead to the expected
 * place. The other two build tiny scenes in memory, so their expected numbers can be worked out by
 * hand.
 */
using System.Numerics;
using Bake;
using Bake.Places;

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
        // Each box is 1 deep around its centre, so the front faces lie at 8.5, 2.5 and 5.5. The
        // nearest is neither first nor last, so the order of building cannot give the right answer
        // by luck.
        foreach (int depth in (int[])[9, 3, 6])
            carpenter.Box(carpenter.Of($"wall{depth}"), new(0, 0, -depth), new(2, 2, 1));
        var obstacles = new Obstacles(carpenter.Drafts);
        int farWall = carpenter.Drafts[0].Triangles.Count / 3;
        var from = new Vector3(.31f, .17f, 0);

        Assert.Equal(2.5f, obstacles.Free(from, -Vector3.UnitZ, 20), 3);
        Assert.Equal(20, obstacles.Free(from, Vector3.UnitZ, 20));
        // Only the first farWall triangles count here, those of the box at 9. The ray passes
        // through the nearer two, misses with a reach of 8 and hits the face at 8.5 with a reach
        // of 9.
        Assert.True(obstacles.Cast(from, -Vector3.UnitZ, 8, shadowing: farWall).IsMiss);
        Assert.False(obstacles.Cast(from, -Vector3.UnitZ, 9, shadowing: farWall).IsMiss);
    }

    /// <summary>Few rays look for the sun, so beside a thing some find it and some do not.</summary>
    [Theory]
    [InlineData(16, 0, 40)]
    [InlineData(0, 150, 255)]
    public void Only_soft_shadows_are_smoothed(float softness, int least, int most)
    {
        const int side = 64;
        var sunny = new Vector3(.4f);
        var negative = new Negative(side, side, focus: 1);
        var chance = new Random(1);
        for (int i = 0; i < side * side; i++)
        {
            // The fixed seed gives the same noise in each run. Sharp is black just where Shade is
            // 1.
            int shade = chance.Next(2);
            negative.Keep(
                i,
                new()
                {
                    Sharp = sunny * (1 - shade),
                    Sunny = sunny,
                    Shade = shade,
                    Softness = softness * shade,
                    Normal = Vector3.UnitZ,
                    Nearness = 1,
                }
            );
        }
        using var picture = Darkroom.Develop(negative, blur: 0, bloom: 0, vignette: 0);
        // Leaves out 16 dots on each side, so the picture's edge has no part in the spread.
        var middle = picture.Pixels.Chunk(side).Skip(16).Take(32).SelectMany(row => row[16..48]);
        Assert.InRange(middle.Max(dot => dot.Red) - middle.Min(dot => dot.Red), least, most);
    }
}
