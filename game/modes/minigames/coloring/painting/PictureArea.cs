using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>Fits a picture into the area that pans and zooms it, and translates between that and the picture's pixels.</summary>
public sealed class PictureArea : Component
{
    /// <summary>What the sheet leaves free around the picture.</summary>
    const float Margin = 14;

    [Bind]
    public PageScrollArea PictureScrollArea = null!;

    [Bind]
    PictureDrawer drawer = null!;

    [Bind]
    PictureNumbers numbers = null!;

    /// <summary>The line around the picture, and the sheet that it is on.</summary>
    [Bind]
    Panel border = null!,
        paper = null!;

    public SKColor borderColor = SKColors.White;

    public float edgePadding,
        borderSize = 1,
        maxScale = 1,
        numberStartAppearing = 1,
        numberEndAppearing;

    public Action<int, int>? OnPixelClicked;

    ColoringPictureBean picture = null!;

    /// <summary>The node is as large as the picture has pixels.</summary>
    public Node Container => drawer.Node;

    /// <summary>The largest zoom for a picture that is shown at that scale.</summary>
    public static float MaxZoomOf(float maxScale, float scale) =>
        Math.Max(scale < 1 ? maxScale + 1 / scale : maxScale - scale, 1);

    public void Setup(ColoringPictureBean bean, int selectedColorIndex)
    {
        picture = bean;
        var area = PictureScrollArea;
        var size = new Vector2(bean.FileBean!.imageWidth, bean.FileBean.imageHeight);
        var fit = (area.Node.Size - new Vector2(edgePadding * 2)) / size;
        float scale = Math.Min(Math.Min(fit.X, fit.Y), 1);
        Container.Size = size;
        Container.Scale = new(scale, scale, 1);
        border.Node.Active = borderSize > 0;
        border.Edge = borderColor;
        border.EdgeWidth = borderSize;
        border.Node.Box!.Size = size + new Vector2(borderSize * 2);
        border.Node.Scale = Container.Scale;
        paper.Node.Size = size * scale + new Vector2(Margin * 2);
        area.ResetObj();
        area.MaxZoom = MaxZoomOf(maxScale, scale);
        area.ChildSize = size * scale;
        area.OnClick = OnClick;
        area.OnZoom = OnZoom;
        drawer.Setup(bean);
        numbers.Show(bean);
        SetSelectedRegion(selectedColorIndex);
        OnZoom();
    }

    public void SetSelectedRegion(int colorIndex) => drawer.Show(colorIndex);

    public void NotifyRegionColored(int selectedColorIndex)
    {
        drawer.Show(selectedColorIndex);
        numbers.Show(picture);
    }

    public void NotifyLevelCompleted()
    {
        PictureScrollArea.ZoomTo(default, PictureScrollArea.MinZoom);
        PictureScrollArea.DisableTouch = true;
    }

    /// <summary>Where the region's number stands, seen from the middle of the <see cref="Container"/>.</summary>
    public Vector2 PlaceOf(Region region) =>
        new Vector2(region.numberX, region.numberY) - Container.Size / 2;

    public void ZoomInOnRegion(Region region)
    {
        float zoom = PictureScrollArea.MaxZoom;
        PictureScrollArea.ZoomTo(-PlaceOf(region) * Container.Scale.X * zoom, zoom);
    }

    void OnClick(Vector2 screen)
    {
        if (
            Container.Contains(screen)
            && Container.FromScreen(screen) + Container.Size / 2 is { } at
        )
            OnPixelClicked?.Invoke((int)at.X, (int)at.Y);
    }

    /// <summary>The nearer the picture is, the smaller the numbers that show.</summary>
    void OnZoom()
    {
        var area = PictureScrollArea;
        float range = area.MaxZoom - area.MinZoom,
            before = range * (1 - numberStartAppearing),
            during = range - before - range * numberEndAppearing;
        float share = during > 0 ? (area.CurrentZoom - area.MinZoom - before) / during : 1;
        numbers.Threshold = float.Lerp(
            numbers.maxNumberSize,
            numbers.minNumberSize,
            Math.Clamp(share, 0, 1)
        );
    }
}
