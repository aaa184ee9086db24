using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A sun that shines along its node's own forward axis, and the light of the surroundings.</summary>
public sealed class Light : Component
{
    public static readonly Vector3 DefaultWay = Vector3.Normalize(new(.42f, -.78f, -.80f));
    static readonly Light standard = new();

    public SKColor Colour { get; set; } = new(0xFFFFF8EE);
    public float Strength { get; set; } = 1.02f;

    /// <summary>What comes from above, and what the floor sends back.</summary>
    public SKColor Sky { get; set; } = new(0xFFC1C1C6);
    public SKColor Ground { get; set; } = new(0xFFB4A6A0);

    public bool Shadow { get; set; } = true;

    /// <summary>Where cameras must look to be lit by it.</summary>
    public Layers Reaches { get; set; } = Layers.All;

    internal Vector3 Way => Node is null ? DefaultWay : Node.Forward;
    internal Vector3 SunLight => Linear(Colour) * Strength;
    internal Vector3 SkyLight => Linear(Sky);
    internal Vector3 GroundLight => Linear(Ground);

    internal static Vector3 Linear(SKColor c) => Linear(new Vector3(c.Red, c.Green, c.Blue) / 255);

    internal static Vector3 Linear(Vector3 c) =>
        c * c * (c * .305306011f + new Vector3(.682171111f)) + c * .012522878f;

    internal static Light For(Camera camera)
    {
        foreach (var light in Scenery.Of(camera.World).Lights)
            if ((light.Reaches & camera.Sees) != 0)
                return light;
        return standard;
    }

    protected internal override void OnEnabled() => Scenery.Of(World).Lights.Add(this);

    protected internal override void OnDisabled() => Scenery.Of(World).Lights.Remove(this);
}
