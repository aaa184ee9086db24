/*
 * Paints small scenes into a bitmap and checks single pixels, the node found at a place, or a
 * picture taken of a node. xUnit makes a new instance for each case, so each starts with a world
 * of its own, whose canvas the constructor sets up on a stage of 768 by 768. Tests hang components
 * on that canvas through Add, often with a two-coloured texture from Halves, and read colours
 * through Shown, which steps, paints and samples anew at each call.
 */
using SkiaSharp;

namespace Tests;

/// <summary>Filters, shapes and passes, judged by the pixels that come out.</summary>
public sealed class PaintingTests
{
    readonly World world = new();
    readonly Node canvas;

    public PaintingTests()
    {
        canvas = new(world, world.Root) { Box = new() };
        canvas.Add<Canvas>();
        Stage.Of(world).Resize(768, 768);
    }

    T Add<T>(float width, float height)
        where T : Component, new()
    {
        var box = new Box { Width = width, Height = height };
        box.Cling("centre");
        return new Node(world, canvas) { Box = box }.Add<T>();
    }

    /// <summary>64 pixels square, one colour above the other.</summary>
    static Texture Halves(SKColor upper, SKColor lower)
    {
        var texture = new Texture(64, 64);
        for (int i = 0; i < 64 * 64; i++)
            texture[i % 64, i / 64] = i / 64 < 32 ? lower : upper;
        texture.Apply();
        return texture;
    }

    /// <summary>The colour at a place that is counted from the middle of the screen, y upwards, over a room that is blue.</summary>
    SKColor Shown(int x, int y)
    {
        using var bitmap = new SKBitmap(768, 768);
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes);
        // A step of no length comes before the painting, so a test can change nodes and ask at
        // once, while no time passes for what moves.
        world.Step(0);
        surface.Canvas.Clear(SKColors.Blue);
        Stage.Of(world).Paint(surface.Canvas);
        // Rows of a bitmap count downwards, so y is subtracted: Shown(0, 100) reads row 284.
        return bitmap.GetPixel(384 + x, 384 - y);
    }

    [Fact]
    public void A_closed_curtain_stays_until_what_it_hides_has_been_painted()
    {
        var stage = Stage.Of(world);
        Add<Panel>(200, 200).Colour = SKColors.Red;
        var cover = new Node(world, world.Root) { Box = new() };
        cover.Add<Canvas>().Overlay = true;
        var curtain = new Node(world, cover)
        {
            Box = new() { Width = 50, Height = 50 },
        };
        curtain.Add<Panel>().Colour = SKColors.Lime;
        curtain.Add<Curtain>();

        // With no time left the red panel is not painted yet. The curtain reaches 25 from the
        // middle and the panel 100, so x = 80 lies beside the one and on the other, and tells
        // whether the panel has come.
        stage.Deadline = 0;
        Assert.Equal((SKColors.Lime, SKColors.Blue), (Shown(0, 0), Shown(80, 0)));
        Assert.False(stage.IsSeenWhole);

        stage.IsSeenWhole = true;
        stage.Deadline = long.MaxValue;
        Assert.Equal((SKColors.Lime, SKColors.Red), (Shown(0, 0), Shown(80, 0)));
        Assert.True(stage.IsSeenWhole);
    }

    [Fact]
    public void A_photo_is_taken_through_its_look_up_table()
    {
        // Sixteen tiles of 16 by 16 lie side by side. The place within a tile gives blue, the row
        // green and the tile red; times 17 spreads 0 to 15 over 0 to 255.
        using var strip = new SKBitmap(16 * 16, 16); // it swaps red and blue
        for (int x = 0; x < strip.Width; x++)
        for (int y = 0; y < strip.Height; y++)
            strip.SetPixel(x, y, new((byte)(x / 16 * 17), (byte)(y * 17), (byte)(x % 16 * 17)));
        var photo = Add<RawPicture>(200, 100);
        photo.Texture = Halves(new(200, 100, 30), SKColors.Blue);
        photo.Filter = Filter.Table(SKImage.FromBitmap(strip));
        // Twice the size of the stage makes 400 by 200 pixels of a box of 200 by 100.
        Stage.Of(world).Resize(1536, 1536);

        var taken = KVShot.CaptureCanvas(photo.Node);

        Assert.Equal(new(400, 200), taken.Size);
        Assert.Equal((new SKColor(30, 100, 200), SKColors.Red), (taken[5, 190], taken[390, 5]));
    }

    [Theory]
    [InlineData(ImageForm.Whole, 0, 25, true)]
    [InlineData(ImageForm.Whole, 0, -25, false)]
    [InlineData(ImageForm.Whole, 120, 25, false)]
    [InlineData(ImageForm.Simple, 120, 25, true)]
    public void A_shaped_image_is_touched_only_where_it_is_seen(
        ImageForm form,
        int x,
        int y,
        bool isHit
    )
    {
        var image = Add<Image>(300, 100);
        image.Picture = new TexturePicture(Halves(SKColors.Red, SKColors.Transparent));
        image.Form = form;
        image.HitAlpha = .5f;

        // The square texture keeps its shape in Whole and is 100 wide, so x = 120 misses it;
        // Simple stretches it to 300, and the same place is hit. At y = -25 lies the transparent
        // half, below HitAlpha.
        Assert.Equal(isHit, Shown(x, y) == SKColors.Red);
        Assert.Equal(isHit, Stage.Of(world).NodeAt(new(384 + x, 384 + y)) == image.Node);
    }

    [Fact]
    public void A_cameras_picture_goes_through_its_material_and_canvases_do_not()
    {
        var camera = new Node(world, world.Root).Add<Camera>();
        var fade = camera.Node.Add<ShaderProcessor>().material = new("crossfade");
        fade.Set("_tex1", Halves(SKColors.Red, SKColors.Black));
        fade.Set("_endTime", 5f);
        fade.Set("_now", 1f);
        Add<Panel>(20, 20).Colour = SKColors.Lime;

        // One of five seconds has gone: a fifth of the blue room is left in, 255 * .2 = 51, and
        // four fifths of the texture, 255 * .8 = 204.
        Assert.Equal(
            (new SKColor(204, 0, 51), new SKColor(0, 0, 51), SKColors.Lime),
            (Shown(300, 300), Shown(300, -300), Shown(0, 0))
        );
        camera.Enabled = false;
        Assert.Equal(SKColors.Blue, Shown(300, 300));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_trail_stays_where_it_was_made(bool trails)
    {
        var stars = Add<Particles>(10, 10);
        stars.Picture = new TexturePicture(Halves(SKColors.Red, SKColors.Red));
        stars.Trails = trails;
        stars.Speed = new(100);
        stars.Spread = 0;
        stars.Life = new(10);
        stars.Play();
        for (int i = 0; i < 30; i++)
            world.Step(1 / 30f);
        // After one second at speed 100 the first stars are 100 up. Only then does the node move,
        // so stars that hang on it show at x = 200 and those left behind at x = 0.
        stars.Node.MoveBy(new(200, 0, 0));

        Assert.Equal((trails, !trails), (Shown(0, 100).Red > 200, Shown(200, 100).Red > 200));
    }
}
