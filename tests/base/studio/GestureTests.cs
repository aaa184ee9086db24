/*
 * Sends finger, wheel and mouse events through Input and records what a GameTouchControl passes to
 * its listeners as one list of words, so that order and number are checked together. Priorities
 * decide which gesture wins when several fit the same movement, and an open popup shuts the
 * listeners off. Multitouch is a static setting, switched off before the control is set up so that
 * its effect can be seen.
 */
using System.Numerics;

namespace Tests;

/// <summary>From fingers and the mouse to a view's listeners.</summary>
public sealed class GestureTests : IDisposable
{
    static readonly Vector2 Middle = new(600, 400);

    readonly Run run = new Run().Boot();
    readonly GameTouchControl touch;
    readonly List<string> heard = [];

    public GestureTests()
    {
        // Starts from false so that a true later on can only come from setting up the gestures
        // below.
        Input.MultiTouch = false;
        touch = new Node(run.Host.World, run.Host.World.Root).Add<GameTouchControl>();
        touch.EnabledGesture<TapGesture>(KivoGestureType.Tap, _ => heard.Add("tap"));
        touch.EnabledGesture<DragGesture>(KivoGestureType.Drag, g => heard.Add($"drag {g.Phase}"));
        touch.EnabledGesture<PinchGesture>(
            KivoGestureType.Pinch,
            g => heard.Add($"pinch {g.Phase}")
        );
        // The first gesture named suppresses the ones after it: a pinch beats both drag and tap,
        // and a drag beats a tap.
        touch.AddGesturePrioritySettings(
            KivoGestureType.Pinch,
            KivoGestureType.Drag,
            KivoGestureType.Tap
        );
        touch.AddGesturePrioritySettings(KivoGestureType.Drag, KivoGestureType.Tap);
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// One frame per event, so that a press and its release are never seen in the same frame.
    /// </summary>
    void Feed(params InputEvent[] events)
    {
        foreach (var happened in events)
        {
            Input.Feed(happened);
            run.Step();
        }
    }

    void Tap() => Feed(InputEvent.Down(Middle), InputEvent.Up(Middle));

    [Fact]
    public void A_pinch_ends_the_drag_for_its_listener_and_swallows_taps()
    {
        var (near, far) = (Middle + new Vector2(40, 0), Middle + new Vector2(90, 0));
        // Moving 40 pixels starts the drag; the wheel then counts as a pinch, which ends the drag
        // for its listener before starting itself.
        Feed(InputEvent.Down(Middle), InputEvent.Move(near), InputEvent.Wheel(near, 1));
        Feed(InputEvent.Move(far), InputEvent.Up(far));
        // This tap falls into the pinch and is swallowed. After ten frames the pinch has ended and
        // the second tap comes through.
        Tap();
        run.Step(10);
        Tap();
        Assert.Equal(
            ["drag Started", "drag Ended", "pinch Started", "pinch Updated", "pinch Ended", "tap"],
            heard
        );
    }

    [Fact]
    public void Under_a_popup_nothing_arrives_unless_it_asks_for_it()
    {
        run.Get<DownEventSignal>().AddListener(_ => heard.Add("down"));
        KivoMainController.ShowPopup<GameGenericPopupBase>("ShowAlertViewUIPrefab");
        Tap();
        Feed(InputEvent.Pinch(Middle, 2));
        Assert.Empty(heard);
        // Overrides the block while the popup is still open, and from then on both the raw press
        // and the tap arrive.
        KivoMainController.FingerControl.ForceEnable = true;
        Tap();
        Assert.Equal(["down", "tap"], heard);
    }

    [Fact]
    public void A_drag_ends_for_its_listener_though_a_popup_has_opened_meanwhile()
    {
        var near = Middle + new Vector2(40, 0);
        Feed(InputEvent.Down(Middle), InputEvent.Move(near));
        KivoMainController.ShowPopup("ShowAlertViewUIPrefab");
        // The move under the popup is not reported, but the end is, since a listener that heard a
        // start would otherwise wait for ever.
        Feed(InputEvent.Move(near * 1.1f), InputEvent.Up(near));
        KivoMainController.PopManager.CloseAllModals();
        Tap();
        Assert.Equal(["drag Started", "drag Ended", "tap"], heard);
    }

    [Fact]
    public void A_second_finger_counts_only_while_it_is_needed_but_the_mouse_always_twists()
    {
        Assert.True(Input.MultiTouch);
        // With the control goes the need for a second finger, and the next step switches
        // multitouch off again.
        touch.Node.Destroy();
        run.Step();
        Assert.False(Input.MultiTouch);

        float turned = 0;
        run.Get<TwistGestureSignal>().AddListener(twist => turned += twist.DeltaRotation);
        var to = Middle + new Vector2(100, 0);
        Feed(
            InputEvent.Down(Middle, InputEvent.RightButton),
            InputEvent.Move(to, InputEvent.RightButton),
            InputEvent.Up(to, InputEvent.RightButton)
        );
        Tap();
        // 100 pixels with the right button turn by 35, or .35 for each pixel. The signal still
        // works without the control, whose listeners stay silent even for the tap.
        Assert.Equal(35, turned, 3);
        Assert.Empty(heard);
    }
}
