namespace Engine;

/// <summary>Joins the tracks of clips to the bones, shapes and nodes that they name, and mixes what several clips want.</summary>
sealed class Rig(Node root)
{
    readonly Dictionary<(Aspect, string), Slot?> known = [];
    readonly Dictionary<ClipData, Slot?[]> bound = [];
    readonly List<Slot> slots = [];
    int mixes;

    public void Begin()
    {
        foreach (var slot in slots)
            slot.Begin();
    }

    /// <param name="whole">The clip decides the whole pose: what it does not know goes back to rest.</param>
    /// <param name="over">The clip has ended: a figure holds its last pose, other nodes are left to themselves.</param>
    public void Mix(ClipData clip, float time, float share, bool whole, bool over)
    {
        mixes++;
        var mine = Bind(clip);
        for (int i = 0; i < mine.Length; i++)
            if (mine[i] is { } slot && !(over && slot.Leaves))
                slot.Mix(clip.Tracks[i].At(time), share, mixes);
        if (whole)
            foreach (var slot in slots)
                if (slot.LastMix != mixes)
                    slot.FadeToRest(share);
    }

    public void Finish()
    {
        foreach (var slot in slots)
            slot.Finish();
    }

    /// <summary>Nodes that were missing or have gone are looked for again: props come and go.</summary>
    public void ForgetLost()
    {
        foreach (var (key, slot) in known)
            if (slot is null or NodeSlot { IsLost: true })
                known.Remove(key);
        slots.RemoveAll(static slot => slot is NodeSlot { IsLost: true });
        bound.Clear();
    }

    Slot?[] Bind(ClipData clip)
    {
        if (bound.TryGetValue(clip, out var mine))
            return mine;
        mine = new Slot?[clip.Tracks.Length];
        for (int i = 0; i < mine.Length; i++)
        {
            var track = clip.Tracks[i];
            if (!known.TryGetValue((track.Aspect, track.Target), out mine[i]))
            {
                known[(track.Aspect, track.Target)] = mine[i] = Slot.For(track, root);
                if (mine[i] is { } made)
                {
                    made.Begin();
                    slots.Add(made);
                }
            }
        }
        return bound[clip] = mine;
    }
}
