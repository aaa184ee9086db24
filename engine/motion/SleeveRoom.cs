using System.Numerics;

namespace Engine;

/// <summary>How thick the clothes are about the elbows.</summary>
sealed class SleeveRoom
{
    /// <summary>Half as thick as the bare elbow that clips are made for.</summary>
    const float Bare = .030f;

    /// <summary>The elbow reaches so far along the arm, to both sides of its joint.</summary>
    const float Near = .03f;

    /// <summary>A closed hand gives way to the palm's side and to that of the finger tips, which adds up to more than the cloth.</summary>
    const float Around = 1.25f;

    /// <summary>Sleeves wide as wings hang away from a raised arm.</summary>
    const float Furthest = .05f;

    float reach;
    Vector3 elbow,
        along;

    /// <summary>Starts anew for that figure.</summary>
    public void Clear(Bones bones)
    {
        int fore = bones.Index("LFore");
        reach = 0;
        elbow = bones.Data.Joints[fore];
        along = Vector3.Normalize(bones.Data.Joints[fore + 1] - elbow);
    }

    public void Add(Vector3 place)
    {
        var from = place with { X = MathF.Abs(place.X) } - elbow;
        float far = Vector3.Dot(from, along);
        if (MathF.Abs(far) < Near)
            reach = MathF.Max(reach, (from - along * far).Length());
    }

    /// <summary>How far a hand gives way that carries an elbow, on arms of that size.</summary>
    public float Thickness(float size) => Math.Clamp((reach * size - Bare) * Around, 0, Furthest);
}
