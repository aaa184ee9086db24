/*
 * Builds plants out of many small faces, written into the drafts it is given by way of the
 * carpenter. Bush and Palm set leaves through Leaf, Sprays lays textured squares and Blooms places
 * small balls. Scatter comes from the caller's dice through AnyWay and Between, so the result
 * depends on the order of calls and rolls. The lists of colours must not be empty.
 */
using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>Grows foliage leaf by leaf: bushes, the crowns of trees, flowers and palms.</summary>
sealed class Gardener(Carpenter carpenter, Random dice)
{
    const int Fronds = 17,
        Leaflets = 20;

    /// <summary>Leaves of all colours round an oval. A core of the first colour keeps the light from shining through.</summary>
    public void Bush(Draft[] colours, Vector3 middle, Vector3 radii, int leaves, float size)
    {
        // The unit ball is scaled to the oval, then moved, then put through the caller's place.
        // That place must be back before the leaves, which already reckon with middle and radii
        // and would otherwise be stretched.
        var place = carpenter.Place;
        carpenter.Place =
            Matrix4x4.CreateScale(radii) * Matrix4x4.CreateTranslation(middle) * place;
        // Without leaves the core is the whole bush, so it takes the full radius and more sides.
        // With them it stops at .84, where the layer of leaves begins.
        carpenter.Ball(colours[0], default, leaves > 0 ? .84f : 1, leaves > 0 ? 10 : 24);
        carpenter.Place = place;
        for (int i = 0; i < leaves; i++)
        {
            var outwards = AnyWay();
            float depth = Between(.84f, 1.04f);
            var normal = Vector3.Normalize(outwards + AnyWay() * .8f + Vector3.UnitY * .3f);
            var along =
                Vector3.Normalize(Vector3.Cross(normal, AnyWay())) * size * Between(.7f, 1.3f);
            // Half a leaf is taken off so that its middle, not its root, sits at the chosen depth.
            var root = middle + outwards * radii * depth - along / 2;
            Leaf(
                colours[dice.Next(colours.Length)],
                root,
                along,
                Vector3.Cross(normal, along) * .33f
            );
        }
    }

    /// <summary>
    /// Pictures of twigs on the side of an oval that is seen. They all look that way, but take the light as the oval would, and so make one
    /// round cloud.
    /// </summary>
    /// <param name="seen">The way to whoever looks at it.</param>
    public void Sprays(
        Draft[] colours,
        Vector3 middle,
        Vector3 radii,
        int count,
        float size,
        Vector3 seen
    )
    {
        for (int i = 0; i < count; i++)
        {
            // Even steps in height with a steady turn spread the points evenly over the ball: a
            // count of 4 gives heights .75, .25, -.25 and -.75.
            float up = 1 - 2 * (i + .5f) / count,
                flat = Sqrt(1 - up * up);
            var (sin, cos) = SinCos(i * 2.39996f);
            var outwards = new Vector3(sin * flat, up, cos * flat);
            // Points on the far side are mirrored to the near one, a dot of -.4 becoming .4, so
            // none are wasted. This holds only if seen has length 1.
            if (Vector3.Dot(outwards, seen) < 0)
                outwards -= 2 * Vector3.Dot(outwards, seen) * seen;
            var facing = Vector3.Normalize(seen + outwards * .35f + AnyWay() * .25f);
            var right =
                Vector3.Normalize(Vector3.Cross(AnyWay(), facing)) * (size * Between(.4f, .6f));
            var above = Vector3.Cross(facing, right);
            var at = middle + outwards * radii * Between(.85f, 1);
            var draft = colours[dice.Next(colours.Length)];
            // Grid joins the four corners by their position from here on, so they must be added
            // row by row with nothing between.
            int first = draft.Vertices.Count;
            foreach (var (u, v) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)])
            {
                var aside = right * (2 * u - 1) + above * (2 * v - 1);
                int corner = carpenter.Corner(
                    draft,
                    at + aside,
                    outwards + seen * .3f + aside * .4f / size,
                    new(u, 1 - v)
                );
                // Paler above and darker below, within the spray as well as over the oval.
                // Division by size makes this the same for large and small sprays.
                float shade = Math.Clamp(.78f + .3f * (outwards.Y + aside.Y / size), .5f, 1);
                draft.Vertices[corner] = draft.Vertices[corner] with
                {
                    Colour = Draft.Colour(shade),
                };
            }
            draft.Grid(first, 2, 2);
        }
    }

    /// <summary>Strews round things of all colours on an oval: roses, fruit, small lamps.</summary>
    public void Blooms(Draft[] colours, Vector3 middle, Vector3 radii, int count, float radius)
    {
        for (int i = 0; i < count; i++)
            carpenter.Ball(
                colours[i % colours.Length],
                middle + AnyWay() * radii,
                radius * Between(.75f, 1.15f),
                sides: 6
            );
    }

    /// <summary>A crown of feathered fronds: young ones stand up, old ones hang.</summary>
    public void Palm(Draft[] colours, Vector3 top, float length)
    {
        for (int frond = 0; frond < Fronds; frond++)
        {
            var (sin, cos) = SinCos(frond * 2.4f + Between(0, .5f));
            // The slope climbs from -.2 for the first frond to about 1.59 for the last, before
            // scaling to length 1.
            var way = Vector3.Normalize(new(sin, 1.9f * frond / Fronds - .2f, cos));
            var (at, side) = (top, new Vector3(cos, 0, -sin));
            for (int i = 1; i <= Leaflets; i++)
            {
                var step = way * length / Leaflets;
                // Leaflets are longest half way along, near .26 of the length, and about .10 at
                // both ends. Dividing by Leaflets + 1 keeps the sine above zero at the last one,
                // so the root is defined.
                float reach = length * .26f * Sqrt(Sin(PI * i / (Leaflets + 1)));
                foreach (int hand in (ReadOnlySpan<int>)[-1, 1])
                {
                    var outwards = side * hand + way * .6f - Vector3.UnitY * Between(.3f, .7f);
                    Leaf(
                        colours[frond % colours.Length],
                        at,
                        Vector3.Normalize(outwards) * reach,
                        step * .55f
                    );
                }
                at += step;
                // Bending a little down after each step makes the frond arch. Its heading over the
                // ground stays the same, so side remains square to it.
                way = Vector3.Normalize(way - Vector3.UnitY * .085f);
            }
        }
    }

    /// <summary>
    /// A flat kite from root to tip, widest at 45% of its length, where aside is half its width.
    /// </summary>
    void Leaf(Draft draft, Vector3 root, Vector3 along, Vector3 aside)
    {
        var widest = root + along * .45f;
        carpenter.Quad(draft, root, widest + aside, root + along, widest - aside, _ => default);
    }

    float Between(float least, float most) => least + (most - least) * dice.NextSingle();

    /// <summary>
    /// A unit vector, equally likely to point anywhere: an even roll of height and one of angle
    /// cover the ball evenly, with no crowding at the poles.
    /// </summary>
    Vector3 AnyWay()
    {
        float up = Between(-1, 1),
            flat = Sqrt(1 - up * up);
        var (sin, cos) = SinCos(Between(0, Tau));
        return new(sin * flat, up, cos * flat);
    }
}
