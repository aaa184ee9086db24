/*
 * Changes one axis or the whole of a node's place. The world methods read and write WorldPosition,
 * while the local ones go through MoveBy, so a local "set" is turned into a step from the present
 * Position. KVPosition offers the same methods as delegates, and KVEulerAngles sets a single
 * angle.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>A node's place, one axis at a time: in the world, or, with "Local", within its parent.</summary>
public static class KVTransformExtensions
{
    public static void Add(this Node node, Vector3 way) => node.WorldPosition += way;

    public static void AddLocal(this Node node, Vector3 way) => node.MoveBy(way);

    /// <summary>
    /// Writes the whole position back with one axis replaced, so Y and Z keep their world values.
    /// </summary>
    public static void Set_X(this Node node, float value) =>
        node.WorldPosition = node.WorldPosition with { X = value };

    public static void Set_Y(this Node node, float value) =>
        node.WorldPosition = node.WorldPosition with { Y = value };

    public static void Set_Z(this Node node, float value) =>
        node.WorldPosition = node.WorldPosition with { Z = value };

    /// <summary>
    /// Moves by what is missing: from 3 to a value of 5 the step is 2. The other two axes get a
    /// step of zero.
    /// </summary>
    public static void SetLocal_X(this Node node, float value) =>
        node.AddLocal_X(value - node.Position.X);

    public static void SetLocal_Y(this Node node, float value) =>
        node.AddLocal_Y(value - node.Position.Y);

    public static void SetLocal_Z(this Node node, float value) =>
        node.AddLocal_Z(value - node.Position.Z);

    public static void Add_X(this Node node, float value) => node.Add(Vector3.UnitX * value);

    public static void Add_Y(this Node node, float value) => node.Add(Vector3.UnitY * value);

    public static void Add_Z(this Node node, float value) => node.Add(Vector3.UnitZ * value);

    public static void AddLocal_X(this Node node, float value) =>
        node.MoveBy(Vector3.UnitX * value);

    public static void AddLocal_Y(this Node node, float value) =>
        node.MoveBy(Vector3.UnitY * value);

    public static void AddLocal_Z(this Node node, float value) =>
        node.MoveBy(Vector3.UnitZ * value);

    /// <summary>
    /// Puts the node at its parent's origin, unturned and at scale one. These are local values, so
    /// a parent that is moved or scaled still shows in the world.
    /// </summary>
    public static void SetZero(this Node node)
    {
        node.MoveBy(-node.Position);
        node.Turn = Vector3.Zero;
        node.Scale = Vector3.One;
    }

    public static void SetSelfAndChildLayer(this Node node, int layer) => node.SetLayer(layer);

    /// <summary>
    /// Starts from the direct children and leaves out the call for the node itself, unlike
    /// SetSelfAndChildLayer.
    /// </summary>
    public static void SetChildLayer(this Node node, int layer)
    {
        foreach (var child in node.Children)
            child.SetLayer(layer);
    }
}

/// <summary>The same under an older name.</summary>
public static class KVPosition
{
    /// <summary>
    /// Delegates rather than extension methods: they are called as KVPosition.Add(node, way) and
    /// cannot compete with the extensions of the same names. Each points at the method above, so a
    /// change there holds here too.
    /// </summary>
    public static readonly Action<Node, Vector3> Add = KVTransformExtensions.Add,
        AddLocal = KVTransformExtensions.AddLocal;
    public static readonly Action<Node, float> Set_X = KVTransformExtensions.Set_X,
        Set_Y = KVTransformExtensions.Set_Y,
        Set_Z = KVTransformExtensions.Set_Z,
        SetLocal_X = KVTransformExtensions.SetLocal_X,
        SetLocal_Y = KVTransformExtensions.SetLocal_Y,
        SetLocal_Z = KVTransformExtensions.SetLocal_Z,
        Add_X = KVTransformExtensions.Add_X,
        Add_Y = KVTransformExtensions.Add_Y,
        Add_Z = KVTransformExtensions.Add_Z,
        AddLocal_X = KVTransformExtensions.AddLocal_X,
        AddLocal_Y = KVTransformExtensions.AddLocal_Y,
        AddLocal_Z = KVTransformExtensions.AddLocal_Z;
}

/// <summary>
/// Sets the Z angle in place and leaves the turn about X and Y as it is.
/// </summary>
public static class KVEulerAngles
{
    public static void Set_Z(Node node, float z) => node.Turn.Z = z;
}
