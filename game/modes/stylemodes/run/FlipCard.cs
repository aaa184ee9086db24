using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A card with one piece of clothing. It reports a tap, and turns over to show the next piece. Its node is named after the piece.</summary>
public class FlipCard : KivoUINormalButton
{
    const float TurnSeconds = .5835f,
        BlinkSeconds = .2f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    StyleRunData run = null!;

    [Bind]
    Fade errorFrame = null!;

    [Bind]
    Node rightFrame = null!;

    [Bind]
    Image m_Icon = null!,
        colourSign = null!;

    /// <summary>Null when the tables name a piece that does not exist.</summary>
    public KivoDressItemHolder? ItemHolder { get; private set; }

    public static FlipCard Create(string view, Node parent) =>
        KivoLoad.Instantiate<FlipCard>(view, parent, KivoLoad.TransStayOption.Local)!;

    public void SetData(string itemId)
    {
        Node.Name = itemId;
        ItemHolder = GLDControl.ConfigHolder.GetItemHolder(itemId);
        if (ItemHolder is null)
            Log.Error($"a card cannot show '{itemId}'");
        m_Icon.Picture = ItemHolder?.Icon;
        ItemSigns.ShowColour(colourSign, ItemHolder);
        InitState();
    }

    protected virtual void InitState()
    {
        Tween.Cancel(Node);
        if (handleClick)
            Node.Scale = Vector3.One;
        HideMarkers();
    }

    void HideMarkers() => rightFrame.Active = errorFrame.Node.Active = false;

    protected override void OnClick()
    {
        base.OnClick();
        if (ItemHolder is not null)
            run.SelectDressItemSignal.Dispatch(this);
    }

    /// <summary>The mark of a right pick stays until the card turns; that of a wrong one blinks once.</summary>
    public void ShowWarning(bool isMeet)
    {
        if (isMeet)
        {
            rightFrame.Active = true;
            KivoAudio.PlaySound(KivoAudioID.DU_Finish_Item_Click_115);
            return;
        }
        KivoAudio.PlaySound("sound_effect/miss");
        Tween.Cancel(errorFrame);
        errorFrame.Node.Active = true;
        errorFrame.Alpha = 0;
        Tween
            .Alpha(errorFrame, 1, BlinkSeconds)
            .Ease(Ease.SineOut)
            .PingPong(2)
            .Done(() => errorFrame.Node.Active = false);
    }

    /// <summary>The clip begins with the card mirrored, so the face is mirrored too until the card stands on its edge.</summary>
    public IEnumerator PlayTurnAnimation()
    {
        float press = pressScale;
        pressScale = 1;
        handleClick = false;
        Tween.Cancel(Node);
        Node.Scale = new(-1, 1, 1);
        var animator = Node.Get<Animator>()!;
        animator.Enabled = true;
        animator.Play("flip");
        FlipX(m_Icon.Node);
        yield return Wait.Seconds(TurnSeconds);
        animator.Enabled = false;
        Node.Scale = Vector3.One;
        pressScale = press;
        handleClick = true;
    }

    /// <summary>The clip calls this when the card stands on its edge.</summary>
    public void HideBackBg()
    {
        HideMarkers();
        FlipX(m_Icon.Node);
    }

    static void FlipX(Node node) => node.Scale.X = -node.Scale.X;
}

/// <summary>A wrong one costs time, which a double click pays only once.</summary>
public sealed class PickStyleItem : FlipCard, IUndoes;

/// <summary>This card also shows the brand, which scores like the colour, and names both to developers.</summary>
public sealed class QuickStyleItem : FlipCard
{
    [Bind]
    Image brandSign = null!;

    [Bind]
    Node debugScoreRoot = null!;

    [Bind]
    Label debugColorText = null!,
        debugStyleText = null!;

    protected override void InitState()
    {
        base.InitState();
        if (ItemHolder is { } item)
            ShowBrand(item);
        debugScoreRoot.Active = GameGlobalData.IsDebugUiVisible;
        debugColorText.Value = $"{ItemHolder?.ColorID}";
        debugStyleText.Value = CatalogsDataExtension.GetBrandShowName(ItemHolder?.BrandID ?? -1);
    }

    void ShowBrand(KivoDressItemHolder item)
    {
        KivoSprite.SetSprite(
            brandSign,
            "emblem_" + CatalogsDataExtension.GetBrandResName(item.BrandID)
        );
        brandSign.Called = CatalogsDataExtension.GetBrandShowName(item.BrandID);
    }
}
