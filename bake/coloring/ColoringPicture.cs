using SkiaSharp;
using Svg.Skia;

namespace Bake.Coloring;

/// <summary>Finds the areas of a flat drawing, with a gap of ink between them, and writes them as the game reads them.</summary>
sealed class ColoringPicture
{
    const int Side = 1000,
        Gap = 2,
        Smallest = 160;
    const uint Ink = 0xFF2A1430;

    readonly List<Area> areas = [];
    readonly List<uint> palette = [];

    public ColoringPicture(string svg)
    {
        var dots = Dots(svg);
        var owner = Owners(dots);
        Find(dots, owner);
        areas.RemoveAll(a => a.Dots < Smallest || a.Number().Size < 7);
        areas.Sort((a, b) => b.Dots.CompareTo(a.Dots));
        foreach (var area in areas)
            if (Nearest(area.Colour) < 0)
                palette.Add(area.Colour);
    }

    static uint[] Dots(string svg)
    {
        using var drawing = new SKSvg();
        var picture =
            drawing.FromSvg(FlatDrawing.Of(svg)) ?? throw new InvalidDataException("not a drawing");
        using var bitmap = new SKBitmap(
            new SKImageInfo(Side, Side, SKColorType.Bgra8888, SKAlphaType.Premul)
        );
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(new SKColor(Ink));
        canvas.Scale(Side / picture.CullRect.Width, Side / picture.CullRect.Height);
        canvas.DrawPicture(picture);
        return System
            .Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan())
            .ToArray();
    }

    /// <summary>For each dot the first of those that hang together with it in the same colour; -1 for ink and where two areas meet.</summary>
    static int[] Owners(uint[] dots)
    {
        var owner = new int[dots.Length];
        for (int i = 0; i < dots.Length; i++)
            owner[i] = IsInside(dots, i) ? i : -1;
        for (int i = 0; i < dots.Length; i++)
        {
            if (owner[i] < 0)
                continue;
            if (i % Side > 0 && owner[i - 1] >= 0 && dots[i - 1] == dots[i])
                Join(owner, i - 1, i);
            if (i >= Side && owner[i - Side] >= 0 && dots[i - Side] == dots[i])
                Join(owner, i - Side, i);
        }
        return owner;
    }

    static bool IsInside(uint[] dots, int at)
    {
        int x = at % Side,
            y = at / Side;
        if (dots[at] == Ink || x < Gap || y < Gap || x >= Side - Gap || y >= Side - Gap)
            return false;
        for (int far = 1; far <= Gap; far++)
            if (
                dots[at - far] != dots[at]
                || dots[at + far] != dots[at]
                || dots[at - far * Side] != dots[at]
                || dots[at + far * Side] != dots[at]
            )
                return false;
        return true;
    }

    static int Root(int[] owner, int at)
    {
        while (owner[at] != at)
            at = owner[at] = owner[owner[at]];
        return at;
    }

    static void Join(int[] owner, int a, int b)
    {
        (a, b) = (Root(owner, a), Root(owner, b));
        owner[Math.Max(a, b)] = Math.Min(a, b);
    }

    void Find(uint[] dots, int[] owner)
    {
        var found = new Dictionary<int, Area>();
        for (int y = 0; y < Side; y++)
        for (int x = 0; x < Side; )
        {
            var start = x++;
            if (owner[y * Side + start] < 0)
                continue;
            var root = Root(owner, y * Side + start);
            while (x < Side && owner[y * Side + x] >= 0 && Root(owner, y * Side + x) == root)
                x++;
            if (!found.TryGetValue(root, out var area))
                areas.Add(found[root] = area = new(dots[root]));
            area.Add(y, start, x);
        }
    }

    /// <summary>Colours that the eye hardly tells apart have one number.</summary>
    int Nearest(uint colour) => palette.FindIndex(p => Apart(p, colour) < 42);

    static float Apart(uint a, uint b)
    {
        float sum = 0;
        for (int shift = 0; shift < 24; shift += 8)
            sum += MathF.Pow((int)(a >> shift & 255) - (int)(b >> shift & 255), 2);
        return MathF.Sqrt(sum);
    }

    /// <summary>Everything in 32 bits; rows count from the bottom.</summary>
    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Side);
        writer.Write(Side);
        writer.Write(palette.Count);
        foreach (var colour in palette)
            for (int shift = 16; shift >= 0; shift -= 8)
                writer.Write((int)(colour >> shift & 255));
        writer.Write(areas.Count);
        foreach (var area in areas)
            Write(writer, area);
        return stream.ToArray();
    }

    void Write(BinaryWriter writer, Area area)
    {
        var number = area.Number();
        var (corners, triangles) = area.Mesh();
        var bottom = Side - area.Bottom;
        writer.Write(Nearest(area.Colour));
        writer.Write(area.Left);
        writer.Write(bottom);
        writer.Write(area.Right - area.Left);
        writer.Write(area.Bottom - area.Top);
        writer.Write(number.X);
        writer.Write(Side - 1 - number.Y);
        writer.Write(number.Size * 2 / 3);
        writer.Write(corners.Count);
        foreach (var (x, y) in corners)
        {
            writer.Write(x - area.Left);
            writer.Write(Side - y - bottom);
        }
        writer.Write(triangles.Count);
        triangles.ForEach(writer.Write);
    }
}
