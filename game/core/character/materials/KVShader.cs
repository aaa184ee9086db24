namespace Hemline;

public enum KVShaderType
{
    Transparent_Non,
    Transparent_Half,
    Transparent_All,
}

/// <summary>Turns materials into one of the toon kinds.</summary>
public static class KVShader
{
    public const string MainTexture = "_MainTex";

    /// <summary>All meshes that share the material change with it.</summary>
    public static void Set(ModelPart? pRender, KVShaderType type) =>
        pRender?.SharedMaterial.Kind = type switch
        {
            KVShaderType.Transparent_Non => "CUSTOM/Toon/Transparent",
            KVShaderType.Transparent_Half => "CUSTOM/Toon/Transparent (Queue Deferred)",
            KVShaderType.Transparent_All => "CUSTOM/Toon/Transparent_Cutout",
            _ => pRender.SharedMaterial.Kind,
        };
}
