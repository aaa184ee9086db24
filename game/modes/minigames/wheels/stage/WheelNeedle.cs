namespace Hemline;

/// <summary>The pointer of a wheel. Each passing peg pushes it aside and makes it tick; then it springs back.</summary>
public sealed class WheelNeedle : Component
{
    const string Tick = "sound_effect/spin_the_wheel_single_1";
    const float PegDegrees = WheelSpinner.AnglePerItem;

    /// <summary>A peg pushes the needle while it is within so many degrees of the top.</summary>
    const float Reach = 4;
    const float Widest = 32,
        Stiffness = 520,
        Damping = 13,
        LongestStep = 1 / 120f;

    public Node m_Wheel = null!;

    float lastAngle,
        swing;

    /// <summary>1 while the wheel turns clockwise, else -1.</summary>
    int way = 1;

    float Tilt
    {
        get => Node.Turn.Z;
        set => Node.Turn.Z = value;
    }

    protected override void OnLateUpdate()
    {
        float angle = m_Wheel.Turn.Z;
        if (angle != lastAngle)
            way = angle < lastAngle ? 1 : -1;
        SpringBack(World.Delta);
        float passed = Travelled(angle) - Travelled(lastAngle);
        lastAngle = angle;

        // How far the wheel has turned since the last peg slipped off, and how far the next one has pressed in.
        float sincePeg = Travelled(angle) - MathF.Floor(Travelled(angle) / PegDegrees) * PegDegrees;
        float pressed = (sincePeg - PegDegrees) / (2 * Reach) + 1;
        if (passed > sincePeg)
        {
            Push(Widest);
            PlayTick();
        }
        else if (pressed > 0 && Tilt * way < pressed * Widest)
            Push(pressed * Widest);
    }

    /// <summary>The wheel's angle along its way, counted from a place where a peg slips off the needle.</summary>
    float Travelled(float angle) => -angle * way - PegDegrees / 2 - Reach;

    void Push(float degrees)
    {
        Tilt = degrees * way;
        swing = 0;
    }

    /// <summary>It ticks many times a second, so the recording is looked up once.</summary>
    void PlayTick()
    {
        if (Node.Get<AudioSource>()?.Clip is null)
            KivoAudio.PlayOnTarget(Node, Tick);
        else
            KivoAudio.PlayTargetSound(Node);
    }

    void SpringBack(float seconds)
    {
        for (; seconds > 0; seconds -= LongestStep)
        {
            float step = MathF.Min(seconds, LongestStep);
            swing -= (Tilt * Stiffness + swing * Damping) * step;
            Tilt += swing * step;
        }
    }
}
