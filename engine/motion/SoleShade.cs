using System.Numerics;

namespace Engine;

/// <summary>Keeps its <see cref="Blob"/> on the floor under one foot of a figure. It pales and widens as the foot is lifted.</summary>
public sealed class SoleShade : Component, IFollowing
{
    /// <summary>The middle of a sole is so far before the ankle.</summary>
    const float Middle = .075f;

    /// <summary>Below a foot that is lifted so high it is half as dark.</summary>
    const float Half = .06f;

    /// <summary>The bone that bears the foot.</summary>
    public string Foot { get; set; } = "LFoot";

    /// <summary>How dark it is below a foot that stands, from 0 to 1.</summary>
    public float Strength { get; set; } = .45f;

    public Bones? Figure
    {
        get => field.Live();
        set;
    }

    /// <summary>The middle of the sole in the world.</summary>
    public Vector3 Sole
    {
        get
        {
            if (Figure is not { } figure || figure.Index(Foot) is not (>= 0 and var bone))
                return Node.WorldPosition;
            var ankle = figure.Data.Joints[bone];
            var rest = new Vector3(ankle.X, -figure.Lift, ankle.Z + Middle);
            return Vector3.Transform(rest, figure.Matrices[bone] * figure.Node.ToWorld);
        }
    }

    void IFollowing.Follow(float seconds)
    {
        if (Figure is not { } figure || figure.Index(Foot) is not (>= 0 and var bone))
            return;
        Node.WorldPosition = Sole;
        float lifted = Node.Position.Y,
            dark = Half / (Half + MathF.Max(0, lifted));
        Node.Position.Y = 0;
        var way = Vector3.Transform(Vector3.UnitZ, figure.Facing(bone));
        Node.Turn.Y = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        Node.Scale = new Vector3(2 - dark, 1, 2 - dark) / Node.Parent!.Scale;
        var material = Node.Get<Model>()!.Material!;
        material.Colour = material.Colour.WithAlpha((byte)(255 * dark * Strength));
    }

    protected internal override void OnEnabled() => World.Motion.Add(this);

    protected internal override void OnDisabled() => World.Motion.Remove(this);
}
