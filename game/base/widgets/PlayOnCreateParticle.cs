using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>Drops an effect somewhere; it plays by itself and goes when it is over.</summary>
public abstract class PlayOnCreateParticleCreate : GameView
{
    /// <param name="particleName">A view in content/views/effects. Null when there is none.</param>
    public static PlayOnCreateParticleItselfControl? Create(
        Node parent,
        Vector3 localPosition,
        string particleName
    )
    {
        if (Host.Current.Views.Create("effects/" + particleName, parent) is not { } node)
        {
            Log.Error($"no effect '{particleName}'");
            return null;
        }
        node.Position = localPosition;
        return node.GetOrAdd<PlayOnCreateParticleItselfControl>();
    }
}

public sealed class PlayOnCreateParticleItselfControl : PlayOnCreateParticleCreate
{
    const float Rest = .2f;

    /// <summary>Seconds until it ends: its own length, or that of the longest part that does not loop.</summary>
    public float m_Longestduration;

    protected override void Start()
    {
        base.Start();
        StartRoutine(Play());
    }

    IEnumerator Play()
    {
        var parts = Node.Below<IEffect>();
        m_Longestduration = parts
            .Where(p => !p.Loops || Node.Get<IEffect>() == p)
            .Select(static p => p.Duration)
            .DefaultIfEmpty()
            .Max();
        if (m_Longestduration > 0)
            yield return Wait.Seconds(m_Longestduration);
        foreach (var part in parts)
            part.Stop();
        foreach (var grains in Node.Below<Particles>())
            while (grains is { IsPlaying: true, Loop: false })
                yield return null;
        yield return Wait.Seconds(Rest);
        Node.Destroy();
    }
}
