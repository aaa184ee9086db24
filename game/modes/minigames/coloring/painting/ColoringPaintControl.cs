/*
 * Joins the picture area, the palette, the lesson and PaintManager for one picture. Start wires
 * their callbacks. A tap then comes through OnPixelClicked, which takes the colour from the
 * palette, lets PaintManager try the region, and tells the others only if it was painted. The
 * chosen colour lives in ColorList, and pictureBean stays null until Start has found a loaded
 * picture.
 */
namespace Hemline;

/// <summary>The easel: the player chooses a colour and taps its regions. Each region is saved as it is painted.</summary>
public sealed class ColoringPaintControl : GameView, IStake
{
    readonly Ticker ticker = new(1);

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    PaintManager? paint = null;

    [Bind]
    PictureArea pictureArea = null!;

    [Bind]
    ColorList colorList = null!;

    [Bind]
    ColoringPaintHelpButton m_HelpBtn = null!;

    [Bind]
    Node m_DebugBtn = null!;

    [Bind]
    ColoringLesson lesson = null!;

    [Bind]
    Label timeText = null!;

    ColoringPictureBean pictureBean = null!;
    /// <summary>
    /// Set once the time is up, so that the prompt comes a single time while the label goes on
    /// being updated.
    /// </summary>
    bool isLate;

    public static ColoringPaintControl Create() =>
        KivoLoad.Instantiate<ColoringPaintControl>(
            "Prefab_ColoringPaint",
            KivoMainController.Canvas_UI
        )!;

    protected override void Start()
    {
        base.Start();
        // Leaving here keeps pictureBean null, which OnUpdate and ConfirmsLeaving check for.
        if (paint?.CurPictureBean is not { FileBean: { } file } picture)
            return;
        pictureBean = picture;
        m_HelpBtn.ClickAction = OnHintButtonClicked;
        pictureArea.OnPixelClicked = OnPixelClicked;
        colorList.OnColorSelected = OnColorSelected;
        bool teaches = ColoringLesson.IsDueFor(picture);
        // Outside the lesson, the first colour with work left: if 0 and 1 are used up, it is 2. If
        // none is left, FirstOrDefault gives 0.
        int colour = teaches
            ? ColoringLesson.FirstColour
            : Enumerable
                .Range(0, file.colors.Count)
                .FirstOrDefault(i => !picture.IsColorComplete(i));
        pictureArea.Setup(picture, colour);
        colorList.Setup(picture, colour);
        // Comes after the palette's Setup, because the lesson points its hand at a pot that Setup
        // creates.
        if (teaches)
            lesson.Begin(picture, pictureArea, colorList);
        m_DebugBtn.Active = GameGlobalData.IsDebugUiVisible;
    }

    /// <summary>A picture that is finished late counts all the same, but only as long as she stays.</summary>
    protected override void OnUpdate()
    {
        if (pictureBean is null or { State: ColoringPictureState.Finish } || !ticker.IsDue(World))
            return;
        var left = ColoringDeadline.TimeLeft(pictureBean);
        timeText.Value = left.toCdLabel();
        if (isLate || left > TimeSpan.Zero)
            return;
        isLate = true;
        KivoNative.ShowPrompt(Language.Get("coloring_time_up"));
    }

    public bool ConfirmsLeaving() =>
        pictureBean is null or { State: ColoringPictureState.Finish }
        || ColoringDeadline.Confirms("coloring_leave", pictureBean);

    /// <summary>
    /// ColorList calls this only when the colour changes, not when the same pot is tapped again.
    /// </summary>
    void OnColorSelected(int colorIndex)
    {
        pictureArea.SetSelectedRegion(colorIndex);
        lesson.OnColorSelected();
    }

    void OnPixelClicked(int x, int y)
    {
        int colour = colorList.SelectedColorIndex;
        // A tap that paints nothing ends here, without a save or a word to the lesson.
        if (!paint!.TryColorRegion(x, y, colour, out bool isFinished, out _))
            return;
        lesson.OnFilled();
        pictureArea.NotifyRegionColored(colour);
        colorList.CheckCompleted(colour);
        if (isFinished)
            Complete();
        else
            GLDControl.SaveState2();
    }

    void Complete()
    {
        // Set before the save, so that the saved picture is a finished one; ColoringTill pays by
        // this state. It also halts the clock in OnUpdate.
        pictureBean.State = ColoringPictureState.Finish;
        GLDControl.SaveState2();
        pictureArea.NotifyLevelCompleted();
        ColoringCompletePopup.Create(pictureBean);
    }

    bool OnHintButtonClicked()
    {
        int id = pictureBean.GetSmallestUncoloredRegion(colorList.SelectedColorIndex);
        // No help while the lesson guides the player, or when the colour has no region left, which
        // shows as a negative id.
        if (lesson.IsOn || id < 0)
            return false;
        pictureArea.ZoomInOnRegion(pictureBean.FileBean!.regions[id]);
        return true;
    }

    /// <summary>For tours: chooses each of the first colours, and taps all of its numbers.</summary>
    internal void PaintColours(int count)
    {
        // Sorted by colour, so each is chosen once and its regions follow together. A count of 2
        // paints colours 0 and 1.
        foreach (var region in pictureBean.FileBean!.regions.OrderBy(region => region.colorIndex))
            if (region.colorIndex < count)
            {
                colorList.Select(region.colorIndex);
                OnPixelClicked(region.numberX, region.numberY);
            }
    }
}
