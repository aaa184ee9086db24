/*
 * Catalogues the optional features of the toon shader and puts a material into a rendering mode.
 * Each property group ties its keywords to the properties that matter while they are on, and
 * answers through GetEnabledSubNames for a given material. SetupMaterialWithRenderingMode turns
 * one mode into a tag, blend factors, depth writing, keywords and a drawing order, which have to
 * agree with one another. The two meet in the alpha test keyword: Cutout switches it on, and
 * AlphaTestPropertyGroup then reports the cutoff property.
 */
namespace Hemline;

public enum ZQShaderRenderingMode
{
    Opaque,
    /// <summary>
    /// Overwrites and writes depth just as Opaque does, but with the alpha test on and a later
    /// place in the order.
    /// </summary>
    Cutout,
    Transparent,
}

public enum ZQShaderDiscolorMode
{
    None,
    HslBlend,
    HueReplace,
}

/// <summary>Sets toon materials up: how they cover what lies behind them, and which features they have.</summary>
public static partial class ZQShaderUtil
{
    const string RenderType = "RenderType";

    /// <summary>The blend factors, by the numbers that materials keep.</summary>
    const int Zero = 0,
        One = 1,
        SrcAlpha = 5,
        OneMinusSrcAlpha = 10;

    /// <summary>
    /// Fog has no properties of its own, so its group answers null even while fog is on; only the
    /// keyword tells the two apart.
    /// </summary>
    public static readonly ZQTogglePropertyGroup AlphaTestPropertyGroup =
            new("", KEYWORD_ALPHA_TEST_ON, [PROPERTY_CUTOFF]),
        SpecularPropertyGroup =
            new(PROPERTY_SPECULAR, KEYWORD_SPECULAR_ON, [PROPERTY_SPEC_COLOR, PROPERTY_SHININESS]),
        ReflectionPropertyGroup =
            new(
                PROPERTY_REFLECTION,
                KEYWORD_REFLECTION_ON,
                [PROPERTY_REFLECT_COLOR, PROPERTY_REFLECT_CUBE]
            ),
        RimWrapPropertyGroup =
            new(
                PROPERTY_RIM_WRAP,
                KEYWORD_RIM_WRAP_ON,
                [PROPERTY_RIM_COLOR, PROPERTY_RIM_POWER, PROPERTY_WRAP_POWER, PROPERTY_LIGHT_POWER]
            ),
        NormalmapPropertyGroup =
            new(PROPERTY_NORMALMAP, KEYWORD_NORMALMAP_ON, [PROPERTY_NORMAL_BUMP_MAP]),
        ToonmapPropertyGroup = new(PROPERTY_TOONMAP, KEYWORD_TOONMAP_ON, [PROPERTY_TOONMAP_CUBE]),
        BottomLayerPropertyGroup =
            new(PROPERTY_BOTTOM_LAYER, KEYWORD_BOTTOM_LAYER_ON, [PROPERTY_BOTTOM_TEX]),
        FogPropertyGroup = new(PROPERTY_FOG, KEYWORD_FOG_ON, null);

    /// <summary>
    /// The order counts, since the decal variants below take the first two, four or all six names.
    /// Static fields are also initialised from top to bottom, so this array has to stand above the
    /// group that slices it.
    /// </summary>
    static readonly string[] decals =
    [
        PROPERTY_DECAL_TEX1,
        PROPERTY_DECAL_TEX1_UV2,
        PROPERTY_DECAL_TEX2,
        PROPERTY_DECAL_TEX2_UV2,
        PROPERTY_DECAL_TEX3,
        PROPERTY_DECAL_TEX3_UV2,
    ];

    /// <summary>
    /// The order of the entries decides when a material has several of these keywords: with both
    /// discolour keywords on, the HSL properties are the answer.
    /// </summary>
    public static readonly ZQKeywordPropertyGroup DiscolorPropertyGroup =
            new(
                PROPERTY_DISCOLOR,
                new()
                {
                    [KEYWORD_DISCOLOR_HSL_BLEND] =
                    [
                        PROPERTY_HUE,
                        PROPERTY_SATURATION,
                        PROPERTY_LIGHTNESS,
                        PROPERTY_MIXING_FACTOR,
                    ],
                    [KEYWORD_DISCOLOR_HUE_REPLACE] =
                    [
                        PROPERTY_HUE_COLOR,
                        PROPERTY_SATUR_MIN,
                        PROPERTY_SATUR_RATIO,
                        PROPERTY_SATUR_ADD,
                        PROPERTY_LIGHT_MAX,
                        PROPERTY_LIGHT_RATIO,
                        PROPERTY_LIGHT_ADD,
                    ],
                }
            ),
        DecalLayerPropertyGroup =
            new(
                PROPERTY_DECAL_LAYER,
                new()
                {
                    [KEYWORD_DECAL_LAYER_1] = decals[..2],
                    [KEYWORD_DECAL_LAYER_2] = decals[..4],
                    [KEYWORD_DECAL_LAYER_3] = decals,
                }
            );

    /// <param name="renderQueue">Below 0, the mode's own.</param>
    public static void SetupMaterialWithRenderingMode(
        Material material,
        ZQShaderRenderingMode renderingMode,
        int renderQueue
    )
    {
        bool blends = renderingMode == ZQShaderRenderingMode.Transparent;
        var (tag, queue) = renderingMode switch
        {
            ZQShaderRenderingMode.Transparent => ("Transparent", (int)RenderQueue.Transparent),
            ZQShaderRenderingMode.Cutout => ("TransparentCutout", (int)RenderQueue.AlphaTest),
            _ => ("", -1),
        };
        // A material may come from another mode, so a tag left over from that has to go.
        if (tag == "")
            material.Tags.Remove(RenderType);
        else
            material.Tags[RenderType] = tag;
        // At an alpha of .25 a blending material adds a quarter of its own colour to three
        // quarters of what lies behind. One and Zero simply overwrite.
        material.Set("_SrcBlend", blends ? SrcAlpha : One);
        material.Set("_DstBlend", blends ? OneMinusSrcAlpha : Zero);
        // A blended surface that wrote depth would hide things behind it that are drawn later.
        material.Set("_ZWrite", blends ? 0f : 1f);
        material.SetKeyword(KEYWORD_ALPHA_TEST_ON, renderingMode == ZQShaderRenderingMode.Cutout);
        material.SetKeyword(KEYWORD_ALPHA_BLEND_ON, blends);
        // An order of 0 counts as given. With -1, Cutout gets 2450 and Transparent 3000.
        material.Order = renderQueue >= 0 ? renderQueue : queue;
    }
}
