using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The palette. Colours that are used up get a check and go to its end.</summary>
public sealed class ColorList : Component
{
    [Bind]
    Node colorListContainer = null!;

    [Bind]
    Scroll m_ScrollRect = null!;

    /// <summary>Whoever taps so soon after the pots have moved up has aimed before.</summary>
    const float AimSeconds = .2f;

    readonly List<ColorListItem> colorListItems = [];

    /// <summary>How the pots stood before they moved up. For a moment, taps still mean these places.</summary>
    List<ColorListItem>? aimedAt;
    ColoringPictureBean picture = null!;

    public Action<int>? OnColorSelected;

    public int SelectedColorIndex { get; private set; }

    public Node? NodeOf(int colorIndex) => colorListItems.ElementAtOrDefault(colorIndex)?.Node;

    /// <param name="selectedColorIndex">-1 selects none.</param>
    public void Setup(ColoringPictureBean bean, int selectedColorIndex)
    {
        picture = bean;
        SelectedColorIndex = selectedColorIndex;
        foreach (var (index, colour) in bean.FileBean!.colors.Index())
        {
            var item = KivoLoad.Instantiate<ColorListItem>(
                "Prefab_ColoringListItem",
                colorListContainer
            )!;
            item.Setup(colour, index);
            item.SetSelected(index == selectedColorIndex);
            item.OnClickEvent += _ => OnClick(item.Node.Index);
            colorListItems.Add(item);
        }
        foreach (var item in colorListItems.Where(item => bean.IsColorComplete(item.ColorIndex)))
        {
            item.SetCompleted();
            item.Node.Index = int.MaxValue;
        }
    }

    List<ColorListItem> InOrder =>
        [.. colorListContainer.Children.Select(static pot => pot.Get<ColorListItem>()!)];

    /// <summary>The place of a colour that is used up already belongs to the next one.</summary>
    void OnClick(int place)
    {
        if ((aimedAt ?? InOrder).Skip(place).FirstOrDefault(pot => !pot.IsComplete) is { } pot)
            Select(pot.ColorIndex);
    }

    public void Select(int colorIndex)
    {
        if (colorIndex == SelectedColorIndex)
            return;
        SelectedColorIndex = colorIndex;
        colorListItems.ForEach(item => item.SetSelected(item.ColorIndex == colorIndex));
        OnColorSelected?.Invoke(colorIndex);
    }

    public bool CheckCompleted(int colorIndex)
    {
        if (!picture.IsColorComplete(colorIndex))
            return false;
        var item = colorListItems[colorIndex];
        item.SetCompleted();
        Tween
            .Scale(item.Pot, 0, .5f)
            .Delay(.2f)
            .Done(() =>
            {
                var stood = aimedAt = InOrder;
                item.Node.Index = int.MaxValue;
                item.Pot.Scale = Vector3.One;
                Tween.Call(this, AimSeconds, () => aimedAt = aimedAt == stood ? null : aimedAt);
            });
        return true;
    }

    /// <summary>During the lesson the palette holds still, and only the lesson's colour answers.</summary>
    public void ChangeGuide(bool isGuide)
    {
        m_ScrollRect.Enabled = !isGuide;
        foreach (var item in colorListItems)
            item.handleClick = !isGuide || item.ColorIndex == ColoringLesson.ColorIndex;
    }
}

/// <summary>One pot of the palette.</summary>
public sealed class ColorListItem : KivoUINormalButton
{
    const int Light = 201;

    /// <summary>All that is seen of it. It shrinks, while its place stays as large to the touch.</summary>
    [Bind]
    public Node Pot = null!;

    [Bind]
    Panel m_ColorImage = null!;

    [Bind]
    Label m_NumberText = null!;

    [Bind]
    Image m_CompletedObj = null!;

    [Bind]
    Node m_SelectedObj = null!;

    public int ColorIndex { get; private set; }

    public bool IsComplete => m_CompletedObj.Node.Active;

    public void Setup(SKColor colour, int colorIndex)
    {
        ColorIndex = colorIndex;
        Node.Name = $"colour{colorIndex + 1}";
        m_ColorImage.Colour = colour;
        m_NumberText.Value = $"{colorIndex + 1}";
        bool isLight = colour is { Red: >= Light, Green: >= Light };
        m_NumberText.Colour = m_CompletedObj.Colour = isLight ? SKColors.Black : SKColors.White;
        if (isLight)
            m_NumberText.Outline = SKColors.Transparent;
    }

    public void SetSelected(bool isSelected) => m_SelectedObj.Active = isSelected && !IsComplete;

    public void SetCompleted()
    {
        m_CompletedObj.Node.Active = true;
        m_NumberText.Node.Active = m_SelectedObj.Active = false;
        pressScale = 1;
        clickAudio = new(KivoAudioID.None);
    }
}
