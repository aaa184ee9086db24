namespace Hemline;

/// <summary>Shows up to three brands in its images, slightly fanned out.</summary>
public sealed class BrandFan : Component
{
    const float Tilt = 5;

    [Bind]
    List<Image> m_BrandImages = [];

    /// <summary>What stands before a brand's name in the name of its picture.</summary>
    public string Pictures = "catalogs/catalogs_";

    public void Show(List<int> brands)
    {
        foreach (var (i, image) in m_BrandImages.Index())
        {
            image.Node.Active = i < brands.Count;
            if (!image.Node.Active)
                continue;
            KivoSprite.SetSprite(
                image,
                Pictures + CatalogsDataExtension.GetBrandResName(brands[i])
            );
            image.Called = CatalogsDataExtension.GetBrandShowName(brands[i]);
            image.Node.Turn.Z = Tilt * ((brands.Count - 1) / 2f - i);
        }
    }
}
