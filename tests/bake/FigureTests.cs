/*
 * Checks the baked people: triangle budgets, hair, faces, eyelids, a folded arm and the shadows at
 * the neck. Most tests build meshes afresh from styles and recipes, read through one shared
 * Content, and measure their corners and triangles directly. Two tests draw instead: one fills a
 * Raster and counts faulty dots, the other takes a Studio picture and follows its outline. The
 * shadow tests read the baked body from the oven, put it into a World with Stand, and call
 * Darkest, which keeps refreshing SelfShadow until the light at the neck has changed.
 */
using Bake;

namespace Tests;

public class FigureTests
{
    static readonly Content content = new(Files.Root);

    static int Triangles(MeshFile file) => file.Meshes.Sum(m => m.Triangles.Length / 3);

    [Fact]
    public void People_leave_room_for_their_clothes()
    {
        Assert.InRange(Triangles(Figure.Make(Body.Woman, FigureDetail.Near)), 8_000, 10_500);
        Assert.InRange(Triangles(Figure.Make(Body.Woman, FigureDetail.Far)), 1_000, 2_400);
        Assert.All(
            HairStyle.All(content),
            style =>
            {
                Assert.InRange(Triangles(style.Make()), 800, 3_350);
                Assert.InRange(Triangles(style.Make(coarse: true)), 100, 600);
            }
        );
    }

    [Fact]
    public void Paint_on_hair_stays_where_it_is_put()
    {
        foreach (var style in HairStyle.All(content))
        {
            var corners = style.Make().Meshes.SelectMany(mesh => mesh.Vertices).ToArray();
            // Uv2 has to stay in the circle of radius 0.5 around the middle of the paint, not just
            // in its square: (0.9, 0.9) is 0.57 from the middle and fails.
            Assert.All(
                corners,
                v => Assert.InRange((v.Uv2 - new System.Numerics.Vector2(0.5f)).Length(), 0, 0.5f)
            );
            // Only hair that stands out behind other hair may share its paint.
            foreach (var dab in corners.GroupBy(v => ((int)(v.Uv2.X * 64), (int)(v.Uv2.Y * 64))))
                Assert.All(
                    dab,
                    v =>
                        Assert.True(
                            (v.Place - dab.First().Place).Length() < 0.2f,
                            $"hair {style.Number} at {v.Place}"
                        )
                );
        }
    }

    [Fact]
    public void See_through_hair_comes_first_or_its_ends_would_not_be_drawn()
    {
        foreach (var mesh in HairStyle.All(content).SelectMany(style => style.Make().Meshes))
        {
            // One thin corner makes the whole triangle thin. Chunk keeps the order of the indices,
            // which is the order under test.
            var isThin = mesh.Triangles.Chunk(3).Select(t => t.Any(c => mesh.Vertices[c].IsThin));
            // True sorts above false, so the sorted list has the thin triangles in front. It
            // equals the unsorted one only if no thin triangle follows a solid one.
            Assert.Equal(isThin.OrderDescending(), isThin);
        }
    }

    [Theory]
    [InlineData("fall part=-36 front=1552 back=1562 volume=26 flip=-24 face=60 tuck=right")]
    [InlineData("fall part=36 front=1478 back=1530 volume=24 flip=-14 tuck=left")]
    public void Hair_that_turns_in_to_the_cheek_keeps_its_outside(string text)
    {
        var hair = new HairStyle("hair_099.txt", text).Make().Meshes[0];
        // For normals of length 1, a dot product of -0.5 is an angle of 120 degrees. Two ends of
        // one side that turn further apart than that mean the surface has folded over into a
        // splinter.
        Assert.All(
            Surface.Sides(hair.Triangles),
            side =>
                Assert.True(
                    System.Numerics.Vector3.Dot(
                        hair.Vertices[side.From].Normal,
                        hair.Vertices[side.To].Normal
                    ) > -0.5f,
                    $"a splinter at {hair.Vertices[side.From].Place}"
                )
        );
    }

    [Fact]
    public void Long_hair_lies_on_the_clothes_before_the_chest()
    {
        // Only hair in a box before the upper chest is measured, and the smallest Draped value
        // decides. Min throws on an empty sequence, so the test also fails if style 8 has no hair
        // there.
        var nearest = HairStyle
            .All(content)
            .Single(style => style.Number == 8)
            .Make()
            .Meshes[0]
            .Vertices.Select(v => v.Place)
            .Where(at => at is { Y: > 1.28f and < 1.42f, Z: > 0.04f } && MathF.Abs(at.X) < 0.085f)
            .Min(at => Body.Woman.Draped(at, 0.095f));
        Assert.InRange(nearest, 0.008f, 0.05f);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(12, false)]
    [InlineData(17, false)]
    [InlineData(8, true)]
    [InlineData(16, true)]
    public void Only_hair_that_passes_the_shoulder_by_far_lies_before_it(int number, bool before) =>
        Assert.Equal(
            before,
            HairStyle
                .All(content)
                .Single(style => style.Number == number)
                .Make()
                .Spots.ContainsKey("before")
        );

    [Fact]
    public void A_lock_before_the_throat_stays_when_the_other_falls_behind_the_shoulder()
    {
        var at = Body.Woman.Head.ToHead(new(0.01f, 1.35f, 0.11f));
        var corner = new HairMesh(Body.Woman).Corner(at, new(0, 0, 1), new(0, 1, 0), default, 1);
        // The packed bones are split into bytes and searched whatever their order, so HairR2 may
        // not appear in any place, even with a small weight.
        Assert.DoesNotContain((byte)Bone.HairR2, BitConverter.GetBytes(corner.Bones));
    }

    [Theory]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(19)]
    [InlineData(25)]
    public void Short_hair_is_as_long_behind_a_free_ear_as_beside_the_other(int number)
    {
        var places = HairStyle
            .All(content)
            .Single(style => style.Number == number)
            .Make()
            .Meshes[0]
            .Vertices.Select(v => v.Place)
            .ToArray();
        // The lowest corner on each side is compared, with 0.016 of play. Corners within 0.03 of
        // the middle are left out, so that hair at the nape can't stand in for a side that is too
        // short.
        Assert.Equal(
            places.Where(at => at.X > 0.03f).Min(at => at.Y),
            places.Where(at => at.X < -0.03f).Min(at => at.Y),
            0.016f
        );
    }

    [Theory]
    [InlineData(4)]
    [InlineData(9)]
    [InlineData(19)]
    [InlineData(20)]
    [InlineData(25)]
    public void Hair_that_ends_above_the_chest_hangs_like_a_beard_from_no_side(int number)
    {
        var body = Body.Woman;
        var corners = HairStyle
            .All(content)
            .Single(style => style.Number == number)
            .Make()
            .Meshes.SelectMany(mesh => mesh.Vertices)
            .Select(v => v.Place)
            .Where(at => at.Y < 1.56f);
        foreach (float turn in (float[])[60, 90])
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            Assert.All(
                corners,
                at =>
                {
                    // who looks from the other side sees it before the neck, unless the face hides it
                    int other = at.X > 0 ? -1 : 1;
                    var toEye = new System.Numerics.Vector3(other * sin, 0, cos);
                    // The first test measures how far the corner stands out sideways before the
                    // body's axis, as this eye sees it. At 60 degrees, X = 0.05 and Z = -0.02 give
                    // -0.017 + 0.025 = 0.008, which is in view. Such a corner passes only if one
                    // of the points on its way to the eye, up to 0.24 off, lies inside the head or
                    // trunk, where the distance is negative.
                    Assert.True(
                        at.Z * sin - at.X * other * cos < 0
                            || Flow.Evenly(60, 0, 0.24f)
                                .Any(far =>
                                    MathF.Min(
                                        body.Head.Distance(at + toEye * far),
                                        body.Trunk(at + toEye * far)
                                    ) < 0
                                ),
                        $"{at} is seen at {turn}"
                    );
                }
            );
        }
    }

    [Fact]
    public void Nothing_shines_through_between_locks_above_their_ends()
    {
        var hair = new HairMesh(Body.Woman);
        // The remainder turns a full turn back into 0, so the last direction has exactly the same
        // numbers as the first. Otherwise rounding in the sine would leave the ring open by a
        // hair.
        var round = Flow.Evenly(13, 0, MathF.Tau)
            .Select(a => (X: MathF.Sin(a % MathF.Tau), Z: MathF.Cos(a % MathF.Tau)));
        // Each line falls and draws inwards: at t = 0 it is 0.1 from the axis at height 0, at t =
        // 1 it is 0.06 from it at height -0.12.
        var bob = new Flow(
            round.Select(way =>
                Flow.Evenly(20)
                    .Select(t =>
                        new System.Numerics.Vector3(way.X, -2 * t, way.Z) * (0.1f - 0.04f * t * t)
                    )
                    .ToArray()
            )
        );
        new Locks
        {
            Count = 9,
            Look = (_, _) => (1, 1),
            Pointed = 0.3f,
            Uneven = 0.02f,
            Parted = 0.04f,
        }.Grow(hair, bob);
        var corners = hair.Strands.Vertices;
        // Sides are matched by place, not by index, since corners at one place may differ in other
        // values. The sum and the absolute difference of the ends are the same in both directions:
        // 0 to 2 and 2 to 0 both give (2, 2). A side that is alone in its group belongs to one
        // triangle only, and so is an open edge.
        var open = hair
            .Strands.Triangles.Chunk(3)
            .SelectMany(t => new[] { (t[0], t[1]), (t[1], t[2]), (t[2], t[0]) })
            .Select(side => (From: corners[side.Item1], To: corners[side.Item2]))
            .GroupBy(side =>
                (
                    side.From.Place + side.To.Place,
                    System.Numerics.Vector3.Abs(side.From.Place - side.To.Place)
                )
            )
            .Where(sides => sides.Count() == 1)
            .Select(sides => sides.First());
        // the picture of strands goes down with the hair: only its roots and its ends are open
        Assert.All(
            open,
            side =>
                Assert.True(
                    Math.Max(side.From.Uv.Y, side.To.Uv.Y) is < 0.141f or > 0.84f,
                    $"a gap at {side.From.Place}"
                )
        );
    }

    [Fact]
    public void The_same_recipe_gives_the_same_bytes()
    {
        var face = FaceRecipe.All(content).First();
        // Each side of the comparison builds its own mesh from the start, so a result that hangs
        // on chance or on leftover state would show up as different bytes.
        Assert.Equal(
            HairStyle.All(content).First().Make().Write(),
            HairStyle.All(content).First().Make().Write()
        );
        Assert.Equal(
            Figure.Make(Body.Man, FigureDetail.Far).Write(),
            Figure.Make(Body.Man, FigureDetail.Far).Write()
        );
        Assert.Equal(SkinPaint.Head(face.Complexion).Png(), SkinPaint.Head(face.Complexion).Png());
    }

    [Theory]
    [InlineData("fall spiral=0.001")]
    [InlineData("fall front=1650 back=1650 spiral=30")]
    [InlineData("fall wave=11 turns=0.01")]
    [InlineData("braid end=1700 thick=30")]
    public void Odd_measures_still_give_hair(string text)
    {
        var hair = new HairStyle("hair_099.txt", text).Make();
        Assert.InRange(Triangles(hair), 500, 5_600);
        // Height and normal are checked in one sum: a unit normal adds 1, so a corner at 1.7 gives
        // 2.7. A NaN in either makes the sum NaN, which is outside the range as well.
        Assert.All(
            hair.Meshes.SelectMany(mesh => mesh.Vertices),
            v => Assert.InRange(v.Place.Y + v.Normal.Length(), 1.5f, 3)
        );
    }

    [Theory]
    [InlineData("skin FACFBC\nshape Nose=1", ":2", "Nose")]
    [InlineData("skin pink", ":1", "pink")]
    [InlineData("\nwings 2", ":2", "wings")]
    public void A_fault_in_a_face_names_its_line(string text, string line, string reason)
    {
        var fault = Assert.Throws<Fault>(() => FaceRecipe.Read("figures/faces/face_099.txt", text));
        Assert.EndsWith(line, fault.Place);
        Assert.Contains(reason, fault.Message);
    }

    [Fact]
    public void Closed_lids_meet_whatever_the_face()
    {
        var eyes = new FaceState
        {
            BlinkL = 1,
            EyeSize = 0.6f,
            EyeRound = 0.4f,
            Hood = 0.3f,
        };
        for (float x = -12f; x <= 12; x += 4)
        {
            System.Numerics.Vector3 Lid(float y) =>
                FaceMotion.Move(
                    new(FaceLines.EyeX + x, FaceLines.EyeY + y, 78),
                    Hold.AboveMouth,
                    eyes
                );
            // Both points start 0.01 outside the open eye, one on each lid. Once moved, the lids
            // may miss or overlap each other by at most 1.2.
            Assert.InRange(
                Lid(FaceLines.Upper(x) + 0.01f).Y - Lid(FaceLines.Lower(x) - 0.01f).Y,
                -1.2f,
                1.2f
            );
        }
    }

    [Fact]
    public void Neither_holes_nor_closed_eyes_are_seen_between_the_lids()
    {
        const int wide = 300,
            high = 100; // half a millimetre a dot
        // The bodies are built once and shared, as the loops below shape them anew for each face
        // and mood.
        var bodies = new[] { Body.Woman, Body.Man }.ToDictionary(
            body => body,
            body => Figure.Make(body, FigureDetail.Near).Meshes
        );
        var asleep = Moods.Calm with { BlinkL = 1, BlinkR = 1 };
        var moods = Moods
            .All.Where(mood => mood.Name is "half" or "aside" or "surprised" or "laughing")
            .Append(("asleep, looking right", asleep with { LookSide = -1, LookUp = -0.4f }))
            .Append(("asleep, looking left", asleep with { LookSide = 1, LookUp = 0.3f }));
        foreach (var who in FaceRecipe.All(content))
        foreach (var (name, mood) in moods)
        {
            var parts = bodies[who.Body]
                .Where(mesh => mesh.Name is "Head" or "EyeBall")
                .Select(mesh => Bake.Dressing.Shaped(mesh, who.Shape + mood))
                .ToArray();
            // This point at eye height is both the pivot of the turn and the centre of the
            // picture, so the eyes stay in view from each angle.
            var middle = who.Body.Head.FromFace(new(0, FaceLines.EyeY, 50));
            foreach (int turn in (int[])[-80, -60, -35, 35, 60, 80])
            {
                var turned = System.Numerics.Matrix4x4.CreateRotationY(
                    float.DegreesToRadians(-turn),
                    middle
                );
                System.Numerics.Vector3 Seen(Vertex corner)
                {
                    var at = System.Numerics.Vector3.Transform(corner.Place, turned) - middle;
                    // At 2000 dots a metre, 0.01 to the side is 20 dots. Y is taken away because
                    // rows count downwards; Z is kept for finding what is nearest.
                    return new(wide / 2 + at.X * 2000, high / 2 - at.Y * 2000, at.Z);
                }
                var faces = parts
                    .SelectMany(part =>
                    {
                        var at = Array.ConvertAll(part.Vertices, Seen);
                        return part
                            .Triangles.Chunk(3)
                            .Select(t =>
                                (
                                    Eye: part.Name == "EyeBall",
                                    Face: new Bake.Face(at[t[0]], at[t[1]], at[t[2]], 0, 0)
                                )
                            );
                    })
                    .ToArray();
                var picture = new Raster(wide, 0, high);
                picture.Fill([.. faces.Select(f => f.Face)]);
                // what is nearest shows its outside, and is no eye when the lids are closed
                int faults = picture.Seen.Count(face =>
                    face >= 0
                    && (faces[face].Face.Area > 0 || (mood.BlinkL == 1 && faces[face].Eye))
                );
                Assert.True(faults < 5, $"face {who.Number}, {name}, from {turn}: {faults} dots");
            }
        }
    }

    [Theory]
    [InlineData(110)]
    [InlineData(150)]
    public void A_folded_arm_ends_in_one_smooth_bow(int degrees)
    {
        const int size = 200; // half a millimetre a dot
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // Degrees measure the bend of the elbow: at 0 the forearm would point along the upper arm.
        // At 110 the cosine is -0.34 and the sine 0.94, so it points forwards and a little up.
        var folded = new Stance().With(
            1,
            new ArmPose { Upper = new(0.35f, -1, 0), Fore = new(0.35f * cos, -cos, sin) }
        );
        foreach (var body in (Body[])[Body.Woman, Body.Man])
        {
            var plan = new ClipPlan(1) { Keys = { new(0, folded, false) }, Still = true };
            var puppet = new Actor(plan, body).At(0);
            var skin = Figure.Make(body, FigureDetail.Near).Meshes.Single(m => m.Name == "Body");
            var studio = new Studio();
            studio.Add(new(skin, new(Finish.Cloth)) { Bones = puppet.Placed });
            var tip = puppet.Joint(Bone.LFore) - System.Numerics.Vector3.UnitY * 0.03f;
            using var picture = studio.Take(
                new(tip + System.Numerics.Vector3.UnitZ * 2.6f, tip, 2.2f),
                size,
                size
            );
            // Rows count downwards, so the last solid row is the lowest point of the column. An
            // empty column gives 0, the top row, which keeps it out of the check below.
            int Lowest(int x) =>
                Enumerable.Range(0, size).LastOrDefault(y => picture.GetPixel(x, y).Alpha > 127);
            int[] outline = [.. Enumerable.Range(0, size).Select(Lowest)];
            int lowest = Array.IndexOf(outline, outline.Max());
            // Only columns within 40 rows of the lowest point are compared. Up to that point the
            // outline may only sink or stay level, after it only rise: 118 to 120 on the left and
            // 120 to 118 on the right both count as 2. A notch gives a negative number and fails.
            for (int x = 1; x < size; x++)
                if (Math.Min(outline[x], outline[x - 1]) > outline[lowest] - 40)
                    Assert.InRange((outline[x] - outline[x - 1]) * (x <= lowest ? 1 : -1), 0, 40);
        }
    }

    [Fact]
    public void Faces_are_widest_at_the_cheekbones()
    {
        // Steps outwards from x = 40 by halves until the point leaves the head, then moves that
        // point as the face's shape would. The result is half the width, measured from the middle
        // of the face.
        static float Width(FaceRecipe who, float height)
        {
            float x = 40;
            while (who.Body.Head.Distance(who.Body.Head.FromFace(new(x, height, 20))) < 0)
                x += 0.5f;
            return FaceMotion.Move(new(x, height, 20), Hold.BelowMouth, who.Shape).X;
        }
        // The lower height must be at least 3 percent narrower: if the cheekbones reach 70, the
        // face at -8 may reach 67.9.
        Assert.All(
            FaceRecipe.All(content).Where(who => !who.Complexion.Man),
            who => Assert.InRange(Width(who, -8), 40, 0.97f * Width(who, 24))
        );
    }

    /// <summary>
    /// The world and node are handed back with the model so that a test can destroy the figure and
    /// step its world.
    /// </summary>
    static (World World, Node Node, Model Model) Stand()
    {
        var figure = MeshFile.Read(content.Oven.Read(FigureBaker.BodyPath(Body.Woman)));
        var world = new World();
        var node = new Node(world, world.Root);
        node.Add<Bones>().Data = figure.Skeleton!;
        var model = node.Add<Model>();
        model.File = figure;
        return (world, node, model);
    }

    /// <summary>The least light that one of the parts has at the seam of the neck, once the shadows have come.</summary>
    static float Darkest(Model model, string part)
    {
        // The light is the top byte of the colour, so 255 gives 1 and 51 gives 0.2. Min throws if
        // the part has no corners within 0.002 of the seam.
        float Now() =>
            model
                .Parts.Single(p => p.Name == part)
                .Seen.ToArray()
                .Where(v => MathF.Abs(v.Place.Y - Body.Woman.NeckSeam) < 0.002f)
                .Min(v => (v.Colour >> 24) / 255f);
        // The shadows don't come at once, so Refresh is called again and again until some corner
        // at the seam drops below full light. If none does within a minute, the result is 1 and
        // the caller's range check fails.
        SpinWait.SpinUntil(
            () =>
            {
                SelfShadow.Refresh(model.World);
                return Now() < 1;
            },
            TimeSpan.FromMinutes(1)
        );
        return Now();
    }

    [Fact]
    public void The_chin_throws_its_shadow_on_both_sides_of_the_neck_s_seam()
    {
        // Head and body are separate meshes that meet at this seam, so each must be dark there by
        // itself or the join would show.
        var model = Stand().Model;
        Assert.InRange(Darkest(model, "Body"), 0, 0.2f);
        Assert.InRange(Darkest(model, "Head"), 0, 0.2f);
    }

    [Fact]
    public void A_figure_may_go_while_its_shadows_are_worked_out()
    {
        var (world, node, _) = Stand();
        // Refresh sets the work going, and the figure is destroyed before its result is awaited. A
        // second figure in a new world must then still get its shadows, which shows that the first
        // one's end did not stop the work for others.
        SelfShadow.Refresh(world);
        node.Destroy();
        world.Step(0);
        Assert.InRange(Darkest(Stand().Model, "Body"), 0, 0.2f);
    }
}
