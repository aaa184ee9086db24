using System.Numerics;

namespace Hemline;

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

/// <summary>Tells of a swipe anywhere on the screen, once for each press.</summary>
public sealed class GestureController : Component
{
    /// <summary>In pixels.</summary>
    public float dragThreshold = .05f;
    Vector2? pressedAt;
    bool isDrag;

    public event Action OnSwipeEvent = static () => { };

    public void Reset()
    {
        pressedAt = null;
        isDrag = false;
    }

    protected override void OnUpdate()
    {
        if (Input.Fingers == 0)
            Reset();
        else if (
            !isDrag
            && Vector2.Distance(pressedAt ??= Input.Position, Input.Position) > dragThreshold
        )
        {
            isDrag = true;
            Log.Plain("GestureController.OnBeginDrag");
            Log.Plain("Swipe detected");
            OnSwipeEvent();
        }
    }
}
