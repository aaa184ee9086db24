using System.Numerics;

namespace Hemline.Spare;

public enum KivoMakeupCategory
{
    None,
    Eyebrow,
    Eyecolor,
    Eyelash,
    Eyeline,
    Eyeshadow,
    Lipgloss,
    Lipstick,
    Cheek,
    Painting,
    ForeheadPainting,
    Grease,
}

/// <summary>The textures of a face that make-up goes onto.</summary>
public enum KivoMakeupPaintLayer
{
    Head,
    Head_Layer1,
    Head_Layer2,
    Head_Layer3,
    EyeLash,
    EyeBrow,
    Eye,
    EyeLine,
}

public enum KivoMakeupPaintType
{
    ChangeTexture,
    PaintTexture,
}

/// <summary>Says how a category gets onto the face.</summary>
public class KivoMakeupCategoryPaintData(KivoMakeupPaintType type)
{
    public readonly KivoMakeupPaintType paintType = type;
}

/// <summary>A touch swaps the whole texture.</summary>
public sealed class KivoMakeupCategoryPaintData_ChangeTexture()
    : KivoMakeupCategoryPaintData(KivoMakeupPaintType.ChangeTexture);

/// <summary>A brush lays the item's pattern down.</summary>
public sealed class KivoMakeupCategoryPaintData_PaintTexture()
    : KivoMakeupCategoryPaintData(KivoMakeupPaintType.PaintTexture)
{
    /// <summary>Without a mask the whole texture takes paint.</summary>
    public string paintMaskPath = "";
    public string paintBrushPath = "";

    /// <summary>In pixels of the painted texture.</summary>
    public Vector2 BrushSize;
    public int paintLayerId;
    public bool paintBlendColor;
    public bool faceToCameraWhenPaint;
}

/// <summary>One kind of make-up. Its pictures and its cell are for the screen that lists it.</summary>
public sealed class KivoMakeupCategoryData
{
    public KivoMakeupCategory Category;
    public string m_IconNormalPath = "",
        m_IconSelectedPath = "",
        m_ItemTemplatePath = "";
    public KivoMakeupCategoryPaintData PaintData = new KivoMakeupCategoryPaintData_ChangeTexture();
    public KivoMakeupPaintLayer PaintLayer;
}

/// <summary>One shade of a category. Its texture takes the layer's place, or is the brush's pattern.</summary>
public sealed class KivoMakeupItemData
{
    public int m_Index;
    public KivoMakeupCategory Category;
    public string[] m_IconPaths = [];
    public string m_TexturePath = "";
}

/// <summary>The make-up that a scene offers. A scene with a <see cref="KivoMakeupControl"/> binds its own.</summary>
public interface IKivoMakeupData
{
    List<KivoMakeupCategoryData> GetCategoryList();
    KivoMakeupCategoryData? GetCategoryData(KivoMakeupCategory category);
    List<KivoMakeupItemData> GetItemList(KivoMakeupCategory category);

    /// <summary>The texture's property in the layer's material; empty for the main texture.</summary>
    string GetMaterialProperty(KivoMakeupPaintLayer layer);
}
