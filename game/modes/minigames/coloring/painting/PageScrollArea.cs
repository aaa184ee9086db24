using System.Numerics;

namespace Hemline;

/// <summary>A frame whose content the player drags, zooms and taps. Some of the content always stays inside it.</summary>
public sealed class PageScrollArea : GameView
{
    const float ZoomSeconds = .5f;

    [Bind]
    public Node Content = null!;

    /// <summary>By this share the zoom changes for each pixel of a pinch.</summary>
    public float zoomScale = .0025f;
    public float MinZoom = 1,
        MaxZoom = 2;

    /// <summary>The size of the content at a zoom of 1.</summary>
    public Vector2 ChildSize;
    public bool DisableTouch;

    /// <summary>While a lesson holds the area, it is neither dragged nor zoomed.</summary>
    public bool IsHeld;

    /// <summary>Runs at a tap, and is given its place on the screen.</summary>
    public Action<Vector2>? OnClick;
    public Action? OnZoom;

    /// <summary>The next pinch calls this once, and zooms nothing.</summary>
    public Action? GuideZoom;

    Vector2? pinchStart;
    bool isAnimating,
        canDrag;

    public float CurrentZoom
    {
        get => Content.Scale.X;
        set => Content.Scale = new(value, value, 1);
    }

    public bool IsTouchEnable => !isAnimating && !DisableTouch;

    ref Vector2 Place => ref Content.Box!.Offset;

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        var touch = Node.GetOrAdd<GameTouchControl>();
        touch.EnabledGesture<TapGesture>(KivoGestureType.Tap, OnTap);
        touch.EnabledGesture<DragGesture>(KivoGestureType.Drag, OnDrag);
        touch.EnabledGesture<PinchGesture>(KivoGestureType.Pinch, OnPinch);
        touch.AddGesturePrioritySettings(
            KivoGestureType.Pinch,
            KivoGestureType.Drag,
            KivoGestureType.Tap
        );
        touch.AddGesturePrioritySettings(KivoGestureType.Drag, KivoGestureType.Tap);
    }

    public void ResetObj()
    {
        CurrentZoom = 1;
        Place = default;
    }

    public void ZoomTo(Vector2 place, float zoom)
    {
        var (fromPlace, fromZoom) = (Place, CurrentZoom);
        isAnimating = true;
        Tween.Cancel(Content);
        Tween
            .Value(Content, 0, 1, ZoomSeconds, Step)
            .Ease(Ease.CubicOut)
            .Done(() => isAnimating = false);

        void Step(float share) =>
            Show(Vector2.Lerp(fromPlace, place, share), float.Lerp(fromZoom, zoom, share));
    }

    void Show(Vector2 place, float zoom)
    {
        Place = place;
        CurrentZoom = zoom;
        KeepInScrollArea();
        OnZoom?.Invoke();
    }

    public void KeepInScrollArea()
    {
        var (content, frame) = (ChildSize * CurrentZoom, Node.Size);
        var farthest = (content + frame) / 2 - Vector2.Min(content, frame) / 4;
        Place = Vector2.Clamp(Place, -farthest, farthest);
    }

    bool CheckIsSelf(Gesture gesture) => Node.Contains(gesture.Position);

    void OnTap(TapGesture tap)
    {
        if (IsTouchEnable && CheckIsSelf(tap))
            OnClick?.Invoke(tap.Position);
    }

    void OnDrag(DragGesture drag)
    {
        if (drag.Phase != GesturePhase.Updated)
            canDrag = drag.Phase == GesturePhase.Started && CheckIsSelf(drag);
        else if (canDrag && IsTouchEnable && !IsHeld)
        {
            Place += drag.Delta / Stage.Of(World).Scale;
            KeepInScrollArea();
        }
    }

    void OnPinch(PinchGesture pinch)
    {
        if (pinch.Phase != GesturePhase.Updated)
            pinchStart =
                pinch.Phase == GesturePhase.Started && CheckIsSelf(pinch) ? pinch.Position : null;
        else if (pinchStart is not { } start || !IsTouchEnable)
            return;
        else if (GuideZoom is { } lesson)
        {
            GuideZoom = null;
            pinchStart = null;
            lesson();
        }
        else if (!IsHeld)
            Zoom(start, pinch.Delta);
    }

    /// <summary>The point of the content at which the pinch began stays where it is. As far away as it goes, all of it is in the frame again.</summary>
    void Zoom(Vector2 screen, float pixels)
    {
        float zoom = Math.Clamp(CurrentZoom * (1 + pixels * zoomScale), MinZoom, MaxZoom);
        var point = ((Node.FromScreen(screen) ?? default) - Place) / CurrentZoom;
        if (zoom > MinZoom)
            Show(Place + point * (CurrentZoom - zoom), zoom);
        else if (CurrentZoom > MinZoom || Place != default)
            ZoomTo(default, MinZoom);
    }
}
