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

    readonly List<ColorListItem> m_ColorListItems = [];
    ColoringPictureBean picture = null!;

    public Action<int>? OnColorSelected;

    public int SelectedColorIndex { get; private set; }

    public Node? NodeOf(int colorIndex) => m_ColorListItems.ElementAtOrDefault(colorIndex)?.Node;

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
            item.OnClickEvent += _ => Select(index);
            m_ColorListItems.Add(item);
        }
        foreach (var item in m_ColorListItems.Where(item => bean.IsColorComplete(item.ColorIndex)))
        {
            item.SetCompleted();
            item.Node.Index = int.MaxValue;
        }
    }

    public void Select(int colorIndex)
    {
        if (colorIndex == SelectedColorIndex)
            return;
        SelectedColorIndex = colorIndex;
        m_ColorListItems.ForEach(item => item.SetSelected(item.ColorIndex == colorIndex));
        OnColorSelected?.Invoke(colorIndex);
    }

    public bool CheckCompleted(int colorIndex)
    {
        if (!picture.IsColorComplete(colorIndex))
            return false;
        var item = m_ColorListItems[colorIndex];
        item.SetCompleted();
        Tween
            .Scale(item.Node, 0, .5f)
            .Delay(.2f)
            .Done(() =>
            {
                item.Node.Index = int.MaxValue;
                item.Node.Scale = Vector3.One;
            });
        return true;
    }

    /// <summary>During the lesson the palette holds still, and only the lesson's colour answers.</summary>
    public void ChangeGuide(bool isGuide)
    {
        m_ScrollRect.Enabled = !isGuide;
        foreach (var item in m_ColorListItems)
            item.handleClick =
                !item.IsComplete && (!isGuide || item.ColorIndex == ColoringLesson.ColorIndex);
    }
}

/// <summary>One pot of the palette.</summary>
public sealed class ColorListItem : KivoUINormalButton
{
    const int Light = 201;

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
        m_NumberText.Node.Active = m_SelectedObj.Active = handleClick = false;
        pressScale = 1;
    }
}
