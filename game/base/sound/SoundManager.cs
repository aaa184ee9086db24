/*
 * Plays named sounds on two layers and keeps each layer's mute and pause. A play call has the
 * SoundManagerPlayer start a clip and then passes it through Settle, because a clip that has just
 * started knows nothing of its layer's state. Mute and pause calls change the clips at hand and
 * note the state in a set for those that start later. Init must run first: it fills the muted set
 * and finds the player that the other calls use.
 */
namespace Hemline;

/// <summary>
/// The member names go into preference keys and audio group names, so renaming one loses its saved
/// mute.
/// </summary>
public enum SoundLayer
{
    Music,
    Main,
}

/// <summary>Plays sounds by name on two layers. Whether a layer is muted is kept, whether it is paused is not.</summary>
public sealed class SoundManager
{
    /// <summary>
    /// Init and the calls for all layers go by this list; a layer missing here is passed by.
    /// </summary>
    static readonly SoundLayer[] layers = [SoundLayer.Music, SoundLayer.Main];

    readonly HashSet<SoundLayer> muted = [],
        paused = [];
    SoundManagerPlayer player = null!;

    [Inject]
    SoundManagerReadySignal? soundManagerReadySignal;

    [PostConstruct]
    void Init()
    {
        foreach (var layer in layers)
            if (QXPlayerPrefs.GetValue(Key(layer), 0) == 1)
                muted.Add(layer);
        var world = Host.Current.World;
        // Looked for by name first, so a later Init takes over the player that is there, with its
        // clips.
        var node =
            world.Find(nameof(SoundManagerPlayer))
            ?? new Node(world, world.Kept) { Name = nameof(SoundManagerPlayer) };
        player = node.Get<SoundManagerPlayer>() ?? node.Add<SoundManagerPlayer>();
        Control.PlaySound = name => PlaySound(SoundMapping.Map.Of(name), SoundLayer.Main);
        // Comes last, so that listeners find the player set and the saved mutes read.
        soundManagerReadySignal?.Dispatch();
    }

    /// <summary>One of the names, picked by chance.</summary>
    public void PlaySound(IReadOnlyList<string> names, SoundLayer layer, bool looping = false) =>
        Settle(
            player.Play(SoundMapping.GetSoundClipPathForEventType(names), layer, looping),
            layer
        );

    /// <summary>A loop that ends after some seconds. Asked for again, it goes on until the later end.</summary>
    public void PlayTimedSound(IReadOnlyList<string> names, SoundLayer layer, float seconds) =>
        Settle(
            player.PlayTimed(SoundMapping.GetSoundClipPathForEventType(names), layer, seconds),
            layer
        );

    /// <summary>
    /// Needs a clip that has started: Pause does nothing while the source is not playing.
    /// </summary>
    void Settle(SoundManagerClip clip, SoundLayer layer)
    {
        clip.Source.Mute = muted.Contains(layer);
        if (paused.Contains(layer))
            clip.Pause();
    }

    public void StopSound(IReadOnlyList<string> names, SoundLayer layer)
    {
        // Names come without their folder: in "Sounds/tap" the slash is at 6, so the slice from 7
        // gives "tap".
        foreach (var clip in player.On(layer))
            if (names.Contains(clip.Path[(clip.Path.IndexOf('/') + 1)..]))
                clip.Stop();
    }

    /// <param name="clipPath">With "Sounds/".</param>
    public bool IsClipPlaying(string clipPath, SoundLayer layer) =>
        player.On(layer).Any(c => c.Path == clipPath && c.Source.IsPlaying);

    public void StopSoundLayer(SoundLayer layer) => player.On(layer).ForEach(static c => c.Stop());

    public void StartSoundLayer(SoundLayer layer) =>
        player.On(layer).ForEach(static c => c.Source.Play());

    public void MuteSoundLayer(SoundLayer layer) => SetMute(layer, true);

    public void UnMuteSoundLayer(SoundLayer layer) => SetMute(layer, false);

    public void MuteAllLayers() => layers.ForEach(MuteSoundLayer);

    public void UnMuteAllLayers() => layers.ForEach(UnMuteSoundLayer);

    public bool IsLayerMuted(SoundLayer layer) => muted.Contains(layer);

    void SetMute(SoundLayer layer, bool mute)
    {
        foreach (var clip in player.On(layer))
            clip.Source.Mute = mute;
        if (mute)
            muted.Add(layer);
        else
            muted.Remove(layer);
        QXPlayerPrefs.SetValue(Key(layer), mute);
        QXPlayerPrefs.Save();
    }

    public void PauseSoundLayer(SoundLayer layer)
    {
        paused.Add(layer);
        player.On(layer).ForEach(static c => c.Pause());
    }

    public void UnPauseSoundLayer(SoundLayer layer)
    {
        paused.Remove(layer);
        // Resume wakes only clips that were paused, so a stopped one stays silent.
        player.On(layer).ForEach(static c => c.Resume());
    }

    public void PauseAllLayers() => layers.ForEach(PauseSoundLayer);

    public void UnPauseAllLayers() => layers.ForEach(UnPauseSoundLayer);

    static string Key(SoundLayer layer) => $"soundMute/{layer}";
}
