namespace Hemline;

/// <summary>A brand's sign, and while it is out of reach what would open it.</summary>
public sealed class BrandFace : Component
{
    /// <summary>From here on no level opens a brand.</summary>
    const int Never = 999;

    [Bind]
    Image _mainImage = null!;

    [Bind]
    MBButtonLockState _lockState = null!;

    [Bind]
    Label m_TextShelfName = null!;

    public void Show(BrandBean brand, bool locked)
    {
        if (brand.ResName != "")
            KivoSprite.SetSprite(_mainImage, "shelt/shelt_" + brand.ResName);
        bool isNamed = locked && brand.lockLevel >= Never && brand.ShelfName != "";
        _lockState.SetLockLevel(brand.lockLevel.ToString());
        _lockState.Node.Active = locked && !isNamed;
        m_TextShelfName.Node.Parent!.Active = isNamed;
        if (isNamed)
            m_TextShelfName.Value = ShelfName(brand.ShelfName);
    }

    /// <summary>A word for a style, standing alone: some languages write it to be joined to a noun.</summary>
    public static string ShelfName(string key) => Language.Get(key).TrimEnd('-').ToSentence();
}
