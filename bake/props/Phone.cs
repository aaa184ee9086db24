using System.Numerics;

namespace Bake;

/// <summary>
/// A telephone as it lies in the resting right hand, which carries it: three fingers cross its back, and the little one closes round its edge.
/// </summary>
sealed class Phone(Body body)
{
    const float Wide = 0.031f,
        High = 0.064f,
        Thick = 0.0034f,
        Corner = 0.011f;
    const int CornerSteps = 4;

    /// <summary>The gleam lies in the right half of its picture, and the phone at rest in the left one.</summary>
    const string Gleam = "_DecalTex=textures/rooms/gleam.png";

    /// <summary>How far it is turned from the fingers towards the thumb.</summary>
    const float Slant = 0.8f;

    public static MeshFile Make(Body body) => new Phone(body).Make();

    MeshFile Make()
    {
        var shell = new Draft("Case", $"gloss _Color=#D9305C _Gloss=0.3 {Gleam}");
        Slab(shell, new(1), default, -Thick, Thick);
        var screen = new Draft("Screen", "gloss _Color=#2B2640 _Gloss=0.5");
        Slab(screen, new(0.92f, 0.96f), default, Thick, Thick + 0.0006f);
        Slab(screen, new(0.34f, 0.17f), new(0.016f, 0.048f), -Thick - 0.0014f, -Thick); // the camera
        return new() { Meshes = [shell.Done(), screen.Done()], Skeleton = body.Skeleton() };
    }

    /// <summary>A rounded plate from one depth to another, seen from the palm; its size is a share of the whole phone's.</summary>
    void Slab(Draft draft, Vector2 size, Vector2 place, float from, float to)
    {
        List<Vector2> outline = [];
        for (int corner = 0; corner < 4; corner++)
        for (int i = 0; i <= CornerSteps; i++)
        {
            var (sin, cos) = MathF.SinCos((corner + (float)i / CornerSteps) * MathF.PI / 2);
            var middle =
                new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1)
                * new Vector2(Wide - Corner, High - Corner);
            outline.Add(place + (middle + new Vector2(cos, sin) * Corner) * size);
        }
        Plate(draft, outline, to, 1);
        Plate(draft, outline, from, -1);
        int first = draft.Vertices.Count;
        for (int i = 0; i <= outline.Count; i++)
        {
            var at = outline[i % outline.Count];
            var normal = new Vector3(Vector2.Normalize(at / new Vector2(Wide, High)), 0);
            draft.Add(Vertex(new(at, from), normal));
            draft.Add(Vertex(new(at, to), normal));
        }
        for (int i = 0; i < outline.Count; i++)
        {
            int a = first + 2 * i;
            draft.Triangle(a, a + 2, a + 1);
            draft.Triangle(a + 2, a + 3, a + 1);
        }
    }

    void Plate(Draft draft, List<Vector2> outline, float depth, int side)
    {
        int middle = draft.Vertices.Count;
        draft.Add(
            Vertex(new((outline[0] + outline[outline.Count / 2]) / 2, depth), new(0, 0, side))
        );
        foreach (var at in outline)
            draft.Add(Vertex(new(at, depth), new(0, 0, side)));
        for (int i = 0; i < outline.Count; i++)
        {
            int a = middle + 1 + i,
                b = middle + 1 + (i + 1) % outline.Count;
            draft.Triangle(middle, side > 0 ? a : b, side > 0 ? b : a);
        }
    }

    /// <summary>A corner from the phone's own space: across, along the fingers, out of the palm.</summary>
    Vertex Vertex(Vector3 at, Vector3 normal)
    {
        Vector3 along = body.ArmAxis with { X = -body.ArmAxis.X },
            palm = new(-body.ArmAxis.Y, -body.ArmAxis.X, 0),
            thumb = Vector3.UnitZ;
        var (sin, cos) = MathF.SinCos(Slant);
        Vector3 up = along * cos + thumb * sin,
            across = thumb * cos - along * sin,
            wrist = body.Wrist with { X = -body.Wrist.X },
            middle = wrist + (along * 0.080f + palm * 0.0172f + thumb * 0.005f) * body.Hand.Size;
        Vector3 Turn(Vector3 v) => across * v.X + up * v.Y + palm * v.Z;
        var (bones, weights) = new BoneShares(Bone.RHand).Pack();
        return new()
        {
            Place = middle + Turn(at),
            Normal = Turn(normal),
            Tangent = up,
            Uv = new(at.X / Wide / 2 + 0.5f, 0.5f - at.Y / High / 2),
            Uv2 = new(at.X / Wide / 4 + 0.25f, 0.5f - at.Y / High / 2),
            Colour = Draft.Colour(1),
            Bones = bones,
            Weights = weights,
        };
    }
}
