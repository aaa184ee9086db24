using System.Numerics;

namespace Engine;

/// <summary>Keeps forearms out of the body: an arm that brings a hand before a broad one goes round it, its elbow further out.</summary>
sealed class TrunkRoom
{
    const float Top = 1.25f,
        Band = .05f;
    const int Bands = 8;

    /// <summary>The middle of the body and what it wears, as they were made.</summary>
    readonly Outline trunk = new(Top, Band, Bands);
    readonly Vector3[] places = new Vector3[Bands * Outline.Ways.Length];
    readonly Elbow left = new(),
        right = new();

    public void Clear()
    {
        trunk.Clear();
        left.At = right.At = default; // far from any elbow, so that both begin anew
    }

    public void Add(in Vertex corner)
    {
        if (corner.Place.Y is > Top - Band * Bands and < Top)
            trunk.Add(corner);
    }

    /// <summary>Turns both elbows about the line from shoulder to wrist. The hands stay.</summary>
    public void MakeRoom(Bones bones, float seconds)
    {
        for (int i = 0; i < places.Length; i++)
            places[i] = ModelPart.Posed(trunk.Corners[i], bones.Matrices);
        MakeRoom(bones, bones.Index("LArm"), left, seconds);
        MakeRoom(bones, bones.Index("RArm"), right, seconds);
    }

    void MakeRoom(Bones bones, int arm, Elbow last, float seconds)
    {
        const float Step = .1f,
            Furthest = 1.2f,
            Nothing = .002f,
            Leap = .25f;
        Vector3 shoulder = bones.Joint(arm),
            elbow = bones.Joint(arm + 1),
            wrist = bones.Joint(arm + 2),
            way = Vector3.Normalize(wrist - shoulder),
            middle = shoulder + way * Vector3.Dot(elbow - shoulder, way),
            outwards = Vector3.Cross(way, elbow - middle) * MathF.Sign(bones.Data.Joints[arm].X);
        Vector3 At(float turn) =>
            middle + (elbow - middle) * MathF.Cos(turn) + outwards * MathF.Sin(turn);

        float turn = 0,
            missing = Missing(elbow, wrist);
        while (missing > 0 && turn < Furthest)
        {
            float next = Missing(At(turn + Step), wrist);
            turn += next > 0 ? Step : Step * missing / (missing - next);
            missing = next;
        }
        if (Vector3.Distance(last.At, elbow) > Leap) // another pose, and no movement
            last.Turned = default;
        last.At = elbow;
        turn = last.Turned.Follow(new(turn), seconds).X;
        if (turn > Nothing)
            ArmReach.Bring(bones, arm, wrist, bones.Facing(arm + 2), At(turn) - elbow);
    }

    /// <summary>How deep a forearm is in the body; less than nothing outside.</summary>
    float Missing(Vector3 elbow, Vector3 wrist) =>
        MathF.Max(Inside(elbow), Inside(Vector3.Lerp(elbow, wrist, .5f)));

    float Inside(Vector3 at)
    {
        const float Thick = .035f,
            Near = .1f;
        Span<float> far = stackalloc float[Outline.Ways.Length];
        far.Fill(-1);
        foreach (var place in places)
        {
            float away = MathF.Max(0, MathF.Abs(place.Y - at.Y) - Band / 2);
            if (place != default && away < Near)
                for (int i = 0; i < far.Length; i++)
                    far[i] = MathF.Max(far[i], Vector3.Dot(place - at, Outline.Ways[i]) - away);
        }
        float inside = 1;
        foreach (float way in far)
            inside = MathF.Min(inside, way);
        return inside + Thick;
    }

    /// <summary>Where the clip alone would have it, and how far it is turned outwards.</summary>
    sealed class Elbow
    {
        public Vector3 At;
        public SoftWay Turned;
    }
}
