using SkiaSharp;

namespace Engine;

/// <summary>Coloured or textured triangles that code lays out, in canvas units from the node's upper left corner. They are not clipped to it.</summary>
public sealed class Triangles : Graphic
{
    SKVertices? mesh;
    SKShader? pattern;

    /// <summary>Shows these triangles in place of the earlier ones.</summary>
    /// <param name="corners">Three for each triangle, or as <paramref name="order"/> picks them.</param>
    /// <param name="colours">One for each corner; they multiply the texture.</param>
    /// <param name="places">For each corner, where it lies in the texture: 0 0 is the lower left, 1 1 the upper right.</param>
    public void Show(
        SKPoint[] corners,
        SKColor[] colours,
        ushort[]? order = null,
        Texture? texture = null,
        SKPoint[]? places = null
    )
    {
        Clear();
        if (corners.Length == 0)
            return;
        mesh = SKVertices.CreateCopy(SKVertexMode.Triangles, corners, places, colours, order);
        pattern = texture?.Image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear),
            SKMatrix.CreateScaleTranslation(1f / texture.Width, -1f / texture.Height, 0, 1)
        );
    }

    public void Clear()
    {
        mesh?.Dispose();
        pattern?.Dispose();
        mesh = null;
        pattern = null;
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        if (mesh is null)
            return;
        var paint = p.Fill(Colour);
        paint.Shader = pattern;
        p.Canvas.DrawVertices(mesh, SKBlendMode.Modulate, paint);
        paint.Shader = null;
    }

    protected internal override void OnDestroyed() => Clear();
}
