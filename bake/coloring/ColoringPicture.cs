using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bake.Coloring;

/// <summary>Finds the areas of an illustration, with a gap of ink between them, and writes them as the game reads them.</summary>
sealed class ColoringPicture
{
    /// <summary>Areas are found on so many dots for each pixel, across and down.</summary>
    const int Fine = 2;
    const int Side = Illustration.Side * Fine,
        Gap = 1,
        Smallest = 130 * Fine * Fine,
        Narrowest = 8 * Fine;

    /// <summary>The game's lesson paints these two regions with the colour at this place of the palette.</summary>
    const int LessonColour = 5,
        LessonFirst = 9,
        LessonSecond = 52;

    /// <summary>Corners lie between whole pixels, because a tap exactly on an edge hits neither triangle.</summary>
    const float Nudge = .1f;

    static readonly uint InkDot = (uint)Illustration.Ink;

    readonly Illustration drawing;
    readonly List<Area> areas = [],
        slivers;
    readonly List<uint> palette;

    public ColoringPicture(Illustration illustration)
    {
        drawing = illustration;
        using var plan = drawing.Paint(Side, isPlan: true);
        uint[] dots = Dots(plan).ToArray();
        Find(dots, Owners(dots));
        slivers = areas.FindAll(area => area.Dots < Smallest || area.Number().Size < Narrowest);
        areas = [.. areas.Except(slivers).OrderByDescending(area => area.Dots)];
        palette = [.. areas.Select(area => area.Colour).Distinct()];
        if (drawing.LessonColour is { } colour)
            ArrangeLesson((uint)colour);
        foreach (var (sliver, area) in slivers.ConvertAll(sliver => (sliver, Nearest(sliver))))
            if (area is not null)
            {
                area.Add(sliver);
                slivers.Remove(sliver);
            }
    }

    /// <summary>What a line or a ribbon has cut off is coloured with the rest: the nearest area of its colour.</summary>
    Area? Nearest(Area sliver) =>
        areas.Where(area => area.Colour == sliver.Colour).MinBy(area => area.Distance(sliver));

    static Span<uint> Dots(SKBitmap bitmap) =>
        MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>The lesson begins with the colour's largest area, and zooms to its smallest.</summary>
    void ArrangeLesson(uint colour)
    {
        palette.Remove(colour);
        palette.Insert(LessonColour, colour);
        var own = areas.FindAll(area => area.Colour == colour);
        areas.RemoveAll(area => area == own[0] || area == own[^1]);
        areas.Insert(LessonFirst, own[0]);
        areas.Insert(LessonSecond, own[^1]);
    }

    /// <summary>The lines, and in their colours the areas that are too small for a number and alone in it. All else is clear.</summary>
    public SKBitmap Ink()
    {
        var ink = drawing.Paint(Side, isHollow: true);
        using var finished = drawing.Paint(Side);
        foreach (var (row, from, to) in slivers.SelectMany(sliver => sliver.Runs))
            Dots(finished)[(row * Side + from)..(row * Side + to)]
                .CopyTo(Dots(ink)[(row * Side + from)..]);
        return ink;
    }

    /// <summary>The first of the dots that hang together with each dot in the same colour; -1 for ink and where two areas meet.</summary>
    static int[] Owners(uint[] dots)
    {
        int[] owner = new int[dots.Length];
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
        if (dots[at] == InkDot || x < Gap || y < Gap || x >= Side - Gap || y >= Side - Gap)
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
            int start = x++;
            if (owner[y * Side + start] < 0)
                continue;
            int root = Root(owner, y * Side + start);
            while (x < Side && owner[y * Side + x] >= 0 && Root(owner, y * Side + x) == root)
                x++;
            if (!found.TryGetValue(root, out var area))
                areas.Add(found[root] = area = new(dots[root]));
            area.Add(y, start, x);
        }
    }

    /// <summary>Everything in 32 bits; rows count from the bottom.</summary>
    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Illustration.Side);
        writer.Write(Illustration.Side);
        writer.Write(palette.Count);
        foreach (uint colour in palette)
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
        var (left, bottom) = (area.Left / Fine, (Side - area.Bottom) / Fine);
        writer.Write(palette.IndexOf(area.Colour));
        writer.Write(left);
        writer.Write(bottom);
        writer.Write(area.Right / Fine - left + 1);
        writer.Write((Side - area.Top) / Fine - bottom + 1);
        writer.Write(number.X / Fine);
        writer.Write((Side - number.Y) / Fine);
        writer.Write(number.Size / Fine);
        writer.Write(corners.Count);
        foreach (var (x, y) in corners)
        {
            writer.Write(x / Fine - left + Nudge / MathF.E);
            writer.Write((Side - y) / Fine - bottom + Nudge);
        }
        writer.Write(triangles.Count);
        triangles.ForEach(writer.Write);
    }
}
