using System.Numerics;

namespace Bake.Places;

/// <summary>A point of a surface that a ray has met. The normal is turned towards the ray.</summary>
readonly record struct Patch(
    Vector3 Place,
    Vector3 Normal,
    Vector3 Colour,
    Stuff Stuff,
    float Distance
);

/// <summary>The things of a place as rays find them.</summary>
sealed class Set
{
    const float Far = 5000;

    readonly Obstacles obstacles;
    readonly (Vertex[] Corners, int A, int B, int C, Stuff Stuff)[] triangles;

    /// <summary>So many triangles throw shadows; they come first.</summary>
    readonly int shadowing;

    public Set(IEnumerable<Draft> shapes, Oven oven)
    {
        Dictionary<string, Texels> pictures = [];
        Texels Picture(string path) =>
            pictures.GetValueOrDefault(path) ?? (pictures[path] = Texels.Read(oven.Read(path)));

        // painted shades and halos stand in for the light that a photograph really has
        var things = shapes
            .Where(draft => !draft.Material.StartsWith("glow"))
            .Select(draft => (Draft: draft, Stuff: new Stuff(draft.Material, Picture)))
            .OrderBy(thing => thing.Stuff.Shadowless)
            .ToList();
        obstacles = new(things.Select(thing => thing.Draft));
        triangles =
        [
            .. from thing in things
            let corners = thing.Draft.Vertices.ToArray()
            from three in thing.Draft.Triangles.Chunk(3)
            select (corners, three[0], three[1], three[2], thing.Stuff),
        ];
        shadowing = triangles.Count(triangle => !triangle.Stuff.Shadowless);
    }

    /// <summary>How far away something stands before a light, or 0.</summary>
    public float Shading(Vector3 place, Vector3 toLight, float distance = Far)
    {
        var hit = obstacles.Cast(place, toLight, distance, shadowing);
        return hit.IsMiss ? 0 : hit.Distance;
    }

    /// <summary>False where the ray reaches the sky.</summary>
    /// <param name="blur">0 sees pictures on surfaces in full detail; each further step halves it.</param>
    public bool Meets(Vector3 from, Vector3 way, float blur, out Patch patch)
    {
        patch = default;
        var hit = obstacles.Cast(from, way, Far);
        if (hit.IsMiss)
            return false;
        var (corners, first, second, third, stuff) = triangles[hit.Triangle];
        ref readonly Vertex a = ref corners[first],
            b = ref corners[second],
            c = ref corners[third];
        float rest = 1 - hit.U - hit.V;
        var normal = Vector3.Normalize(a.Normal * rest + b.Normal * hit.U + c.Normal * hit.V);
        var face = Vector3.Normalize(Vector3.Cross(b.Place - a.Place, c.Place - a.Place));
        if (Vector3.Dot(face, way) > 0)
            face = -face;
        if (Vector3.Dot(normal, face) < 0)
            normal = -normal;
        var place = from + way * hit.Distance + face * (.002f + hit.Distance * 2e-5f);
        var colour = stuff.ColourAt(place, a.Uv * rest + b.Uv * hit.U + c.Uv * hit.V, blur);
        patch = new(place, stuff.Rippled(place, normal), colour, stuff, hit.Distance);
        return true;
    }
}
