using SkiaSharp;

namespace Hemline;

/// <summary>The two halves of a fitting room's curtain. Drawn aside, their folds gather; together they hide the whole window.</summary>
public sealed class Drape : Graphic
{
    const float Cloth = 1000, // a half, in its own measure
        Gathered = .5f,
        Hem = 58,
        Stitch = 12,
        Gap = 9,
        Rail = 130, // lengths of the shadows under the rail and beside the cloth
        Cast = 34;

    /// <summary>How wide each fold is: sewn by hand, no two are alike.</summary>
    static readonly float[] folds = [1.15f, .8f, 1.3f, .95f, 1.2f, .75f, 1.1f];

    SKShader? cloth,
        rail,
        cast;

    /// <summary>At 0 both halves hang beside the window, at 1 they meet in its middle.</summary>
    public float Closed;

    /// <summary>Colour of the hem's stitches.</summary>
    public SKColor Thread = SKColors.Gold;

    /// <summary>Colour of what the rail and the cloth throw.</summary>
    public SKColor Shadow = SKColors.Black;

    protected override void Paint(Painter p, float width, float height)
    {
        if (Closed <= 0)
            return;
        cloth ??= Folds();
        rail ??= Fall(new(0, Rail), .26f);
        cast ??= Fall(new(Cast, 0), .3f);
        for (int side = 0; side < 2; side++)
        {
            p.Canvas.Save();
            if (side == 1)
                p.Canvas.Scale(-1, 1, width / 2, 0);
            Half(p, width / 2, height);
            p.Canvas.Restore();
        }
    }

    void Half(Painter p, float reach, float height)
    {
        float edge = reach * Closed,
            wide = reach * (Gathered + (1 - Gathered) * Closed);
        p.Canvas.Translate(edge, 0);
        if (Closed < 1)
            p.Fill(cast!, Cast, height);
        p.Canvas.Scale(wide / Cloth, 1);
        p.Canvas.Translate(-Cloth, 0);
        p.Fill(cloth!, Cloth + 1, height); // without a gap where they meet
        p.Fill(rail!, Cloth + 1, Rail);
        p.Canvas.DrawRect(0, height - Hem, Cloth + 1, 1.5f, p.Fill(Shadow.Fade(.3f)));
        var thread = p.Line(Thread, 3, SKStrokeCap.Butt);
        for (float x = Gap / 2; x < Cloth; x += Stitch + Gap)
            p.Canvas.DrawLine(x, height - Hem + 9, x + Stitch, height - Hem + 9, thread);
    }

    /// <summary>Each fold has a bright crest, and a shadow where the next one begins.</summary>
    SKShader Folds()
    {
        var colours = new List<SKColor>();
        var places = new List<float>();
        float at = 0,
            all = folds.Sum();
        void Stop(float place, SKColor colour)
        {
            places.Add((at + place) / all);
            colours.Add(colour);
        }
        foreach (float fold in folds)
        {
            Stop(0, Colour.Darker(.2f));
            Stop(fold * .16f, Colour.Darker(.05f));
            Stop(fold * .42f, Colour.Mix(SKColors.White, .42f));
            Stop(fold * .7f, Colour.Mix(SKColors.White, .1f));
            Stop(fold * .97f, Colour.Darker(.13f));
            at += fold;
        }
        Stop(0, Colour.Darker(.13f));
        return SKShader.CreateLinearGradient(
            new(0, 0),
            new(Cloth, 0),
            [.. colours],
            [.. places],
            SKShaderTileMode.Clamp
        );
    }

    SKShader Fall(SKPoint to, float strength) =>
        SKShader.CreateLinearGradient(
            default,
            to,
            [Shadow.Fade(strength), Shadow.Fade(0)],
            SKShaderTileMode.Clamp
        );

    protected override void OnDestroyed()
    {
        cloth?.Dispose();
        rail?.Dispose();
        cast?.Dispose();
    }
}
