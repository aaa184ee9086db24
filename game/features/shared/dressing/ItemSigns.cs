namespace Hemline;

/// <summary>The colour and the styles of a piece, in the signs that wishes are written in.</summary>
public sealed class ItemSigns : Component
{
    [Bind]
    public Image ColorIcon = null!;

    [Bind]
    List<Image> m_FeatureIcons = [];

    public Node? FeatureIcon(int index) =>
        m_FeatureIcons.ElementAtOrDefault(index)?.Node is { Shown: true } icon ? icon : null;

    public void Show(KivoDressItemHolder item)
    {
        ShowColour(ColorIcon, item);
        for (int i = 0; i < m_FeatureIcons.Count; i++)
        {
            var icon = m_FeatureIcons[i];
            icon.Node.Active =
                i < item.FeatureIDs.Count
                && (
                    GameGlobalData.isTempUnlockDress
                    || !CatalogsDataExtension.IsHide(item.FeatureIDs[i])
                );
            if (!icon.Node.Active)
                continue;
            KivoSprite.SetSprite(icon, CatalogsDataExtension.GetIconResName(item.FeatureIDs[i]));
            icon.Called = item.FeatureIDs[i].TextKey();
        }
    }

    /// <summary>The colour has a pattern too, since not everybody can tell red from green. The sign is hidden where there is no piece.</summary>
    public static void ShowColour(Image sign, KivoDressItemHolder? item)
    {
        sign.Node.Active = item is not null;
        if (item is null)
            return;
        KivoSprite.SetSprite(sign, CatalogsDataExtension.GetIconResName(item.ColorID));
        sign.Called = item.ColorID.TextKey();
    }
}
