namespace Hemline;

/// <summary>
/// The first picture's lesson: choose a colour, fill a large region, zoom, fill a small one. The hand points at one region, and any other
/// of the colour does as well. The lesson waits for a zoom only as long as <see cref="HintSeconds"/>.
/// </summary>
public sealed class ColoringLesson : Component
{
    /// <summary>The picture, its colour and its two regions. The bake arranges the first picture so that they fit.</summary>
    public const int PictureId = 1,
        ColorIndex = 5,
        GUIDE_REGION_ID_1 = 9,
        GUIDE_REGION_ID_2 = 52;

    const float ZoomSeconds = .7f,
        HintSeconds = 6;

    [Bind]
    Node spot = null!,
        zoomHint = null!;

    PictureArea area = null!;
    ColorList palette = null!;
    ColoringPictureBean picture = null!;
    PointingHand? hand;
    KVGuideManager? pinch;
    Tween? patience;
    Node? target;
    bool isGuideZoomed;

    public bool IsOn { get; private set; }

    static GameGLDFirstFlowUnit Flow => GameGLDControl.Instance!.FirstFlowUnit;

    static bool IsAtFirstTap => Flow.CurColoringStep == FirstColoringStep.EnterColoring;

    /// <summary>With this colour the lesson begins, or goes on; -1 leaves the choice to the player.</summary>
    public static int FirstColour => IsAtFirstTap ? -1 : ColorIndex;

    public static bool IsDueFor(ColoringPictureBean picture) =>
        picture.ConfigID == PictureId && !Flow.IsColoringOver;

    public static void Reach(FirstColoringStep step)
    {
        Flow.ChangeColoringState(step, save: true);
        DDNA.TutorialStep("FTUE_Coverweek", (int)step, $"Coverweek_tutorial_{step}");
    }

    public void Begin(ColoringPictureBean bean, PictureArea pictureArea, ColorList colorList)
    {
        picture = bean;
        area = pictureArea;
        palette = colorList;
        Hold(true);
        target = palette.NodeOf(ColorIndex);
        hand = PointingHand.At(Node, () => target);
        if (!IsAtFirstTap)
            AskForZoom();
    }

    void Hold(bool holds)
    {
        IsOn = area.PictureScrollArea.IsHeld = holds;
        palette.ChangeGuide(holds);
    }

    public void OnColorSelected()
    {
        if (IsOn && IsAtFirstTap)
            PointAt(GUIDE_REGION_ID_1);
    }

    /// <summary>A region has its colour. After the first one she learns to zoom, and the one after that ends the lesson.</summary>
    public void OnFilled()
    {
        if (!IsOn)
            return;
        if (IsAtFirstTap)
        {
            Reach(FirstColoringStep.Pinch);
            AskForZoom();
        }
        else if (isGuideZoomed || picture.IsColorComplete(ColorIndex))
            Finish();
    }

    void Finish()
    {
        TakeHintAway();
        hand!.Node.Destroy();
        Reach(FirstColoringStep.Finish);
        Hold(false);
    }

    void PointAt(int regionId)
    {
        spot.Box!.Offset = area.PlaceOf(picture.FileBean!.regions[regionId]);
        spot.LayOut();
        target = spot;
    }

    void AskForZoom()
    {
        target = null;
        zoomHint.Active = true;
        pinch = KVGuideManager.Create(Node).ShowHandPinch(area.Node.WorldPosition);
        patience = Tween.Call(this, HintSeconds, Finish);
        area.PictureScrollArea.GuideZoom = () =>
        {
            TakeHintAway();
            int small = picture.ColoredRegions.Contains(GUIDE_REGION_ID_2)
                ? picture.GetSmallestUncoloredRegion(ColorIndex)
                : GUIDE_REGION_ID_2;
            area.ZoomInOnRegion(picture.FileBean!.regions[small]);
            isGuideZoomed = true;
            Tween.Call(this, ZoomSeconds, () => PointAt(small));
        };
    }

    void TakeHintAway()
    {
        patience?.Cancel();
        pinch.Live()?.Node.Destroy();
        zoomHint.Active = false;
        area.PictureScrollArea.GuideZoom = null;
    }
}
