/*
 * Keeps a fixed table from material names to drawing rules: shader, place in the order, blending,
 * depth, shadow and the default value of each property. The table is built once, when the type is
 * first used, and the private constructor keeps other code from adding kinds. Most entries are
 * written out in place, while the toon ones come from a helper that derives their flags from their
 * order. Lookups go through Of, which hands out the shared instances and falls back to "room" for
 * a name it doesn't know.
 */
using System.Numerics;

namespace Engine;

/// <summary>What the renderer must know to draw one kind of material.</summary>
sealed class MaterialKind
{
    /// <summary>The places in the order of drawing that <see cref="Material.Order"/> counts from.</summary>
    const int Solid = 2000,
        CutOut = 2450,
        SeeThrough = 3000;

    /// <summary>
    /// These must stay above the table: static fields are initialised in the order they are
    /// written, and the table, as well as Toon, reads white while it is being built. Placed below
    /// it, white would still be all zeros there.
    /// </summary>
    static readonly Vector4 white = Vector4.One,
        none = default;

    /// <summary>
    /// Keys are matched exactly, case included. A key need not equal its shader: "gloss" runs the
    /// "cloth" shader with another Way and a higher _Gloss, .32 instead of .03. A single number
    /// such as new(.05f) fills all four components.
    /// </summary>
    static readonly Dictionary<string, MaterialKind> all = new()
    {
        ["room"] = new("room")
        {
            Blends = true,
            Defaults =
            {
                ["_Color"] = white,
                ["_Scale"] = white,
                ["_Gloss"] = new(.05f),
                ["_Glow"] = none,
                ["_Cutoff"] = new(.01f),
                ["_Shadowless"] = none,
                ["_MainTex"] = white,
            },
        },
        ["flat"] = new("flat")
        {
            Blends = true,
            KeepsDepth = true,
            Defaults = { ["_Color"] = white, ["_MainTex"] = white },
        },
        ["skin"] = new("skin")
        {
            IsClosed = true,
            Order = Solid + 1,
            Defaults =
            {
                ["_Color"] = white,
                ["_ScalpColor"] = new(.35f, .22f, .15f, 1),
                ["_MainTex"] = white,
                ["_MaskTex"] = none,
                ["_MouthArea"] = new(0, 0, 1, 1),
                ["_MouthTex"] = none,
                ["_EyelineTex"] = none,
                ["_MixTex"] = none,
            },
        },
        ["cloth"] = new("cloth")
        {
            IsWoven = true,
            Order = Solid + 2,
            Defaults =
            {
                ["_Color"] = white,
                ["_TrimColor"] = white,
                ["_Weave"] = none,
                ["_Scale"] = white,
                ["_Gloss"] = new(.03f),
                ["_MainTex"] = white,
                ["_DetailTex"] = none,
                ["_DecalTex"] = none,
            },
        },
        ["gloss"] = new("cloth")
        {
            IsWoven = true,
            Order = Solid + 3,
            Way = Way.Glossy,
            Defaults =
            {
                ["_Color"] = white,
                ["_TrimColor"] = white,
                ["_Weave"] = none,
                ["_Scale"] = white,
                ["_Gloss"] = new(.32f),
                ["_MainTex"] = white,
                ["_DetailTex"] = none,
                ["_DecalTex"] = none,
            },
        },
        ["eye"] = new("eye")
        {
            Order = Solid + 4,
            Defaults =
            {
                ["_Color"] = white,
                ["_MainTex"] = white,
                ["_GlintTex"] = none,
            },
        },
        ["hair"] = new("hair")
        {
            Order = CutOut,
            Blends = true,
            HasSoftEnds = true,
            Defaults =
            {
                ["_Color"] = new(.42f, .25f, .16f, 1),
                ["_Gloss"] = new(.2f),
                ["_MainTex"] = white,
                ["_DyeTex"] = none,
                ["_Hue"] = none,
                ["_SaturMin"] = none,
                ["_SaturRatio"] = white,
                ["_SaturAdd"] = none,
                ["_LightMax"] = white,
                ["_LightRatio"] = white,
                ["_LightAdd"] = none,
            },
        },
        ["decal"] = new("decal")
        {
            Order = CutOut + 1,
            Blends = true,
            KeepsDepth = true,
            Defaults = { ["_Color"] = white, ["_MainTex"] = white },
        },
        ["glow"] = new("glow")
        {
            Order = SeeThrough,
            Blends = true,
            KeepsDepth = true,
            Defaults = { ["_Color"] = white, ["_MainTex"] = white },
        },
        ["toon"] = Toon(Solid),
        ["CUSTOM/Toon/Transparent"] = Toon(SeeThrough, "_ALPHABLEND_ON"),
        ["CUSTOM/Toon/Transparent (Queue Deferred)"] = Toon(SeeThrough + 100, "_ALPHABLEND_ON"),
        ["CUSTOM/Toon/Transparent_Cutout"] = Toon(CutOut, "_ALPHATEST_ON"),
    };

    /// <summary>
    /// Order, Way and the flags keep their property defaults unless an initialiser sets them, so
    /// "room" and "flat" stay at 2000.
    /// </summary>
    MaterialKind(string shader) => Shader = shader;

    /// <summary>The toon kinds share one shader, whose features are switched by keywords.</summary>
    static MaterialKind Toon(int order, string keyword = "")
    {
        // Both flags follow from the order: 3000 and 3100 blend and keep depth, and so cast no
        // shadow, while 2000 and 2450 do neither and cast one. A new toon kind with an order of
        // 3000 or more gets both flags without asking.
        var kind = new MaterialKind("toon")
        {
            Order = order,
            Keyword = keyword,
            Blends = order >= SeeThrough,
            KeepsDepth = order >= SeeThrough,
        };
        // Gives one value to each name in a list. Names must be parted by exactly one space, as a
        // second one would add a property with an empty name. A name given twice keeps the later
        // value.
        void Give(Vector4 value, string names)
        {
            foreach (string name in names.Split(' '))
                kind.Defaults[name] = value;
        }
        Give(white, "_MainTex _Color _ColorFactor _Scale _PropertyFactorTex _BottomTex _ToonCube");
        Give(white, "_SpecColor _ReflectCube _RimColor _LightPower _FogColor");
        Give(white, "_MixingFactor _SaturRatio _LightMax _LightRatio");
        // One number fills all four components, so these start as .5, .5, .5, .5, opacity
        // included.
        Give(new(.5f), "_Cutoff _Shininess _ReflectColor _WrapPower _Saturation _Lightness");
        Give(none, "_DecalTex1 _DecalTex2 _DecalTex3 _Hue _HueColor _SaturMin _SaturAdd _LightAdd");
        Give(new(3), "_RimPower");
        // The usual colour of a flat normal map: stretched from 0..1 to -1..1, it becomes 0, 0, 1,
        // which points straight out of the surface.
        Give(new(.5f, .5f, 1, 1), "_BumpMap");
        return kind;
    }

    public string Shader { get; }
    public Way Way { get; init; }
    /// <summary>
    /// Kinds one apart, such as "skin" at 2001 and "cloth" at 2002, have distinct places within the
    /// same group.
    /// </summary>
    public int Order { get; init; } = Solid;

    /// <summary>The keyword that every material of this kind has, if any.</summary>
    public string Keyword { get; init; } = "";
    /// <summary>
    /// Can't be told from Order: "room" and "flat" blend at 2000, and "hair" at 2450.
    /// </summary>
    public bool Blends { get; init; }

    /// <summary>Lies on other things, so it hides nothing itself.</summary>
    public bool KeepsDepth { get; init; }

    /// <summary>
    /// Derived, so a kind can't hide nothing and still cast a shadow: "flat", "decal" and "glow"
    /// cast none.
    /// </summary>
    public bool CastsShadow => !KeepsDepth;

    /// <summary>Its picture is a fine weave.</summary>
    public bool IsWoven { get; init; }

    /// <summary>Nobody sees it from inside, so what looks away is left out: that spares a processor a tenth of a dressed figure.</summary>
    public bool IsClosed { get; init; }

    /// <summary>Its strands thin out, and what lies behind them shows through.</summary>
    public bool HasSoftEnds { get; init; }

    /// <summary>Every property with its value when nobody sets one. A texture's is its plain colour.</summary>
    public Dictionary<string, Vector4> Defaults { get; } = new(StringComparer.Ordinal);

    /// <summary>
    /// An unknown or empty name gives the "room" kind instead of failing, so a misspelt one shows
    /// only in how the thing looks; null throws. The caller gets the shared instance, and writing
    /// to its Defaults would change them for everything of that kind.
    /// </summary>
    public static MaterialKind Of(string name) =>
        all.TryGetValue(name, out var kind) ? kind : all["room"];
}
