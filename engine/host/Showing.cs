using SkiaSharp;

namespace Engine;

/// <summary>Draws one stored object, filled by its class's Sample method where it has one.</summary>
static class Showing
{
    const float Seconds = 3; // until everything has slid and faded in

    public static int Run(Options options, GameStart game)
    {
        string file = options.Picture ?? "show.png";
        Host host;
        try
        {
            host = new WindowHost(game.Title, options.Width, options.Height, 1 / 30f);
        }
        catch (NoDisplayException) // flat views need none
        {
            host = new HeadlessHost();
            host.Resize(options.Width, options.Height);
        }
        using (host)
        {
            game.Prepare(host);
            var ground = new Node(host.World, host.World.Root) { Name = "ground", Box = new() };
            ground.Add<Canvas>().Order = -1;
            ground.Add<Panel>().Colour = new(0xFF93B3A2); // sage, like the rooms behind
            var shown = host.Views.Show(options.Show!, ground);
            if (shown?.Get<Canvas>() is not null || shown is { Box: null })
                shown.MoveTo(host.World.Root); // brings a canvas or a room of its own
            if (shown?.FirstBelow<Camera>() is { Target: null }) // a room, which nothing must cover
            {
                shown.Box = null;
                shown.MoveTo(host.World.Root);
                ground.Destroy();
            }
            if (shown is null)
            {
                Console.Error.WriteLine($"no view '{options.Show}'");
                return 1;
            }
            for (float time = 0; time < Seconds; time += 1 / 30f)
                host.Step();
            File.WriteAllBytes(
                file,
                host is WindowHost window ? window.TakePicture() : Paint(host.World)
            );
        }
        Console.WriteLine(file);
        return host.Views.Check(options.Show!).Count == 0 ? 0 : 1;
    }

    static byte[] Paint(World world)
    {
        using var surface = SKSurface.Create(
            new SKImageInfo((int)Device.Screen.X, (int)Device.Screen.Y)
        );
        surface.Canvas.Clear(new SKColor(0xFF93B3A2));
        Stage.Of(world).Paint(surface.Canvas);
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 90);
        return png.ToArray();
    }
}
