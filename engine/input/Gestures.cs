/*
 * Turns raw pointer input into tap, swipe, drag, pinch and twist events. Input.Deliver calls
 * Advance first in a frame and then hands the waiting pointer events to Handle, which keeps a
 * Touch for each finger or button that is down and leads it through Press, Move and Release.
 * Finger 0 by itself makes taps, swipes and one-finger drags, while fingers 0 and 1 together go to
 * the nested TwoFingers. Keys, right button and finger pairs share one turning flag, so they twist
 * only through Turn and EndTurn.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Recognises gestures beside the canvases, whatever they do with the same fingers; whoever listens decides whether they count.
/// On a desktop the wheel pinches, the right button or Q and E twist, and the middle button drags with two fingers.
/// </summary>
public static class Gestures
{
    /// <summary>
    /// Times are in seconds, the swipe speed in pixels a second, the twist rates in degrees: 10
    /// pixels to the right with the right button make 3.5 degrees.
    /// </summary>
    const float Slop = 8, // pixels that a resting finger may tremble
        LongestTap = .8f,
        SlowestSwipe = 700,
        LongestSwipe = .4f,
        WheelNotch = 60, // pixels that the fingers would move
        WheelRest = .2f,
        TwistPerPixel = .35f,
        TwistPerSecond = 120;

    sealed class Touch
    {
        public Vector2 Start,
            Position;
        public double Since;
    }

    /// <summary>
    /// Keyed by finger number. Held mouse buttons are in here too, under negative numbers, and so
    /// they count in touches.Count.
    /// </summary>
    static readonly Dictionary<int, Touch> touches = [];
    static readonly TwoFingers pair = new();
    /// <summary>
    /// Between events, dragging implies that touches holds finger 0: no other finger sets it, and
    /// releasing that one ends the drag.
    /// </summary>
    static bool dragging,
        mayTap;
    /// <summary>
    /// The RealTime at which the wheel counts as resting; 0 means that no wheel pinch is open.
    /// </summary>
    static double wheelUntil,
        last;
    static bool turning;

    public static event Action<TapGesture>? Tapped;
    public static event Action<SwipeGesture>? Swiped;
    public static event Action<DragGesture>? Dragged;
    public static event Action<DragGesture>? TwoFingerDragged;
    public static event Action<PinchGesture>? Pinched;
    public static event Action<TwistGesture>? Twisted;
    public static event Action<FingerGesture>? FingerDown;
    public static event Action<FingerGesture>? FingerUp;

    /// <summary>What goes on without events: held keys, a wheel that came to rest.</summary>
    internal static void Advance(World world)
    {
        float seconds = (float)(world.RealTime - last);
        last = world.RealTime;
        if (wheelUntil > 0 && world.RealTime >= wheelUntil)
        {
            wheelUntil = 0;
            Pinched?.Invoke(new() { Phase = GesturePhase.Ended, Position = Input.Position });
        }
        // While a text field has the focus, Q and E are letters and turn nothing. Held together
        // they cancel out; Q alone gives 2 degrees in a frame of 1/60 second.
        float way = TextInput.Focused is not null
            ? 0
            : (Input.IsDown(Key.Q) ? 1 : 0) - (Input.IsDown(Key.E) ? 1 : 0);
        // Without a key an open turn ends here, except while the right button is down: a mouse
        // held still must not end it, its release does.
        if (way != 0)
            Turn(way * TwistPerSecond * seconds, Input.Position);
        else if (turning && !touches.ContainsKey(InputEvent.RightButton))
            EndTurn(Input.Position);
    }

    internal static void Handle(World world, InputEvent happened)
    {
        var at = happened.Position;
        switch (happened.Kind)
        {
            case InputKind.Down:
                Press(world, happened.Finger, at);
                break;
            // A mouse also moves with nothing pressed, so only a finger or button with a known
            // press gets further.
            case InputKind.Move when touches.TryGetValue(happened.Finger, out var touch):
                Move(happened.Finger, touch, at);
                break;
            // The last step is told as a move first, so that drags get their whole way and a swipe
            // is measured to its true end.
            case InputKind.Up
            or InputKind.Lost when touches.TryGetValue(happened.Finger, out var touch):
                Move(happened.Finger, touch, at);
                Release(world, happened.Finger, touch);
                break;
            case InputKind.Wheel:
                // Only the first notch starts a pinch. Each notch puts off the end by WheelRest,
                // and Advance sends it once that time has run out.
                if (wheelUntil == 0)
                    Pinched?.Invoke(new() { Phase = GesturePhase.Started, Position = at });
                wheelUntil = world.RealTime + WheelRest;
                Pinched?.Invoke(
                    new()
                    {
                        Phase = GesturePhase.Updated,
                        Position = at,
                        Delta = happened.Amount * WheelNotch,
                        IsWheel = true,
                    }
                );
                break;
            case InputKind.Pinch:
                pair.Pinch(at, happened.Amount);
                break;
            case InputKind.Twist:
                Turn(happened.Amount, at);
                EndTurn(at);
                break;
        }
    }

    static void Press(World world, int finger, Vector2 at)
    {
        touches[finger] = new()
        {
            Start = at,
            Position = at,
            Since = world.RealTime,
        };
        // Mouse buttons are only remembered; they make no finger events, taps or pairs.
        if (finger < 0)
            return;
        FingerDown?.Invoke(
            new()
            {
                Position = at,
                Start = at,
                Finger = finger,
            }
        );
        // A tap needs finger 0 with nothing else down. A further finger runs through here as well
        // and takes the chance away.
        mayTap = finger == 0 && touches.Count == 1;
        // A second finger ends the one-finger drag before the pair starts its own, so listeners
        // never have both open.
        if (dragging)
            EndDrag(touches[0]);
        if (touches.ContainsKey(0) && touches.ContainsKey(1))
            pair.Begin(touches[0].Position, touches[1].Position);
    }

    static void Move(int finger, Touch touch, Vector2 at)
    {
        var delta = at - touch.Position;
        touch.Position = at;
        if (finger == InputEvent.RightButton)
        {
            if (delta.X != 0)
                Turn(delta.X * TwistPerPixel, at);
            return;
        }
        if (finger == InputEvent.MiddleButton)
        {
            pair.Drag(touch.Start, at, delta);
            return;
        }
        // Both entries exist while the pair is on, since lifting either finger ends it. Each
        // finger reports by itself: 10 pixels by one of them move the middle by 5.
        if (pair.IsOn && finger < 2)
        {
            pair.Move(touches[0].Position, touches[1].Position);
            return;
        }
        // Slop only guards the beginning; once a drag runs, the smallest step counts.
        if (finger != 0 || !dragging && (at - touch.Start).Length() < Slop)
            return;
        mayTap = false;
        // The first message carries the whole way from the press, including the pixels held back
        // by Slop, so the deltas add up to Way.
        Tell(
            dragging ? GesturePhase.Updated : GesturePhase.Started,
            touch,
            dragging ? delta : at - touch.Start
        );
        dragging = true;
    }

    static void Release(World world, int finger, Touch touch)
    {
        touches.Remove(finger);
        if (finger == InputEvent.RightButton)
            EndTurn(touch.Position);
        if (finger == InputEvent.MiddleButton)
            pair.End(touch.Position);
        if (finger < 0)
            return;
        if (pair.IsOn && finger < 2)
            pair.End(touch.Position);
        double held = world.RealTime - touch.Since;
        if (dragging && finger == 0)
        {
            EndDrag(touch);
            // The floor of .02 seconds avoids dividing by zero when press and release share one
            // time. 300 pixels in .3 seconds are 1000 a second and swipe; 200 are about 667 and do
            // not.
            float speed = (touch.Position - touch.Start).Length() / MathF.Max(.02f, (float)held);
            if (held <= LongestSwipe && speed >= SlowestSwipe)
                Swiped?.Invoke(
                    new()
                    {
                        Position = touch.Position,
                        Start = touch.Start,
                        Speed = speed,
                    }
                );
        }
        // Any drag has cleared mayTap, so one touch never gives both a swipe and a tap.
        if (mayTap && finger == 0 && held <= LongestTap)
            Tapped?.Invoke(new() { Position = touch.Position, Start = touch.Start });
        FingerUp?.Invoke(
            new()
            {
                Position = touch.Position,
                Start = touch.Start,
                Finger = finger,
            }
        );
    }

    static void EndDrag(Touch touch)
    {
        dragging = false;
        Tell(GesturePhase.Ended, touch, default);
    }

    static void Tell(GesturePhase phase, Touch touch, Vector2 delta) =>
        Dragged?.Invoke(
            new()
            {
                Phase = phase,
                Position = touch.Position,
                Start = touch.Start,
                Delta = delta,
            }
        );

    /// <summary>
    /// Opens a turn when none is open, so callers just report degrees and listeners still get
    /// Started first.
    /// </summary>
    static void Turn(float degrees, Vector2 at)
    {
        if (!turning)
            Twisted?.Invoke(new() { Phase = GesturePhase.Started, Position = at });
        turning = true;
        Twisted?.Invoke(
            new()
            {
                Phase = GesturePhase.Updated,
                Position = at,
                DeltaRotation = degrees,
            }
        );
    }

    /// <summary>
    /// Does nothing without an open turn, so it may be called after a right click that never moved.
    /// </summary>
    static void EndTurn(Vector2 at)
    {
        if (!turning)
            return;
        turning = false;
        Twisted?.Invoke(new() { Phase = GesturePhase.Ended, Position = at });
    }

    /// <summary>
    /// Drops everything silently: listeners stay subscribed but get no Ended for what was open.
    /// </summary>
    internal static void Reset()
    {
        touches.Clear();
        pair.Forget();
        dragging = false;
        mayTap = false;
        turning = false;
        wheelUntil = 0;
        last = 0;
    }

    /// <summary>Two fingers drag, pinch and twist all at once.</summary>
    sealed class TwoFingers
    {
        Vector2 start,
            middle;
        float gap,
            angle;
        /// <summary>
        /// A two-finger drag is open. The middle button sets this without IsOn, which stands for
        /// two real fingers.
        /// </summary>
        bool drags;
        public bool IsOn { get; private set; }

        public void Begin(Vector2 first, Vector2 second)
        {
            IsOn = true;
            start = middle = (first + second) / 2;
            (gap, angle) = Measure(first, second);
            TellDrag(GesturePhase.Started, default);
            Pinched?.Invoke(new() { Phase = GesturePhase.Started, Position = middle });
        }

        /// <summary>
        /// The angle runs from -180 to 180 degrees; two fingers on the same spot give 0 for both
        /// values.
        /// </summary>
        static (float Gap, float Angle) Measure(Vector2 first, Vector2 second)
        {
            var way = second - first;
            return (way.Length(), MathF.Atan2(way.Y, way.X) * 180 / MathF.PI);
        }

        public void Move(Vector2 first, Vector2 second)
        {
            var now = (first + second) / 2;
            var (width, turn) = Measure(first, second);
            var delta = now - middle;
            middle = now;
            TellDrag(GesturePhase.Updated, delta);
            Pinched?.Invoke(
                new()
                {
                    Phase = GesturePhase.Updated,
                    Position = now,
                    Start = start,
                    Delta = width - gap,
                }
            );
            // The remainder takes the short way round where the angle jumps: from 179 to -179 is
            // -358, which becomes 2.
            Turn(MathF.IEEERemainder(turn - angle, 360), now);
            gap = width;
            angle = turn;
        }

        /// <summary>
        /// Sends a whole pinch at once, as if the fingers had begun 200 pixels apart: scale 2 gives
        /// 200, scale .5 gives -100.
        /// </summary>
        public void Pinch(Vector2 at, float scale)
        {
            const float assumed = 200;
            middle = start = at;
            Pinched?.Invoke(new() { Phase = GesturePhase.Started, Position = at });
            Pinched?.Invoke(
                new()
                {
                    Phase = GesturePhase.Updated,
                    Position = at,
                    Delta = assumed * (scale - 1),
                }
            );
            Pinched?.Invoke(new() { Phase = GesturePhase.Ended, Position = at });
        }

        /// <summary>The middle mouse button: a drag without the rest.</summary>
        public void Drag(Vector2 from, Vector2 at, Vector2 delta)
        {
            start = from;
            middle = at;
            // The press itself tells nothing. The first movement starts the drag, already with its
            // delta, and TellDrag sets drags for the next one.
            TellDrag(drags ? GesturePhase.Updated : GesturePhase.Started, delta);
        }

        /// <summary>
        /// Serves both finger pairs and the middle button: a button that never moved sends nothing,
        /// and only real fingers close a pinch and a turn.
        /// </summary>
        public void End(Vector2 at)
        {
            middle = at;
            if (drags)
                TellDrag(GesturePhase.Ended, default);
            if (IsOn)
            {
                Pinched?.Invoke(new() { Phase = GesturePhase.Ended, Position = at });
                EndTurn(at);
            }
            Forget();
        }

        public void Forget() => IsOn = drags = false;

        void TellDrag(GesturePhase phase, Vector2 delta)
        {
            drags = true;
            TwoFingerDragged?.Invoke(
                new()
                {
                    Phase = phase,
                    Position = middle,
                    Start = start,
                    Delta = delta,
                }
            );
        }
    }
}
