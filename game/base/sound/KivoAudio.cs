namespace Hemline;

/// <summary>
/// Everything that the game lets sound: effects and music on the sound manager's two layers, and sounds that belong to one object.
/// It is heard while both the whole and the layer are switched on.
/// </summary>
public sealed class KivoAudio
{
    public const string MUSIC_PAUSE_CALLER_IN_GAMEPLAY = "inGameplay";

    readonly SoundManager manager;
    readonly Binder binder;
    readonly Dictionary<SoundLayer, bool> layerSwitchDict;
    readonly HashSet<Node> targetSet = [];
    bool isOn;

    public KivoAudio(SoundManager manager, Binder binder)
    {
        this.manager = manager;
        this.binder = binder;
        layerSwitchDict = Enum.GetValues<SoundLayer>()
            .ToDictionary(static layer => layer, layer => !manager.IsLayerMuted(layer));
        foreach (var layer in layerSwitchDict.Keys)
            ApplyVolume(layer);
    }

    /// <summary>This run's; null before the game has started.</summary>
    public static KivoAudio? Instance => KivoRoot.GetInstance<KivoAudio>();

    public static bool IsOn
    {
        get => Instance?.isOn == true;
        set => Instance?.SetSoundSwitch(value);
    }

    /// <summary>The switch for all sound has changed. The publisher's services must know, or the end of an ad brings the sound back.</summary>
    public event Action<bool>? Switched;

    void SetSoundSwitch(bool on)
    {
        if (isOn == on)
            return;
        isOn = on;
        Switched?.Invoke(on);
        foreach (var layer in layerSwitchDict.Keys)
            Settle(layer);
    }

    public void SetLayerEnable(SoundLayer layer, bool isOn)
    {
        layerSwitchDict[layer] = isOn;
        Settle(layer);
        if (layer == SoundLayer.Main)
            MuteOnAllTargets(IsSilent);
    }

    /// <summary>The player's own choice: the next start reads it again.</summary>
    public void ChooseLayer(SoundLayer layer, bool isOn)
    {
        SetLayerEnable(layer, isOn);
        Settings.Set(EnableKey(layer), isOn ? 1 : 0);
        Settings.Save();
    }

    /// <summary>Switches the layers as the player chose in an earlier run.</summary>
    public void RecallLayers()
    {
        foreach (var layer in Enum.GetValues<SoundLayer>())
            SetLayerEnable(layer, Settings.GetInt(EnableKey(layer), 1) == 1);
    }

    static string EnableKey(SoundLayer layer) => $"sound{layer}Enable";

    /// <summary>How loud the player wants a layer, from 0 to 1. The next start reads it again.</summary>
    public static void SetVolume(SoundLayer layer, float volume)
    {
        Settings.Set(VolumeKey(layer), volume);
        ApplyVolume(layer);
    }

    /// <summary>Squared, half way sounds half as loud.</summary>
    static void ApplyVolume(SoundLayer layer) =>
        Host.Current.World.Sound.Group(layer.ToString()).Volume = MathF.Pow(GetVolume(layer), 2);

    public static float GetVolume(SoundLayer layer) => Settings.GetFloat(VolumeKey(layer), 1);

    static string VolumeKey(SoundLayer layer) => $"sound{layer}Volume";

    public bool GetLayerEnable(SoundLayer layer) => layerSwitchDict[layer];

    void Settle(SoundLayer layer)
    {
        bool mute = !isOn || !layerSwitchDict[layer];
        if (mute == manager.IsLayerMuted(layer))
            return;
        if (mute)
            manager.MuteSoundLayer(layer);
        else
            manager.UnMuteSoundLayer(layer);
    }

    public static string NameOf(KivoAudioID id) =>
        id != KivoAudioID.None && Instance is { } audio && audio.binder.Has<IKivoAudioData>()
            ? audio.binder.Get<IKivoAudioData>().GetAudioName(id)
            : "";

    static void Play(string name, SoundLayer layer, bool loop)
    {
        if (name != "")
            Instance?.manager.PlaySound([name], layer, loop);
    }

    public static void PlaySound(string soundName, bool loop = false) =>
        Play(soundName, SoundLayer.Main, loop);

    public static void PlaySound(KivoAudioID audioId, bool loop = false) =>
        PlaySound(NameOf(audioId), loop);

    public static void StopSound() => Instance?.manager.StopSoundLayer(SoundLayer.Main);

    public static void StopSound(string soundName) =>
        Instance?.manager.StopSound([soundName], SoundLayer.Main);

    public static void StopSound(KivoAudioID audioId) => StopSound(NameOf(audioId));

    public static void PauseSound(bool pause) => Pause(SoundLayer.Main, pause);

    /// <summary>Plays music without end, in place of what plays.</summary>
    public static void PlayBgMusic(string musicName)
    {
        StopBgMusic();
        Play(musicName, SoundLayer.Music, true);
    }

    public static void PlayBgMusic(KivoAudioID audioId) => PlayBgMusic(NameOf(audioId));

    public static void StopBgMusic() => Instance?.manager.StopSoundLayer(SoundLayer.Music);

    public static void PauseBgMusic(bool pause) => Pause(SoundLayer.Music, pause);

    static void Pause(SoundLayer layer, bool pause)
    {
        if (pause)
            Instance?.manager.PauseSoundLayer(layer);
        else
            Instance?.manager.UnPauseSoundLayer(layer);
    }

    bool IsSilent => manager.IsLayerMuted(SoundLayer.Main);

    /// <summary>Plays on the object's own source: it moves and ends with the object.</summary>
    public static void PlayOnTarget(Node? target, string soundName, bool loop = false)
    {
        if (
            Instance is not { IsSilent: false } audio
            || target.Live() is not { } node
            || soundName == ""
            || ResourceManager.Load<AudioClip>(SoundMapping.GetSoundClipPathForEventType(soundName))
                is not { } clip
        )
            return;
        var source = KivoLoad.GetOrAddComponent<AudioSource>(node);
        source.Clip = clip;
        source.Loop = loop;
        source.Play();
        audio.Remember(node);
    }

    public static void PlayOnTarget(Node? target, KivoAudioID audioId, bool loop = false) =>
        PlayOnTarget(target, NameOf(audioId), loop);

    /// <summary>What the object's source holds already.</summary>
    public static void PlayTargetSound(Node? target, bool loop = false)
    {
        if (Instance is not { IsSilent: false } audio || Source(target) is not { } source)
            return;
        source.Loop = loop;
        source.Play();
        audio.Remember(target!);
    }

    /// <summary>The source keeps its recording.</summary>
    public static void StopTargetSound(Node? target)
    {
        if (Instance is not { IsSilent: false } audio || Source(target) is not { } source)
            return;
        source.Stop();
        audio.targetSet.Remove(target!);
    }

    public static void StopOnTarget(Node? target)
    {
        StopTargetSound(target);
        if (Instance is { IsSilent: false } && Source(target) is { } source)
            source.Clip = null;
    }

    public static void PauseOnTarget(Node? target, bool pause)
    {
        if (Source(target) is not { } source)
            return;
        if (pause)
            source.Pause();
        else
            source.Resume();
    }

    public static void MuteOnTarget(Node? target, bool mute) => Source(target)?.Mute = mute;

    static AudioSource? Source(Node? target) => target.Live()?.Get<AudioSource>();

    /// <summary>Forgets objects that have gone, or each would keep its whole scene in memory.</summary>
    void Remember(Node target)
    {
        targetSet.RemoveWhere(static node => node.IsGone);
        targetSet.Add(target);
    }

    static IEnumerable<Node> Targets =>
        Instance?.targetSet.Where(static node => !node.IsGone).ToArray() ?? [];

    public static void StopOnAllTargets() => Targets.ForEach(StopOnTarget);

    public static void PauseOnAllTargets(bool pause) =>
        Targets.ForEach(target => PauseOnTarget(target, pause));

    public static void MuteOnAllTargets(bool mute) =>
        Targets.ForEach(target => MuteOnTarget(target, mute));

    public static void StopAll()
    {
        StopBgMusic();
        StopSound();
        StopOnAllTargets();
    }

    public static void PauseAll(bool pause)
    {
        PauseBgMusic(pause);
        PauseSound(pause);
        PauseOnAllTargets(pause);
    }

    public static void MuteAll(bool mute)
    {
        if (mute)
            Instance?.manager.MuteAllLayers();
        else
            Instance?.manager.UnMuteAllLayers();
        MuteOnAllTargets(mute);
    }
}
