namespace Engine;

/// <summary>
/// A picture that moves: its nodes are bones, its images their parts, and the clip player beside it has its movements.
/// </summary>
public sealed class Skeleton : Component
{
    ClipPlayer? Player => Node.Get<ClipPlayer>();

    public bool IsPlaying => Player is { IsPlaying: true };

    /// <summary>The default movement for no name; as often as it says itself for no number.</summary>
    public void Play(string? name = null, int times = 0)
    {
        if (Player?[name] is not { } state)
            return;
        state.Times = times;
        state.Share = 0;
        Player.Play(name);
    }

    public void Stop() => Player?.Stop();

    public void Dispose() => Node.Destroy();

    /// <summary>Forgets the movements that were loaded for such pictures; those on show keep theirs.</summary>
    public static void ClearCache() => Resources.Forget<ClipData>();
}
