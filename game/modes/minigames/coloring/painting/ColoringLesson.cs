namespace Hemline;

/// <summary>The first picture's lesson: choose a colour, fill a large region, zoom, fill a small one.</summary>
public sealed class ColoringLesson : Component
{
    /// <summary>The picture, its colour and its two regions. The bake arranges the first picture so that they fit.</summary>
    public const int PictureId = 1,
        ColorIndex = 5,
        GUIDE_REGION_ID_1 = 9,
        GUIDE_REGION_ID_2 = 52;

    const float ZoomSeconds = .7f;

    [Bind]
    Node spot = null!,
        zoomHint = null!;

    PictureArea area = null!;
    ColorList palette = null!;
    List<Region> regions = [];
    PointingHand? hand;
    Node? target;
    bool m_IsGuideZoomed;

    public bool IsOn { get; private set; }

    static GameGLDFirstFlowUnit Flow => GameGLDControl.Instance!.FirstFlowUnit;

    static bool IsAtFirstTap => Flow.CurColoringStep == FirstColoringStep.EnterColoring;

    /// <summary>With this colour the lesson begins, or goes on; -1 leaves the choice to the player.</summary>
    public static int FirstColour => IsAtFirstTap ? -1 : ColorIndex;

    public static bool IsDueFor(ColoringPictureBean picture) =>
        picture.ConfigID == PictureId && !Flow.IsColoringOver;

    public static void Reach(FirstColoringStep step)
    {
        Flow.ChangeColoringState(step, true);
        DDNA.TutorialStep("FTUE_Coverweek", (int)step, $"Coverweek_tutorial_{step}");
    }

    public void Begin(ColoringPictureFileBean file, PictureArea pictureArea, ColorList colorList)
    {
        regions = file.regions;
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

    /// <summary>Whether the region may be filled now. If so, the lesson takes its next step.</summary>
    public bool Accepts(Region region)
    {
        if (!IsOn)
            return true;
        if (IsAtFirstTap && region.id == GUIDE_REGION_ID_1)
        {
            Reach(FirstColoringStep.Pinch);
            AskForZoom();
            return true;
        }
        if (!m_IsGuideZoomed || region.id != GUIDE_REGION_ID_2)
            return false;
        hand!.Node.Destroy();
        Reach(FirstColoringStep.Finish);
        Hold(false);
        return true;
    }

    void PointAt(int regionId)
    {
        spot.Box!.Offset = area.PlaceOf(regions[regionId]);
        spot.LayOut();
        target = spot;
    }

    void AskForZoom()
    {
        target = null;
        zoomHint.Active = true;
        var pinch = KVGuideManager.Create(Node).ShowHandPinch(area.Node.WorldPosition);
        area.PictureScrollArea.GuideZoom = () =>
        {
            pinch.Node.Destroy();
            zoomHint.Active = false;
            area.ZoomInOnRegion(regions[GUIDE_REGION_ID_2]);
            Tween.Call(this, ZoomSeconds, OnZoomed);
        };
    }

    void OnZoomed()
    {
        m_IsGuideZoomed = true;
        PointAt(GUIDE_REGION_ID_2);
    }
}
