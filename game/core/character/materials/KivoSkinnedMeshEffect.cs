/*
 * Emits sparkles onto random corners of one mesh part in timed bursts, and hands the living ones
 * to the node's Particles at each update. Start picks a mesh if none was set and begins a burst.
 * OnUpdate then counts the timers down, calls Emit when an emission is due, and lets
 * UpdateParticles age the sparkles and fill the shown list. That list also steers the end: only
 * while it is empty does the effect destroy its node or count towards the next burst.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Hemline;

/// <summary>Scatters sparkles over the corners of a mesh in bursts. Each stays on its corner while the mesh moves. Times are in seconds.</summary>
public sealed class KivoSkinnedMeshEffect : GameView
{
    /// <summary>
    /// Left counts down from Lifetime, which stays as it was, so the ratio of the two gives the
    /// age.
    /// </summary>
    record struct Sparkle(int Corner, float Lifetime, float Left, float Size, float Angle);

    /// <summary>Without this the effect ends with its first burst.</summary>
    public bool isLooped;
    public float loopIntervalMin = 7,
        loopIntervalMax = 14;
    public float emitDurationMin = 2,
        emitDurationMax = 3;
    public float emitIntervalMin,
        emitIntervalMax = 1;

    /// <summary>This share of the mesh's corners gets a sparkle at each emission.</summary>
    public float emitCountRatioMin = .01f,
        emitCountRatioMax = .025f;
    /// <summary>
    /// Caps a single emission, not the number of sparkles alive at once.
    /// </summary>
    public int maxEmitCount = 100;
    public float particleLifetimeMin = 2,
        particleLifetimeMax = 5;
    public float particleSizeMin = .1f,
        particleSizeMax = .6f;

    /// <summary>A sparkle of size 1 is so many metres wide.</summary>
    public float particleUnit = 1;

    /// <summary>A sparkle's size and opacity at even steps of its life.</summary>
    public List<float> particleSizeCurveOverLifetime = [0, 1, 0];

    readonly List<Sparkle> sparkles = [];
    readonly List<Particles.Pinned> shown = [];
    ModelPart? mesh;
    /// <summary>
    /// The emission interval starts at 0, so the first update that has a mesh to work on emits at
    /// once.
    /// </summary>
    float mLoopInterval,
        mEmitDuration,
        mEmitInterval;

    /// <summary>The answer is null when the effect's view is missing.</summary>
    public static KivoSkinnedMeshEffect? Create(ModelPart _SkinnedRenderer)
    {
        var node = _SkinnedRenderer.Owner.Node;
        var effect = KivoLoad.Instantiate<KivoSkinnedMeshEffect>("Kivo_SkinnedMesh_Effect", node);
        effect?.Node.SetLayer(node.Layer);
        effect?.SetSkinnedMeshRenderer(_SkinnedRenderer);
        return effect;
    }

    public void SetSkinnedMeshRenderer(ModelPart _SkinnedRenderer) => mesh = _SkinnedRenderer;

    protected override void Start()
    {
        base.Start();
        // The node's own model comes before one above it. When neither offers a part, mesh stays
        // null and OnUpdate does nothing.
        if (mesh is null && (Node.Get<Model>() ?? Node.Above<Model>())?.Parts is [var first, ..])
            mesh = first;
        BeginBurst();
    }

    void BeginBurst()
    {
        mLoopInterval = Chance.Range(loopIntervalMin, loopIntervalMax);
        mEmitDuration = Chance.Range(emitDurationMin, emitDurationMax);
    }

    protected override void OnUpdate()
    {
        // The timers stand still meanwhile. Emit relies on this check too, because its Clamp
        // throws when there is no corner.
        if (mesh is null || mesh.Seen.IsEmpty)
            return;
        float delta = World.Delta;
        if ((mEmitDuration -= delta) > 0 && (mEmitInterval -= delta) <= 0)
        {
            Emit(mesh.Seen.Length);
            mEmitInterval = Chance.Range(emitIntervalMin, emitIntervalMax);
        }
        UpdateParticles(mesh, delta);
        // A moment with nothing alive between two emissions would end an effect that is not
        // looped. The default times prevent that: a sparkle lives for at least 2 seconds, and the
        // next emission is due after 1 at most.
        if (shown.Count > 0)
            return;
        if (!isLooped)
            Node.Destroy();
        else if ((mLoopInterval -= delta) <= 0)
            BeginBurst();
    }

    void Emit(int corners)
    {
        int wanted = (int)Chance.Range(emitCountRatioMin * corners, emitCountRatioMax * corners);
        // Spent sparkles stay in the list, passed over by UpdateParticles, until the next emission
        // clears them out.
        sparkles.RemoveAll(static sparkle => sparkle.Left <= 0);
        // With 4000 corners the default ratios ask for 40 to 100 sparkles. With 30 corners they
        // ask for 0, which the clamp lifts to 1.
        for (int left = Math.Clamp(Math.Min(wanted, maxEmitCount), 1, corners); left > 0; left--)
        {
            float life = Chance.Range(particleLifetimeMin, particleLifetimeMax);
            sparkles.Add(
                new(
                    Chance.Range(0, corners),
                    life,
                    life,
                    Chance.Range(particleSizeMin, particleSizeMax),
                    Chance.Range(-180f, 180f)
                )
            );
        }
    }

    void UpdateParticles(ModelPart part, float delta)
    {
        shown.Clear();
        // Going by reference lets the countdown at the end of the loop reach the list; a copy
        // would never age.
        foreach (ref var sparkle in CollectionsMarshal.AsSpan(sparkles))
        {
            if (sparkle.Left <= 0 || sparkle.Corner >= part.Seen.Length)
                continue;
            float strength = CurveAt(1 - sparkle.Left / sparkle.Lifetime);
            // Only the opacity is clamped. A curve value above 1 still enlarges the sparkle.
            var colour = SKColors.White.WithAlpha((byte)(Math.Clamp(strength, 0, 1) * 255));
            shown.Add(
                new(sparkle.Corner, strength * sparkle.Size * particleUnit, sparkle.Angle, colour)
            );
            sparkle.Left -= delta;
        }
        Node.Get<Particles>()?.Pin(part, CollectionsMarshal.AsSpan(shown));
    }

    float CurveAt(float age)
    {
        var keys = particleSizeCurveOverLifetime;
        // With the keys 0, 1, 0 an age of .25 gives .5, halfway between the first two keys, so the
        // answer is .5. A single key holds for the whole life, but an empty list fails.
        float at = age * (keys.Count - 1);
        return float.Lerp(keys[(int)at], keys[Math.Min((int)at + 1, keys.Count - 1)], at % 1);
    }
}
