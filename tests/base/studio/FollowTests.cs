/*
 * Checks a follower that keeps its distance from a target at the origin. Each test changes zoom,
 * angle or surroundings and then lets Settled run the host until the follower rests.
 */
using System.Numerics;

namespace Tests;

public sealed class FollowTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly KivoSceneObjectFollow follow;

    public FollowTests()
    {
        follow = Place(new(0, 0, 30)).Add<KivoSceneObjectFollow>();
        follow.InitFollowTarget(Place(default), default);
    }

    public void Dispose() => host.Dispose();

    Node Place(Vector3 at) => new(host.World, host.World.Root) { Position = at };

    /// <summary>
    /// The movement is gradual, so 150 frames pass before the place is read; rounding to hundredths
    /// lets it be compared exactly.
    /// </summary>
    Vector3 Settled()
    {
        for (int i = 0; i < 150; i++)
            host.Step();
        return Vector3.Round(follow.Node.WorldPosition * 100) / 100;
    }

    /// <summary>
    /// The start at 30 is drawn in to 20. Zooming by 5 gives 15, while 50 and -50 stop at the
    /// bounds of 10 and 20.
    /// </summary>
    [Theory]
    [InlineData(0, 20)]
    [InlineData(5, 15)]
    [InlineData(50, 10)]
    [InlineData(-50, 20)]
    public void It_stays_between_its_nearest_and_farthest_distance(float zoom, float distance)
    {
        follow.Zoom(zoom);
        Assert.Equal(new(0, 0, distance), Settled());
    }

    [Fact]
    public void It_steps_in_front_of_a_wall_and_back_when_the_wall_is_gone()
    {
        var wall = Place(new(0, 0, 8));
        // Two units deep around 8, the wall has its near face at 7, which is where the follower
        // stops.
        wall.Add<BoxCollider>().Size = new(20, 20, 2);
        Assert.Equal(new(0, 0, 7), Settled());
        wall.Destroy();
        Assert.Equal(new(0, 0, 20), Settled());
    }

    [Fact]
    public void It_rises_no_higher_than_its_angle_and_finds_home()
    {
        follow.Node.LookAt(default);
        follow.Rotate(0, 100);
        // A turn of 100 degrees is held at 75, so the height is 20 times sin 75, about 19.32.
        Assert.Equal(20 * MathF.Sin(75 * KivoMath.Degree), Settled().Y, .02f);
        follow.ReturnInitPosition();
        Assert.Equal(new(0, 0, 20), Settled());
    }
}
