/*
 * Turns what is known about one dot of a surface into the colour to show. Of picks a shading
 * method by the look's Finish; these add up light in linear values, which Linear makes from
 * texture and tint colours, and Shown brings the sum back to the screen's scale. The vertex colour
 * steers the shading: X is how open a place is to the light around it, and for skin and cloth Y
 * and Z choose between colours. Nothing is stored between calls.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>What a dot of a surface knows when it is lit.</summary>
struct Dot
{
    public Vector3 Place,
        Normal,
        Tangent,
        ToEye;
    public Vector2 Uv,
        Uv2;
    public Vector4 Colour;
    /// <summary>
    /// Shadow counts the window light that arrives: 1 is unshadowed, 0 fully shadowed.
    /// </summary>
    public float Level,
        Shadow;
    public bool Back;
}

/// <summary>The light that flatters skin and cloth: a warm window from the upper left, cool fill from the right, a rim from behind.</summary>
static class Light
{
    public static readonly Vector3 Window = Vector3.Normalize(new(-0.42f, 0.78f, 0.80f));
    static readonly Vector3 key = new Vector3(1.0f, 0.955f, 0.90f) * 0.92f;
    static readonly Vector3 sky = new(0.50f, 0.50f, 0.56f);
    static readonly Vector3 ground = new(0.42f, 0.34f, 0.33f);
    static readonly Vector3 fill = new(0.17f, 0.18f, 0.23f);
    static readonly Vector3 rim = new(0.42f, 0.38f, 0.38f);

    /// <summary>The dot's colour as shown, and its opacity.</summary>
    public static Vector4 Of(in Dot dot, Look look)
    {
        // Only Decal changes this; the other finishes are opaque.
        float opacity = 1;
        var colour = look.Finish switch
        {
            Finish.Skin => Skin(dot, look),
            Finish.Hair => Hair(dot, look),
            Finish.Eye => Eye(dot, look),
            Finish.Decal => Decal(dot, look, out opacity),
            _ => Cloth(dot, look),
        };
        return new(Shown(colour), opacity);
    }

    static Vector3 Skin(in Dot dot, Look look)
    {
        var skin = Texel(look.Colour, dot.Uv, dot.Level);
        // Without a mask each channel is 0: no extra gloss, nothing unlit, and shadows at full
        // strength.
        var mask = look.Detail?.At(dot.Uv, dot.Level) ?? default;
        var unlit = Linear(Rgb(skin));
        var albedo = unlit * Linear(look.Tint);
        // A vertex green of 0 makes the skin darker and redder; a blue of 0 then replaces it with
        // the scalp's colour.
        albedo = Vector3.Lerp(albedo * new Vector3(1.05f, 0.80f, 0.76f), albedo, dot.Colour.Y);
        albedo = Vector3.Lerp(Linear(look.HairColour) * 0.6f, albedo, dot.Colour.Z);
        // The mask's blue lifts shadows only on the side facing the window: at 1, a shadow of 0
        // becomes 0.85. Dots turned away keep theirs.
        float nl = Vector3.Dot(dot.Normal, Window),
            open = Mix(dot.Colour.X, 1, mask.Z * 0.55f),
            shadow = Mix(dot.Shadow, 1, nl > 0 ? mask.Z * 0.85f : 0);
        // Light wanders under the skin: red comes out furthest from where it went in.
        var soft = new Vector3(0.38f, 0.38f * 0.62f, 0.38f * 0.52f);
        // Where the light just grazes (nl = 0), red still gets 0.38 / 1.38 = 0.28 but blue only
        // 0.14, which leaves a warm band at the edge of the shade.
        var direct =
            Vector3.Clamp((new Vector3(nl) + soft) / 1.38f, Vector3.Zero, Vector3.One)
            * Vector3.Lerp(new(0.70f, 0.50f, 0.45f), Vector3.One, shadow);
        var hollow = Vector3.Lerp(
            new(open * 0.9f + 0.1f),
            Vector3.One,
            new Vector3(0.22f, 0.04f, 0)
        );
        var lit =
            albedo
            * (key * direct + Around(dot.Normal) * hollow * new Vector3(1.10f, 0.97f, 0.90f));
        float nv = Max(Vector3.Dot(dot.Normal, dot.ToEye), 0);
        lit += albedo * (Pow(1 - nv, 3.5f) * 0.30f * Mix(0.5f, 1, shadow) * open);
        float nh = Half(dot);
        lit += key * ((Pow(nh, 26) * 0.055f + Pow(nh, 90) * 0.35f * mask.X) * shadow);
        // Starts from the untinted texture, so the parts the mask's green marks keep their painted
        // colour. At most three quarters of it replaces the lit result.
        var flat = unlit * (0.80f + 0.34f * Clamp(nl * 0.6f + 0.4f) * Mix(0.75f, 1, shadow));
        return Vector3.Lerp(lit, flat, mask.Y * 0.75f);
    }

    static Vector3 Cloth(in Dot dot, Look look)
    {
        var albedo = Linear(Rgb(Texel(look.Colour, dot.Uv, dot.Level))) * Linear(look.Tint);
        // Weave times brightness is 1 for cloth of average brightness, so only the threads'
        // deviation remains: brightness 0.3 with Weave 4 gives 1.2. The limits keep dark or bright
        // spots from spoiling the trim.
        float weave =
            look.Weave > 0
                ? Math.Clamp(Vector3.Dot(albedo, new(0.3f, 0.59f, 0.11f)) * look.Weave, 0.7f, 1.3f)
                : 1;
        albedo = Vector3.Lerp(
            Linear(look.Trim) * Mix(weave, 1, dot.Colour.Z),
            albedo,
            dot.Colour.Y
        );
        float ridge = 0f;
        if (look.Detail?.At(dot.Uv2, 0) is { W: > 0 } detail)
        {
            // Doubling makes mid grey 1, which changes nothing; the detail's alpha fades the
            // drawing in.
            var drawn = Vector3.Lerp(Vector3.One, Rgb(detail) * 2, detail.W);
            // The sides of a pale fold light each other, with the sky's cool light; the shadow below an edge is painted black, and nothing lights it.
            var thrown = Vector3.Clamp(
                Vector3.One - drawn,
                Vector3.Zero,
                Rgb(detail) * (detail.W * 2.5f)
            );
            // Dividing stands for light thrown back and forth in the fold. White cloth under a
            // detail of 0.4 has drawn 0.8 and thrown 0.2, so red rises to 0.8 / 0.896 = 0.89 and
            // blue to 0.98. Black detail limits thrown to 0 and stays dark.
            albedo *= drawn / (Vector3.One - albedo * new Vector3(0.52f, 0.76f, 0.91f) * thrown);
            // Only detail brighter than mid grey counts as a ridge, and squaring it keeps faint
            // ones faint: 0.5 becomes 0.06.
            ridge = Max(0, detail.W * (detail.Y * 2 - 1));
            ridge *= ridge * 0.24f;
        }

        albedo = dot.Back
            ? albedo * Mix(0.90f, 0.45f, dot.Colour.Z) + new Vector3(0.015f)
            : albedo * 0.9f;
        // The light reaches a little past the edge, until nl is -0.16, and even full shadow leaves
        // a tenth of it.
        float nl = Vector3.Dot(dot.Normal, Window),
            open = dot.Colour.X,
            direct = Clamp((nl + 0.16f) / 1.16f) * Mix(0.10f, 1, dot.Shadow) * 1.06f;
        var lit = albedo * (key * direct + Around(dot.Normal) * (0.82f * (open * 0.9f + 0.1f)));
        float edge = dot.Back ? 0 : Pow(1 - Max(Vector3.Dot(dot.Normal, dot.ToEye), 0), 3);
        lit += (albedo * 0.5f + new Vector3(0.15f)) * (edge * 0.35f * open);
        lit += key * (ridge * direct);
        bool gloss = look.Finish == Finish.Gloss;
        if (!dot.Back)
            lit += key * (Pow(Half(dot), gloss ? 70 : 14) * look.Shine * dot.Shadow);
        return gloss ? lit + sky * (edge * 0.25f) : lit;
    }

    /// <summary>Two strand lights: a whitish one, and a broader one in the hair's own colour. The game's hair shader does the same.</summary>
    static Vector3 Hair(in Dot dot, Look look)
    {
        var strand = Texel(look.Colour, dot.Uv, dot.Level);
        float fair = Vector3.Dot(Linear(look.Tint), new(0.3f, 0.59f, 0.11f));
        // The normal is turned towards the viewer on back faces, and 70% of the tangent's part
        // along it is removed so that strands follow the surface.
        Vector3 n = dot.Back ? -dot.Normal : dot.Normal,
            own = Linear(look.Tint) / (1 + 0.6f * fair),
            along = Vector3.Normalize(dot.Tangent - n * (Vector3.Dot(dot.Tangent, n) * 0.7f)),
            h = Vector3.Normalize(Window + dot.ToEye);
        // The texture's green tips each strand's highlight to and fro around 0.5, which breaks up
        // an even band. The two highlights lean opposite ways on steep strands, so they lie apart;
        // on level ones that lean vanishes.
        float shift = strand.Y - 0.5f,
            nl = Vector3.Dot(n, Window),
            outside = Smooth(-0.75f, 0, Vector3.Dot(n, dot.ToEye)),
            open = dot.Colour.X * Mix(0.85f, 1, outside),
            tone = Max(0.94f + (strand.X - 0.46f) * (1.2f + 0.3f * fair), 0.3f),
            steep = Min(2 * Abs(along.Y), 1),
            first = Across(along + n * (0.10f * steep + shift * 0.55f), h, 110),
            second = Across(along + n * (-0.16f * steep + shift * 0.65f), h, 28);
        float direct = Math.Clamp(nl * 0.62f + 0.38f, 0.2f, 1) * Mix(0.28f, 1, dot.Shadow);
        // A strand pointing straight at the window gets 0.55 of the light, one lying across it
        // all.
        direct *= 0.55f + 0.45f * Across(along, Window, 1);
        var deep = new Vector3(0.75f) + 0.25f * Vector3.SquareRoot(own);
        var albedo = own * tone * Vector3.Lerp(deep, Vector3.One, Min(tone * open, 1));
        // Holds both highlights back where the window, a shadow or the hair itself hides them;
        // albedo light is not cut by it.
        float seen = Smooth(-0.15f, 0.45f, nl) * Mix(0.15f, 1, dot.Shadow) * open * outside;
        var lit = albedo * (key * (direct * open) + Around(n) * (open * 0.85f + 0.05f));
        // the pale light would lie on black hair like dust
        float white = Mix(0.03f, 0.30f, Smooth(0, 0.16f, fair));
        var pale = Vector3.Lerp(own * 1.5f, new(1, 0.93f, 0.85f), white) * (first * 0.36f);
        var tinted =
            (own * 1.6f + new Vector3(0.07f * white)) * (second * 0.42f * (0.35f + strand.Z));
        lit += (pale + tinted) * key * (seen * look.Shine * 5);
        lit += albedo * (Pow(1 - Abs(Vector3.Dot(n, dot.ToEye)), 3) * 0.5f * open);
        // Takes a tenth of the colour out towards grey of the same brightness.
        return Vector3.Lerp(new(Vector3.Dot(lit, new(0.3f, 0.59f, 0.11f))), lit, 0.90f);
    }

    static Vector3 Eye(in Dot dot, Look look)
    {
        var ball = Linear(Rgb(Texel(look.Colour, dot.Uv, dot.Level)));
        var glint = look.Detail is null ? default : Rgb(look.Detail.At(dot.Uv2, dot.Level));
        float nl = Vector3.Dot(dot.Normal, Window),
            open = dot.Colour.X;
        var lid = Vector3.Lerp(new(0.62f, 0.46f, 0.46f), Vector3.One, open);
        // The glint is added after the lid's shade and the window's light, so it stays bright in
        // shadow and only dims to 0.55 where the eye is closed in.
        return ball * (0.66f + 0.40f * Clamp(nl * 0.5f + 0.5f) * Mix(0.80f, 1, dot.Shadow)) * lid
            + glint * (1.1f * Mix(0.55f, 1, open));
    }

    static Vector3 Decal(in Dot dot, Look look, out float opacity)
    {
        var texel = Texel(look.Colour, dot.Uv, dot.Level);
        opacity = texel.W;
        float nl = Vector3.Dot(dot.Normal, Window);
        return Linear(Rgb(texel))
            * Linear(look.Tint)
            * (0.55f + 0.5f * Clamp(nl * 0.5f + 0.5f) * Mix(0.6f, 1, dot.Shadow));
    }

    /// <summary>
    /// Light from all round, which no shadow cuts: ground colour for a normal pointing down, sky
    /// for one pointing up, plus the fill and the rim, each reaching past the edge of its own side.
    /// </summary>
    static Vector3 Around(Vector3 n) =>
        Vector3.Lerp(ground, sky, n.Y * 0.5f + 0.5f)
        + fill * Clamp(Vector3.Dot(n, new(0.78f, 0.20f, 0.59f)) * 0.6f + 0.4f)
        + rim * Clamp(Vector3.Dot(n, new(-0.35f, 0.35f, -0.87f)) * 0.8f + 0.2f);

    static float Half(in Dot dot) =>
        Max(Vector3.Dot(dot.Normal, Vector3.Normalize(Window + dot.ToEye)), 0);

    /// <summary>
    /// The sine of the angle between strand and direction, raised to a power: 1 when they are
    /// square to each other, 0 when parallel. A higher power gives a narrower highlight. Max guards
    /// the root against rounding below 0.
    /// </summary>
    static float Across(Vector3 strand, Vector3 to, float power)
    {
        float along = Vector3.Dot(Vector3.Normalize(strand), to);
        return Pow(Sqrt(Max(1 - along * along, 0)), power);
    }

    /// <summary>
    /// A look without a texture counts as opaque white, so the tint alone gives the colour.
    /// </summary>
    static Vector4 Texel(Texels? texels, Vector2 uv, float level) =>
        texels?.At(uv, level) ?? Vector4.One;

    static Vector3 Rgb(Vector4 c) => new(c.X, c.Y, c.Z);

    static float Mix(float a, float b, float t) => a + (b - a) * t;

    static float Clamp(float v) => Math.Clamp(v, 0, 1);

    static float Smooth(float a, float b, float x)
    {
        // Needs a and b to differ, as it divides by their distance.
        x = Clamp((x - a) / (b - a));
        return x * x * (3 - 2 * x);
    }

    /// <summary>
    /// A cubic that stands in for the sRGB curve without a power: 0.5 becomes about 0.215, and 1
    /// stays 1.
    /// </summary>
    static Vector3 Linear(Vector3 c) =>
        c * (c * (c * 0.305306011f + new Vector3(0.682171111f)) + new Vector3(0.012522878f));

    /// <summary>A soft shoulder keeps the folds of white cloth; then back to the screen's scale.</summary>
    static Vector3 Shown(Vector3 c) => new(Shown(c.X), Shown(c.Y), Shown(c.Z));

    static float Shown(float c)
    {
        // The curve joins at 0.68 with the same slope, so no edge shows, and nears 1 without
        // passing it: 1 becomes about 0.88.
        if (c > 0.68f)
            c = 0.68f + 0.32f * (1 - Exp(-(c - 0.68f) / 0.32f));
        float a = Sqrt(Max(c, 0)),
            b = Sqrt(a);
        // Roots of c approximate the way back to sRGB; the factors add up to 1, so 1 stays 1.
        return Clamp(
            0.662002687f * a + 0.684122060f * b - 0.323583601f * Sqrt(b) - 0.022541147f * c
        );
    }
}
