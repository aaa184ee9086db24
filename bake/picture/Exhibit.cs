/*
 * Poses a mesh for drawing: Pose turns each packed vertex into a Corner with its place, directions
 * and colour after bones and Place have acted. Bones and Place may change between calls, since
 * Pose reads them afresh and returns a new array.
 */
using System.Numerics;

namespace Bake;

/// <summary>A mesh in the studio: what it is drawn with, its pose and its place.</summary>
public sealed class Exhibit(MeshData mesh, Look look)
{
    public readonly MeshData Mesh = mesh;
    public readonly Look Look = look;

    /// <summary>Each bone's way from the rest pose to the posed place. Null: as built.</summary>
    public Matrix4x4[]? Bones;
    public Matrix4x4 Place = Matrix4x4.Identity;

    internal Corner[] Pose()
    {
        var corners = new Corner[Mesh.Vertices.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            ref readonly var v = ref Mesh.Vertices[i];
            // Bones act first and Place after them, as row vectors multiply from the left.
            var m = Bones is null ? Place : Blend(v.Bones, v.Weights) * Place;
            corners[i] = new()
            {
                Place = Vector3.Transform(v.Place, m),
                Normal = Vector3.TransformNormal(v.Normal, m),
                Tangent = Vector3.TransformNormal(v.Tangent, m),
                Uv = v.Uv,
                Uv2 = v.Uv2,
                Colour =
                    new Vector4(
                        v.Colour & 255,
                        (v.Colour >> 8) & 255,
                        (v.Colour >> 16) & 255,
                        v.Colour >> 24
                    ) / 255,
            };
        }
        return corners;
    }

    /// <summary>
    /// Four bone numbers and four weights are packed a byte each, lowest first. Weights 0x40BF give
    /// 191/255 of the first bone and 64/255 of the second. The sum isn't normalised, so weights
    /// must total 255 to keep the size.
    /// </summary>
    Matrix4x4 Blend(uint bones, uint weights)
    {
        var sum = default(Matrix4x4);
        for (int shift = 0; shift < 32; shift += 8)
            if (((weights >> shift) & 255) is > 0 and var share)
                sum += Bones![(bones >> shift) & 255] * (share / 255f);
        return sum;
    }
}

struct Corner
{
    public Vector3 Place,
        Normal,
        Tangent;
    public Vector2 Uv,
        Uv2;
    public Vector4 Colour;
}
