/*
 * Turns a node's stored Position, Turn and Scale into its place in the world and back. Reading
 * walks from the node up through its parents and combines their values; writing takes the parent's
 * world values out again and stores the rest as local ones. Nothing is cached here, so a read sees
 * a change further up at once but costs a step per ancestor. The canvas factor enters both the
 * matrix and the scale, and the two must agree.
 */
using System.Numerics;

namespace Engine;

public sealed partial class Node
{
    const float Degree = MathF.PI / 180;

    /// <summary>A canvas is 768 units high and 10 world units, so that effects can fly from a button to a figure.</summary>
    public const float CanvasUnit = 10f / 768;

    public Quaternion Rotation
    {
        get => Quaternion.CreateFromYawPitchRoll(Turn.Y * Degree, Turn.X * Degree, Turn.Z * Degree);
        // The angles can differ from those first set, though the rotation is the same: a Turn of
        // (100, 0, 0) comes back as (80, 180, 180).
        set => Turn = Angles(value);
    }

    bool IsCanvasRoot => Box is not null && Parent?.Box is null;

    /// <summary>
    /// Vectors are rows here, so the leftmost matrix acts first: scale, then turn, then move.
    /// </summary>
    Matrix4x4 Local =>
        Matrix4x4.CreateScale(IsCanvasRoot ? Scale * CanvasUnit : Scale)
        * Matrix4x4.CreateFromQuaternion(Rotation)
        * Matrix4x4.CreateTranslation(Position);

    /// <summary>Leads from this node's own coordinates to the world's.</summary>
    public Matrix4x4 ToWorld
    {
        get
        {
            var place = Local;
            for (var node = Parent; node is not null; node = node.Parent)
                place *= node.Local;
            return place;
        }
    }

    /// <summary>
    /// A scale of zero here or above cannot be inverted; world points then pass through unchanged
    /// as local ones.
    /// </summary>
    public Matrix4x4 FromWorld =>
        Matrix4x4.Invert(ToWorld, out var back) ? back : Matrix4x4.Identity;

    public Vector3 WorldPosition
    {
        get => ToWorld.Translation;
        set
        {
            var local = Parent is null ? value : Vector3.Transform(value, Parent.FromWorld);
            MoveBy(local - Position);
        }
    }

    /// <summary>Moves the node within its parent.</summary>
    public void MoveBy(Vector3 way)
    {
        if (Box is not null) // layout derives the position from the offset, so both move
            Box.Offset += new Vector2(way.X, way.Y);
        Position += way;
    }

    public Quaternion WorldRotation
    {
        get
        {
            var turn = Rotation;
            for (var node = Parent; node is not null; node = node.Parent)
                turn = node.Rotation * turn;
            return turn;
        }
        // The right factor of a quaternion product acts first, so the parent's inverse stands on
        // the left and cancels the parent's turn.
        set => Rotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    /// <summary>In degrees.</summary>
    public Vector3 WorldTurn
    {
        get => Angles(WorldRotation);
        set =>
            WorldRotation = Quaternion.CreateFromYawPitchRoll(
                value.Y * Degree,
                value.X * Degree,
                value.Z * Degree
            );
    }

    /// <summary>Where a figure looks to.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldRotation);

    (Vector3 Position, Quaternion Rotation, Vector3 Scale) Place
    {
        get => (WorldPosition, WorldRotation, WorldScale);
        set
        {
            WorldPosition = value.Position;
            WorldRotation = value.Rotation;
            Scale = Parent is null ? value.Scale : value.Scale / Parent.WorldScale;
            // Local multiplies by CanvasUnit again, so a canvas root with a world scale of 1
            // stores 76.8.
            if (IsCanvasRoot)
                Scale /= CanvasUnit;
        }
    }

    /// <summary>
    /// Multiplies axis by axis without regard to turns, so it is only approximate for a turned node
    /// below an unevenly scaled one.
    /// </summary>
    Vector3 WorldScale
    {
        get
        {
            var scale = Vector3.One;
            for (var node = this; node is not null; node = node.Parent)
                scale *= node.IsCanvasRoot ? node.Scale * CanvasUnit : node.Scale;
            return scale;
        }
    }

    public void LookAt(Vector3 point)
    {
        var way = point - WorldPosition;
        if (way.LengthSquared() < 1e-10f)
            return;
        float flat = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        // A positive pitch tips +Z downwards, hence the minus: a way of (0, 1, 1) gives yaw 0 and
        // pitch -45 degrees.
        WorldRotation = Quaternion.CreateFromYawPitchRoll(
            MathF.Atan2(way.X, way.Z),
            -MathF.Atan2(way.Y, flat),
            0
        );
    }

    static Vector3 Angles(Quaternion q)
    {
        // Rounding can push the sine slightly past 1, where Asin would give NaN.
        float sin = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        if (MathF.Abs(sin) > .99999f) // straight up or down: yaw and roll are one
            return new Vector3(MathF.Asin(sin), 2 * MathF.Atan2(q.Y, q.W), 0) / Degree;
        return new Vector3(
                MathF.Asin(sin),
                MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
                MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))
            ) / Degree;
    }
}
