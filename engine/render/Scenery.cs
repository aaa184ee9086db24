using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>All of a world that can be seen now, so that drawing needs no walk through the tree.</summary>
sealed class Scenery
{
    static readonly ConditionalWeakTable<World, Scenery> all = [];

    public readonly List<Model> Models = [];
    public readonly List<Camera> Cameras = [];
    public readonly List<Light> Lights = [];
    public readonly List<Particles> Particles = [];
    public readonly List<Collider> Colliders = [];

    /// <summary>Counts models that came or went.</summary>
    public int Version { get; private set; }

    public static Scenery Of(World world) => all.GetOrCreateValue(world);

    /// <summary>The first to draw first.</summary>
    public List<Camera> OrderedCameras()
    {
        for (int i = 1; i < Cameras.Count; i++)
        for (int k = i; k > 0 && Cameras[k].Order < Cameras[k - 1].Order; k--)
            (Cameras[k], Cameras[k - 1]) = (Cameras[k - 1], Cameras[k]);
        return Cameras;
    }

    public void Add(Model model)
    {
        Models.Add(model);
        Version++;
    }

    public void Remove(Model model)
    {
        Models.Remove(model);
        Version++;
    }
}
