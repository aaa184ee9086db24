using System.Numerics;
using Bake;

namespace Tests;

public class ClipContentTests
{
    static readonly Content content = new(Files.Root);
    static readonly Dictionary<string, Func<byte[]>> clips = new MotionBaker()
        .Jobs(content)
        .ToDictionary(j => j.Path, j => j.Make);

    public static TheoryData<string, string> Played =>
        new()
        {
            { "InherentAnimator", "standby walk takePhone sendMsg wait01 endPhone" },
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
            { "BookingMessageAnimator", "takePhone sendMsg wait01 endPhone" },
            { "DesignerBookingAnimator", "takePhone sendMsg wait01 endPhone" },
            { "OotdPhoneAnimator", "takePhone ootd_employee phone02 startEnd chicken endPhone" },
            { "SelectRoleAnimator", "standby event02_pose01" },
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
        };

    [Theory]
    [MemberData(nameof(Played))]
    public void StatesThatCodePlaysHaveTheirClips(string controller, string states)
    {
        string? Text(string name) => Files.Text($"motion/controllers/{name}.txt");
        var data = ControllerData.Parse(
            controller,
            Text(controller)!,
            Text,
            folder =>
                clips
                    .Keys.Where(c => c.StartsWith("motion/woman/") && folder == "body")
                    .Select(c => "body/" + Path.GetFileNameWithoutExtension(c))
        );
        foreach (var state in states.Split(' '))
            Assert.True(
                clips.ContainsKey(
                    $"motion/{data.Find(state)?.Clip.Replace("body/", "woman/")}.clip"
                ),
                $"{controller} lacks {state}"
            );
    }

    [Fact]
    public void FeetStandOnTheFloorAndLoopsClose()
    {
        Assert.Equal(0, content.Faults);
        var world = new World();
        var bones = new Node(world, world.Root).Add<Bones>();
        var faults = new List<string>();
        foreach (var (path, make) in clips)
        {
            var body = path.Contains("/man/") ? Body.Man : Body.Woman;
            bones.Data = body.Skeleton();
            var clip = ClipData.Read(make());
            for (float time = 0; time <= clip.Length; time += .1f)
            {
                Pose(bones, clip, time);
                float lowest = Math.Min(Sole(bones, body, "L"), Sole(bones, body, "R"));
                if (Math.Abs(lowest) > .012f)
                    faults.Add($"{path} at {time:0.0}: {lowest * 1000:0} mm");
            }
            if (clip.Loops)
                foreach (var track in clip.Tracks)
                    if (Vector4.Distance(track.At(0), track.At(clip.Length)) > .01f)
                        faults.Add($"{path} jumps at its end: {track.Target}");
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
    }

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

    /// <summary>The height of a foot's lowest point: heel, ball or toes.</summary>
    static float Sole(Bones bones, Body body, string side)
    {
        float x = side == "L" ? body.Ankle.X : -body.Ankle.X;
        float At(string bone, float z) =>
            Vector3
                .Transform(new(x, 0, body.Ankle.Z + z), bones.Matrices[bones.Index(side + bone)])
                .Y;
        return Math.Min(Math.Min(At("Foot", -.055f), At("Foot", .11f)), At("Toe", .17f));
    }
}
