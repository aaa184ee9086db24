using System.Numerics;

namespace Hemline;

public sealed partial class HomeCameraController
{
    /// <summary>At this distance a dragged point stays under the finger.</summary>
    const float StandardDistance = 3.64f;
    const float ZoomSpeed = .015f,
        WheelShare = .33f, // a whole notch would be a quarter of the way
        m_CameraRotateFactor = .2f,
        TwistFactor = 5, // the camera turns as far as the fingers
        HeldDamping = 4,
        FreeDamping = 1.5f;

    [Inject]
    DownEventSignal downEventSignal = null!;

    [Inject]
    TwistGestureSignal twistGestureSignal = null!;

    [Inject]
    PinchGestureSignal pinchGestureSignal = null!;

    [Inject]
    TwoFingerDragGestureSignal twoFingerDragGestureSignal = null!;

    /// <summary>A shape among the canvases that counts as a button.</summary>
    Collider? m_UICollider;

    /// <summary>The finger came down on a button or a list.</summary>
    bool isUITouched;

    /// <summary>The wheel turns over one, perhaps while a drag goes on.</summary>
    bool isUIPinched;

    /// <summary>A shot is held, or the camera is on its way back.</summary>
    bool IsFree => SetGestureEnable && m_CameraFollow.Enabled;

    /// <summary>World units for each pixel; the window may change its size at any time.</summary>
    float _cameraMoveRatio =>
        MathF.Tan(float.DegreesToRadians(MainCamera.View) / 2)
        * StandardDistance
        * 2
        / MainCamera.Pixels.Size.Y;

    /// <summary>Of a slanting turn only the greater part counts. Nothing tilts the camera.</summary>
    public bool KVRotate_Y_Enable { get; set; } = true;

    /// <summary>What begins on this shape leaves the camera alone.</summary>
    public void SetUICollider(Collider? collider) => m_UICollider = collider;

    public void RotateCamera(float x, float y)
    {
        if (!KVRotate_Y_Enable || MathF.Abs(x) >= MathF.Abs(y))
            m_CameraFollow.Rotate(x * m_CameraRotateFactor, 0);
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(downEventSignal, OnDown);
        Listen(twistGestureSignal, OnTwist);
        Listen(pinchGestureSignal, OnPinch);
        Listen(twoFingerDragGestureSignal, OnDrag);
    }

    void ListenToDrags()
    {
        var touch = KivoLoad.GetOrAddComponent<GameTouchControl>(Node);
        touch.IsOriginMultiTouchRecorded = false;
        touch.EnabledGesture<DragGesture>(KivoGestureType.Drag, OnDrag);
    }

    void OnDown(FingerGesture finger) => isUITouched = IsOnUI(finger.Position);

    bool IsOnUI(Vector2 touch) =>
        UiEvents.AnythingAt(touch)
        || m_UICollider.Live() is { } shape
            && KVCollider.IsTouchCollider(KivoMainController.UICamera, shape, touch);

    void OnDrag(DragGesture drag)
    {
        if (!IsFree || isUITouched || KivoMainController.isPopupShowing)
            return;
        m_CameraFollow.CameraFollowDumpping =
            drag.Phase == GesturePhase.Ended ? FreeDamping : HeldDamping;
        _cameraMovement.MoveX(drag.Delta.X * _cameraMoveRatio);
    }

    void OnPinch(PinchGesture pinch)
    {
        if (pinch.Phase == GesturePhase.Started)
            isUIPinched = IsOnUI(pinch.Position);
        if (!IsFree || isUIPinched || KivoMainController.isPopupShowing)
            return;
        m_CameraFollow.CameraFollowDumpping =
            pinch.Phase == GesturePhase.Ended ? FreeDamping : HeldDamping;
        m_CameraFollow.Zoom(pinch.Delta * ZoomSpeed * (pinch.IsWheel ? WheelShare : 1));
    }

    /// <summary>The room turns with the fingers, so the camera goes the other way.</summary>
    void OnTwist(TwistGesture twist)
    {
        if (IsFree)
            RotateCamera(-twist.DeltaRotation * TwistFactor, 0);
    }
}
