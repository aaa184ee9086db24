using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Something that plays for a while: an effect ends when all such parts of it have.</summary>
public interface IEffect
{
    /// <summary>Seconds until nothing new comes.</summary>
    float Duration { get; }
    bool Loops { get; }

    /// <summary>Nothing new comes; what is there fades.</summary>
    void Stop();
}

/// <summary>Small things that burst or drizzle out of the node: stars, confetti, threads.</summary>
public sealed class Sparkles : Graphic, IEffect
{
    struct Spark
    {
        public Vector2 Position,
            Speed;
        public float Age,
            Life,
            Size,
            Turn,
            Spin;
        public int Look;
    }

    const float Step = 4; // of sizes: pictures are drawn for each size once, then kept

    // Dice of its own: looks must not change what the game throws.
    readonly Random dice = new(7);
    readonly List<Spark> sparks = [];
    float played,
        owed;
    bool stopped;

    /// <summary>One of them each; discs without any.</summary>
    public List<Picture> Pictures = [];

    /// <summary>Scraps of cloth that flutter, instead of discs.</summary>
    public bool Scraps;
    public List<SKColor> Colours = [SKColors.White];

    /// <summary>How many come at once, and in each second after that.</summary>
    public int Burst;
    public float Rate;

    public float Duration { get; set; } = .5f;
    public bool Loops { get; set; }

    /// <summary>Shortest and longest, slowest and fastest, smallest and largest.</summary>
    public Vector2 Life = new(.5f, .9f),
        Speed = new(120, 320),
        Size = new(14, 26);

    /// <summary>Degrees: where they fly to, counted from the right upwards, and how far that spreads.</summary>
    public float Way = 90,
        Spread = 360;

    /// <summary>Degrees that they may lean, and turn in a second. Hearts and coins look wrong on their heads.</summary>
    public float Tilt = 360;

    /// <summary>How far from the middle they begin.</summary>
    public float Radius;

    /// <summary>Canvas units in a second, each second: what pulls them down, and the part of their speed that the air takes.</summary>
    public float Weight,
        Drag = 2;

    public Sparkles() => Touch = false;

    public void Stop() => stopped = true;

    protected override void OnEnabled()
    {
        sparks.Clear();
        played = 0;
        owed = Burst;
        stopped = false;
    }

    protected override void OnUpdate()
    {
        float seconds = World.Delta;
        played += seconds;
        if (!stopped && (Loops || played <= Duration))
            owed += Rate * seconds;
        for (; owed >= 1; owed--)
            sparks.Add(Make());
        for (int i = sparks.Count - 1; i >= 0; i--)
        {
            var spark = sparks[i];
            spark.Age += seconds;
            spark.Speed *= 1 - MathF.Min(1, Drag * seconds);
            spark.Speed.Y -= Weight * seconds;
            spark.Position += spark.Speed * seconds;
            spark.Turn += spark.Spin * seconds;
            sparks[i] = spark;
            if (spark.Age >= spark.Life)
                sparks.RemoveAt(i);
        }
    }

    Spark Make()
    {
        float angle = (Way + (dice.NextSingle() - .5f) * Spread) * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(angle);
        return new()
        {
            Position = new Vector2(cos, sin) * Radius,
            Speed = new Vector2(cos, sin) * Between(Speed),
            Life = Between(Life),
            Size = Between(Size),
            Turn = (dice.NextSingle() - .5f) * Tilt,
            Spin = (dice.NextSingle() - .5f) * Tilt,
            Look = dice.Next(1024),
        };
    }

    float Between(Vector2 ends) => ends.X + (ends.Y - ends.X) * dice.NextSingle();

    protected override void Paint(Painter p, float width, float height)
    {
        foreach (var spark in sparks)
        {
            float left = 1 - spark.Age / spark.Life,
                size =
                    Step
                    * MathF.Round(
                        spark.Size * MathF.Min(1, spark.Age / .08f) * (.4f + .6f * left) / Step
                    );
            var colour = Colours[spark.Look % Colours.Count];
            colour = colour.WithAlpha((byte)(colour.Alpha * MathF.Min(1, left * 2)));
            p.Canvas.Save();
            p.Canvas.Translate(width / 2 + spark.Position.X, height / 2 - spark.Position.Y);
            p.Canvas.RotateDegrees(spark.Turn);
            if (Scraps)
            {
                float flutter = size * MathF.Abs(MathF.Cos(spark.Age * 7 + spark.Look));
                p.Canvas.DrawRect(-flutter / 2, -size * .35f, flutter, size * .7f, p.Fill(colour));
            }
            else if (Pictures.Count == 0)
                p.Canvas.DrawCircle(0, 0, size / 2, p.Fill(colour));
            else
                p.Draw(
                    Pictures[spark.Look % Pictures.Count],
                    SKRect.Create(-size / 2, -size / 2, size, size),
                    colour
                );
            p.Canvas.Restore();
        }
    }
}
