using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// Lays the cloth's pattern on a garment, in metres: one chart for the trunk, one for each sleeve and leg, one for a wide skirt. Corners
/// on a seam are doubled. The second coordinates spread the whole piece over one picture, its front on the left, its back on the right.
/// </summary>
sealed class Charts(Cloth cloth)
{
    /// <summary>A place of that picture which nothing is ever drawn on.</summary>
    public static readonly Vector2 Plain = new(0.998f, 0.998f);

    /// <summary>Metres of the pattern for each radian. All the way round it repeats without a seam.</summary>
    const float Trunk = 0.1194f,
        Leg = 0.0796f,
        Arm = 0.0398f;

    /// <summary>How far beside the middle of the body a leg has its own.</summary>
    const float LegMiddle = 0.08f;

    /// <summary>So far above the joint of the thigh the pattern of the legs begins to take over from that of the trunk.</summary>
    const float Hips = 0.055f;

    enum Chart
    {
        Trunk,
        Sleeve,
        Leg,
        Skirt,
        Shoe,
    }

    /// <summary>The pattern repeats after so many metres.</summary>
    const float Repeat = 0.25f;

    readonly Body body = cloth.Body;

    /// <summary>Middle and half measures of a bag, in its own space.</summary>
    (Vector3 Middle, Vector3 Half) box;

    public void Spread(Draft draft)
    {
        if (cloth.Anchor is { } anchor && draft.Vertices.Count > 0)
        {
            var places = draft.Vertices.ConvertAll(v => anchor.Seen(v.Place));
            Vector3 low = places.Aggregate(Vector3.Min),
                high = places.Aggregate(Vector3.Max);
            box = ((low + high) / 2, Vector3.Max((high - low) / 2, new(0.001f)));
        }
        var known = new Dictionary<(int, Chart, bool, int, bool, bool, bool), int>();
        var vertices = new List<Vertex>();
        var triangles = new List<int>();
        for (int i = 0; i < draft.Triangles.Count; i += 3)
        {
            var corners = new[]
            {
                draft.Vertices[draft.Triangles[i]],
                draft.Vertices[draft.Triangles[i + 1]],
                draft.Vertices[draft.Triangles[i + 2]],
            };
            var middle = (corners[0].Place + corners[1].Place + corners[2].Place) / 3;
            bool front = corners[0].Normal.Z + corners[1].Normal.Z + corners[2].Normal.Z > 0,
                left = middle.X > 0,
                isChest = IsChest(middle, front);
            var chart = Of(middle);
            bool second = chart == Chart.Sleeve ? cloth.PaleSleeves : cloth.IsSecond(middle);
            float turn = Angle(chart, middle, isChest);
            for (int k = 0; k < 3; k++)
            {
                var vertex = corners[k];
                float angle = Angle(chart, vertex.Place, isChest);
                int wraps = (int)Round((turn - angle) / Tau);
                var key = (draft.Triangles[i + k], chart, left, wraps, front, isChest, second);
                if (!known.TryGetValue(key, out int id))
                {
                    vertex.Uv = Uv(chart, vertex.Place, angle + wraps * Tau, left);
                    vertex.Uv2 =
                        chart == Chart.Sleeve
                            ? Paper.OnSleeve(body, vertex.Place)
                            : Drawn(vertex.Place, front);
                    if (second)
                        vertex.Colour &= 0xFF0000FF;
                    known[key] = id = vertices.Count;
                    vertices.Add(vertex);
                }
                triangles.Add(id);
            }
        }
        draft.Vertices = vertices;
        draft.Triangles = triangles;
        if (cloth.Sleeve is { From: 0 })
            new ArmRoom(cloth).Lay(draft);
    }

    Chart Of(Vector3 at) =>
        cloth.Last is not null || cloth.Anchor is not null ? Chart.Shoe
        : cloth.Sleeves && cloth.ArmHole(at) > 0 ? Chart.Sleeve
        : cloth.Trousers && at.Y < body.Thigh.Y + Hips ? Chart.Leg
        : cloth.Flare is { } flare && at.Y < flare.Top ? Chart.Skirt
        : Chart.Trunk;

    /// <summary>An edge that is turned in belongs to the side that it ends; only on top of the shoulder do normals tell the two apart.</summary>
    static bool IsChest(Vector3 middle, bool front) =>
        middle.Z > 0.03f || (front && middle.Z > -0.06f);

    float Angle(Chart chart, Vector3 at, bool isChest)
    {
        switch (chart)
        {
            case Chart.Sleeve:
                var (along, side, forward) = body.ArmPlace(at);
                return Atan2(forward, side + Inside(along));
            case Chart.Leg:
                // From the inside of the thigh, where trousers have their seam, over the front.
                float inside = Atan2(at.Z, LegMiddle - Abs(at.X));
                return inside < 0 ? inside + Tau : inside;
            case Chart.Skirt:
                return Atan2(at.X, at.Z);
            case Chart.Shoe:
                if (cloth.Anchor is not { } anchor)
                    return 0;
                at = (anchor.Seen(at) - box.Middle) / box.Half;
                return Atan2(at.X, at.Z);
            default:
                float round = Atan2(at.X, at.Z);
                // As cut from flat cloth: straight up over chest and back, with a seam on the shoulder.
                float straight = isChest ? at.X / Trunk : (at.X < 0 ? -PI : PI) - at.X / Trunk;
                // Round the sides only below the armpit.
                float flat = Fields.Mix(
                    Fields.Step(0.145f, 0.085f, Abs(at.X)),
                    1,
                    Fields.Step(1.28f, 1.34f, at.Y - body.Rise)
                );
                float waist = cloth.Trousers ? 1.15f : 1.02f; // round the hips down to the legs, and as high as waistbands are cut
                return Fields.Mix(
                    round,
                    straight,
                    flat * Fields.Step(waist, waist + 0.10f, at.Y - body.Rise)
                );
        }
    }

    Vector2 Uv(Chart chart, Vector3 at, float angle, bool left)
    {
        switch (chart)
        {
            case Chart.Sleeve:
                float down = body.ArmPlace(at).Along;
                return new(angle * (Arm + Inside(down)), down - body.Shoulder.Y); // its stripes meet those of the trunk
            case Chart.Leg:
                return new(OnLeg(at, angle, left), -at.Y);
            case Chart.Shoe:
                if (cloth.Anchor is not { } anchor)
                    return new(Abs(at.X) - 0.8f * at.Y, at.Z + 0.6f * at.Y); // slanting, so that no side of it is seen from its edge
                at = anchor.Seen(at);
                return new(RoundBag(at, angle), -at.Y);
            case Chart.Skirt:
                return cloth.Flare!.Place(angle, at.Y);
            default:
                return new(angle * Trunk, -at.Y);
        }
    }

    /// <summary>The way round a bag from the middle of its front, like paper round a parcel. It meets itself behind, where the pattern repeats.</summary>
    float RoundBag(Vector3 at, float angle)
    {
        at -= box.Middle;
        float wide = box.Half.X,
            deep = box.Half.Z,
            side = Abs(at.X) / wide,
            front = Abs(at.Z) / deep,
            whole = 4 * (wide + deep);
        at /= Max(Max(side, front), 0.01f);
        float way =
            side > front ? Sign(at.X) * (wide + deep - at.Z)
            : at.Z > 0 ? at.X
            : Sign(angle) * whole / 2 - at.X;
        return way * Max(1, Round(whole / Repeat)) * Repeat / whole;
    }

    /// <summary>
    /// How far inside the arm's axis the pattern of a sleeve has its middle. The axis comes out beside the seam on the shoulder, where a turn
    /// about it would be a whirl.
    /// </summary>
    static float Inside(float along) => 0.05f * Fields.Step(0.08f, 0, along);

    /// <summary>
    /// How the pattern goes round a leg. From the crotch up it becomes that of the trunk by degrees, or stripes would break off at the hip.
    /// </summary>
    /// <param name="left">Whose side the triangle is on; a corner of it may lie beyond the middle.</param>
    float OnLeg(Vector3 at, float angle, bool left)
    {
        float beside = Abs(at.X),
            above = Fields.Step(body.Crotch, body.Thigh.Y + Hips, at.Y),
            middle =
                Fields.Step(0.05f, 0, beside) * Fields.Step(body.Crotch, body.Crotch + 0.04f, at.Y),
            outwards = Fields.Mix(
                (angle - PI) * Leg + PI / 2 * Trunk,
                Atan2(beside, at.Z) * Trunk,
                Max(above, middle)
            );
        if (at.X > 0 != left)
            outwards = (at.Z < 0 ? Tau * Trunk : 0) - outwards;
        return left ? outwards : -outwards;
    }

    Vector2 Drawn(Vector3 at, bool front) =>
        !cloth.CarriesDrawing ? Plain
        : cloth.Last is not null ? cloth.Paper.Place(at.Z, at.Y, true)
        : cloth.Paper.Place(at.X, at.Y, front);
}
