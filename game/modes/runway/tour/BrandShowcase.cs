namespace Hemline;

/// <summary>A brand's catalog with its name.</summary>
public class BrandCover : Component
{
    [Bind]
    protected Image m_MainImage = null!;

    [Bind]
    protected Label brandName = null!;

    public virtual void Show(BrandBean brand)
    {
        KivoSprite.SetSprite(m_MainImage, "catalogs/catalogs_" + brand.ResName);
        brandName.Value = brand.ShowName;
    }
}

/// <summary>A brand's catalog beside all its pieces.</summary>
public sealed class BrandShowcase : BrandCover
{
    [Bind]
    Node m_Grid = null!;

    public override void Show(BrandBean brand)
    {
        base.Show(brand);
        foreach (var item in GameGLDControl.Instance!.ConfigHolder.GetItemHolders(brand.itemIds))
            KivoLoad.Instantiate<CatelogInfoItem>("FashionTourSnapShotItem", m_Grid)!.SetData(item);
    }

    /// <summary>The brands on a panel have become the player's: the locks go, and confetti flies.</summary>
    public static void Celebrate(Node panel)
    {
        foreach (var cell in panel.Below<CatelogInfoItem>())
            cell.ShowOwnership();
        PlayOnCreateParticleCreate.Create(panel, default, "Dozuv_fireworks_001");
        KivoAudio.PlaySound(KivoAudioID.Fireworks);
    }
}
