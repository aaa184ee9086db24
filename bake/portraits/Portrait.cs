using System.Numerics;

namespace Bake;

/// <summary>How a photograph is taken: in a pose, from where, and how large. Heights count from the person's eyes.</summary>
sealed record Portrait(string Pose, Lens Lens, int Width, int Height)
{
    /// <summary>The face, for round frames.</summary>
    public static readonly Portrait Avatar = new(
        "stand",
        new(new(-.36f, .04f, 2.2f), new(0, -.012f, 0), 10.4f),
        256,
        256
    );

    public static readonly Portrait Hair = new(
        "stand",
        new(new(.9f, .06f, 2.05f), new(0, .005f, -.02f), 13.2f),
        224,
        224
    );

    /// <summary>How clients stand who come to introduce themselves. Neighbours in the list do so differently.</summary>
    static readonly string[] greetings =
    [
        "host",
        "listen",
        "hips-both",
        "touched",
        "crossed-arms",
        "hostess",
        "wonder",
        "clasped-back",
    ];

    /// <summary>A portrait from head to toe.</summary>
    public static Portrait Standing(int client) =>
        new(
            greetings[client % greetings.Length],
            new(new(0, -.55f, 4.6f), new(0, -.73f, 0), 25),
            320,
            640
        );

    /// <summary>The same from further away, for somebody who is taller than any client.</summary>
    public static Portrait Tall =>
        Standing(0) with
        {
            Lens = new(new(0, -.6f, 4.9f), new(0, -.8f, 0), 25),
        };

    public byte[] Take(Showroom room, Person who)
    {
        var studio = room.Show(who, who.Dress, Pose, mood: who.Face.Mood);
        var eyes = studio.Exhibits.First(e => e.Mesh.Name == "EyeBall").Pose();
        var middle = new Vector3(eyes.Average(c => c.Place.X), eyes.Average(c => c.Place.Y), 0);
        return studio.Png(
            Above(new(Lens.Eye + middle, Lens.Target + middle, Lens.Angle), studio),
            Width,
            Height
        );
    }

    /// <summary>The same lens, which sees more above where it would cut off a bun or an afro.</summary>
    static Lens Above(Lens lens, Studio studio)
    {
        const float air = 0.008f;
        float far = Vector3.Distance(lens.Eye, lens.Target),
            half = far * MathF.Tan(float.DegreesToRadians(lens.Angle / 2)),
            top = studio
                .Exhibits.Where(static e => e.Mesh.Name is "Hair" or "Curls")
                .SelectMany(static e => e.Pose())
                .Select(static c => c.Place.Y)
                .DefaultIfEmpty()
                .Max(),
            missing = MathF.Max(0, top + air - lens.Target.Y - half) / 2;
        var up = new Vector3(0, missing, 0);
        return new(
            lens.Eye + up,
            lens.Target + up,
            2 * float.RadiansToDegrees(MathF.Atan((half + missing) / far))
        );
    }
}

/// <summary>portraits-sheet FILE [PATH…]: the photographs whose names begin so.</summary>
sealed class PortraitsSheet : Command
{
    public override string Name => "portraits-sheet";
    public override string Needs => "FILE";

    public override int Run(Content content, string[] args)
    {
        var jobs = new PortraitBaker()
            .Jobs(content)
            .Where(j => args.Length < 2 || args.Skip(1).Any(j.Path.StartsWith))
            .ToList();
        if (jobs.Count == 0)
            return Nothing(args[1..]);
        const int cell = 300;
        int columns = Math.Min(10, jobs.Count);
        using var sheet = new SkiaSharp.SKBitmap(
            cell * columns,
            cell * ((jobs.Count + columns - 1) / columns)
        );
        using var canvas = new SkiaSharp.SKCanvas(sheet);
        canvas.Clear(new(0xFFF7D9DC));
        var photos = jobs.AsParallel()
            .AsOrdered()
            .Select(j => SkiaSharp.SKImage.FromEncodedData(j.Make()))
            .ToList();
        for (int i = 0; i < photos.Count; i++)
        {
            float x = i % columns * cell,
                y = i / columns * cell,
                wide = cell * photos[i].Width / Math.Max(photos[i].Width, photos[i].Height);
            canvas.DrawImage(
                photos[i],
                new SkiaSharp.SKRect(x, y, x + wide, y + cell),
                new SkiaSharp.SKSamplingOptions(
                    SkiaSharp.SKFilterMode.Linear,
                    SkiaSharp.SKMipmapMode.Linear
                )
            );
        }
        using var stream = File.Create(args[0]);
        sheet.Encode(stream, SkiaSharp.SKEncodedImageFormat.Png, 90);
        return 0;
    }
}
