/*
 * Moves nodes and sets their layers. World moves rewrite WorldPosition: the Set methods replace
 * one component and keep the other two, and the Add methods end in Add. Local moves go through
 * MoveBy; SetLocal turns a target into the step still missing and hands it to AddLocal.
 */
using System.Numerics;

namespace Hemline;

/// <summary>A node's place, one axis at a time: in the world, or, with "Local", within its parent.</summary>
public static class KVTransformExtensions
{
    public static void Add(this Node node, Vector3 way) => node.WorldPosition += way;

    public static void AddLocal(this Node node, Vector3 way) => node.MoveBy(way);

    public static void Set_X(this Node node, float value) =>
        node.WorldPosition = node.WorldPosition with { X = value };

    public static void Set_Y(this Node node, float value) =>
        node.WorldPosition = node.WorldPosition with { Y = value };

    public static void Set_Z(this Node node, float value) =>
        node.WorldPosition = node.WorldPosition with { Z = value };

    /// <summary>
    /// With Position.X at 3 and a value of 5 the step is 2. This holds only while MoveBy adds its
    /// vector to Position.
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
    /// Place and turn go to zero, but scale goes to one, the value that leaves the size unchanged.
    /// </summary>
    public static void SetZero(this Node node)
    {
        node.MoveBy(-node.Position);
        node.Turn = Vector3.Zero;
        node.Scale = Vector3.One;
    }

    public static void SetSelfAndChildLayer(this Node node, int layer) => node.SetLayer(layer);

    /// <summary>
    /// Starts at the direct children and makes no call on the node itself; without children nothing
    /// happens.
    /// </summary>
    public static void SetChildLayer(this Node node, int layer)
    {
        foreach (var child in node.Children)
            child.SetLayer(layer);
    }
}
