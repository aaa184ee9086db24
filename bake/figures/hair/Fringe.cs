using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Locks over the forehead from the front of the crown. Angles in degrees.</summary>
public sealed record Fringe
{
    public float Wide { get; init; } = 58;

    /// <summary>Elevation of the tips in the middle.</summary>
    public float Low { get; init; } = 7;
    public float Sweep { get; init; }

    /// <summary>How much the tips part in the middle, as a curtain does.</summary>
    public float Part { get; init; }
    public int Count { get; init; } = 13;

    public void Grow(HairMesh hair)
    {
        const int guides = 25;
        bool straight = Sweep == 0;
        var flow = new Flow(
            Flow.Evenly(guides, -1, 1).Select(x => Way(hair, straight ? 0.83f * x : x)),
            24
        );
        const float ends = 0.045f;
        // a swept one passes into the hair beside it. A straight one crosses what is combed over an ear: hairs that lie apart there would
        // be a net
        float Sides(float g) => Step(0, straight ? 0.07f : 0.32f, 0.5f - Abs(g - 0.5f));
        float lined = straight ? 0.07f : 0.12f;
        new Locks
        {
            Count = Count,
            Repeats = 2,
            Look = (g, t) =>
                (
                    // it passes into the darker hair beside it
                    Mix(0.94f, 1, Step(0.5f, 0.9f, t)) * Mix(0.92f, 1, Sides(g)),
                    Step(1, 1 - ends, t) * Step(0, straight ? 0.15f : 0.40f, t) * Sides(g)
                ),
            Squared = 0,
            High = 0.0018f,
            Smooth = 0.5f,
            Seams = 0.88f,
            Crown = 0.45f,
            Error = 0.0010f,
            Most = 900,
            Parted = ends,
            Uneven = 0.010f,
            Ends = ends,
            Lining = () =>
                flow.Volume(
                    hair,
                    Flow.Evenly(11, lined, 1 - lined),
                    Flow.Evenly(8, 0.3f, 0.95f),
                    2,
                    (g, t) => (0.78f, straight ? Step(0.8f, 1, Sides(g)) : Sides(g)),
                    -0.003f,
                    0.0012f
                ),
        }.Grow(hair, flow);
    }

    /// <summary>At the sides it lies on the hair beside it, or it would end in a step. Nowhere does that come through it.</summary>
    void Join(HairMesh hair, Vector3[] path, float share)
    {
        for (int j = 0; j < path.Length; j++)
        {
            // tips that fall straight down hang free
            float joined = share * (Sweep == 0 ? Step(0.60f, 0.30f, j / (path.Length - 1f)) : 1);
            if (joined > 0 && Above(hair, path[j]) is { } on)
                path[j] = Vector3.Lerp(path[j], on, joined);
        }
        if (share > 0)
            HairMesh.Smooth(path, 1);
        float least = 0;
        for (int j = 0; j < path.Length; j++)
        {
            // beyond the edge of the hair below it comes down to the skin by degrees, or that edge would cut through its tips
            least = Above(hair, path[j]) is { } on
                ? Vector3.Distance(on, Scalp.Centre)
                : least - 0.002f;
            var away = path[j] - Scalp.Centre;
            if (away.Length() < least)
                path[j] = Scalp.Centre + Vector3.Normalize(away) * least;
        }
    }

    /// <summary>So far over the hair below a place that its locks, which swell between their corners, stay under the fringe.</summary>
    static Vector3? Above(HairMesh hair, Vector3 at)
    {
        const float room = 0.0030f;
        var away = Vector3.Normalize(at - Scalp.Centre);
        float reach = hair.Reach(away);
        return reach > 0 ? Scalp.Centre + away * (reach + room) : null;
    }

    /// <param name="x">From -1 at the figure's right temple to 1 at her left.</param>
    Vector3[] Way(HairMesh hair, float x)
    {
        float azimuth = Wide * x,
            // its sides turn back and lie along the hair over a free ear: hanging straight down, they would end in an edge. Beside a covered
            // ear they grow longer until they reach the hair beside the face
            back = Sweep == 0 ? Step(0.45f, 0.83f, Abs(x)) : 0,
            longer = hair.Over.Contains(x > 0 ? Bone.EarL : Bone.EarR) ? 14 : -9,
            turned = longer > 0 ? 20 : 38,
            low =
                Low
                - 4
                - 14 * Pow(Abs(azimuth) / 60, 2.5f)
                + Part * Exp(-azimuth * azimuth / 400)
                + 15 * Step(-0.1f, 1, x * -Sign(Sweep))
                - longer * back;
        // a swept one comes out of the hair on top
        Vector3 root = Sweep == 0
                ? Vector3.Normalize(new(0.34f * x, 1, -0.02f))
                : Scalp.Direction(azimuth * 0.75f - Sweep * 0.9f, 52),
            tip = Scalp.Direction(
                azimuth + Sweep + Sign(azimuth) * (Part * 0.6f + turned * back),
                low
            );
        float aside = Min(1, Pow((azimuth + Sweep) / Max(Wide, 60), 2));
        var path = new Vector3[14];
        for (int j = 0; j < path.Length; j++)
        {
            float t = j / (path.Length - 1f),
                grown = Sweep == 0 ? 1 : Step(-0.2f, 0.5f, t),
                volume = hair.Volume + 0.0025f * Step(0.15f, 0.5f, t);
            // it leans in to the forehead
            path[j] = hair.Dome(
                Scalp.Between(root, tip, t),
                Mix(0.008f, 0.005f, aside),
                grown
                    - 0.90f * Step(0.35f, 1.05f, t) * (1 - 0.7f * aside)
                    - 0.65f * Step(0.70f, 1.05f, t) * aside,
                volume
            );
        }
        Join(hair, path, Step(0.55f, 0.95f, Abs(x)));
        return path;
    }
}
