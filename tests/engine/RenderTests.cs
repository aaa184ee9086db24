/*
 * Checks the arithmetic and bookkeeping behind 3D: cameras, what they cover and the order of
 * drawing, rays against colliders, textures, materials and particles. Nothing here needs a
 * graphics device, and results are compared as numbers, objects or single pixels. Each case has
 * its own world, into which At puts nodes directly below the root. Near and Near3 are handed to
 * the assertions as comparers where rounding makes exact equality impossible.
 */
using System.Numerics;
using SkiaSharp;

namespace Tests;

/// <summary>All of 3D that answers without graphics.</summary>
public class RenderTests
{
    readonly World world = new();

    Node At(Vector3 place, Vector3 turn = default) =>
        new(world, world.Root) { Position = place, Turn = turn };

    [Theory]
    [InlineData(0, .5f, .5f)]
    [InlineData(1.5f, .5f, .5f)]
    [InlineData(0, .9f, .1f)]
    [InlineData(1.5f, .2f, .7f)]
    public void What_a_camera_sees_leads_back_to_where_it_is(float halfHeight, float x, float y)
    {
        var camera = At(new(1, 1.6f, 3), new(11, 180, 0)).Add<Camera>();
        camera.HalfHeight = halfHeight;
        camera.Film = new(400, 300);
        // The third number is the depth, which ToScreen has to give back unchanged. On a film of
        // 400 by 300 the place (.9, .1) must come out at pixel (360, 30).
        var place = camera.FromViewport(new(x, y, 2.5f));
        var pixel = camera.ToScreen(place);
        Assert.Equal(new Vector2(x * 400, y * 300), new(pixel.X, pixel.Y), Near);
        Assert.Equal(2.5f, pixel.Z, 3);
        Assert.Equal(place, camera.FromScreen(pixel), Near3);
        var ray = camera.RayThrough(new(pixel.X, pixel.Y));
        // The cross product is zero only if the place lies on the line of the ray.
        Assert.Equal(0, Vector3.Cross(place - ray.From, ray.Way).Length(), 2);
    }

    /// <summary>What covers nothing is not drawn; what covers too much costs time.</summary>
    [Theory]
    [InlineData(0, 10, "some")]
    [InlineData(0, -10, "none")]
    [InlineData(9, 3, "none")]
    [InlineData(9, -.2f, "none")]
    [InlineData(0, 0, "all")]
    public void A_box_covers_what_the_camera_sees_of_it(float x, float z, string pixels)
    {
        var camera = At(default).Add<Camera>();
        var (window, half) = (new Area(0, 0, 300, 200), new Vector3(.5f));
        var place = new Vector3(x, 0, z);
        // At (9, -.2) the box reaches from z = -.7 to .3, so some corners lie behind the camera
        // and some before it, yet all of it is far to the side. At (0, 0) the camera is inside the
        // box, and nothing less than the window will do.
        var on = Reach.On(place - half, place + half, camera.Eye * camera.Lens, window);
        Assert.Equal(
            pixels,
            on.IsEmpty ? "none"
                : on == window ? "all"
                : "some"
        );
    }

    [Fact]
    public void What_lies_on_others_is_drawn_after_them_whichever_came_last()
    {
        var camera = At(default).Add<Camera>();
        var backdrop = At(new(0, 0, 4)).Add<Plate>().Node;
        var lamp = At(new(0, 0, 3)).Add<Plate>().Node;
        var wall = At(new(0, 0, 5));
        wall.Add<Model>().Add(new("wall", new Vertex[3], [0, 1, 2]));
        // Switching it off and on makes the backdrop the last to come, after the lamp, and still
        // it must be drawn before it. The expected order goes by distance: 5, 4, 3.
        backdrop.Active = false;
        backdrop.Active = true;
        var drawing = new Drawing();
        drawing.Collect(camera, Share.All, new Area(0, 0, 300, 200));
        Assert.Equal([wall, backdrop, lamp], drawing.Models.Select(model => model.Node));
    }

    [Fact]
    public void A_camera_without_graphics_still_has_a_picture()
    {
        var camera = At(default).Add<Camera>();
        // Without a Film there is no size to make a picture of, so null comes back.
        Assert.Null(camera.Render());
        camera.Film = new(950, 750);
        Assert.Equal(new(950, 750), camera.Render()!.Size);
        Assert.Equal(SKColors.Empty, camera.Target![10, 10]);
        // The clone must own its picture, or destroying the first camera would take it away from
        // the copy as well.
        var copy = camera.Node.Clone().Get<Camera>()!;
        Assert.NotSame(camera.Target, copy.Target);
        camera.Node.Destroy();
        world.Step(.1f);
        // "is null" asks for a true null and passes over any == that a type defines, so the camera
        // must really have let go of its picture.
        Assert.True(camera.Target is null);
        Assert.False(copy.Target!.IsGone);
    }

    [Fact]
    public void Rays_find_the_nearest_thing_on_their_layers()
    {
        var box = At(new(0, 0, 5)).Add<BoxCollider>();
        box.Size = new(2, 2, 2);
        // Turned by 90 degrees it lies along x, and twice the size gives it a radius of .5 and a
        // length of 6. Standing upright it would miss the ray at x = .9.
        var capsule = At(new(0, 0, 2), new(0, 0, 90)).Add<CapsuleCollider>();
        capsule.Radius = .25f;
        capsule.Height = 3;
        capsule.Node.Layer = 8;
        capsule.Node.Scale = new(2);

        var ray = new Ray(new(.9f, .1f, -1), Vector3.UnitZ);
        Assert.Same(capsule, Rays.First(world, ray)!.Value.Collider);
        // Layer 8 is not in Room, so the ray passes through the capsule and meets the front of the
        // box at z = 4, 5 away from its start at -1.
        Assert.Equal(5, Rays.First(world, ray, sees: Layers.Room)!.Value.Distance, 4);
        Assert.Equal(
            -Vector3.UnitZ,
            Rays.First(world, ray, sees: Layers.Room)!.Value.Normal,
            Near3
        );
        Assert.Equal([capsule, box], Rays.All(world, ray).Select(hit => hit.Collider));
        // The capsule is hit after about 2.51, just beyond this limit of 2.
        Assert.Null(Rays.First(world, ray, 2));
        Assert.Null(Rays.First(world, ray with { Way = -Vector3.UnitZ }));
    }

    [Fact]
    public void A_ray_reads_the_texture_of_a_posed_mesh()
    {
        Vertex Corner(float x, float y) =>
            new()
            {
                Place = new(x, y, 0),
                Uv = new(x, 1 - y),
                Bones = 0,
                Weights = 255,
                Colour = uint.MaxValue,
            };
        var mesh = new MeshData(
            "card",
            [Corner(0, 0), Corner(1, 0), Corner(0, 1), Corner(1, 1)],
            [0, 1, 2, 2, 1, 3]
        );
        var node = At(new(0, 0, 4));
        var bones = node.Add<Bones>();
        bones.Data = new(["Root"], [-1], [default]);
        // The bone carries the card 5 to the right. Refresh has to follow, so that the collider
        // finds the card there and not where its corners were written.
        bones.Shifts[0] = new(5, 0, 0);
        bones.Refresh();
        var part = node.Add<Model>().Add(mesh);
        var collider = node.Add<MeshCollider>();

        var ray = new Ray(new(5.25f, .6f, 0), Vector3.UnitZ);
        // The corners store v from the top, and the hit gives it from the bottom: the height .6 is
        // stored as .4 and comes back as .6.
        Assert.Equal(new(.25f, .6f), collider.Cast(ray)!.Value.Uv, Near);
        // One flag for each triangle. The ray goes through the first, as .25 + .6 is less than 1,
        // so hiding that one lets it through.
        part.Hidden = [true, false];
        Assert.Null(collider.Cast(ray));
    }

    [Fact]
    public void Textures_count_from_the_lower_left_and_survive_as_png()
    {
        var texture = new Texture(4, 2);
        texture[0, 0] = SKColors.Red;
        texture[3, 1] = new(10, 20, 30, 128);
        var again = Texture.Decode(texture.Png())!;
        Assert.Equal(SKColors.Red, again[0, 0]);
        Assert.Equal(128, again[3, 1].Alpha);
        Assert.Equal(SKColors.Red, again.Cut(0, 0, 1, 1)[0, 0]);
        // The cut asks for more than there is and gets what lies inside. Its pixel (1, 0) is (2 +
        // 1, 1 + 0) of the whole.
        Assert.Equal(again[3, 1], again.Cut(2, 1, 9, 9)[1, 0]);
        // .25 of 4 pixels is the border between the first, which is red, and the empty second, so
        // half of the red is left; .25 of 2 rows is the middle of the lowest.
        Assert.Equal(.5f, texture.Sample(new(.25f, .25f)).X, 3);
        again.Destroy();
        // The variable still holds the object, so this true comes from the == of Texture, which
        // takes a destroyed one for null.
        Assert.True(again == null);
        Assert.Null(Texture.Decode([1, 2, 3]));
    }

    [Fact]
    public void A_material_is_written_as_text_and_copied_on_demand()
    {
        var cloth = Material.Parse("cloth _Color=#CF2350 _Scale=4 _Gloss=0.25");
        Assert.Equal(
            ("cloth", 4, .25f, new SKColor(0xFFCF2350)),
            (cloth.Kind, cloth.GetInt("_Scale"), cloth.GetFloat("_Gloss"), cloth.Colour)
        );
        // The text does not name _DecalTex: a kind also answers for properties that it knows and
        // nobody has set.
        Assert.True(cloth.Has("_DecalTex"));
        Assert.False(cloth.Has("_Hue"));
        Assert.Throws<FormatException>(() => Material.Parse("cloth red"));

        var mesh = new MeshData("a", [], []) { Material = "cloth" };
        var one = At(default).Add<Model>().Add(mesh);
        one.SharedMaterial = cloth;
        // Material gives the part a copy of its own, so the colour does not reach the shared
        // cloth; the clone below must not share that copy either.
        one.Material.Colour = SKColors.Blue;
        Assert.Equal(new SKColor(0xFFCF2350), cloth.Colour);
        Assert.Equal(SKColors.Blue, one.Material.Colour);
        var twin = one.Owner.Node.Clone().Get<Model>()!.Parts[0];
        twin.Material.Colour = SKColors.Green;
        Assert.Equal(SKColors.Blue, one.Material.Colour);
    }

    [Fact]
    public void Particles_end_by_themselves()
    {
        var above = At(default).Add<Particles>();
        var below = new Node(world, above.Node).Add<Particles>();
        below.Loop = true;
        below.Rate = 30;
        // Three seconds, after which the one that does not loop has ended by itself.
        for (int i = 0; i < 90; i++)
            world.Step(1 / 30f);
        Assert.Equal((false, true), (above.IsPlaying, below.IsPlaying));
        // Stop also reaches the particles on nodes below, even though the upper ones have ended
        // already; the looping ones then run out.
        above.Stop();
        for (int i = 0; i < 90; i++)
            world.Step(1 / 30f);
        Assert.False(below.IsPlaying);
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < .05f;

    static bool Near3(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < .001f;
}
