/*
 * Checks the makeup paint kit, its brushes and the colour arithmetic behind them on small textures
 * and single values, without a running game. The painting tests get a kit on flat grey from Kit,
 * tap it at positions given as fractions of the canvas and read single pixels back. The others
 * call dyes, brush and conversions directly and compare the results with fixed numbers.
 */
using System.Numerics;
using SkiaSharp;

namespace Tests;

public sealed class PaintTests
{
    static readonly SKColor Grey = new(100, 100, 100);

    /// <summary>
    /// The mask is one pixel of the given alpha stretched to size, so a tap is an even square whose
    /// pixels can be predicted.
    /// </summary>
    static KivoMakeupPaintKit Kit(byte alpha, float size)
    {
        var kit = new KivoMakeupPaintKit(new("skin"), null, 100, 100, Grey)
        {
            CurrentBrush = new([alpha], 1, new Vector2(size), maxSpacing: new(size)),
            CurrentPattern = Plain(SKColors.Red),
            CurrentPaintMask = new(null),
        };
        kit.SetCurrentCanvasLayer(1);
        return kit;
    }

    static KivoMakeupPattern Plain(SKColor colour) =>
        new(KivoTexture.CreateColorTexture(1, 1, colour), KivoMakeupPattern.FillMode.BrushArea);

    [Fact]
    public void Hair_is_dyed_as_its_button_shows_and_no_two_colours_look_alike()
    {
        var colours = HairColorData.Instance;
        var dyed = colours.paintingDatas.ConvertAll(static dye =>
        {
            var hair = new Material("hair");
            // Dye indices count from 1, swatches from 0. The button below is found by the dye's
            // place in the list instead, so both orders have to agree.
            hair.Set("_Color", HairColorData.Instance.Swatches[dye.index - 1]);
            dye.Apply(hair);
            return hair.Shown.AsVector3();
        });
        Assert.All(
            dyed.Index(),
            one =>
            {
                var button = colours.Swatches[one.Index];
                var shown = new Vector3(button.Red, button.Green, button.Blue) / 255;
                Assert.InRange(Vector3.Distance(shown, one.Item), 0, .17f);
                // Only later dyes are compared, which measures each pair once.
                Assert.All(
                    dyed.Skip(one.Index + 1),
                    other => Assert.InRange(Vector3.Distance(one.Item, other), .05f, 2)
                );
            }
        );
    }

    /// <summary>
    /// A tap is 4 pixels wide. From x = 10 to 30 the row is 20 + 4 = 24 pixels long; from 10 to 40
    /// only two taps remain, 4 + 4 = 8.
    /// </summary>
    [Theory]
    [InlineData(.30f, 24)] // a stroke leaves no gaps
    [InlineData(.40f, 8)] // a jump leaves only its ends
    public void A_stroke_is_a_row_of_taps(float to, int painted)
    {
        var kit = Kit(255, 4);
        kit.Paint(new(.1f, .5f));
        kit.Paint(new(to, .5f));
        Assert.Equal(
            painted,
            Enumerable.Range(0, 100).Count(x => kit.TargetTexture![x, 50] == SKColors.Red)
        );
    }

    [Fact]
    public void Layers_fill_a_pixel_from_above_and_dry_paint_stays()
    {
        var kit = Kit(128, 10);
        var texture = kit.TargetMaterial!.Texture!;
        kit.Paint(default); // half of the tap lies outside
        // Red at 128 of 255 over grey 100 gives 100 + 155 × .502 = 177 and 100 × .498 = 49,
        // fractions dropped.
        Assert.Equal(
            (new SKColor(177, 49, 49), Grey, Grey),
            (texture[4, 4], texture[5, 5], texture[99, 99])
        );

        kit.SetCurrentCanvasLayer(0);
        kit.CurrentPattern = Plain(SKColors.Blue);
        kit.Paint(default);
        // Layer 1 keeps its 128 parts of red and the blue below gets the other 127, so no grey is
        // left.
        Assert.Equal(new SKColor(128, 0, 127), texture[0, 0]);

        kit.IsEraseMode = true;
        kit.Paint(default);
        kit.ApplyToTarget();
        kit.IsEraseMode = false;
        kit.Paint(default);
        // The reset drops the blue painted since ApplyToTarget, while the red that was there
        // before stays.
        kit.ResetCurrentLayer();
        Assert.Equal(new SKColor(177, 49, 49), texture[0, 0]);
    }

    [Theory]
    [InlineData(.5f, 4, 1)]
    [InlineData(64, 4, 8)]
    [InlineData(64, 100, 64)]
    public void Taps_lie_neither_too_close_nor_apart(float size, float wanted, float spacing) =>
        Assert.Equal(
            new(spacing),
            new KivoMakeupBrush(mask: null, new(size), maxSpacing: new(wanted)).PointMaxSpacing
        );

    /// <summary>
    /// Third row: the extremes are .6 and .2, so lightness is .4, saturation .4 / .8 = .5 and hue
    /// (2 + .2 / .4) / 6 = 5/12. In the last row the hue would be negative and wraps round to
    /// 11/12.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 1, .5f)]
    [InlineData(.3f, .3f, .3f, 0, 0, .3f)]
    [InlineData(.2f, .6f, .4f, 5f / 12, .5f, .4f)]
    [InlineData(.9f, .5f, .7f, 11f / 12, 2f / 3, .7f)]
    public void Colours_go_to_hue_saturation_and_lightness_and_back(
        float r,
        float g,
        float b,
        float h,
        float s,
        float l
    )
    {
        Assert.True(
            Vector3.Distance(new(h, s, l), KivoColorConvert.Rgb2Hsl(new(r, g, b, 1))) < 1e-5f
        );
        Assert.True(Vector4.Distance(new(r, g, b, 1), KivoColorConvert.Hsl2Rgb(h, s, l)) < 1e-5f);
    }

    [Fact]
    public void Grey_takes_a_hue_only_when_a_fix_lifts_its_saturation()
    {
        Vector4 grey = new(.5f, .5f, .5f, .4f);
        Assert.Equal(grey with { W = 1 }, KivoColorBlend.ReplaceHue(grey, 1f / 3));
        var dyed = KivoColorBlend.ReplaceHue(grey, 1f / 3, new(.2f, 1, .3f), new(.4f, 1, .5f));
        // This colour has hue 1/3, saturation 1 and lightness .85, so the two fixes raise the
        // lightness from .5 as well.
        Assert.True(Vector4.Distance(new(.7f, 1, .7f, 1), dyed) < 1e-5f);
    }
}
