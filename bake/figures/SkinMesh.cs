using System.Numerics;
using static System.MathF;
using static Bake.Fields;

namespace Bake;

/// <summary>
/// The skin below the neck, and the plain bodysuit that everybody keeps on: it is a part of the same surface, so nothing can come
/// between the two and no garment can meet it.
/// </summary>
public sealed class SkinMesh(Body body, FigureDetail detail)
{
    /// <summary>Parts made apart overlap by this much where they meet.</summary>
    const float Overlap = 0.0015f;
    const float AnkleSeam = 0.105f;

    readonly Field skin = at => body.Whole(at);
    readonly Rigging rigging = new(body);

    float HandSeam(Vector3 at) => body.ArmPlace(at).Along - (body.WristAt - 0.02f);

    /// <summary>"Body", the skin of trunk, limbs and hands, and "Suit". A dummy has no suit, and its "Leg" begins at the waist.</summary>
    public IEnumerable<Draft> Trunk(bool suit = true)
    {
        Vector3 low = new(-0.50f, 0.08f, -0.17f),
            high = new(0.50f, body.NeckSeam + 0.02f, 0.18f),
            cell = new(0.0095f, 0.0115f, 0.0095f);
        var elbows = new ElbowSkin(body, skin, rigging, near: detail != FigureDetail.Far);
        var trunk = Nets.Mesh(skin, low, high, cell)
            .Keep(at =>
                Min(
                    Min(body.NeckSeam + Overlap - at.Y, at.Y - AnkleSeam),
                    Abs(at.X) > 0.2f ? Overlap - HandSeam(at) : 1
                )
            )
            .Keep(elbows.Beside);
        trunk = Thinning.To(
            trunk,
            detail.Trunk - elbows.Triangles,
            at => at.Y > body.NeckSeam - 0.03f ? 12 : Rigging.Hip(at, 16),
            400
        );
        trunk.Settle(skin);
        elbows.AddTo(trunk);

        var bare = Draft("Body", trunk.Keep(at => suit ? -Suit(at) : -Leg(at)));
        foreach (int side in (int[])[1, -1])
        {
            int first = bare.Vertices.Count;
            bare.Append(Draft("Hand", Hand(side)));
            HandGrip.AddTo(bare, body, side, first);
        }
        yield return bare;
        yield return suit ? Draft("Suit", trunk.Keep(Suit)) : Draft("Leg", trunk.Keep(Leg));
    }

    /// <summary>Positive from the waist down, but not on the hands that hang there.</summary>
    float Leg(Vector3 at) => Min(1.06f - at.Y, body.ArmDistance(at) - body.TrunkWithoutArms(at));

    public Draft Feet()
    {
        var feet = Nets.Mesh(skin, new(-0.19f, -0.03f, -0.11f), new(0.19f, 0.125f, 0.24f), 0.004f)
            .Keep(at => AnkleSeam + Overlap - at.Y);
        return Draft("Foot", Thinning.To(feet, detail.Feet));
    }

    /// <summary>A smooth head that only hints at a face, with ears to hang earrings on.</summary>
    public Draft BlankHead()
    {
        float seam = body.NeckSeam;
        Field egg =
                at =>
                    Join(
                        body.Head.Cranium(body.Head.ToHead(at)) * body.Head.Size,
                        body.Trunk(at),
                        0.014f
                    ),
            nose =
                at =>
                    Cone(
                        body.Head.ToHead(at),
                        new(0, 1.655f, 0.072f),
                        new(0, 1.614f, 0.084f),
                        0.006f,
                        0.008f
                    ),
            blank = at => Join(Mix(egg(at), skin(at), 0.25f), nose(at), 0.012f);
        var surface = Nets.Mesh(
                blank,
                new(-0.11f, seam - 0.02f, -0.15f),
                new(0.11f, 1.81f, 0.15f),
                0.004f
            )
            .Keep(at => at.Y - seam + Overlap);
        surface = Thinning.To(surface, 1500, at => at.Z > 0.04f ? 4 : 1, 400);
        surface.Settle(blank);
        // The neck reaches down inside the trunk, so that no light falls through their seam.
        var head = Bake.Draft.From("Head", "", surface, blank, rigging, egg, step: 0.004f);
        foreach (var (from, to, _) in surface.OpenEdges())
        {
            int Below(int corner) =>
                head.Add(
                    head.Vertices[corner] with
                    {
                        Place =
                            head.Vertices[corner].Place
                            - head.Vertices[corner].Normal * 0.003f
                            - Vector3.UnitY * 0.008f,
                    }
                );
            int a = Below(from),
                b = Below(to);
            head.Triangle(from, a, to);
            head.Triangle(to, a, b);
        }
        var ears = Ears.Make(body, near: true);
        ears.Vertices = ears.Vertices.ConvertAll(v => v with { Colour = Bake.Draft.Colour(1) });
        head.Append(ears);
        return head;
    }

    Surface Hand(int side)
    {
        var wrist = body.Wrist;
        float low = wrist.X - 0.07f,
            high = wrist.X + 0.14f;
        var hand = Nets.Mesh(
            skin,
            new(side > 0 ? low : -high, wrist.Y - 0.22f * body.Hand.Size, -0.08f),
            new(side > 0 ? high : -low, wrist.Y + 0.05f, 0.08f),
            0.003f
        );
        return Thinning.To(
            hand.Keep(HandSeam),
            detail.Hands / 2,
            at => HandGrip.Detail(body.ToHand(at) / body.Hand.Size)
        );
    }

    /// <summary>Positive where the bodysuit lies: shorts and a band round the bust, or a sleeveless shirt.</summary>
    float Suit(Vector3 at)
    {
        float side = Abs(at.X);
        float legs = at.Y - 0.835f - 0.10f * Max(0, side - 0.10f);
        float arms = body.ArmDistance(at) - body.TrunkWithoutArms(at);
        if (body == Body.Woman)
        {
            float top = 1.322f + 0.010f * Cos(side * 50) * Step(0, 0.05f, at.Z) - at.Y;
            return Min(Min(legs, top), arms);
        }
        // the neck line is a ring that stands lower in front
        float neck =
            new Vector2(at.X * 1.35f, at.Y - 1.54f).Length()
            - Mix(0.070f, 0.130f, Step(-0.05f, 0.06f, at.Z));
        float holes =
            body.Shoulder.X - 0.038f + 0.9f * Max(0, body.Shoulder.Y - 0.055f - at.Y) - side;
        return Min(Min(legs, neck), Min(arms + 0.008f, holes));
    }

    Draft Draft(string name, Surface surface)
    {
        var draft = Bake.Draft.From(name, "", surface, skin, rigging, step: 0.001f);
        return name == "Suit" ? draft : draft.Redden(body);
    }
}
