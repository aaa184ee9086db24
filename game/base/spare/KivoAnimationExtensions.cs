using System.Collections;

namespace Hemline.Spare;

/// <summary>No clip's name means the default clip. A clip that is not there has the length 0.</summary>
public static class KivoAnimationExtensions
{
    public static ClipState? GetAnimState(this ClipPlayer anim, string? clipName = null) =>
        anim[clipName];

    /// <summary>Plays a clip from its start, or backwards from its end. Gives its length.</summary>
    public static float Play(this ClipPlayer anim, string? clipName, bool forward) =>
        anim[clipName] is { } state ? Run(anim, state, forward ? 0 : 1, forward) : 0;

    /// <summary>Plays a clip from where it stands.</summary>
    public static float PlayWithBreakpoint(
        this ClipPlayer anim,
        string? clipName = null,
        bool forward = true
    ) => anim[clipName] is { } state ? Run(anim, state, MathF.Min(1, state.Share), forward) : 0;

    static float Run(ClipPlayer anim, ClipState state, float share, bool forward)
    {
        state.Speed = MathF.Abs(state.Speed) * (forward ? 1 : -1);
        anim.Play(state.Name); // first: it rewinds a clip that has ended
        state.Time = share * state.Length;
        return state.Length;
    }

    public static IEnumerator WaitForPlay(
        this ClipPlayer anim,
        string? clipName = null,
        bool forward = true,
        Action? endAction = null
    )
    {
        if (anim.Play(clipName, forward) is > 0 and var length)
            yield return Wait.Seconds(length);
        endAction?.Invoke();
    }

    public static void AddClips(this ClipPlayer anim, ClipPlayer originAnim, string[] animNames)
    {
        foreach (string name in animNames)
            if (originAnim[name] is { } state)
                anim.Add(state.Clip, name);
    }

    /// <summary>Takes the pose of one moment and holds it.</summary>
    public static void Sample(
        this ClipPlayer anim,
        float time,
        string? clipName = null,
        bool normalized = false
    )
    {
        if (anim[clipName] is not { } state)
            return;
        anim.Stop();
        state.Time = normalized ? time * state.Length : time;
        anim.Sample(clipName);
    }

    public static void Sample(
        this Animator animator,
        float time,
        string stateName,
        bool normalized = false
    )
    {
        if (normalized)
            animator.Play(stateName, from: time);
        else
            animator.PlayFrom(stateName, time);
        animator.Update(0);
    }
}
