/*
 * Tests the baked motion content against what plays it. The baker's jobs are kept in one table
 * from path to maker, which the tests share. The test of controller states looks at paths alone,
 * while the test of the feet calls the makers and goes through the clips of both bodies frame by
 * frame. There Pose brings a clip's tracks onto the bones, Sole measures the feet from the
 * resulting matrices, and Slides compares two frames.
 */
using System.Numerics;
using Bake;

namespace Tests;

public class ClipContentTests
{
    /// <summary>
    /// Must stay above clips: static fields are set in the order of the text, and clips needs this
    /// one.
    /// </summary>
    static readonly Content content = new(Files.Root);
    /// <summary>
    /// ToDictionary throws if two jobs share a path, so such a clash fails the whole class.
    /// </summary>
    static readonly Dictionary<string, Func<byte[]>> clips = new MotionBaker()
        .Jobs(content)
        .ToDictionary(j => j.Path, j => j.Make);

    const string Listening = "phone02 phone-heart phone-calm phone-wait";

    /// <summary>
    /// Pairs a controller with the states it must be able to play, split at spaces. The last entry
    /// takes its names from Steps, so a step added there is covered without an edit here.
    /// </summary>
    public static TheoryData<string, string> Played =>
        new()
        {
            { "InherentAnimator", "standby walk" },
            {
                "DeliveryAnimator",
                "standby02 walk bottoms02 talk01 talk02 talk03 talk04 talk05 talk06_start talk06_ing talk06_end talk07 talk08"
            },
            { "GirlSheltAnimator", "standby02 talk01 talk02 talk03" },
            { "BoySheltAnimator", "standby02 walk talk01 talk02 talk03" },
            { "MannequinAnimator", "standby" },
            {
                "MakeupAnimator",
                "head_standby head_eye head_hair head_mouth head_pose01 head_pose02 head_pose03"
            },
            { "BookingMessageAnimator", $"takePhone sendMsg {Listening} endPhone" },
            { "DesignerBookingAnimator", $"takePhone sendMsg {Listening} endPhone" },
            {
                "OotdPhoneAnimator",
                $"takePhone ootd_employee {Listening} startEnd chicken endPhone"
            },
            { "SelectRoleAnimator", "standby event02_pose01 pose04" },
            { "CoverDesignDressAnimator", "standby02 walk2" },
            {
                "design_shot_animator",
                "standby02 message wait01 head_pose02 photo_pose01 photo_pose06"
            },
            { "animator_dd_left", "standby pose04 head_pose02 event03_pose04 double_date_pose02" },
            { "animator_dd_right", "standby pose05 head_pose03 event01_pose05" },
            { "animtor_venue7", "standby pose01 pose05 event07_pose01 event07_pose06" },
            { "SelfieAnimator", "standby selfie_pose01 selfie_pose06" },
            { "TimeLimitAnimator", "standby02 walk2 event01_pose04" },
            { "SpinWheelAnimator", "game_standby game_pose01 game_pose02" },
            { "pickstyle_model_animator", "clothes_pose" },
            { GameAnimatorData.Controller, string.Join(' ', Steps.Select(s => s.AnimName)) },
        };

    /// <summary>
    /// Reads the public fields of a fresh GameAnimatorData by reflection. OfType drops nulls and
    /// fields of other types.
    /// </summary>
    static IEnumerable<KVAnimationData> Steps =>
        typeof(GameAnimatorData)
            .GetFields()
            .Select(f => f.GetValue(new GameAnimatorData()))
            .OfType<KVAnimationData>();

    /// <summary>
    /// Except leaves the names that no job makes, so a failure lists them. Seven characters at the
    /// front of a job's path and six at its end are cut off to compare it with Audio.
    /// </summary>
    [Fact]
    public void ReadyMadeStepsHaveTheirSounds() =>
        Assert.Empty(
            Steps
                .Select(s => s.Audio)
                .Where(a => a != "")
                .Except(new Bake.Sounds.SoundBaker().Jobs(content).Select(j => j.Path[7..^6]))
        );

    [Theory]
    [MemberData(nameof(Played))]
    public void StatesThatCodePlaysHaveTheirClips(string controller, string states)
    {
        string? Text(string name) => Files.Text($"motion/controllers/{name}.txt");
        // The last argument says what a folder holds: "motion/woman/walk.clip" is offered as
        // "body/walk", and folders other than "body" are empty.
        var data = ControllerData.Parse(
            controller,
            Text(controller)!,
            Text,
            folder =>
                clips
                    .Keys.Where(c => c.StartsWith("motion/woman/") && folder == "body")
                    .Select(c => "body/" + Path.GetFileNameWithoutExtension(c))
        );
        // Goes the way back from clip to path, "body/walk" to "motion/woman/walk.clip". A state
        // that is not found gives "motion/.clip", so the test fails with its message and not with
        // a null reference.
        foreach (string state in states.Split(' '))
            Assert.True(
                clips.ContainsKey(
                    $"motion/{data.Find(state)?.Clip.Replace("body/", "woman/")}.clip"
                ),
                $"{controller} lacks {state}"
            );
    }

    [Fact]
    public void FeetStandAndNeitherSinkNorSlideAndLoopsClose()
    {
        Assert.Equal(0, content.Faults);
        var world = new World();
        var bones = new Node(world, world.Root).Add<Bones>();
        var faults = new List<string>();
        // "man/" takes in the women's clips too. Only with the slash in front, as below, does it
        // mean the men's.
        foreach (var (path, make) in clips.Where(c => c.Key.Contains("man/")))
        {
            var body = path.Contains("/man/") ? Body.Man : Body.Woman;
            bones.Data = body.Skeleton();
            var clip = ClipData.Read(make());
            // Metres a second. A walk is made on the spot, so its standing foot must go back by
            // 1.15 / 30, about 38 mm, from frame to frame.
            float walks = path.Contains("/walk") ? 1.15f : 0;
            if (path.Contains("clothes_pose"))
                continue; // pictures, not a movement
            (Vector3 Ball, float Lowest) left = default,
                right = default;
            // Slides divides by the same 30, so the two must change together.
            for (float time = 0; time <= clip.Length; time += 1 / 30f)
            {
                Pose(bones, clip, time);
                var (wasLeft, wasRight) = (left, right);
                left = Sole(bones, body, "L");
                right = Sole(bones, body, "R");
                // The lower foot counts: one may be in the air, but not both.
                if (Math.Min(left.Lowest, right.Lowest) is < -.012f or > .012f)
                    faults.Add(
                        $"{path} at {time:0.00}: {Math.Min(left.Lowest, right.Lowest) * 1000:0} mm"
                    );
                // At time 0 there is no frame before, only default values.
                if (
                    time > 0
                    && (
                        Slides(wasLeft.Ball, left.Ball, walks)
                        || Slides(wasRight.Ball, right.Ball, walks)
                    )
                )
                    faults.Add($"{path} slides at {time:0.00}");
            }
            // Compares both ends directly, because the steps above may stop short of the clip's
            // length.
            if (clip.Loops)
                foreach (var track in clip.Tracks)
                    if (Vector4.Distance(track.At(0), track.At(clip.Length)) > .01f)
                        faults.Add($"{path} jumps at its end: {track.Target}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

    /// <summary>
    /// From where the camera starts, about 1 m away, the floor and a height of 1.9 m are some 75°
    /// apart, more than the 35° of its view. The clip must therefore have moved it by the end.
    /// </summary>
    [Fact]
    public void TheFittingShowEndsOnTheWholeLook()
    {
        var world = new World();
        var show = new Node(world, world.Root);
        var camera = new Node(world, show)
        {
            Name = "camera",
            Position = new(-1.558f, .393f, 1),
            Turn = new(7.3f, 163, 0),
        };
        var player = show.Add<ClipPlayer>();
        player.Add(ClipData.Read(clips["motion/cameras/dialogmove.clip"]()));
        player.Play();
        for (float time = 0; time < 4.7f; time += .1f)
            world.Step(.1f);
        // For unit vectors, a dot product above cos 17.5°, about .954, means less than half the
        // view away from the middle.
        float halfView = MathF.Cos(float.DegreesToRadians(35 / 2f));
        foreach (float height in (float[])[0, 1.9f])
        {
            var toHer = Vector3.Normalize(new Vector3(-1.2f, height, 0) - camera.Position);
            Assert.True(Vector3.Dot(toHer, camera.Forward) > halfView, $"{height} m is cut off");
        }
    }

    /// <summary>
    /// Rest comes first because the same bones serve for clip after clip, and a clip sets only what
    /// it has tracks for. Refresh comes last, so that the matrices belong to this time. A track for
    /// an unknown bone gets index -1 and throws.
    /// </summary>
    static void Pose(Bones bones, ClipData clip, float time)
    {
        bones.Rest();
        foreach (var track in clip.Tracks)
        {
            var value = track.At(time);
            if (track.Aspect == Aspect.Bone)
                bones.Turns[bones.Index(track.Target)] = new(value.X, value.Y, value.Z, value.W);
            else if (track.Aspect == Aspect.Shift)
                bones.Shifts[bones.Index(track.Target)] = value.AsVector3();
        }
        bones.Refresh();
    }

    /// <summary>The foot is on the floor before and after, but not where the figure's walk carries it.</summary>
    static bool Slides(Vector3 before, Vector3 after, float walks) =>
        Math.Max(before.Y, after.Y) < .005f
        && new Vector2(after.X - before.X, after.Z - before.Z + walks / 30).Length() > .007f;

    /// <summary>The ball of a foot, and the height of its lowest point: heel, ball or toes.</summary>
    static (Vector3 Ball, float Lowest) Sole(Bones bones, Body body, string side)
    {
        float x = side == "L" ? body.Ankle.X : -body.Ankle.X;
        // Takes a point on the floor below the rest pose, z counted from the ankle, and moves it
        // with the bone. Unposed, its height is 0.
        Vector3 At(string bone, float z) =>
            Vector3.Transform(
                new(x, 0, body.Ankle.Z + z),
                bones.Matrices[bones.Index(side + bone)]
            );
        var ball = At("Foot", .115f);
        // The tip goes with the toe bone, as toes bend apart from the foot.
        return (ball, Math.Min(Math.Min(At("Foot", -.055f).Y, ball.Y), At("Toe", .17f).Y));
    }
}
