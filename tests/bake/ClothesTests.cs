/*
 * Checks the garments that Tailor makes from recipes, and how Hemline.Dressing.Fit lays several of
 * them over one figure. Sew takes a recipe from the test itself, Tailored one from the wardrobe,
 * and Trunk gives the figure; Fit's result is looked up by the mesh that went in. Fitted vertices
 * keep the order of the sewn mesh, while Hidden has one flag for a triangle, so corner k belongs
 * to flag k / 3. The grids "solid" and "kept" are read at a point, and a negative solid means
 * inside the piece. Many tests first assert that their selection is not empty, because a check
 * over nothing would pass.
 */
using System.Numerics;
using Bake;

namespace Tests;

public class ClothesTests
{
    /// <summary>
    /// Recipes count in millimetres and meshes in metres. This hem at 965 and the skirt's top at
    /// 1098 overlap, and wear 2 lies below wear 3, so the shirt is tucked in between 0.965 and
    /// 1.098.
    /// </summary>
    const string Shirt = """
        wear 2 triangles=900
        body 6.5
        sleeve 150
          0 3
          150 14
        hem 965
        neck round 62 50 22
        """;
    const string Skirt = """
        wear 3 triangles=900 margin=10
        body 8.5 bare
        skirt
          600 -6 172 122
          960 -8 166 112
          1100 2 112 75
        hem 640
        top 1098
        """;

    /// <summary>
    /// The name test.txt comes back in the place of a fault, together with the line in the recipe.
    /// </summary>
    static MeshFile Sew(string recipe) => Tailor.Make(new("test.txt", recipe), Body.Woman).File();

    /// <summary>
    /// Bones packs four bone numbers into one uint, a byte each, and the mask takes the lowest. The
    /// range relies on the order of the enumeration: what stands from LArm to RElbow counts as arm.
    /// </summary>
    static bool IsArm(uint bone) => (Bone)(bone & 255) is >= Bone.LArm and <= Bone.RElbow;

    /// <summary>
    /// Looks at the first of the four bones alone, whatever its weight. Share is the one that adds
    /// up weights.
    /// </summary>
    static bool OnArm(Vertex v) => IsArm(v.Bones);

    /// <summary>How far these bones carry it.</summary>
    static float Share(Vertex v, Func<uint, bool> isOne) =>
        Enumerable
            .Range(0, 4)
            .Where(k => isOne(v.Bones >> 8 * k))
            .Sum(k => (v.Weights >> 8 * k & 255) / 255f);

    /// <summary>
    /// The id must have a recipe in the wardrobe; the null check is waived here.
    /// </summary>
    static MeshFile Tailored(string id) =>
        Tailor.Make(new Wardrobe(new(Files.Root)).Recipe(id)!, Body.Woman).File();

    /// <summary>
    /// A test that wants the fitted skin must keep the figure it gave to Fit, since the result is
    /// looked up with that figure's own mesh.
    /// </summary>
    static MeshFile Trunk() =>
        new()
        {
            Meshes = [.. new SkinMesh(Body.Woman, FigureDetail.Near).Trunk().Select(d => d.Done())],
            Skeleton = Body.Woman.Skeleton(),
        };

    [Fact]
    public void The_print_on_a_bag_goes_round_it_and_never_runs_back()
    {
        var bag = Tailored("bag_001_001").Meshes[0];
        // Counts triangles by the sense in which their corners run in the print: 1, -1, or 0 where
        // the print has no area.
        var ways = new Dictionary<int, int>();
        foreach (int[] corners in bag.Triangles.Chunk(3))
        {
            var (a, b, c) = (
                bag.Vertices[corners[0]],
                bag.Vertices[corners[1]],
                bag.Vertices[corners[2]]
            );
            // Its length is twice the triangle's area, and its Y part shows how level the face
            // lies. Above 0.3 of the length the face belongs to the top or bottom rather than the
            // sides, and is passed over.
            var across = Vector3.Cross(b.Place - a.Place, c.Place - a.Place);
            bool isHandle = (a.Colour >> 8 & 255) == 0;
            if (isHandle || MathF.Abs(across.Y) > 0.3f * across.Length())
                continue;
            if (across.Length() < 0.0004f)
                continue; // the turned edge
            Vector2 one = b.Uv - a.Uv,
                other = c.Uv - a.Uv;
            // With one = (1, 0) and other = (0, 1) this is 1; with the two exchanged it is -1,
            // which is a print seen in a mirror.
            int way = MathF.Sign(one.X * other.Y - one.Y * other.X);
            ways[way] = ways.GetValueOrDefault(way) + 1;
        }
        // More than twenty side faces must have been counted, else a single sense would prove
        // little.
        Assert.True(ways.Values.Sum() > 20);
        Assert.Single(ways);
    }

    [Timed]
    public void Fitting_is_quick()
    {
        // Figure and garments are made before the watch starts, so the 20 milliseconds are for Fit
        // alone.
        var figure = Trunk();
        MeshFile[] worn = [Sew(Skirt), Sew(Shirt)];
        Timed.AtMost(20, () => Hemline.Dressing.Fit(figure, worn));
    }

    [Fact]
    public void Lower_layers_go_inside_the_upper_ones_and_what_is_covered_is_left_out()
    {
        var figure = Trunk();
        MeshFile[] worn = [Sew(Skirt), Sew(Shirt)];
        var fitted = Hemline.Dressing.Fit(figure, worn);

        // The grid is the skirt's, as the question is whether the shirt lies inside it.
        var waist = worn[0].Grids.Find(g => g.Name == "solid")!;
        var top = fitted[worn[1].Meshes[0]];
        // Between 0.98 and 1.07 both pieces cover the waist, with some room to the shirt's hem
        // below and the skirt's top above.
        var under = top
            .Vertices.Where(v => v.Place.Y is > 0.98f and < 1.07f && MathF.Abs(v.Place.X) < 0.16f)
            .ToList();
        Assert.NotEmpty(under);
        Assert.All(
            under,
            v => Assert.True(waist[v.Place] < 0, $"the shirt stands out of the skirt at {v.Place}")
        );
        // Both values must occur: the tucked part is left out, but not the whole shirt.
        Assert.Contains(true, top.Hidden);
        Assert.Contains(false, top.Hidden);

        var body = fitted[figure.Meshes.Find(m => m.Name == "Body")!];
        for (int i = 0; i < body.Hidden.Length; i++)
        {
            // The mean of the three fitted corners stands for the triangle. Hidden[i] goes with
            // corners 3 * i to 3 * i + 2.
            var middle =
                Enumerable
                    .Range(0, 3)
                    .Aggregate(
                        Vector3.Zero,
                        (sum, k) => sum + body.Vertices[body.Mesh.Triangles[3 * i + k]].Place
                    ) / 3;
            // The skirt's hem is at 0.64, so skin below 0.55 must be drawn, as must that above
            // 1.46. From 0.78 to 0.84 near the middle it must be left out. Elsewhere either is
            // accepted, since edges need some leeway.
            if (middle.Y < 0.55f || middle.Y > 1.46f)
                Assert.False(body.Hidden[i], $"bare skin is missing at {middle}");
            else if (middle.Y is > 0.78f and < 0.84f && MathF.Abs(middle.X) < 0.15f)
                Assert.True(body.Hidden[i], $"skin is drawn under the skirt at {middle}");
        }
    }

    [Fact]
    public void A_thick_jumper_stays_inside_a_cardigan_between_its_corners_too()
    {
        MeshFile jumper = Tailored("casual_shirt_012_001"),
            cardigan = Tailored("casual_coat_004_001");
        var cloth = Hemline.Dressing.Fit(Trunk(), [jumper, cardigan])[jumper.Meshes[0]];
        GridData solid = cardigan.Grids.Find(g => g.Name == "solid")!,
            kept = cardigan.Grids.Find(g => g.Name == "kept")!;
        Vector3 At(int corner) => cloth.Vertices[corner].Place;
        // Takes the middles of two edges of each triangle still drawn. Corners can lie inside a
        // curved cardigan while the straight line between them comes through it, so corners alone
        // would not do.
        Vector3[] middles =
        [
            .. cloth
                .Mesh.Triangles.Chunk(3)
                .Where((_, i) => !cloth.Hidden[i])
                .SelectMany(t => new[] { At(t[0]) + At(t[1]), At(t[1]) + At(t[2]) })
                .Select(sum => sum / 2)
                .Where(at => at.Y is > 1.05f and < 1.15f && kept[at] > 0),
        ];
        Assert.NotEmpty(middles);
        // Each middle must be at least 2 mm inside the cardigan.
        Assert.All(middles, at => Assert.InRange(solid[at], -1, -0.002f));
    }

    [Fact]
    public void The_cloth_below_a_tier_never_breaks_through_it_under_a_jacket()
    {
        MeshFile skirt = Tailored("designer_skirt_008_002"),
            jacket = Tailored("casual_coat_001_001");
        var cloth = Hemline.Dressing.Fit(Trunk(), [skirt, jacket])[skirt.Meshes[0]];
        var solid = skirt.Grids.Find(g => g.Name == "solid")!;
        // Hidden triangles are dropped first, because a ray must stop at what a player would see.
        int[][] seen = [.. cloth.Mesh.Triangles.Chunk(3).Where((_, i) => !cloth.Hidden[i])];
        // Rays go in from 24 sides at heights from 0.80 up, in steps of 3 cm.
        for (float high = 0.80f; high < 0.95f; high += 0.03f)
        for (int degrees = 0; degrees < 360; degrees += 15)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            // It starts one metre from the axis and points at it. At 0 degrees that is from z = 1
            // towards -Z, thus from the front.
            var ray = new Ray(new(sin, high, cos), new(-sin, 0, -cos));
            // A triangle that the ray misses counts as 9 away, beyond what a ray from one metre
            // out meets on a skirt, so the nearest hit wins.
            int[] first = seen.MinBy(t =>
                ray.Meets(
                    cloth.Vertices[t[0]].Place,
                    cloth.Vertices[t[1]].Place,
                    cloth.Vertices[t[2]].Place,
                    out float far,
                    out _
                )
                    ? far
                    : 9
            )!;
            // The corners are looked up where they were sewn, not where they were fitted. More
            // than 5 mm outside the skirt's own solid means that the tier was met, and not the
            // cloth below it.
            Assert.True(
                first.Max(corner => solid[cloth.Mesh.Vertices[corner].Place]) > 0.005f,
                $"{degrees} degrees from the front, {high:F2} m above the floor"
            );
        }
    }

    [Fact]
    public void A_blouse_that_a_coat_presses_in_stays_below_its_own_ruff()
    {
        // The coat is the same shirt on layer 5 with body 9 for 6.5. The replaced words must stay
        // as they are in Shirt, or both pieces would land on one layer.
        MeshFile blouse = Sew(Shirt + "\nruff 30"),
            coat = Sew(Shirt.Replace("wear 2", "wear 5").Replace("body 6.5", "body 9"));
        var cloth = Hemline.Dressing.Fit(Trunk(), [blouse, coat])[blouse.Meshes[0]].Vertices;
        GridData solid = coat.Grids.Find(g => g.Name == "solid")!,
            kept = coat.Grids.Find(g => g.Name == "kept")!;
        // Beneath has a flag for each vertex of the blouse, in vertex order, so it can be paired
        // with the fitted ones. Those well within the coat's kept region are taken.
        var below = Garment
            .Of(blouse)
            .Beneath.Zip(cloth)
            .Where(pair => pair.First && kept[pair.Second.Place] > 0.005f)
            .ToList();
        Assert.NotEmpty(below);
        // They must be more than 7.5 mm inside the coat, which leaves the ruff its room above
        // them.
        Assert.All(below, pair => Assert.True(solid[pair.Second.Place] < -0.0075f));
    }

    [Fact]
    public void Thighs_stay_out_of_the_cleft_between_the_legs_of_shorts()
    {
        var figure = Trunk();
        var skin = Hemline.Dressing.Fit(figure, [Tailored("casual_pants_011_001")])[
            figure.Meshes.Find(m => m.Name == "Body")!
        ];
        // Seen gives a flag for each vertex, unlike Hidden, so it pairs with the vertices
        // directly.
        var thighs = skin
            .Vertices.Zip(skin.Seen())
            .Where(corner => corner.Second && corner.First.Place.Y is > 0.78f and < 0.83f)
            .ToList();
        Assert.NotEmpty(thighs);
        // A strip of 1 cm to either side of the middle must stay free of visible skin.
        Assert.All(thighs, corner => Assert.True(MathF.Abs(corner.First.Place.X) > 0.010f));
    }

    [Fact]
    public void An_open_coat_leaves_the_inner_side_of_the_thighs_whole()
    {
        var coat = Sew(
            """
            wear 5 triangles=900 margin=20
            body 12
            skirt
              600 -6 200 150
              960 -8 180 130
              1100 2 130 95
            hem 480
            open
              480 40
              760 8
              840 -1
              1420 -1
            """
        );
        // Chooses skin within 4 cm of the middle plane, except what faces mostly backwards.
        var thighs = Thighs(coat, v => MathF.Abs(v.Place.X) < 0.04f && v.Normal.Z > -0.5f);
        Assert.DoesNotContain(true, thighs);
    }

    /// <summary>
    /// On the side of positive X, a normal that points to negative X faces the other leg, so this
    /// picks the inner side of one thigh.
    /// </summary>
    [Fact]
    public void In_a_stride_the_slit_of_a_gown_shows_the_inside_of_the_other_leg() =>
        Assert.DoesNotContain(
            true,
            Thighs(Tailored("glam_dress_001_001"), v => v.Place.X > 0 && v.Normal.X < -0.4f)
        );

    /// <summary>Whether these parts of the thighs are left out below a piece.</summary>
    static bool[] Thighs(MeshFile worn, Func<Vertex, bool> isOne)
    {
        var figure = Trunk();
        var leg = Hemline.Dressing.Fit(figure, [worn])[figure.Meshes.Find(m => m.Name == "Body")!];
        // A triangle counts if its three corners, before fitting, lie between 0.52 and 0.70 and
        // pass the caller's test. Choosing by the unfitted places keeps the selection free of what
        // Fit does.
        bool[] left =
        [
            .. Enumerable
                .Range(0, leg.Hidden.Length)
                .Where(i =>
                    Enumerable
                        .Range(3 * i, 3)
                        .Select(k => leg.Mesh.Vertices[leg.Mesh.Triangles[k]])
                        .All(v => v.Place.Y is > 0.52f and < 0.70f && isOne(v))
                )
                .Select(i => leg.Hidden[i]),
        ];
        Assert.NotEmpty(left);
        // Something on the body must be hidden, else a Fit that hides nothing would pass both
        // callers.
        Assert.Contains(true, leg.Hidden);
        return left;
    }

    [Fact]
    public void A_necklace_lies_on_the_bare_shoulder_beside_a_dress()
    {
        var figure = Trunk();
        MeshFile dress = Tailored("glam_dress_004_001"),
            necklace = Tailored("necklace_001_001");
        var fitted = Hemline.Dressing.Fit(figure, [dress, necklace]);
        var body = figure.Meshes.Find(m => m.Name == "Body")!;
        // Made from the fitted vertices, so that the chain is held against the skin as it is worn.
        var skin = new ClothGrip(new("Skin", fitted[body].Vertices, body.Triangles));
        var cloth = Garment.Of(dress);
        // Keeps points more than 4 cm to the side and more than 15 mm outside the dress's kept
        // region, where the chain has bare skin below it.
        Vector3[] chain =
        [
            .. fitted[necklace.Meshes[0]]
                .Vertices.Select(v => v.Place - v.Tangent)
                .Where(at => MathF.Abs(at.X) > 0.04f && cloth.Kept(at) < -0.015f),
        ];
        Assert.NotEmpty(chain);
        Assert.All(
            chain,
            at =>
            {
                // Gives the way out from the dress at this point. A step of 4 mm against it must
                // pass through the skin, so a chain that hangs higher fails.
                cloth.Distance(at, out var outwards);
                Assert.True(skin.Crosses(at, at - 0.004f * outwards), $"it floats at {at}");
            }
        );
    }

    [Theory]
    [InlineData("dance_skirt_001_001", "knit_shirt_001_001")]
    [InlineData("party_skirt_004_001", "swag_shirt_007_001")]
    public void Hips_stay_inside_a_wide_skirt_that_a_jumper_draws_in(string skirt, string jumper)
    {
        var figure = Trunk();
        var wide = Tailored(skirt);
        var fitted = Hemline.Dressing.Fit(figure, [wide, Tailored(jumper)]);
        // The hips are looked for in the mesh named Suit, not in Body as in the other tests.
        var skin = fitted[figure.Meshes.Find(m => m.Name == "Suit")!];
        // Joins the fitted places to the skirt's own triangles; the order of vertices is the same
        // in both.
        var cloth = new ClothGrip(
            new("Cloth", fitted[wide.Meshes[0]].Vertices, wide.Meshes[0].Triangles)
        );
        // These are the centres of the skin triangles that are still drawn. Hidden skin may lie
        // anywhere, as nobody sees it.
        Vector3[] hips =
        [
            .. skin
                .Mesh.Triangles.Chunk(3)
                .Where((_, i) => !skin.Hidden[i])
                .Select(t =>
                    t.Aggregate(Vector3.Zero, (sum, k) => sum + skin.Vertices[k].Place) / 3
                )
                .Where(at => at.Y is > 0.84f and < 0.98f),
        ];
        Assert.NotEmpty(hips);
        // From each centre a level line of 30 cm runs away from the body's axis and must cross the
        // skirt. From (0.1, 0.9, 0) it ends at (0.4, 0.9, 0). If it meets no cloth, the skin is
        // already outside.
        Assert.All(
            hips,
            at =>
                Assert.True(
                    cloth.Crosses(at, at + 0.3f * Vector3.Normalize(at with { Y = 0 })),
                    $"skin comes through at {at}"
                )
        );
    }

    [Fact]
    public void What_lies_under_two_layers_keeps_off_the_one_between()
    {
        var coat = Sew("wear 5 triangles=900\nbody 7\nhem 900");
        // Layers 3, 4 and 5: the skirt lies under two pieces and the middle one under the coat.
        MeshFile[] worn = [Sew(Skirt), Sew("wear 4 triangles=900\nbody 9\nhem 960"), coat];
        var fitted = Hemline.Dressing.Fit(Trunk(), worn);
        var solid = coat.Grids.Find(g => g.Name == "solid")!;
        // Mean depth below the coat's surface for the skirt and the middle piece. The sign is
        // turned because inside is negative.
        float[] inside =
        [
            .. worn[..2]
                .Select(piece =>
                    fitted[piece.Meshes[0]]
                        .Vertices.Where(v => v.Place.Y is > 1.01f and < 1.07f)
                        .Average(v => -solid[v.Place])
                ),
        ];
        // The skirt must lie 3 to 20 mm deeper. Depths of 12 and 6 mm differ by 6 and pass; equal
        // depths would let the two pieces flicker through each other.
        Assert.InRange(inside[0] - inside[1], 0.003f, 0.02f);
    }

    [Fact]
    public void The_stripes_of_a_tucked_top_stay_level()
    {
        var shirt = Sew("wear 2 triangles=870\nbody 9\nhem 965");
        var fit = Hemline.Dressing.Fit(Trunk(), [shirt, Sew(Skirt)])[shirt.Meshes[0]];
        var (worn, sewn) = (fit.Vertices, fit.Mesh.Vertices);
        // Chosen by the sewn height, so a vertex that Fit moved up or down cannot slip out of the
        // check.
        int[] waist =
        [
            .. Enumerable.Range(0, worn.Length).Where(i => sewn[i].Place.Y is > 1.07f and < 1.15f),
        ];
        // At least one vertex must have been moved, or level stripes would prove nothing about
        // fitting.
        Assert.Contains(waist, i => worn[i].Place != sewn[i].Place);
        // Within 1 mm the height is unchanged: the skirt may press the top inwards, but not up or
        // down.
        Assert.All(waist, i => Assert.Equal(sewn[i].Place.Y, worn[i].Place.Y, 0.001f));
    }

    [Fact]
    public void A_collar_lies_on_its_shirt_in_the_opening_of_a_jacket()
    {
        var shirt = Sew(
            "wear 0.5 triangles=900\nbody 6.5\nhem 965\nneck round 60 50 10\ncollar 31 12 gap=0.16"
        );
        var jacket = Sew(
            "wear 5 triangles=900\nbody 13\nhem 900\nneck round 61 58 10\nopen\n  900 30\n  1492 56"
        );
        var solid = shirt.Grids.Find(g => g.Name == "solid")!;
        var fit = Hemline.Dressing.Fit(Trunk(), [shirt, jacket])[shirt.Meshes[0]];
        // The collar has no name in the mesh. It is found as what was sewn near the middle of the
        // front and more than 5 mm outside the shirt's own solid.
        int[] collar =
        [
            .. Enumerable
                .Range(0, fit.Vertices.Length)
                .Where(i =>
                    fit.Mesh.Vertices[i].Place is { Z: > 0.05f } at
                    && MathF.Abs(at.X) < 0.03f
                    && solid[at] > 0.005f
                ),
        ];
        Assert.NotEmpty(collar);
        // After fitting it still stands 4 to 20 mm off the shirt, so the jacket has neither
        // pressed it in nor pulled it away.
        Assert.All(collar, i => Assert.InRange(solid[fit.Vertices[i].Place], 0.004f, 0.02f));
    }

    [Fact]
    public void A_skirt_between_shirt_and_jacket_takes_no_room_from_the_collar()
    {
        var shirt = Sew(
            "wear 0.5 triangles=900\nbody 6.5\nhem 965\nneck round 60 50 10\ncollar 31"
        );
        var jacket = Sew("wear 5 triangles=900\nbody 13\nhem 900\nneck round 61 58 10");
        // Gives the shirt's fitted places above 1.25, well over the skirt's top at 1.098. Each
        // call fits the whole set anew.
        Vector3[] Chest(params MeshFile[] worn) =>
            [
                .. Hemline
                    .Dressing.Fit(Trunk(), worn)[shirt.Meshes[0]]
                    .Vertices.Select(v => v.Place)
                    .Where(at => at.Y > 1.25f),
            ];
        // Compared one by one and in order, so the added skirt may not shift a single vertex up
        // here.
        Assert.Equal(Chest(shirt, jacket), Chest(shirt, Sew(Skirt), jacket));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("collar 44 22 gap=0.62", false)]
    public void Pearls_lie_on_a_jacket_but_under_its_collar(string collar, bool shown)
    {
        var jacket = Sew(
            $"wear 5 triangles=900\nbody 13\nhem 1000\nneck round 58 56 12\nopen\n  1000 34\n  1420 44\n{collar}"
        );
        var pearls = Sew("necklace 62 58 pearls=34 big=6");
        var fit = Hemline.Dressing.Fit(Trunk(), [jacket, pearls])[pearls.Meshes[0]];
        // Triangles is a list of corners, so the position in it divided by 3 gives the triangle
        // whose flag counts.
        bool Shows(Func<Vector3, bool> where) =>
            fit
                .Mesh.Triangles.Where((_, corner) => !fit.Hidden[corner / 3])
                .Any(i => where(fit.Vertices[i].Place));
        // In the middle the pearls show with or without a collar, which rules out that they are
        // hidden altogether.
        Assert.True(Shows(at => MathF.Abs(at.X) < 0.02f));
        // More than 5.5 cm to the side the collar covers them, so there the two cases differ.
        Assert.Equal(shown, Shows(at => MathF.Abs(at.X) > 0.055f));
    }

    [Theory]
    [InlineData("necklace 62 66 thick=1.1")]
    [InlineData("necklace 62 58 pearls=34 big=6")]
    public void A_necklace_lies_whole_on_a_neckband(string necklace)
    {
        var shirt = Sew(
            "wear 2 triangles=880\nbody 5.5\nhem 1078\nneck round 66 62 43\nbinding 11"
        );
        var jewel = Sew(necklace);
        var fit = Hemline.Dressing.Fit(Trunk(), [shirt, jewel])[jewel.Meshes[0]];
        Assert.DoesNotContain(true, fit.Hidden);
        var cloth = Hemline.Garment.Of(shirt);
        // Where the shirt is kept, the necklace must be 1 to 20 mm off the cloth: neither sunk in
        // nor floating. Points beyond the neckband are left out, as they have no cloth to lie on.
        Assert.All(
            fit.Vertices.Select(v => v.Place - v.Tangent).Where(at => cloth.Kept(at) > 0),
            at => Assert.InRange(cloth.Distance(at, out _), 0.001f, 0.02f)
        );
    }

    [Theory]
    [InlineData("ruff 30 waves=11 deep=4")]
    [InlineData("roll 7 8")]
    [InlineData("collar 30 16 gap=0.1")]
    public void A_necklace_lies_whole_on_a_shirts_collar(string collar)
    {
        var shirt = Sew($"wear 2 triangles=880\nbody 7\nhem 985\nneck round 56 60 16\n{collar}");
        var jewel = Sew("necklace 62 66 thick=1.1");
        var fit = Hemline.Dressing.Fit(Trunk(), [shirt, jewel])[jewel.Meshes[0]];
        Assert.DoesNotContain(true, fit.Hidden);
        var cloth = Hemline.Garment.Of(shirt);
        Assert.All(
            fit.Vertices.Select(v => v.Place - v.Tangent).Where(at => at.Z > 0.02f),
            at =>
            {
                // The way out from the cloth is taken at the point itself. Along the next 3 cm of
                // it no part of the shirt may follow, or the collar would cover the necklace.
                cloth.Distance(at, out var way);
                Assert.False(cloth.IsBetween(at, at + way * 0.03f), $"something lies on {at}");
            }
        );
    }

    [Fact]
    public void A_shirts_collar_shows_above_that_of_a_jacket_all_round_the_nape()
    {
        var shirt = Sew(
            "wear 0.5 triangles=900\nbody 6.5\nhem 965\nneck round 60 50 10\ncollar 31 12 gap=0.16"
        );
        var jacket = Sew(
            "wear 5 triangles=900\nbody 13\nhem 900\nneck round 61 58 10\nopen\n  900 30\n  1492 56\nlapels 62"
        );
        var fitted = Hemline.Dressing.Fit(Trunk(), [shirt, jacket]);
        // Finds the highest corner still drawn at the back, within 12 mm of this x. Going through
        // the triangles leaves out corners that only hidden ones use.
        float Top(MeshFile piece, float x)
        {
            var fit = fitted[piece.Meshes[0]];
            return fit
                .Mesh.Triangles.Where((_, corner) => !fit.Hidden[corner / 3])
                .Select(i => fit.Vertices[i].Place)
                .Where(at => at.Z < -0.02f && MathF.Abs(at.X - x) < 0.012f)
                .Max(at => at.Y);
        }
        // Compares five places from 4 cm on one side of the nape to 4 cm on the other, since a
        // collar could be right in the middle and sink at the sides.
        float[] higher =
        [
            .. new[] { -0.04f, -0.02f, 0, 0.02f, 0.04f }.Select(x =>
                Top(shirt, x) - Top(jacket, x)
            ),
        ];
        // The shirt must stand 3 to 30 mm higher. The values are in metres, whatever the parameter
        // is called.
        Assert.All(higher, mm => Assert.InRange(mm, 0.003f, 0.03f));
    }

    [Fact]
    public void Both_halves_of_a_collar_turn_their_sides_outwards()
    {
        var mesh = Sew("body 6.5\nhem 965\nneck round 60 50 10\ncollar 31 12").Meshes[0];
        // The order of the corners decides which side a triangle shows. If the cross product
        // points against the sum of the corner normals, the side seen is not the one that is lit.
        static bool ShowsLining(Vertex[] corners)
        {
            var a = corners[0].Place;
            var faces = Vector3.Cross(corners[1].Place - a, corners[2].Place - a);
            return Vector3.Dot(faces, corners[0].Normal + corners[1].Normal + corners[2].Normal)
                < 0;
        }
        int inwards = mesh.Triangles.Select(i => mesh.Vertices[i]).Chunk(3).Count(ShowsLining);
        Assert.InRange(inwards, 0, 10); // it curls under at throat and nape
    }

    [Fact]
    public void The_shade_below_a_belt_is_even_across_the_front()
    {
        const float below = 1.070f;
        var piece = Tailor.Make(
            new("test.txt", Skirt + "\nbelt 1086 26\ndraw seam back\n  0 700\n  9 700"),
            Body.Woman
        );
        var drawing = Texels.Read(piece.Drawing!);
        // Takes the front vertices that have a place of their own in the drawing, from the lowest
        // to the highest.
        var drawn = piece
            .File()
            .Meshes[0]
            .Vertices.Where(v => v.Uv2 != Charts.Plain && v.Place.Z > 0.03f)
            .OrderBy(v => v.Place.Y)
            .ToList();
        Vertex low = drawn[0],
            high = drawn[^1];
        // Finds the row of the drawing for the height 1.070 by an even mix between the two ends.
        // From 0.6 to 1.1, for instance, it would lie 0.94 of the way up.
        float row = Fields.Mix(
            low.Uv2.Y,
            high.Uv2.Y,
            (below - low.Place.Y) / (high.Place.Y - low.Place.Y)
        );
        // Twenty samples along that row, from 0.17 to 0.265 across.
        float[] shade =
        [
            .. Enumerable.Range(0, 20).Select(i => drawing.At(new(0.17f + i * 0.005f, row), 0).W),
        ];
        // The weakest sample must reach 0.1, or a drawing without shade would count as even. The
        // next line then limits the spread to 0.1.
        Assert.InRange(shade.Min(), 0.1f, 1);
        Assert.InRange(shade.Max() - shade.Min(), 0, 0.1f);
    }

    [Fact]
    public void Hips_are_as_round_below_a_standing_collar()
    {
        const string dress =
            "wear 2 triangles=1200\nbody 6\nskirt clings\n  600 0 170 120\n  1100 2 112 75\nhem 640";
        // Counts the vertices at hip height as a measure of roundness.
        static int Hips(string recipe) =>
            Sew(recipe).Meshes[0].Vertices.Count(v => v.Place.Y is > 0.84f and < 1.07f);
        // Both dresses have the same triangles=1200, so what a collar takes is missing elsewhere.
        // If the round neck leaves 200 vertices at the hips, the standing collar must leave more
        // than 120.
        Assert.True(Hips(dress + "\nstand 1500 8") > Hips(dress + "\nneck round 62 50 22") * 0.6f);
    }

    [Fact]
    public void The_pattern_of_trousers_runs_on_from_the_hips_into_the_legs()
    {
        const string trousers =
            "wear 1 triangles=1400\nbody 6\nlegs\n  0 70 -10 42 50\n  520 75 -2 54 60\n  850 82 -4 81 92\n  950 80 -6 79 91\nhem 100\ntop 1084";
        // The pattern repeats after 0.25, so a jump by whole repeats cannot be seen. IEEERemainder
        // gives the distance to the nearest one: a jump of 0.252 leaves 0.002 and passes, one of
        // 0.125 breaks the stripe.
        const float repeat = 0.25f;
        // Vertices along a seam share their place exactly but have their own Uv, so grouping by
        // place brings the two sides together.
        foreach (var corner in Sew(trousers).Meshes[0].Vertices.GroupBy(v => v.Place))
        foreach (var v in corner)
            Assert.True(
                MathF.Abs(MathF.IEEERemainder(v.Uv.X - corner.First().Uv.X, repeat)) < 0.006f,
                $"stripes break off at {v.Place}"
            );
    }

    [Fact]
    public void Level_stripes_go_on_from_the_chest_into_the_sleeve()
    {
        // A seam shows as one place with different Uv.X. Vertices that agree there belong to
        // running cloth and are left out.
        var seam = Sew(Shirt)
            .Meshes[0]
            .Vertices.Where(v => v.Place.Z > 0.01f) // down into the armpit, which an arm on the hip opens
            .GroupBy(v => v.Place)
            .Where(corner => corner.Max(v => v.Uv.X) - corner.Min(v => v.Uv.X) > 0.01f)
            .ToList();
        Assert.NotEmpty(seam);
        // Across the seam the pattern may jump in X, but in Y, which carries level stripes, by
        // 0.012 at most.
        Assert.All(
            seam,
            corner => Assert.InRange(corner.Max(v => v.Uv.Y) - corner.Min(v => v.Uv.Y), 0, 0.012f)
        );
    }

    [Theory]
    [InlineData("hem 965")]
    [InlineData("legs\n  520 75 -2 54 60\n  850 82 -4 81 92\n  950 80 -6 79 91\nhem 770")]
    public void Flowers_are_not_drawn_out_along_the_shoulder(string below)
    {
        var mesh = Sew($"wear 2 triangles=1500\nbody 6\n{below}\nneck square 76 96 44").Meshes[0];
        // Pairing the corners with the same three turned by one gives the edges ab, bc and ca.
        // Kept are those above the shoulder's height whose ends are over 8 mm apart in X, which
        // also keeps the division below away from zero.
        var edges = mesh
            .Triangles.Select(i => mesh.Vertices[i])
            .Chunk(3)
            .SelectMany(corners => corners.Zip([.. corners[1..], corners[0]]))
            .Where(e =>
                e.First.Place is { Z: > -0.01f } a
                && e.Second.Place is { Z: > -0.01f } b
                && MathF.Min(a.Y, b.Y) > Body.Woman.Shoulder.Y
                && MathF.Abs(a.X - b.X) > 0.008f
            )
            .ToList();
        Assert.NotEmpty(edges);
        // Pattern width for each metre across: 0.02 over 2 cm is 1, undistorted. Down to 0.7 and
        // up to 1.4 is accepted.
        Assert.All(
            edges,
            e =>
                Assert.InRange(
                    MathF.Abs(
                        (e.First.Uv.X - e.Second.Uv.X) / (e.First.Place.X - e.Second.Place.X)
                    ),
                    0.7f,
                    1.4f
                )
        );
    }

    [Fact]
    public void The_pattern_is_not_squeezed_into_an_armpit()
    {
        var mesh = Sew(
            "wear 2 triangles=1500\nbody 6\nhem 965\nbust 1340 1326 dip=8\nsleeve 205 from=92\n  92 3\n  150 22\n  205 4"
        ).Meshes[0];
        // An edge may cover at most four times its length in the pattern, plus 0.02 so that very
        // short edges do not fail. For an edge of 10 mm the limit is 0.06.
        foreach (var corners in mesh.Triangles.Select(i => mesh.Vertices[i]).Chunk(3))
        foreach (var (a, b) in corners.Zip([.. corners[1..], corners[0]]))
            Assert.True(
                Vector2.Distance(a.Uv, b.Uv) < 4 * Vector3.Distance(a.Place, b.Place) + 0.02f,
                $"it is squeezed at {a.Place}"
            );
    }

    [Fact]
    public void A_wide_sleeve_leaves_the_side_behind_when_the_arm_rises()
    {
        const string coat =
            "body 16\nhang\n  900 0 190 130\n  1340 0 160 100\nsleeve full\n  0 12\n  505 30\nhem 950\nneck round 60 60 12";
        var mesh = Sew(coat).Meshes[0];
        // Takes the triangles whose three corners all lie more than 0.11 along the arm.
        var belowArmpit = mesh
            .Triangles.Select(corner => mesh.Vertices[corner])
            .Chunk(3)
            .Where(corners => corners.All(v => Body.Woman.ArmPlace(v.Place).Along > 0.11f))
            .ToList();
        // Some must belong to the arm entirely, else there would be no sleeve to judge.
        Assert.Contains(belowArmpit, corners => corners.All(OnArm));
        // A triangle with one or two corners on the arm would be stretched like a web between side
        // and sleeve when the arm rises.
        Assert.DoesNotContain(belowArmpit, corners => corners.Count(OnArm) is 1 or 2);
    }

    [Fact]
    public void A_frill_on_a_bodice_stays_there_when_puffed_sleeves_rise()
    {
        const string dress =
            "wear 2 triangles=900\nbody 6\nhem 965\nbust 1340 1326 dip=8\nsleeve 205 from=92\n  92 3\n  108 13\n  150 22\n  205 4";
        static int OnArms(string recipe) => Sew(recipe).Meshes[0].Vertices.Count(OnArm);
        // The frill adds vertices, yet the number on the arms must stay the same, so none of the
        // new ones may follow an arm.
        Assert.Equal(OnArms(dress), OnArms(dress + "\nfrill 1322 58 9 waves=15 deep=5 rows=3"));
    }

    [Fact]
    public void Baubles_keep_their_shape_and_hang_from_the_hem_that_moves_them()
    {
        const string dress = Skirt + "\nfrill 900 200 50 waves=9 deep=14 rows=3";
        var cloth = Sew(dress).Meshes[0].Vertices;
        var golden = Sew(dress + " baubles=6").Meshes[1].Vertices;
        // Vertices with the same bones and weights move as one stiff body. A bauble with mixed
        // weights would be bent, and would fall into several groups and spoil the count of three.
        var baubles = golden.GroupBy(v => (v.Bones, v.Weights)).ToList();
        Assert.Equal(3, baubles.Count);
        Assert.All(
            baubles,
            bauble =>
            {
                var middle =
                    bauble.Aggregate(Vector3.Zero, (sum, v) => sum + v.Place) / bauble.Count();
                // The middle of a bauble must be within 12 mm of some vertex of the cloth, so that
                // it hangs on the frill and not beside it.
                Assert.InRange(cloth.Min(v => Vector3.Distance(v.Place, middle)), 0, 0.012f);
            }
        );
    }

    [Fact]
    public void A_binding_ends_at_an_open_front_that_is_named_after_it()
    {
        const string open = "\nopen\n  965 20\n  1500 30",
            binding = "\nbinding 11";
        // The two recipes differ just in the order of their last parts. Places are compared in
        // order, so even another sequence of vertices would fail.
        Assert.Equal(
            Sew(Shirt + open + binding).Meshes[0].Vertices.Select(v => v.Place),
            Sew(Shirt + binding + open).Meshes[0].Vertices.Select(v => v.Place)
        );
    }

    [Fact]
    public void A_raised_arm_leaves_the_skin_inside_a_bodice()
    {
        var figure = Trunk();
        var bodice = Sew("wear 2 triangles=900\nbody 6\nhem 965\ntop 1330");
        GridData solid = bodice.Grids.Find(g => g.Name == "solid")!,
            kept = bodice.Grids.Find(g => g.Name == "kept")!;
        static float ArmShare(Vertex v) => Share(v, IsArm);
        var fit = Hemline.Dressing.Fit(figure, [bodice])[
            figure.Meshes.Find(m => m.Name == "Body")!
        ];
        // Collects the corners of drawn skin above 1.25 that lie more than 4 mm inside the bodice,
        // where skin carried by the arm would come through the cloth.
        var edge = fit
            .Mesh.Triangles.Where((_, corner) => !fit.Hidden[corner / 3])
            .Where(i =>
                fit.Vertices[i].Place is { Y: > 1.25f } at && kept[at] > 0 && solid[at] < -0.004f
            )
            .ToList();
        // Before fitting, some of these corners must follow the arm by more than a fifth, or there
        // would be nothing to correct.
        Assert.Contains(edge, i => ArmShare(fit.Mesh.Vertices[i]) > 0.2f);
        // After fitting the arm's share is at most a tenth: Fit changes weights as well as places.
        Assert.All(edge, i => Assert.InRange(ArmShare(fit.Vertices[i]), 0, 0.1f));
    }

    [Fact]
    public void A_leg_keeps_its_colour_down_into_the_shoe_and_bends_at_its_own_knee()
    {
        const string dress =
            "wear 2 triangles=900\nbody 6\nskirt\n  1128 0 112 78\n  900 0 196 156\n  480 0 290 248\nhem 545";
        var figure = Trunk();
        var body = figure.Meshes.Find(m => m.Name == "Body")!;
        var foot = Sew("last 0 platform=6 grow=2.2\nwear 0 triangles=500\nmouth 112 -45 14")
            .Meshes.Find(m => m.Name == "Foot")!;
        // Averages the second byte of the colour over a band of 6 mm at the ankle, where leg and
        // shoe meet.
        static double Ankle(Vertex[] skin) =>
            skin.Where(v => v.Place.Y is > 0.103f and < 0.109f).Average(v => v.Colour >> 8 & 255);
        // A difference of 5 on the scale to 255 is allowed.
        Assert.InRange(Ankle(foot.Vertices) - Ankle(body.Vertices), -5, 5);

        var worn = Hemline.Dressing.Fit(figure, [Sew(dress)])[body].Vertices;
        // Below 0.55, about the height of the hem, the leg must keep its weights exactly; with
        // those of the skirt it would bend with the cloth.
        for (int i = 0; i < worn.Length; i++)
            if (body.Vertices[i].Place.Y < 0.55f)
                Assert.Equal(body.Vertices[i].Weights, worn[i].Weights);
    }

    [Fact]
    public void The_hem_of_a_ball_gown_stays_round_when_a_knee_bends()
    {
        static float Shin(Vertex v) => Share(v, bone => (Bone)(bone & 255) == Bone.RShin);
        // Imitates a bent knee without posing the figure: each hem vertex goes back by 25 cm times
        // its share of the right shin. A share of 0.1 makes 2.5 cm. Angle and distance from the
        // axis are then taken as seen from above.
        var hem = Tailored("designer_dress_003_001")
            .Meshes[0]
            .Vertices.Where(v => v.Place.Y < 0.014f)
            .Select(v => new Vector2(v.Place.X, v.Place.Z - 0.25f * Shin(v)))
            .Select(at => (Angle: MathF.Atan2(at.X, at.Y), Far: at.Length()))
            .ToList();
        Assert.All(
            hem,
            one =>
            {
                // The mean takes in the neighbours within 0.2 radians and the vertex itself. A
                // dent shows as a distance more than 12 mm off this mean.
                float near = hem.Where(other => MathF.Abs(other.Angle - one.Angle) < 0.2f)
                    .Average(other => other.Far);
                Assert.InRange(one.Far - near, -0.012f, 0.012f);
            }
        );
    }

    [Fact]
    public void No_foot_comes_through_the_thin_sole_of_a_sandal()
    {
        static float Lowest(MeshData mesh, Vector2 at)
        {
            // Looks straight up from a metre below the floor. The Y of the flat point is the Z of
            // the world.
            var up = new Ray(new(at.X, -1, at.Y), Vector3.UnitY);
            // Stays 9 when nothing is met. A gap in the sole then fails against the foot above it,
            // while a point beside the foot passes as long as the sole is there.
            float lowest = 9;
            foreach (int[] corners in mesh.Triangles.Chunk(3))
            {
                var places = Array.ConvertAll(corners, corner => mesh.Vertices[corner].Place);
                if (up.Meets(places[0], places[1], places[2], out float far, out _))
                    lowest = MathF.Min(lowest, up.At(far).Y);
            }
            return lowest;
        }
        var sandal = Tailored("designer_shoes_001_001");
        var foot = sandal.Meshes.Find(m => m.Name == "Foot")!;
        // Feels the sole on a grid of 4 mm, across the ankle's middle and along the foot.
        for (float x = -0.016f; x < 0.017f; x += 0.004f)
        for (float z = -0.03f; z < 0.07f; z += 0.004f)
        {
            var at = new Vector2(Body.Woman.Ankle.X + x, z);
            Assert.True(Lowest(sandal.Meshes[0], at) < Lowest(foot, at), $"bare at {at}");
        }
    }

    [Fact]
    public void Premium_brands_have_shapes_of_their_own_and_callers_wear_nothing_on_sale()
    {
        var content = new Content(Files.Root);
        var wardrobe = new Wardrobe(content);
        // Groups the items by recipe, keeps the recipes that a single brand uses, and turns this
        // round into a list of own recipes for each brand.
        var own = wardrobe
            .Items.GroupBy(item => wardrobe.Recipe(item["ID"])!, item => item["BrandID"])
            .Where(brands => brands.Distinct().Count() == 1)
            .ToLookup(brands => brands.First(), brands => brands.Key);
        foreach (var brand in new Table(content.Text("tables/brands.csv")).Rows)
        {
            string id = brand["brandId"];
            if (wardrobe.Items.All(item => item["BrandID"] != id))
                continue; // it is still to come
            // A collection needs two recipes of its own, another brand one. A collection must also
            // have 6 to 9 items.
            bool collection = CatalogsDataExtension.IsCollection(int.Parse(id));
            Assert.True(
                own[id].Count() >= (collection ? 2 : 1),
                $"{brand["ShowName"]} only recolours"
            );
            if (collection)
                Assert.InRange(wardrobe.Items.Count(item => item["BrandID"] == id), 6, 9);
        }
        // What clients arrive in must come from recipes that belong to brand -1 alone, so no brand
        // on sale shares their shape.
        Assert.All(
            new Table(content.Text("tables/clients.csv")).Rows.SelectMany(client =>
                client["DressIds"].Split(' ')
            ),
            id => Assert.Contains(wardrobe.Recipe(id), own["-1"])
        );
    }

    [Theory]
    [InlineData("body 6\nhemm 900", "test.txt:2", "nobody knows how to make 'hemm'")]
    [InlineData("body 6\nhem", "test.txt:2", "'hem' needs more numbers")]
    [InlineData("body 6\nhang\n  900 0 wide", "test.txt:3", "'wide' is no number")]
    [InlineData("body 6\ncollar 30", "test.txt:2", "a collar needs 'neck round' before it")]
    [InlineData(
        "at wrist\nring 19 23 parts=0\n  -3 1\n  3 1",
        "test.txt:2",
        "'parts' is a number from 3 to 1000"
    )]
    public void A_fault_in_a_recipe_names_line_and_reason(
        string recipe,
        string place,
        string reason
    )
    {
        var fault = Assert.Throws<Fault>(() => Sew(recipe));
        Assert.Equal((place, reason), (fault.Place, fault.Message));
    }

    [Theory]
    [InlineData("body 6\n  wide")]
    [InlineData("fabric paper\n" + Skirt)]
    [InlineData(Skirt + "\nhemm 900")]
    public void A_faulty_piece_has_a_plain_stand_in_of_its_category(string recipe)
    {
        // The test writes a small content folder of its own, so a broken recipe never gets among
        // the real ones. It is removed at the end even if an assertion fails.
        var root = Directory.CreateTempSubdirectory();
        try
        {
            // The real content lends its fabrics; tables, garments and cache belong to the new
            // folder.
            Content real = new(Files.Root),
                content =
                    new(root.FullName, Path.Combine(root.FullName, "cache"), [new WardrobeBaker()]);
            void Write(string path, string text)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(content.Path(path))!);
                File.WriteAllText(content.Path(path), text);
            }
            foreach (string path in real.Files("fabrics"))
                Write(path, real.Text(path));
            const string head = "ID,CategoryID,ColorID,BrandID\n";
            // The men's table has a heading and no rows, so the items come from the other table
            // alone.
            Write(Wardrobe.Men, head);
            // The faulty piece has a sound one of its category beside it, and a shirt as the other
            // category.
            Write("tables/items.csv", head + "top,Shirt,Red,0\nbad,Skirt,Red,0\ngood,Skirt,Red,0");
            Write("garments/top.txt", Shirt);
            Write("garments/bad.txt", recipe);
            Write("garments/good.txt", Skirt);

            var job = new WardrobeBaker().Jobs(content).First(j => j.Path == "garments/bad.mesh");
            Assert.StartsWith("garments/bad.txt:", Assert.Throws<Fault>(() => job.Make()).Place);
            var plain = MeshFile.Read(job.StandIn!());
            Assert.Equal(3, plain.Spots["layer"].X);
            Assert.DoesNotContain("_MainTex", plain.Meshes[0].Material);
        }
        finally
        {
            root.Delete(true);
        }
    }
}
