using System.Collections;

namespace Hemline;

/// <summary>The phone that shows the outfit to copy. When one is finished it ticks it off and scrolls on to the next.</summary>
public sealed class PickStylePhoneControl : SlidingWidget
{
    const float ItemHeight = 473;

    [Inject]
    PickStyleData PickStyleData = null!;

    [Bind]
    Label m_TitleText = null!;

    [Bind]
    Node itemContent = null!;

    [Bind]
    Image vIcon = null!;

    /// <summary>The disc behind the tick.</summary>
    [Bind]
    Node ticked = null!;

    /// <summary>This action runs when the photos are taken.</summary>
    public Action? PhotoEndAction;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(PickStyleData.CorrectSignal, UpdateToNewPhoto);
    }

    protected override void Start()
    {
        base.Start();
        m_TitleText.Value = $"{GameGlobalData.Now:HH:mm}";
        if (IsRegistered)
            StartRoutine(GeneratePhotos());
    }

    IEnumerator GeneratePhotos()
    {
        var factory = KivoLoad.Instantiate<PickStylePhotoFactoryView>(
            "PickStylePhotoCamera",
            null,
            KivoLoad.TransStayOption.Local
        )!;
        yield return factory.TakePhotos();
        factory.Node.Destroy();
        AddIntoPhoto(0);
        PhotoEndAction?.Invoke();
    }

    void AddIntoPhoto(int pIndex) =>
        PickStylePhoneItem.Create(pIndex, itemContent).Node.Box!.Offset.Y = -ItemHeight * pIndex;

    void UpdateToNewPhoto(int completed)
    {
        if (completed < PickStyleData.TotalAmount)
            StartRoutine(DragEffect(completed));
    }

    IEnumerator DragEffect(int next)
    {
        yield return Wait.Seconds(.3f);
        AddIntoPhoto(next);
        ticked.Active = true;
        vIcon.Fill = 0;
        Tween.Fill(vIcon, 1, .5f);
        yield return Wait.Seconds(.8f);
        ticked.Active = false;
        Tween.AnchoredY(itemContent, ItemHeight * next, 1).Ease(Ease.ExpoOut);
        yield return Wait.Seconds(1);
        itemContent.Children[next - 1].Active = false;
    }
}

/// <summary>One post on the phone: the photo of an outfit, who wears it, and a comment.</summary>
public sealed class PickStylePhoneItem : GameView
{
    [Inject]
    PickStyleData PickStyleData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    RawPicture itemImage = null!;

    [Bind]
    Label npcName = null!,
        comment = null!;

    /// <summary>The colours of the pieces, in the order in which they are to be found.</summary>
    [Bind]
    List<Image> colourSigns = [];

    public static PickStylePhoneItem Create(int pIndex, Node parent)
    {
        var item = KivoLoad.Instantiate<PickStylePhoneItem>(
            nameof(PickStylePhoneItem),
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        item.SetData(pIndex);
        return item;
    }

    void SetData(int pIndex)
    {
        itemImage.Picture = PickStyleData.StylePhotos.ElementAtOrDefault(pIndex);
        var client = GLDControl.CharacterUnit.GetClientBeanByID(PickStyleData.Row.ModelID);
        npcName.Value = client?.ClientName ?? "";
        comment.Value = GLDControl.PickStyleUnit.GetPhotoComment(pIndex);
        foreach (var (sign, id) in colourSigns.Zip(PickStyleData.Outfit(pIndex)))
            ItemSigns.ShowColour(sign, GLDControl.ConfigHolder.GetItemHolder(id));
    }
}
