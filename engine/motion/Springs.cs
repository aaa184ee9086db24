using System.Numerics;

namespace Engine;

/// <summary>
/// Long hair, skirts and earrings: the bones that no clip moves hang from the others, come late and swing out. Without this component, or with it
/// switched off, they keep the form in which they were made.
/// </summary>
public sealed class Springs : Component, IFollowing
{
    /// <summary>Off: nothing that the figure wears is cloth that swings. Hair and earrings do all the same.</summary>
    public bool SwingsCloth { get; set; } = true;

    [Own]
    SpringChain[] chains = [];

    [Own]
    SkeletonData? data;

    [Own]
    Vector3 stood;

    Bones? Figure => Node.Above<Bones>();

    /// <summary>Forgets all movement, as after a jump to another place.</summary>
    public void ClearMotion()
    {
        foreach (var chain in chains)
            chain.IsFresh = true;
    }

    void IFollowing.Follow(float seconds)
    {
        if (Figure is not { } bones)
            return;
        if (data != bones.Data)
        {
            data = bones.Data;
            var before = chains;
            chains = Array.ConvertAll(
                SpringChain.Of(data),
                chain => Array.Find(before, chain.HangsAs) ?? chain // it goes on swinging
            );
        }
        if (chains.Length == 0)
            return;
        var place = bones.Node.ToWorld;
        if (Vector3.DistanceSquared(stood, place.Translation) > .09f) // nobody walks so fast
            ClearMotion();
        stood = place.Translation;
        float collar = bones.Node.Get<HandRoom>()?.Collar ?? 0;
        foreach (var chain in chains)
            if (SwingsCloth || !chain.IsOfCloth)
                chain.Advance(bones, place, Math.Min(seconds, .1f), collar);
            else
                chain.Rest(bones);
        bones.Refresh(chains[0].FirstBone);
    }

    protected internal override void OnEnabled()
    {
        ClearMotion();
        World.Motion.Add(this);
    }

    protected internal override void OnDisabled()
    {
        World.Motion.Remove(this);
        if (Figure is { } bones)
            foreach (var chain in chains)
                chain.Rest(bones);
    }
}
