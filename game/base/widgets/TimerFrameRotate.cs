using System.Numerics;

namespace Hemline;

/// <summary>A frame that turns by quarters, like the hand of a clock.</summary>
public sealed class TimerFrameRotate : Component
{
    const float Pause = .3f,
        Turning = .5f;

    /// <summary>What turns; the node itself when the view says nothing.</summary>
    public Node? m_TimeFrame;
    public bool m_IsAuto = true;

    public bool isRotating { get; private set; }

    protected override void OnEnabled()
    {
        if (m_IsAuto)
            StartRotate();
    }

    protected override void OnDisabled() => StopRotate();

    public void StartRotate()
    {
        if (isRotating)
            return;
        isRotating = true;
        Step();
    }

    void Step()
    {
        var frame = m_TimeFrame ?? Node;
        Tween
            .RotateLocal(frame, frame.Turn - new Vector3(0, 0, 90), Turning)
            .Ease(Ease.BackOut)
            .Delay(Pause)
            .Done(Step);
    }

    public void StopRotate()
    {
        Tween.Cancel(m_TimeFrame ?? Node);
        isRotating = false;
    }
}
