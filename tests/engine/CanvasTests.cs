/*
 * Builds small scenes by hand, steps the world and compares what comes out: line breaks, node
 * positions, painted pixels, the open part of the stage and allocated bytes. The constructor gives
 * the tests a world with one canvas on its root and a stage of 1366 by 768, and Add hangs a boxed
 * component below a node. Changes are followed by a step and then, where looks matter, by Paint
 * into a bitmap whose pixels are read back. Node positions count from the centre of the stage, so
 * its edges lie at 683 and 384, while pixels count from the bitmap's corner.
 */
using System.Numerics;
using SkiaSharp;

namespace Tests;

public class CanvasTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so nodes left behind by one case
    /// do not reach the next.
    /// </summary>
    readonly World world = new();
    readonly Node canvas;

    public CanvasTests()
    {
        canvas = new(world, world.Root) { Box = new() };
        canvas.Add<Canvas>();
        Stage.Of(world).Resize(1366, 768);
    }

    /// <summary>
    /// A side left at NaN has no fixed length: the grid below is given only a width and gets its
    /// height from its cells. The box must cling to its place before the node takes it and the
    /// component is added.
    /// </summary>
    T Add<T>(Node parent, string at = "centre", float width = float.NaN, float height = float.NaN)
        where T : Component, new()
    {
        var box = new Box { Width = width, Height = height };
        box.Cling(at);
        return new Node(world, parent) { Box = box }.Add<T>();
    }

    [Theory]
    [InlineData(
        "My gallery opens on Friday and my wardrobe says Tuesday.",
        300,
        "My gallery opens on Friday|and my wardrobe says|Tuesday."
    )]
    [InlineData(
        "Спасибо, это платье просто волшебное!",
        220,
        "Спасибо, это платье|просто волшебное!"
    )]
    [InlineData(
        "今日は「赤いドレス」を着て、パーティーへ行きます。",
        220,
        "今日は「赤いドレス」|を着て、パーティーへ|行きます。"
    )]
    [InlineData(
        "おはようございます。ワードローブに軽い揺れが予想されます。",
        600,
        "おはようございます。ワードローブに軽い揺れが|予想されます。"
    )]
    [InlineData("预计我的衣橱将有轻微颠簸。", 260, "预计我的衣橱将有轻微|颠簸。")]
    [InlineData("one\ntwo", 400, "one|two")]
    public void Text_breaks_where_its_language_allows(string text, float width, string expected)
    {
        var label = Add<Label>(canvas, width: width);
        label.Value = text;
        label.Size = 22;
        // The first letters of the lines, closed by the length of the text, form the borders of
        // the lines. For "one\ntwo" two lines give two starts and the end 7, and each pair of
        // neighbours cuts out one line. Trim drops the space or newline at a break, so it does not
        // matter which line owns it.
        var starts = Enumerable
            .Range(0, label.LineCount)
            .Select(label.FirstLetter)
            .Append(text.Length)
            .ToList();
        Assert.Equal(
            expected,
            string.Join("|", starts.Zip(starts.Skip(1), (from, to) => text[from..to].Trim()))
        );
    }

    [Theory]
    [InlineData(
        "The models are waiting. Dress one after the other.",
        255,
        "other.",
        "after the other."
    )]
    [InlineData(
        "This show needs these clothes. Pay once, and they stay in your catalogs.",
        464,
        "and they stay in your catalogs.",
        "and they stay in your catalogs." // the pause before it is the best place
    )]
    [InlineData(
        "More stars, more points. The jury's styles count double.",
        367,
        "styles count double.",
        "The jury's styles count double." // a sentence keeps its first words
    )]
    public void Centred_text_leaves_no_word_alone(
        string text,
        float width,
        string last,
        string centred
    )
    {
        var label = Add<Label>(canvas, width: width);
        label.Value = text;
        label.Size = 22;
        int lines = label.LineCount;
        // First the plain breaks are pinned down, so that the change below can come only from the
        // alignment.
        Assert.Equal(last, label.Value[label.FirstLetter(lines - 1)..]);
        // Centring may move words down to the last line but may not add a line: "other." becomes
        // "after the other." while the count stays as it was.
        label.Align = .5f;
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(centred, label.Value[label.FirstLetter(lines - 1)..]);
    }

    /// <summary>
    /// A short label must fit 200 by 66 by shrinking or by breaking between words, never inside
    /// one. The expected size is met within .8, so 19.2 accepts 18.4 to 20, which is clearly below
    /// the 24 asked for.
    /// </summary>
    [Theory]
    [InlineData("Collect", 200, 24, 1)]
    [InlineData("Unwiderruflich löschen", 200, 19.2f, 2)] // first smaller, then on two lines
    [InlineData("Donaudampfschifffahrtsgesellschaft", 200, 11, 1)] // never cut
    public void A_short_label_keeps_its_words_whole(string text, float width, float size, int lines)
    {
        var label = Add<Label>(canvas, width: width, height: 66);
        label.Value = text;
        label.Size = 24;
        label.Short = true;
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(size, label.ShownSize, .8f);
    }

    [Fact]
    public void Marks_change_looks_but_not_letters()
    {
        var label = Add<Label>(canvas);
        label.Value = "a <b>bold</b> <color=#CF2350>red</color> <3";
        float marked = label.PreferredWidth;
        label.Value = "a bold red <3";
        // Bold letters are a little wider, hence at least .5 more. Had the marks been measured as
        // letters, the difference would be far above 8. The "<3" is no mark and stands in both
        // texts.
        Assert.InRange(marked - label.PreferredWidth, .5f, 8);
    }

    [Fact]
    public void A_moved_node_stays_where_code_put_it_and_clings_to_its_edge()
    {
        var node = Add<Panel>(canvas, "right top", 100, 40).Node;
        node.Box!.Offset = new(-24, -24);
        world.Step(0);
        // The right edge is at 683, the offset takes 24 and half the width 50, which leaves 609;
        // upwards it is 384 - 24 - 20 = 340.
        Assert.Equal(new Vector3(683 - 24 - 50, 384 - 24 - 20, 0), node.Position);

        // Code moves the node itself, not its box. The distance to the right edge grows from 24 to
        // 34 and must survive the resize: half of 1792 is 896, and 896 - 34 - 50 = 812.
        node.Position += new Vector3(-10, 0, 0);
        world.Step(0);
        Stage.Of(world).Resize(1792, 768);
        world.Step(0);
        Assert.Equal(new Vector3(896 - 34 - 50, 384 - 24 - 20, 0), node.Position);
    }

    [Fact]
    public void A_grid_switched_off_leaves_its_cells_in_place()
    {
        // Three cells of 100 with two gaps of 10 fill the 320 exactly, so five cells make two
        // rows.
        var grid = Add<Grid>(canvas, width: 320);
        grid.Cell = new(100, 50);
        grid.Gap = new(10);
        grid.Padding = 0;
        var cells = Enumerable
            .Range(0, 5)
            .Select(_ => Add<Panel>(grid.Node, width: 7, height: 7).Node)
            .ToList();
        // Two rows of 50 and one gap of 10 give 110. No step has run yet, so asking for the size
        // has to bring the layout up to date by itself.
        Assert.Equal(110, grid.Node.Size.Y);
        var places = cells.ConvertAll(c => c.Position);
        Assert.Equal(grid.CellPosition(4), new Vector2(places[4].X, places[4].Y));

        grid.Enabled = false;
        // With the grid off, a cell moved by code is not put back, and the others keep the places
        // and the size the grid gave them: 100 by 50, not the 7 by 7 they asked for.
        cells[0].Position += Vector3.UnitX;
        world.Step(0);
        Assert.Equal(places[0] + Vector3.UnitX, cells[0].Position);
        Assert.Equal(places.Skip(1), cells.Skip(1).Select(c => c.Position));
        Assert.Equal(new Vector2(100, 50), cells[3].Size);
    }

    [Fact]
    public void Canvases_are_painted_in_their_order_wherever_they_are()
    {
        // The fills are opaque and cover their whole parent, so the one pixel that Shown reads
        // names the canvas on top.
        void Fill(Node parent, SKColor colour) => Add<Panel>(parent, "all").Colour = colour;
        Fill(canvas, SKColors.Red);
        var lifted = Add<Canvas>(canvas, "all");
        lifted.Order = 50;
        Fill(lifted.Node, SKColors.Lime);
        var other = new Node(world, world.Root) { Box = new() };
        other.Add<Canvas>().Order = 10;
        Fill(other, SKColors.Blue);

        // Order 50 beats order 10, although the lifted canvas hangs inside the first one and the
        // other stands on the root.
        Assert.Equal(SKColors.Lime, Shown());
        lifted.Node.Remove(lifted); // back into its parent's order
        Assert.Equal(SKColors.Blue, Shown());
        // Without the blue one the lifted node shows again, since it comes after the red panel
        // within the same parent.
        other.Active = false;
        Assert.Equal(SKColors.Lime, Shown());
    }

    [Fact]
    public void A_popup_films_what_lies_behind_it_once()
    {
        Stage.Of(world).Resize(400, 200);
        // The width is asked of the stage after the resize, so the border between red and white
        // falls in the middle of the 400 pixels, at x = 200.
        var left = Add<Panel>(canvas, "left tall", Stage.Of(world).Width / 2);
        left.Colour = SKColors.Red;
        var popup = new Node(world, world.Root) { Box = new() };
        popup.Add<Canvas>();
        var backdrop = Add<Backdrop>(popup, "all");
        backdrop.Colour = SKColors.Black.WithAlpha(128);
        using var bitmap = new SKBitmap(400, 200);
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        // The backdrop gets 20 frames to take its picture; after that the stage counts as covered
        // and what lies behind is not painted anew.
        for (int i = 0; i < 20; i++)
        {
            world.Step(1 / 30f);
            surface.Canvas.Clear(SKColors.White);
            Stage.Of(world).Paint(surface.Canvas);
        }
        Assert.True(Stage.Of(world).IsCovered);
        left.Colour = SKColors.Lime; // no longer seen
        Stage.Of(world).Paint(surface.Canvas);
        byte Red(int x) => bitmap.GetPixel(x, 100).Red;
        byte Green(int x) => bitmap.GetPixel(x, 100).Green;
        // Black with alpha 128 lets 127 of 255 through. The left side is still the filmed red,
        // (127, 0), though the panel is lime by now; the white on the right gives 127 in both
        // channels.
        Assert.Equal((127, 0), (Red(2), Green(2)));
        Assert.Equal((127, 127), (Red(397), Green(397)));
        // Green rises from 0 on the red side to 127 on the white one, so the middle of a soft
        // border is near 64.
        Assert.InRange(Green(200), 40, 87); // the border is soft, and where it was

        // A new size makes the backdrop film again, even if only one pixel is lost, and now the
        // lime is seen as (0, 127).
        Stage.Of(world).Resize(399, 200); // a stretched picture would not do
        world.Step(0);
        Stage.Of(world).Paint(surface.Canvas);
        Assert.Equal((0, 127), (Red(2), Green(2)));

        var camera = new Node(world, world.Root).Add<Camera>();
        world.Step(0);
        Stage.Of(world).Resize(400, 200);
        (camera.Enabled, canvas.Active) = (false, false); // but where nothing is left to film, it is all there is
        world.Step(0);
        // The clearing matters: if the old picture were dropped, the white would come through as
        // (127, 127) instead of the filmed lime.
        surface.Canvas.Clear(SKColors.White);
        Stage.Of(world).Paint(surface.Canvas);
        Assert.Equal((0, 127), (Red(2), Green(2)));

        popup.Destroy();
        // Asked without a step in between, so destroying the popup has to lift the cover at once.
        Assert.False(Stage.Of(world).IsCovered); // or this frame would show nothing at all
    }

    /// <summary>
    /// The room's red reads 255 when bare, 127 under one backdrop and about 63 under two. Every
    /// frame of the change from one popup to the other must read 127, so the room is neither bared
    /// nor darkened twice.
    /// </summary>
    [Fact]
    public void The_room_does_not_flash_up_when_one_popup_follows_another()
    {
        Add<Panel>(canvas, "all").Colour = SKColors.Red;
        Node Popup()
        {
            var popup = new Node(world, world.Root) { Box = new() };
            popup.Add<Canvas>();
            popup.Add<Fade>();
            Add<Backdrop>(popup, "all").Colour = SKColors.Black.WithAlpha(128);
            return popup;
        }
        using var bitmap = new SKBitmap(400, 200);
        Stage.Of(world).Resize(400, 200);
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        // Steps and paints the given number of frames and reads the middle. Asking for a single
        // frame catches a flash that a longer wait would hide.
        int Red(int frames = 1)
        {
            for (int i = 0; i < frames; i++)
            {
                world.Step(1 / 30f);
                Stage.Of(world).Paint(surface.Canvas);
            }
            return bitmap.GetPixel(200, 100).Red;
        }
        var first = Popup();
        Assert.Equal(127, Red(20));

        first.Rest();
        var second = Popup();
        var fade = second.Get<Fade>()!;
        fade.Alpha = 0; // it is only coming
        Assert.Equal(127, Red());
        fade.Alpha = 1;
        Assert.Equal(127, Red(20));
        fade.Alpha = .1f; // it is going, and the first one comes back
        Assert.Equal(127, Red());
        // The two popups change places between two steps, so no frame may come with neither of
        // them.
        second.Active = false;
        first.Active = true;
        Assert.Equal(127, Red());

        first.Get<Fade>()!.Alpha = 0;
        // With the last popup faded out completely, the room has to be seen undimmed again.
        Assert.Equal(255, Red());
        first.Destroy();
        second.Destroy();
    }

    [Theory]
    [InlineData(300, true)]
    [InlineData(900, false)] // only edges of the other would show
    [InlineData(300, false, true)] // nor may it show through what floats above a mere button
    public void A_popup_as_large_as_the_one_beneath_hides_it(
        float width,
        bool shows,
        bool isButton = false
    )
    {
        Add<Panel>(canvas, "all").Colour = SKColors.Red;
        Node Popup(float wide, SKColor colour, bool button = false)
        {
            var popup = new Node(world, world.Root) { Box = new() };
            popup.Add<Canvas>();
            Add<Backdrop>(popup, "all").Colour = SKColors.Black.WithAlpha(128);
            // The sheet is a panel or a button of the same size and colour, so the kind of
            // component is the only difference between the first and the third case.
            var sheet = button
                ? Add<Button>(popup, "centre", wide, 500)
                : Add<Panel>(popup, "centre", wide, 500);
            sheet.Colour = colour;
            return popup;
        }
        using var bitmap = new SKBitmap(1366, 768);
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        (bool Lower, bool Room) Beside()
        {
            for (int i = 0; i < 20; i++)
            {
                world.Step(1 / 30f);
                Stage.Of(world).Paint(surface.Canvas);
            }
            // The lower sheet is 1000 wide and reaches from 183 to 1183, so x = 200 is just inside
            // it. The upper one starts at 533 when 300 wide and at 233 when 900 wide, so it never
            // covers this pixel.
            var seen = bitmap.GetPixel(200, 384); // inside the lower sheet, beside the upper one
            // One layer of shade leaves 127 of a full colour, two leave about 63. The limit of 100
            // therefore also tells a room dimmed once from one dimmed twice.
            return (seen.Green > 100, seen.Red > 100);
        }
        var lower = Popup(1000, SKColors.Lime);
        var upper = Popup(width, SKColors.White, isButton);
        Assert.Equal((shows, !shows), Beside());

        lower.Destroy(); // the upper one films the room itself
        Assert.Equal((false, true), Beside());
        upper.Destroy();
    }

    /// <summary>
    /// Transparent backdrops keep the colours pure, so each pixel tells which sheet, or the lime
    /// room, is seen there.
    /// </summary>
    [Fact]
    public void A_large_popup_hides_the_one_beneath_it_until_it_closes()
    {
        Add<Panel>(canvas, "all").Colour = SKColors.Lime;
        Node Open(float width, float height, SKColor colour)
        {
            var popup = new Node(world, world.Root) { Box = new() };
            popup.Add<Canvas>();
            Add<Backdrop>(popup, "all").Colour = SKColors.Transparent;
            Add<Panel>(popup, width: width, height: height).Colour = colour;
            return popup;
        }
        using var bitmap = new SKBitmap(1366, 768);
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        // The middle, the edge of the second sheet, that of the first, and a place beside both.
        string Seen()
        {
            for (int i = 0; i < 10; i++)
            {
                world.Step(1 / 30f);
                surface.Canvas.Clear(SKColors.White);
                Stage.Of(world).Paint(surface.Canvas);
            }
            // One letter per place, for the strongest colour; equal channels, as in the cleared
            // white, give 'w'. The sheets start at x = 183 when 1000 wide, at 233 when 900 wide
            // and at 583 when 200 wide, so 208 lies only in the first and 283 in the first and the
            // second.
            return string.Concat(
                new[] { 683, 283, 208, 5 }.Select(x =>
                    bitmap.GetPixel(x, 384) is var at && at.Red > at.Green && at.Red > at.Blue ? 'r'
                    : at.Blue > at.Green ? 'b'
                    : at.Green > at.Red ? 'g'
                    : 'w'
                )
            );
        }

        var first = Open(1000, 600, SKColors.Red);
        Assert.Equal("rrrg", Seen());
        var second = Open(900, 500, SKColors.Blue);
        // At 208 the first sheet would still stick out beside the second. Green there shows that
        // it is hidden as a whole and not merely overlapped.
        Assert.Equal("bbgg", Seen());
        var small = Open(200, 200, SKColors.Red);
        // A small sheet hides nothing but its own area, so the second one stays visible around it.
        Assert.Equal("rbgg", Seen());
        first.Destroy();
        Assert.Equal("rbgg", Seen());
        // Opened again, the large sheet lies above both others and hides them until it closes.
        first = Open(1000, 600, SKColors.Red);
        Assert.Equal("rrrg", Seen());
        first.Destroy();
        small.Destroy();
        Assert.Equal("bbgg", Seen());
        second.Destroy();
        Assert.Equal("gggg", Seen());
    }

    [Fact]
    public void The_world_is_drawn_only_where_no_blind_hides_it()
    {
        var blind = Add<Blind>(canvas, "left tall", 500);
        Add<Blind>(canvas, "right", 300, 400); // the world shows above and below it
        (int, int) Open()
        {
            world.Step(0);
            var open = Stage.Of(world).Open;
            return (open.Left, open.Right);
        }
        // Only a blind over the full height narrows the open part. The left one moves its start to
        // 500; the right one is 400 high and leaves the end at 1366.
        Assert.Equal((500, 1366), Open());
        var fade = canvas.Add<Fade>();
        fade.Alpha = .9f;
        // A blind that is even slightly see-through hides nothing, so the world has to be drawn
        // over the full width again.
        Assert.Equal((0, 1366), Open());
        fade.Alpha = 1;
        blind.Node.Active = false;
        Assert.Equal((0, 1366), Open());
    }

    SKColor Shown()
    {
        world.Step(0);
        using var bitmap = new SKBitmap(20, 20);
        // The surface draws straight into the bitmap's memory, so GetPixel sees the painting
        // without a copy.
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        Stage.Of(world).Paint(surface.Canvas);
        return bitmap.GetPixel(10, 10);
    }

    [Fact]
    public void A_quiet_frame_makes_no_garbage()
    {
        Engine.Stored.Views views = new(Files.Content, static _ => { });
        views.Create("kit/gallery", world.Root);
        using var surface = SKSurface.Create(new SKImageInfo(1366, 768));
        long bytes = 0;
        for (int i = 0; i < 20; i++)
        {
            // The variable holds the counter first and the difference afterwards, and each turn
            // overwrites the last. Only the twentieth frame is judged; the ones before it may
            // allocate while things are loaded and buffers grow.
            bytes = GC.GetAllocatedBytesForCurrentThread();
            world.Step(1 / 30f);
            Stage.Of(world).Paint(surface.Canvas);
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        Assert.Equal(0, bytes);
    }
}
