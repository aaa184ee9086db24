namespace Bake;

/// <summary>Steps on the spot: a foot on the floor runs backwards as evenly as the figure is carried forwards.</summary>
sealed class Gait(float speed, float length)
{
    /// <summary>How much of the time a foot is on the floor, and when its heel leaves it.</summary>
    const float Down = 0.60f,
        HeelOff = 0.42f;

    /// <summary>Null for what is no business of the feet.</summary>
    public float? Foot(Knob knob, float time)
    {
        bool right = knob is >= Knob.RightFootSide and < Knob.Face;
        float phase = time / length + (right ? 0.5f : 0);
        phase -= MathF.Floor(phase);
        return (right ? knob - (Knob.RightFootSide - Knob.FootSide) : knob) switch
        {
            Knob.FootAhead => Ahead(phase),
            Knob.FootUp => Up(phase),
            Knob.FootHeel => Heel(phase),
            _ => null,
        };
    }

    float Ahead(float phase)
    {
        // centimetres; the swinging foot leaves and meets the floor with the floor's speed
        float way = speed * length * 100,
            front = way * Down / 2;
        if (phase < Down)
            return front - way * phase;
        float u = (phase - Down) / (1 - Down),
            slope = -way * (1 - Down),
            u2 = u * u,
            u3 = u2 * u;
        return (2 * u3 - 3 * u2 + 1) * -front
            + (u3 - 2 * u2 + u) * slope
            + (3 * u2 - 2 * u3) * front
            + (u3 - u2) * slope;
    }

    static float Up(float phase)
    {
        float u = (phase - Down) / (1 - Down);
        return u <= 0 ? 0 : 3.2f * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(u, 0.8f)), 2);
    }

    static float Heel(float phase)
    {
        const float strike = -14,
            off = 38;
        if (phase < 0.09f)
            return strike * (1 - Fields.Step(0, 0.09f, phase));
        if (phase < Down)
            return off * MathF.Pow(Math.Clamp((phase - HeelOff) / (Down - HeelOff), 0, 1), 1.6f);
        float u = (phase - Down) / (1 - Down);
        return off
            + (strike - off) * Fields.Step(0.05f, 0.95f, u)
            + 14 * MathF.Sin(MathF.PI * MathF.Min(1, u * 2.2f));
    }
}
