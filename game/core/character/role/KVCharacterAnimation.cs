using System.Collections;

namespace Hemline;

/// <summary>Plays a character's steps: one, a list of them, or whatever her scene gives her next.</summary>
public sealed class KVCharacterAnimation : Component
{
    const float CrossFade = .1f;
    const int FaceLayer = 1;

    /// <summary>The state that stands in for clips from elsewhere.</summary>
    const string Stance = "play";

    List<KVAnimationData> queue = [];
    Routine? playing;
    bool autoSwitch = true,
        sounds = true,
        cross;

    public Action<KVAnimationData>? m_OnPlayAnimation;

    /// <summary>A step has come to its end by itself. The next one has begun by then.</summary>
    public Action<KVAnimationData>? m_OnFinishAnimation;

    public Animator animator =>
        field.Live() ?? (field = KivoLoad.GetOrAddComponentInChildren<Animator>(Node, true));
    public ISceneAnimationData? SceneAnimData { get; private set; }
    public KVAnimationData? CurrAnimData { get; private set; }
    public ClipData? _CurPlayingClip { get; private set; }

    /// <summary>The state that shapes her face. She keeps it under every controller that has it.</summary>
    public string Face
    {
        get;
        set
        {
            field = value;
            KeepFace();
        }
    } = "";

    void KeepFace()
    {
        if (animator.Data?.Find(Face) is not null)
            animator.Play(Face, FaceLayer);
    }

    public void SetAnimatorController(string animator_name)
    {
        if (ResourceManager.Load<ControllerData>(animator_name) is not { } controller)
        {
            Log.Error($"RuntimeAnimatorController is null : {animator_name}");
            return;
        }
        animator.Data = controller;
        KeepFace();
    }

    /// <summary>A scene's controller takes over, and she begins with what that scene gives her.</summary>
    public void Act(string controller, ISceneAnimationData scene)
    {
        SetAnimatorController(controller);
        SetAnimationData(scene);
        SetAutoSwithEnable(true);
        SwitchAnimation();
        SetCrossEnable(true);
    }

    public void CleanAnimatorController() => animator.Data = null;

    public void SetAnimationData(ISceneAnimationData? data) => SceneAnimData = data;

    public void SetAutoSwithEnable(bool enable) => autoSwitch = enable;

    public void SetCrossEnable(bool enable) => cross = enable;

    public bool GetCrossEnable() => cross;

    public void SetSoundEnable(bool enable) => sounds = enable;

    public void StopSound() => KivoAudio.StopOnTarget(Node);

    public ClipData? GetAnimationClip(string clip_name)
    {
        var clip = animator.Clip(clip_name);
        if (clip is null)
            Log.Error($"CharacterAnimator doesn't contain :{clip_name}");
        return clip;
    }

    /// <summary>The seconds that a step takes, from where it begins.</summary>
    public float GetAnimatinClipLength(KVAnimationData pAnimData) =>
        GetAnimationClip(pAnimData.AnimName) is { } clip ? Length(clip, pAnimData) : 0;

    public float GetCurAnimationClipLength() => _CurPlayingClip?.Length ?? 0;

    float Length(ClipData clip, KVAnimationData step) =>
        clip.Length * (1 - step.normalizedTime) / animator.Speed;

    public void Play(string aniName) => Play(new KVAnimationData(aniName));

    /// <summary>Plays a step at once, in place of all that was to come.</summary>
    public void Play(KVAnimationData? pAnimData)
    {
        if (pAnimData is null || !Node.Shown)
            return;
        queue.Clear();
        Begin(pAnimData);
    }

    /// <summary>The list itself becomes the queue: it shrinks as its steps begin.</summary>
    public void PlayList(List<KVAnimationData>? list)
    {
        if (list is not [var first, ..])
            return;
        queue = list;
        if (first is null)
            queue.Clear();
        else
        {
            queue.RemoveAt(0);
            Begin(first);
        }
    }

    public IEnumerator StartPlay(string aniName) => StartPlay(new KVAnimationData(aniName));

    /// <summary>Plays a step for a routine that waits until it has ended, or another has taken its place.</summary>
    public IEnumerator StartPlay(KVAnimationData? pAnimData)
    {
        if (pAnimData is null)
            yield break;
        queue.Clear();
        yield return Begin(pAnimData);
    }

    public void SwitchAnimation()
    {
        if (Node.Shown)
            Play(SceneAnimData?.GetNextAnimData());
    }

    /// <summary>Nothing follows the present clip.</summary>
    public void Stop()
    {
        playing?.Stop();
        playing = null;
    }

    /// <summary>Takes the step's clip from its folder and puts it in place of the stand-in.</summary>
    public ClipData? AddOverrideClip(KVAnimationData pAnimData)
    {
        if (
            string.IsNullOrEmpty(pAnimData.AssetsPath)
            || ClipData.Load($"{pAnimData.AssetsPath.Trim('/')}/{pAnimData.AnimName}")
                is not { } clip
        )
            return null;
        animator.Replace(Stance, clip);
        animator.Replace(pAnimData.AnimName, clip);
        return clip;
    }

    Routine? Begin(KVAnimationData step)
    {
        Stop();
        CurrAnimData = step;
        var clip = GetAnimationClip(step.AnimName);
        if (clip is null && animator.Data is null)
            Log.Error($"Animation lost : {step.AnimName}");
        else
            clip ??= AddOverrideClip(step);
        if (clip is null)
            return null;
        _CurPlayingClip = clip;
        animator.Fade(step.AnimName, cross ? CrossFade : 0, 0, step.normalizedTime);
        if (step.mWrapMode == WrapMode.Loop)
            animator.Now()!.Times = int.MaxValue;
        if (sounds)
        {
            StopSound();
            KivoAudio.PlayOnTarget(Node, step.Audio);
        }
        var routine = playing = StartRoutine(Last(step, Length(clip, step)));
        m_OnPlayAnimation?.Invoke(step); // last, since it may play another step
        return routine;
    }

    IEnumerator Last(KVAnimationData step, float seconds)
    {
        var length = Wait.Seconds(seconds);
        yield return length;
        while (step.mWrapMode is WrapMode.Loop or WrapMode.ClampForever)
        {
            if (sounds && step.mWrapMode == WrapMode.Loop)
                KivoAudio.PlayOnTarget(Node, step.Audio);
            yield return length;
        }
        CurrAnimData = null;
        playing = null;
        if (queue.Count > 0)
            PlayList(queue);
        else if (autoSwitch)
            SwitchAnimation();
        m_OnFinishAnimation?.Invoke(step);
    }
}
