namespace Engine;

interface IMoving
{
    void Advance(float seconds);
}

/// <summary>Everything in one world that moves by itself: tweens and players after the frame's routines, poses before it is drawn.</summary>
public sealed class Motion(World world)
{
    readonly List<Tween> tweens = [];
    readonly List<IMoving> players = [];
    readonly List<Bones> figures = [];

    public int Tweens => tweens.Count;

    internal void Add(IMoving player) => players.Add(player);

    internal void Remove(IMoving player) => players.Remove(player);

    internal void Add(Bones figure) => figures.Add(figure);

    internal void Remove(Bones figure) => figures.Remove(figure);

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
        for (int i = 0; i < players.Count; i++)
            players[i].Advance(world.Delta);
        int kept = 0;
        for (int i = 0, count = tweens.Count; i < count; i++) // those begun meanwhile wait for the next frame
            try
            {
                tweens[i].Advance();
            }
            catch (Exception fault)
            {
                tweens[i].Cancel(false);
                world.Log($"a tween on {tweens[i].Node.Name}: {fault.Message}");
            }
        for (int i = 0; i < tweens.Count; i++)
            if (!tweens[i].IsOver)
                tweens[kept++] = tweens[i];
        tweens.RemoveRange(kept, tweens.Count - kept);
    }

    internal void Pose()
    {
        for (int i = 0; i < figures.Count; i++)
            figures[i].Refresh();
    }
}
