using System.Numerics;

namespace Bake;

/// <summary>How a photograph is taken: in a pose, from where, and how large.</summary>
sealed record Portrait(string Pose, Lens Lens, int Width, int Height)
{
    /// <summary>Head and shoulders, for round frames.</summary>
    public static readonly Portrait Avatar = new(
        "stand",
        new(new(-.42f, 1.66f, 2.2f), new(0, 1.61f, 0), 13.6f),
        192,
        192
    );

    public static readonly Portrait Hair = new(
        "stand",
        new(new(.9f, 1.72f, 2.05f), new(0, 1.615f, -.02f), 14.5f),
        160,
        160
    );

    public static readonly Portrait Standing = new(
        "stand",
        new(new(0, 1.1f, 4.6f), new(0, .88f, 0), 23.5f),
        320,
        640
    );

    public byte[] Take(Showroom room, Person who)
    {
        var studio = room.Show(who, who.Dress, Pose, mood: who.Face.Mood);
        return studio.Png(
            UpTo(studio.Exhibits.SelectMany(e => e.Pose()).Max(c => c.Place.Y)),
            Width,
            Height
        );
    }

    /// <summary>Heels and high hair shall not lift anybody out of the picture: it moves up with them, and widens for half of the way.</summary>
    Lens UpTo(float top)
    {
        const float margin = 0.03f;
        float far = Vector3.Distance(Lens.Eye, Lens.Target),
            half = far * MathF.Tan(Lens.Angle * MathF.PI / 360),
            missing = top - Lens.Target.Y - half * (1 - margin);
        if (Lens.Angle > 20)
            missing = MathF.Max(0, missing);
        var up = new Vector3(0, missing / 2, 0);
        var wide = 2 * MathF.Atan((half + MathF.Max(0, missing / 2)) / far) * 180 / MathF.PI;
        return new(Lens.Eye + up, Lens.Target + up, wide);
    }
}

/// <summary>portraits-sheet FILE [PATH…]: the photographs whose names begin so.</summary>
sealed class PortraitsSheet : Command
{
    public override string Name => "portraits-sheet";

    public override int Run(Content content, string[] args)
    {
        var jobs = new PortraitBaker()
            .Jobs(content)
            .Where(j => args.Length < 2 || args.Skip(1).Any(j.Path.StartsWith))
            .ToList();
        const int cell = 300;
        var columns = Math.Min(10, jobs.Count);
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
