namespace Bake;

/// <summary>Feet do not slide from one pose to the next: one after the other is lifted and put down.</summary>
static class Steps
{
    static readonly Knob[] moves =
    [
        Knob.FootSide,
        Knob.FootAhead,
        Knob.FootTurn,
        Knob.FootHeel,
        Knob.FootUp,
    ];

    /// <summary>Null for what belongs to no foot.</summary>
    public static float? Of(Knob knob, (Stance From, Stance To, float Share) between)
    {
        int side = knob >= Knob.RightFootSide ? -1 : 1;
        var left = side > 0 ? knob : knob - (Knob.RightFootSide - Knob.FootSide);
        if (!moves.Contains(left))
            return null;
        var (from, to, share) = between;
        float way = Way(from, to, side);
        if (way > 0 && Way(from, to, -side) > 0)
        {
            bool first = FirstSide(from, to) == side;
            share = Math.Clamp(first ? share * 2 : share * 2 - 1, 0, 1);
        }
        // it leaves the floor first, and only then goes
        float value = Fields.Mix(
            from[knob],
            to[knob],
            way > 0 ? Fields.Step(0.12f, 0.88f, share) : Fields.Step(0, 1, share)
        );
        if (left == Knob.FootUp)
            value += MathF.Min(5, way * 0.5f) * MathF.Pow(MathF.Sin(MathF.PI * share), 2);
        return value;
    }

    /// <summary>The foot that carries less goes first, unless it stays in the air: the other could not step then.</summary>
    static int FirstSide(Stance from, Stance to)
    {
        int lighter = from[Knob.Weight] > 0 ? -1 : 1;
        return to[Knob.FootUp.Of(lighter)] > 0 ? -lighter : lighter;
    }

    /// <summary>How far a foot has to go, in centimetres; a little turn is only a shift of weight.</summary>
    static float Way(Stance from, Stance to, int side)
    {
        float Change(Knob knob) => MathF.Abs(to[knob.Of(side)] - from[knob.Of(side)]);
        float way = Change(Knob.FootSide) + Change(Knob.FootAhead) + Change(Knob.FootTurn) * 0.15f;
        return way < 1 ? 0 : way;
    }
}
