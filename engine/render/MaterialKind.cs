using System.Numerics;

namespace Engine;

/// <summary>What the renderer must know to draw one kind of material.</summary>
sealed class MaterialKind
{
    static readonly Vector4 white = Vector4.One,
        none = default;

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
            Order = 1,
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
            Order = 2,
            Defaults =
            {
                ["_Color"] = white,
                ["_TrimColor"] = white,
                ["_Scale"] = white,
                ["_Gloss"] = new(.03f),
                ["_MainTex"] = white,
                ["_DetailTex"] = none,
                ["_DecalTex"] = none,
            },
        },
        ["gloss"] = new("cloth")
        {
            Order = 3,
            Way = Way.Glossy,
            Defaults =
            {
                ["_Color"] = white,
                ["_TrimColor"] = white,
                ["_Scale"] = white,
                ["_Gloss"] = new(.32f),
                ["_MainTex"] = white,
                ["_DetailTex"] = none,
                ["_DecalTex"] = none,
            },
        },
        ["eye"] = new("eye")
        {
            Order = 4,
            Defaults =
            {
                ["_Color"] = white,
                ["_MainTex"] = white,
                ["_GlintTex"] = none,
            },
        },
        ["hair"] = new("hair")
        {
            Order = 5,
            Blends = true,
            Defaults =
            {
                ["_Color"] = new(.42f, .25f, .16f, 1),
                ["_Gloss"] = new(.2f),
                ["_MainTex"] = white,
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
            Order = 6,
            Blends = true,
            KeepsDepth = true,
            Defaults = { ["_Color"] = white, ["_MainTex"] = white },
        },
        ["glow"] = new("glow")
        {
            Order = 7,
            Blends = true,
            KeepsDepth = true,
            Defaults = { ["_Color"] = white, ["_MainTex"] = white },
        },
    };

    MaterialKind(string shader) => Shader = shader;

    public string Shader { get; }
    public Way Way { get; init; }
    public int Order { get; init; }
    public bool Blends { get; init; }

    /// <summary>Lies on other things, so it hides nothing itself.</summary>
    public bool KeepsDepth { get; init; }

    public bool CastsShadow => !KeepsDepth;

    /// <summary>Every property with its value when nobody sets one. A texture's is its plain colour.</summary>
    public Dictionary<string, Vector4> Defaults { get; } = new(StringComparer.Ordinal);

    public static MaterialKind Of(string name) =>
        all.TryGetValue(name, out var kind) ? kind : all["room"];
}
