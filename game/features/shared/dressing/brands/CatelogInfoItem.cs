using System.Numerics;

namespace Hemline;

/// <summary>One piece in a brand's panel. Where a bottle stands on it, a tap tells why.</summary>
public sealed class CatelogInfoItem : GameView, IPointerClick
{
    /// <summary>What the signs at the left and a battle's marks at the foot leave free.</summary>
    const float Free = 114;
    static readonly Vector2 freeMiddle = new(15, 21);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Image m_ContentImage = null!;

    [Bind]
    ItemSigns signs = null!;

    [Bind]
    Image m_BgLock = null!;

    [Bind]
    Node m_BgUnlock = null!;

    KivoDressItemHolder item = null!;
    bool isGivenInAnyColour;

    /// <param name="withColours">What is offered opens the piece in whatever colour.</param>
    public void SetData(KivoDressItemHolder shown, bool withColours = false)
    {
        item = shown;
        isGivenInAnyColour = withColours;
        item.LoadIconImage(m_ContentImage);
        signs.Show(item);
        if (GameGlobalData.Instance is { CurSceneID: KivoSceneID.Outfit, CurOutfitBean: not null })
            ShowMarks();
        ShowOwnership();
    }

    void ShowMarks()
    {
        KivoLoad
            .Instantiate<StyleMarks>(StyleMarks.SmallView, Node)
            ?.Show(item, ItemAccess.Available, selected: true);
        var box = m_ContentImage.Node.Box!;
        box.Width = box.Height = Free;
        box.Offset = freeMiddle;
    }

    public void ShowOwnership()
    {
        m_BgUnlock.Active = GLDControl.BrandUnit.IsUnlockDressId(item.id);
        m_BgLock.Node.Active = !m_BgUnlock.Active;
        // A brand's own price does not open other colours; that shows before it is paid.
        bool needsBottle = !isGivenInAnyColour && GLDControl.ColorFeatureUnit.NeedsBottle(item);
        if (needsBottle)
            KivoSprite.SetSprite(m_BgLock, ColorBottles.Sprite(item.ColorID));
        Node.Get<Panel>()!.Touch = needsBottle;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) =>
        KivoNative.ShowPrompt(Language.Get("store_colours_hint"));
}
