namespace Bake;

/// <summary>
/// What a pose can set, besides its arms. Centimetres and degrees; turns go to the figure's left, leans and nods forwards, tilts towards
/// its right shoulder. Hips, chest and head are told as they stand in the room, so a head stays calm over moving hips.
/// </summary>
enum Knob
{
    HipsTurn,
    HipsLean,
    HipsTilt,
    HipsSide,
    HipsAhead,
    HipsDown,
    ChestTurn,
    ChestLean,
    ChestTilt,
    HeadTurn,
    HeadNod,
    HeadTilt,

    /// <summary>1: all on the left foot, -1: all on the right one.</summary>
    Weight,

    // the left side's, then the right side's; "side" is away from the middle, "turn" outwards
    FootSide,
    FootAhead,
    FootTurn,
    FootUp,
    FootHeel,
    KneeOut,
    ShoulderUp,
    RightFootSide,
    RightFootAhead,
    RightFootTurn,
    RightFootUp,
    RightFootHeel,
    RightKneeOut,
    RightShoulderUp,

    /// <summary>The first of the face's strengths; the others follow in the order of <see cref="Knobs.Faces"/>.</summary>
    Face,
}

static class Knobs
{
    const int Sided = Knob.RightFootSide - Knob.FootSide;

    /// <summary>Strengths of the face that poses may use.</summary>
    public static readonly string[] Faces = [.. FaceState.Names.Skip(FaceState.Features.Length)];

    public static readonly int Count = (int)Knob.Face + Faces.Length;

    public static Knob Of(this Knob left, int side) => side > 0 ? left : left + Sided;

    /// <summary>"hips", "turn" or "left foot", "heel". Null when there is no such knob.</summary>
    public static Knob? Find(string part, string word)
    {
        if (part == "face")
            return
                Array.FindIndex(Faces, f => f.Equals(word, StringComparison.OrdinalIgnoreCase))
                    is >= 0
                        and var face
                ? Knob.Face + face
                : null;
        var (left, right) = (part.StartsWith("left "), part.StartsWith("right "));
        string name = (left || right ? part[(part.IndexOf(' ') + 1)..] : part) + word;
        return
            Enum.TryParse<Knob>(name, true, out var knob)
            && knob < Knob.Face
            && (left || right) == knob is >= Knob.FootSide and < Knob.RightFootSide
            ? right
                ? knob.Of(-1)
                : knob
            : null;
    }

    /// <summary>The same pose seen in a mirror.</summary>
    public static float[] Mirror(float[] values)
    {
        float[] mirrored = (float[])values.Clone();
        foreach (
            var knob in (Knob[])
                [
                    Knob.HipsTurn,
                    Knob.HipsTilt,
                    Knob.HipsSide,
                    Knob.ChestTurn,
                    Knob.ChestTilt,
                    Knob.HeadTurn,
                    Knob.HeadTilt,
                    Knob.Weight,
                ]
        )
            mirrored[(int)knob] *= -1;
        for (int i = (int)Knob.FootSide; i < (int)Knob.RightFootSide; i++)
            (mirrored[i], mirrored[i + Sided]) = (values[i + Sided], values[i]);
        int Face(string name) => (int)Knob.Face + Array.IndexOf(Faces, name);
        mirrored[Face(nameof(FaceState.LookSide))] *= -1;
        foreach (
            var (one, other) in ((string, string)[])
                [
                    (nameof(FaceState.BlinkL), nameof(FaceState.BlinkR)),
                    (nameof(FaceState.GripL), nameof(FaceState.GripR)),
                ]
        )
            (mirrored[Face(one)], mirrored[Face(other)]) = (values[Face(other)], values[Face(one)]);
        return mirrored;
    }
}
