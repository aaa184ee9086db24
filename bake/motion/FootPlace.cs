using System.Numerics;

namespace Bake;

/// <summary>A foot on the floor, or above it. With a raised heel it stands on the ball of its toes, with raised toes on its heel.</summary>
readonly struct FootPlace
{
    public readonly int Side;
    public readonly float Turn;
    public readonly Vector3 Ankle;
    public readonly Quaternion Sole,
        Toes;

    public FootPlace(Body body, Func<Knob, float> knob, int side)
    {
        Side = side;
        Turn = side * knob(Knob.FootTurn.Of(side));
        float heel = knob(Knob.FootHeel.Of(side));
        var flat = Frames.Degrees(Turn, 0, 0);
        Sole = flat * Frames.Degrees(0, heel, 0);
        Toes = heel > 0 ? flat : Sole;
        Vector3 floor =
                new(
                    side * knob(Knob.FootSide.Of(side)) * 0.01f,
                    knob(Knob.FootUp.Of(side)) * 0.01f,
                    knob(Knob.FootAhead.Of(side)) * 0.01f
                ),
            ankle = new(0, body.Ankle.Y, 0),
            pivot = heel > 0 ? new(0, 0.025f, 0.115f) : new(0, 0, -0.055f);
        Ankle = floor + Vector3.Transform(pivot, flat) + Vector3.Transform(ankle - pivot, Sole);
    }
}
