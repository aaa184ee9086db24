/*
 * Draws the chosen recordings into one PNG, each in its own cell with name and length on top. Run
 * lays out the grid and renders one recording after the other; Draw fills a cell column by column,
 * the wave first and then the pitches. For each pixel of the lower part Power measures one pitch
 * around one moment, and Color turns the decibels into a colour.
 */
using SkiaSharp;

namespace Bake.Sounds;

/// <summary>
/// sounds-picture FILE NAME…: sounds to look at, on one sheet. The wave above; below it how strong each pitch is, from 40 Hz to 16 kHz.
/// </summary>
sealed class SoundsPicture : Command
{
    const int Wave = 40,
        Pitches = 220,
        Label = 20;

    public override string Name => "sounds-picture";
    public override string Needs => "FILE NAME";

    public override int Run(Content content, string[] args)
    {
        // The first argument is the file to write. Without any names nothing matches.
        var recordings = Recording
            .All(content)
            .Where(r => args.Skip(1).Any(r.Name.Contains))
            .ToList();
        if (recordings.Count == 0)
            return Nothing(args[1..]);
        int columns = Math.Min(4, recordings.Count);
        // Five recordings make four columns of 400 pixels and (5 + 3) / 4 = 2 rows.
        int width = columns == 1 ? 1400 : 1600 / columns,
            height = Wave + Pitches + Label,
            rows = (recordings.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(width * columns, height * rows);
        sheet.Erase(SKColors.Black);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 14);
        using var white = new SKPaint { Color = SKColors.White };
        for (int i = 0; i < recordings.Count; i++)
        {
            int x = i % columns * width,
                y = i / columns * height;
            var track = recordings[i].Render();
            Draw(sheet, track, x, y + Label, width - 8);
            canvas.DrawText(
                $"{recordings[i].Name}  {track.Frames / (float)Mixer.Rate:F2} s",
                x + 4,
                y + 15,
                SKTextAlign.Left,
                font,
                white
            );
        }
        using var stream = File.Create(args[0]);
        sheet.Encode(stream, SKEncodedImageFormat.Png, 90);
        return 0;
    }

    static void Draw(SKBitmap sheet, Track track, int left, int top, int width)
    {
        float[] mono = track.Left.Zip(track.Right, (l, r) => (l + r) / 2).ToArray();
        int window = Math.Clamp(mono.Length / 40, 512, 4096);
        // Columns can run in parallel because each writes only its own pixels and the samples are
        // just read.
        Parallel.For(
            0,
            width,
            x =>
            {
                // Two million samples times column 1300 would overflow an int, hence long. At
                // least one sample is taken, since Max and Min fail on an empty part.
                int from = (int)((long)mono.Length * x / width),
                    to = Math.Max(from + 1, (int)((long)mono.Length * (x + 1) / width));
                float[] part = mono[from..Math.Min(to, mono.Length)];
                const float half = Wave / 2;
                // A sample of 1 is at row 0 and -1 at row 40, which the clamp brings back to 39.
                for (int y = (int)(half - part.Max() * half); y <= half - part.Min() * half; y++)
                    sheet.SetPixel(left + x, top + Math.Clamp(y, 0, Wave - 1), new(120, 220, 160));
                // Equal steps are equal ratios: row 0 is 16000 Hz, row 110 is 40 * 20 = 800 Hz.
                for (int y = 0; y < Pitches; y++)
                    sheet.SetPixel(
                        left + x,
                        top + Wave + y,
                        Color(
                            Power(mono, from, 40 * MathF.Pow(400, 1 - y / (float)Pitches), window)
                        )
                    );
            }
        );
    }

    static SKColor Color(float decibels)
    {
        // -85 dB and less is black, -50 is half bright, -15 and more is brightest.
        float bright = Math.Clamp((decibels + 85) / 70, 0, 1);
        return SKColor.FromHsl(260 - 220 * bright, 90, 75 * bright);
    }

    static float Power(float[] mono, int at, float hz, int window)
    {
        // 24 waves of the pitch, but no more than the window: high pitches are measured over a
        // shorter time.
        int span = Math.Min(window, (int)(Mixer.Rate / hz * 24));
        float turn = MathF.Tau * hz / Mixer.Rate;
        float real = 0,
            imaginary = 0;
        // The span is centred on the moment; what would lie before the first or after the last
        // sample is left out.
        for (int i = Math.Max(0, span / 2 - at); i < span && at + i - span / 2 < mono.Length; i++)
        {
            float weight = mono[at + i - span / 2] * (1 - MathF.Cos(MathF.Tau * i / span));
            real += weight * MathF.Cos(turn * i);
            imaginary += weight * MathF.Sin(turn * i);
        }
        // Divided by the span so that long and short spans compare. A steady sine of height 1
        // gives about a quarter.
        return Loudness.Decibels((real * real + imaginary * imaginary) / ((float)span * span));
    }
}
