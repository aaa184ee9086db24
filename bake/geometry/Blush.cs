using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>Skin below the neck is redder at knees, elbows, finger tips, toes and heels: on the body, and on the feet that shoes bring.</summary>
static class Blush
{
    /// <param name="skin">All of it skin.</param>
    /// <param name="body">Whose.</param>
    /// <param name="heel">How high the heel of the shoe is that the foot stands in.</param>
    public static Draft Redden(this Draft skin, Body body, float heel = 0)
    {
        for (int i = 0; i < skin.Vertices.Count; i++)
        {
            var vertex = skin.Vertices[i];
            float light = (vertex.Colour & 255) / 255f;
            vertex.Colour = Draft.Colour(light, 1 - 0.5f * Warmth(vertex.Place, body, heel));
            skin.Vertices[i] = vertex;
        }
        return skin;
    }

    static float Warmth(Vector3 at, Body body, float heel)
    {
        var side = at with { X = Abs(at.X) };
        float Near(Vector3 place, float size) =>
            Exp(-Vector3.DistanceSquared(side, place) / (size * size));
        // legs stand beside the hands, and go on where those end
        float finger =
            body.HandDistance(at) > 0.02f
                ? 0
                : Step(0.115f, 0.175f, body.ToHand(at).Y / body.Hand.Size);
        return 0.55f * Near(body.Knee + new Vector3(0, 0, 0.045f), 0.045f)
            + 0.60f * Near(body.Elbow + new Vector3(0, 0, -0.030f), 0.035f)
            + 0.75f * finger
            + 0.50f * Near(body.Foot.Ball(heel) + new Vector3(0, 0, 0.050f), 0.040f)
            + 0.50f * Near(body.Foot.Place(heel, 0, -0.060f, -0.045f), 0.035f);
    }
}
