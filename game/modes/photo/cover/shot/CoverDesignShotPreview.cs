using SkiaSharp;

namespace Hemline;

/// <summary>Three frames in which the shots of a pose develop, each with a button that chooses it for the cover.</summary>
public sealed class CoverDesignShotPreview : GameView
{
    const float FadeSeconds = 1,
        Interval = .3f;

    static readonly SKColor Undeveloped = SKColors.White.WithAlpha(0);

    [Bind]
    List<RawPicture> _previewImages = [];

    [Bind]
    List<Node> _previewImagesEmpty = [];

    [Bind]
    public List<Button> ChooseButtons = [];

    /// <summary>Hears which shot the player has chosen, counted from 0.</summary>
    public Action<int>? OnSelectEnd;

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, button) in ChooseButtons.Index())
            button.Click = () => OnSelectEnd?.Invoke(index);
    }

    public void DevelopPhoto(List<Picture> shots)
    {
        foreach (var (index, shot) in shots.Index())
        {
            Show(index, shot);
            Tween.Color(_previewImages[index], SKColors.White, FadeSeconds).Delay(index * Interval);
        }
    }

    /// <summary>Lets go of the shots, so that they can be freed.</summary>
    public void Clear()
    {
        for (int index = 0; index < _previewImages.Count; index++)
            Show(index, null);
    }

    void Show(int index, Picture? shot)
    {
        var image = _previewImages[index];
        Tween.Cancel(image);
        image.Picture = shot;
        image.Colour = Undeveloped;
        _previewImagesEmpty[index].Active = shot is null;
        ChooseButtons[index].Node.Active = shot is not null;
    }
}
