using System.Numerics;

namespace Hemline.Spare;

/// <summary>Shows one of two nodes, and the other one after a tap.</summary>
public sealed class GoToggle : Component, IPointerClick
{
    public Node? selected,
        unSelected;
    bool isOn;

    public event Action<GoToggle> ToggleEvent = static _ => { };

    public bool IsOn
    {
        get => isOn;
        set
        {
            isOn = value;
            selected?.Active = value;
            unSelected?.Active = !value;
        }
    }

    protected override void Start() => IsOn = isOn;

    void IPointerClick.OnPointerClick(PointerEvent e) => DoOnClick();

    public void DoOnClick()
    {
        IsOn = !IsOn;
        ToggleEvent(this);
    }
}

/// <summary>Shows one of several views at a time; at first none.</summary>
public sealed class ViewToggle : Component
{
    public List<Node> views = [];
    Node? activeView;

    protected override void OnCreated() => views.ForEach(static view => view.Active = false);

    public void OpenView(int viewIndex) => OpenView(views[viewIndex]);

    public void OpenView(Node view)
    {
        activeView.Live()?.Active = false;
        activeView = view;
        view.Active = true;
    }
}

/// <summary>Tells of each swipe anywhere on the screen once: of a finger's when it lifts, of a mouse's as it sets off.</summary>
public sealed class GestureController : Component
{
    /// <summary>In pixels.</summary>
    public float dragThreshold = .05f;

    /// <summary>Where the present press has been, frame by frame.</summary>
    readonly List<Vector2> touchPositions = [];
    bool isDrag;

    public event Action OnSwipeEvent = static () => { };

    protected override void OnEnabled() => Reset();

    public void Reset()
    {
        touchPositions.Clear();
        isDrag = false;
    }

    protected override void OnUpdate()
    {
        bool isDown = Input.Fingers > 0;
        if (!isDown && touchPositions.Count == 0)
            return;
        touchPositions.Add(Input.Position);
        bool isMouse = Device.Platform.IsStandalone();
        if (isMouse && isDown)
            ReadMouse();
        if (isDown)
            return;
        if (!isMouse)
            ReadTouch();
        Reset();
    }

    void ReadTouch()
    {
        var (first, last) = (touchPositions[0], touchPositions[^1]);
        Log.Plain($"Last touch pos: {last} , first touch pos: {first}");
        var way = Vector2.Abs(last - first);
        if (MathF.Max(way.X, way.Y) <= dragThreshold)
            return;
        Log.Plain("Gesture Controller : Swipe Detected");
        ReportSwipe();
    }

    void ReadMouse()
    {
        if (isDrag || Vector2.Distance(touchPositions[0], touchPositions[^1]) <= dragThreshold)
            return;
        isDrag = true;
        Log.Plain("GestureController.OnBeginDrag");
        ReportSwipe();
    }

    void ReportSwipe()
    {
        Log.Plain("Swipe detected");
        OnSwipeEvent();
    }
}
