using System.Numerics;

namespace Hemline;

/// <summary>Turns the shown wheel: under the finger, and along an easing curve to a given slot.</summary>
public sealed class WheelSpinner : Component, IBeginDrag, IDrag, IEndDrag
{
    public const float AnglePerItem = 30;
    const int Circles = 7;

    /// <summary>A release is a flick when the finger's last movement was so long, in world units, and no older than this.</summary>
    const float ShortestFlick = .1f,
        FlickSeconds = .1f;

    /// <summary>The first two serve a flick, the other two the button.</summary>
    public List<Ease> animationCurves = [];

    /// <summary>Degrees a second over the whole spin.</summary>
    public float rotateSpeed = 130;

    /// <summary>The wheel may be dragged.</summary>
    public Func<bool> IsFree = static () => false;

    /// <summary>The player has flicked the wheel; true is clockwise.</summary>
    public Action<bool>? Flicked;

    [Bind]
    Fade blurUi = null!;

    Node spinUITransform = null!;
    Tween? spin;
    bool isDrag;

    /// <summary>
    /// The finger's place, from the axle, and where its movements of this frame and the last one began. A mouse sends many small
    /// movements in a frame: each alone would be too short for a flick.
    /// </summary>
    Vector2 latestPoint,
        originPoint,
        earlierPoint;
    double latestTime;

    /// <summary>In degrees, counter-clockwise. At 30 times its index a slot stands under the needle.</summary>
    public float Angle
    {
        get => spinUITransform.Turn.Z;
        private set => spinUITransform.Turn.Z = blurUi.Node.Turn.Z = value;
    }

    protected override void OnCreated() => spinUITransform = Node.Find("slots")!;

    public void SpinTheWheel(int slot, bool clockwise, bool isFlick, Action stopped)
    {
        float total = AnglePerItem * slot + Circles * (clockwise ? -360 : 360),
            start = Angle,
            way = total - (start - MathF.Floor(start / 360) * 360);
        var curve = animationCurves[(isFlick ? 0 : 2) + (Chance.Value > .5f ? 0 : 1)];
        spin = Tween
            .Value(this, 0, 1, MathF.Abs(total) / rotateSpeed, Turn)
            .Done(LogStop)
            .Done(stopped);

        void Turn(float part)
        {
            Angle = start + curve.At(part) * way;
            blurUi.Alpha = Blur(part);
        }
    }

    /// <summary>The streaks come quickly, and are gone before half of the time is over.</summary>
    static float Blur(float part) => Math.Clamp(MathF.Min(part * 20, (.45f - part) * 3), 0, 1);

    void LogStop() =>
        Log.Plain($"the wheel stands at {(MathF.Round(Angle) % 360 + 360) % 360} degrees");

    public void Stop() => spin?.Cancel();

    Vector2 PointOf(PointerEvent e) => Node.FromScreen(e.Position) ?? default;

    bool CheckInSpinWheel(Vector2 point) => point.Length() <= Node.Width / 2;

    public void OnBeginDrag(PointerEvent e)
    {
        earlierPoint = originPoint = latestPoint = PointOf(e);
        isDrag = IsFree() && CheckInSpinWheel(latestPoint);
    }

    public void OnDrag(PointerEvent e)
    {
        var point = PointOf(e);
        if (!isDrag || !IsFree() || point == latestPoint)
            return;
        if (CheckInSpinWheel(point))
            Angle += Turned(latestPoint, point);
        if (World.Time > latestTime)
        {
            earlierPoint = originPoint;
            originPoint = latestPoint;
        }
        latestPoint = point;
        latestTime = World.Time;
    }

    public void OnEndDrag(PointerEvent e)
    {
        bool isFlick =
            isDrag
            && World.Time - latestTime <= FlickSeconds
            && MathF.Max(
                Vector2.Distance(earlierPoint, originPoint),
                Vector2.Distance(originPoint, latestPoint)
            ) * Node.CanvasUnit
                >= ShortestFlick;
        isDrag = false;
        if (isFlick && IsFree())
            Flicked?.Invoke(Turned(earlierPoint, latestPoint) < 0);
    }

    /// <summary>The degrees by which a movement goes round the axle.</summary>
    static float Turned(Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Atan2(Vector2.Cross(from, to), Vector2.Dot(from, to)));
}
