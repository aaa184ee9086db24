namespace Hemline.Spare;

public interface ICurve
{
    float Get(float ratio);
}

/// <summary>The first number of a clip's track, over its time.</summary>
public sealed class EngineCurve(Track track) : ICurve
{
    public float Get(float ratio) => track.At(ratio).X;
}

public static class AnimatorOverrideControllerExtensions
{
    /// <summary>The states that play another clip than their own.</summary>
    public static IEnumerable<KeyValuePair<string, ClipData>> GetActivePairs(
        this Animator animator
    ) => animator.Replaced;

    /// <summary>One line for each state: the clip that it came with, and the one that it plays instead, or "null".</summary>
    public static string GetDump(this Animator animator) =>
        string.Concat(
            (animator.Data?.States ?? []).Select(state =>
                $"{state.Clip} => {animator.Replaced.GetValueOrDefault(state.Name)?.Name ?? "null"}\n"
            )
        );
}
