namespace Engine;

/// <summary>Plays something by itself, before the late updates.</summary>
interface IMoving
{
    void Advance(float seconds);
}

/// <summary>Follows the finished pose of a figure, before the frame is drawn.</summary>
interface IFollowing
{
    void Follow(float seconds);
}

/// <summary>Everything in one world that moves by itself: tweens and players after the frame's routines, poses before it is drawn.</summary>
public sealed class Motion(World world)
{
    readonly List<Tween> tweens = [];
    readonly Roster<IMoving> players = new();
    readonly Roster<Bones> figures = new();
    readonly Roster<IFollowing> followers = new();

    public int Tweens => tweens.Count;

    internal void Add(Component part)
    {
        if (part is IMoving player)
            players.Add(player);
        if (part is Bones figure)
            figures.Add(figure);
        if (part is IFollowing follower)
            followers.Add(follower);
    }

    internal void Remove(Component part)
    {
        if (part is IMoving player)
            players.Remove(player);
        if (part is Bones figure)
            figures.Remove(figure);
        if (part is IFollowing follower)
            followers.Remove(follower);
    }

    internal Tween Add(Tween tween)
    {
        tweens.Add(tween);
        return tween;
    }

    internal void Cancel(Node node, int id, bool finish)
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
            if (tweens[i].Node == node && (id == 0 || tweens[i].Id == id))
                tweens[i].Cancel(finish);
    }

    internal void Advance()
    {
        players.Each(world.Delta, static (player, seconds) => player.Advance(seconds));
        int kept = 0;
        for (int i = 0, count = tweens.Count; i < count; i++) // those begun meanwhile wait for the next frame
            try
            {
                tweens[i].Advance();
            }
            catch (Exception fault)
            {
                tweens[i].Cancel(false);
                world.Log($"a tween on {tweens[i].Node.Name}: {fault}");
            }
        for (int i = 0; i < tweens.Count; i++)
            if (!tweens[i].IsOver)
                tweens[kept++] = tweens[i];
        tweens.RemoveRange(kept, tweens.Count - kept);
    }

    internal void Pose()
    {
        figures.Each(0, static (figure, _) => figure.Refresh());
        followers.Each(world.Delta, static (follower, seconds) => follower.Follow(seconds));
    }
}
