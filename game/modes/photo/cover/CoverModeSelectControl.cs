/*
 * Lets the player open the stage that is due. Start fills the buttons from the cover, points the
 * hint at the due one and starts the routine for automatic play. A click pays, names the next mode
 * in GlobalData and zooms the camera in; the view then sends its own node through
 * CoverChangeState, whose listener destroys it and sets up the stage. SetModel should follow
 * creation, since OnLateUpdate stands the buttons over those places.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The buttons of a cover's three stages, each over its part of the studio. The one that is due takes its energy once and zooms in.</summary>
public sealed class CoverModeSelectControl : GameView
{
    const float ScreenH = 768,
        RowAway = -200,
        SlideSeconds = .5f,
        CameraZ = 3.5f,
        ZoomSeconds = 1.2f;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    CoverDesignData? DesignData;

    [Bind]
    Node _btnsRoot = null!;

    [Bind]
    List<CoverStageButton> items = [];

    [Bind]
    Fade _whiteImage = null!;

    /// <summary>
    /// Matched to items by index, so there may not be more places than buttons. Until SetModel is
    /// called the list is empty and no button is moved.
    /// </summary>
    List<Node> standPoints = [];
    CoverBean curCoverBean = null!;
    bool isZooming;

    public static CoverModeSelectControl Create() =>
        KivoLoad.Instantiate<CoverModeSelectControl>(
            "Prefab_CoverModeSelectView",
            KivoMainController.Canvas_UI
        )!;

    /// <summary>The buttons follow these places of the studio.</summary>
    public void SetModel(List<Node> places) => standPoints = places;

    protected override void Start()
    {
        base.Start();
        if (DesignData is null)
            return;
        curCoverBean = CoverStudio.Cover!;
        foreach (var item in items)
        {
            item.Show(curCoverBean);
            item.OnClickEvent += _ => OnItemBtnClick(item);
        }
        if (items.Find(item => item.Due == curCoverBean.State) is { } due)
        {
            new CoverHint(this).PointAt(due.Node, PointingHand.AtEdge(due.Node));
            StartRoutine(PlayByItself(due));
        }
        ShowUi();
    }

    /// <summary>
    /// Nothing once the stage is paid, so a stage that was closed early opens again without a
    /// second payment.
    /// </summary>
    int Cost => curCoverBean.isCostedEnergy ? 0 : curCoverBean.NeedCostEnergy();

    IEnumerator PlayByItself(CoverStageButton due)
    {
        // Tries again after a click that did not start the zoom, such as a refused payment. When
        // the cover cannot go on, the game turns to the cover page instead.
        while (!isZooming)
        {
            yield return CoverStudio.AutoPlay(1);
            if (ModeScreens.Of(curCoverBean).CanGoOn(curCoverBean))
                due.OnButtonClick();
            else
                KivoMainController.EnterScene(KivoSceneID.CoverPage);
        }
    }

    public void ShowUi(Action? shown = null)
    {
        _btnsRoot.Box!.Offset.Y = RowAway;
        Tween.AnchoredY(_btnsRoot, 0, SlideSeconds).Ease(Ease.BackOut);
        if (shown is not null)
            Tween.Call(this, 1, shown);
    }

    /// <summary>Slides the buttons out, and ends this view.</summary>
    public void HideUi(Action? gone = null)
    {
        Tween.AnchoredY(_btnsRoot, RowAway, SlideSeconds).Ease(Ease.BackOut);
        Tween.Call(this, SlideSeconds + .1f, End);

        void End()
        {
            Node.Destroy();
            gone?.Invoke();
        }
    }

    protected override void OnLateUpdate()
    {
        // The canvas is 768 high whatever the screen: 1920 x 1080 gives about 1365 x 768. A
        // viewport X of .75 then lies .25 * 1365 = 341 right of the middle.
        var canvas = Device.Screen * (ScreenH / Device.Screen.Y);
        for (int i = 0; i < standPoints.Count; i++)
        {
            var seen = KivoMainController.MainCamera!.ToViewport(standPoints[i].WorldPosition);
            var place = new Vector2(seen.X - .5f, seen.Y - .5f) * canvas;
            items[i].StandAt(place, canvas.X / 2);
        }
    }

    void OnItemBtnClick(CoverStageButton button)
    {
        if (isZooming || KivoMainController.isPopupShowing)
            return;
        // Payment comes before any change, so a refusal leaves the mode and the view as they were.
        if (Cost > 0 && !PayEnergy(Cost, "btn" + button.ButtonKey))
            return;
        isZooming = true;
        GlobalData.CurCoverMode = button.Mode;
        StartRoutine(CameraZoomIn());
    }

    bool PayEnergy(int cost, string button) =>
        MissionEnergy.Start(
            GLDControl,
            curCoverBean,
            cost,
            $"{CoverStudio.Place}",
            button,
            "Cover_CostEnergy"
        );

    IEnumerator CameraZoomIn()
    {
        using var hold = TouchLock.Hold(this);
        _whiteImage.Node.Active = true;
        Tween
            .MoveLocalZ(KivoMainController.MainCamera!.Node, CameraZ, ZoomSeconds)
            .Ease(Ease.CubicIn);
        Tween.Alpha(_whiteImage, 1, ZoomSeconds).Ease(Ease.CubicIn);
        yield return Wait.Seconds(ZoomSeconds);
        // This view's white has faded in by now and covers the studio while the scene manager's
        // own white is still rising.
        DesignData!.CoverChangeState.Dispatch(Node);
    }
}
