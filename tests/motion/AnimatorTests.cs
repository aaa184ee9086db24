/*
 * Steps a small world by hand and checks what clips do to a node and its face, through the states
 * and layers of Animator and through ClipPlayer. Clip builds the test clips, a call such as Play
 * starts one, and Run moves time on by .05 s a step. The first step after Play shows the start of
 * the clip, so six steps reach .25 s into it. The last tests read controllers from text, turn
 * clips into bytes and back, and count allocations.
 */
using System.Numerics;
using Hemline.Spare;

namespace Tests;

public class AnimatorTests
{
    /// <summary>
    /// Records the events of a clip. The methods are private and nothing here calls them: they are
    /// found by the name in the event, and its text "3" arrives as a number.
    /// </summary>
    sealed class Popup : Component
    {
        public readonly List<string> Calls = [];

        void OnOpenAnimationComplete() => Calls.Add("open");

        void HideBackBg(int way) => Calls.Add("hide " + way);
    }

    readonly World world = new();
    readonly Node node;
    readonly Animator animator;

    public AnimatorTests()
    {
        node = new(world, world.Root);
        animator = node.Add<Animator>();
    }

    /// <summary>
    /// Makes a clip of one track whose values are spread evenly over the length, so it needs at
    /// least two of them: a single one would divide by zero. An event sits at each end.
    /// </summary>
    static ClipData Clip(
        string name,
        float length,
        bool loops,
        Aspect aspect,
        string target,
        params float[] values
    ) =>
        new(
            name,
            length,
            loops,
            [
                new(
                    target,
                    aspect,
                    [.. values.Select((_, i) => length * i / (values.Length - 1))],
                    [.. values.Select(v => new Vector4(v, 0, 0, 0))]
                ),
            ],
            [new(0, "HideBackBg", "3"), new(length, "OnOpenAnimationComplete")]
        );

    /// <summary>
    /// The count is rounded because a time such as .15 is not exact in binary, and a product just
    /// above 3 would run a fourth step.
    /// </summary>
    void Run(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 20); i++)
            world.Step(.05f);
    }

    [Fact]
    public void EventsFindTheirMethodsAndTheNodeIsFreeAfterwards()
    {
        var popup = new Popup();
        node.Add(popup);
        animator.Replace("open", Clip("open", .5f, false, Aspect.X, "", 10, 0));
        node.Position.X = 100;
        animator.Play("open");
        world.Step(.05f);
        // The clip's first value, 10, is added to the 100 where the node stood; half way, the 5
        // gives 105.
        Assert.Equal(110, node.Position.X);
        Run(.25f);
        Assert.Equal((105f, 1), (MathF.Round(node.Position.X, 2), popup.Calls.Count));
        Run(.25f);
        Assert.Equal(["hide 3", "open"], popup.Calls);
        // The clip has ended and no longer writes to the node, so a place set by hand stays.
        node.Position.X = 7;
        Run(1);
        Assert.Equal(7, node.Position.X);
    }

    [Fact]
    public void FiguresMixStatesAndLayersAndForgetWhatAStateDoesNotKnow()
    {
        var face = node.Add<FaceShapes>();
        var ended = new List<string>();
        animator.Ended += (state, _) => ended.Add(state.Name);
        animator.Replace("laugh", Clip("laugh", 1, true, Aspect.Shape, "smile", 1, 1));
        animator.Replace("doubt", Clip("doubt", 1, false, Aspect.Shape, "sad", 1, 1));
        animator.Replace(
            "customer_003",
            Clip("customer_003", 0, false, Aspect.Shape, "chin", .4f, .4f)
        );
        animator.Play("laugh");
        animator.Play("customer_003", 1);
        Run(.5f);
        animator.Fade("doubt", .2f);
        Run(.15f);
        // Three steps reach .1 s into a fade of .2 s, so laugh and doubt weigh one half each. The
        // chin comes from layer 1 and is not touched by the fade.
        Assert.Equal(
            (.5f, .5f, .4f),
            (MathF.Round(face["smile"], 2), MathF.Round(face["sad"], 2), face["chin"])
        );
        Run(1);
        Assert.Equal((0, 1, .4f), (face["smile"], face["sad"], face["chin"]));
        // A looping state does not report an end, even when another one has replaced it.
        Assert.Equal(["customer_003", "doubt"], ended);
        animator.Speed = 0;
        animator.Play("laugh", from: .25f);
        // An update of no length applies the pose although Speed is 0, so the face can be checked
        // at exactly the place given by from.
        animator.Update(0);
        Assert.Equal((1, .25f), (face["smile"], animator.Now()!.Share));
    }

    [Fact]
    public void SingleClipsRunBackwardsAndWaitForEachOther()
    {
        var player = node.Add<ClipPlayer>();
        player.Add(Clip("door", 1, false, Aspect.X, "", 0, 8));
        player.Add(Clip("lamp", 1, false, Aspect.Y, "", 0, 1));
        // The null name stands for door here, the clip added first. Speed -1 and Share 1 let it
        // run from its end: after .25 s X is 8 * .75 = 6, while the queued lamp waits for it to
        // finish.
        player[null]!.Speed = -1;
        player[null]!.Share = 1;
        player.Play();
        player.Queue("lamp");
        Run(.3f);
        Assert.Equal(6, node.Position.X, .01f);
        Run(2);
        Assert.Equal((0, 1, false), (node.Position.X, node.Position.Y, player.IsPlaying));
        player["door"]!.Share = .5f;
        player.Sample("door");
        Assert.Equal(4, node.Position.X, .01f);
    }

    [Fact]
    public void AClipTurnsRoundWhereItStands()
    {
        var player = node.Add<ClipPlayer>();
        player.Add(Clip("door", 1, false, Aspect.X, "", 0, 8));
        // No lamp was added, so that call returns 0 and starts nothing. The false makes door run
        // backwards, from 8 down to 6 after .25 s.
        Assert.Equal((0, 1), (player.Play("lamp", true), player.Play("door", false)));
        Run(.3f);
        Assert.Equal(6, node.Position.X, .01f);
        // Turns the clip round at 6 without a jump. At 8 a second, .15 to .2 s bring it to between
        // 7.2 and 7.6.
        player.PlayWithBreakpoint();
        Run(.2f);
        Assert.InRange(node.Position.X, 7, 7.7);
        player.Sample(.25f, normalized: true);
        // Sampling has also stopped the clip: a second later X is still 8 * .25 = 2.
        Run(1);
        Assert.Equal(2, node.Position.X, .01f);
    }

    [Fact]
    public void ACopyPlaysOnItsOwn()
    {
        var player = node.Add<ClipPlayer>();
        player.Add(Clip("door", 1, false, Aspect.X, "", 0, 8));
        // The copy brings its own player and clip, so starting it leaves the first node at 0.
        var copy = node.Clone();
        copy.Get<ClipPlayer>()!.Play();
        Run(.55f);
        Assert.Equal((0, 4), (node.Position.X, MathF.Round(copy.Position.X, 2)));
    }

    [Fact]
    public void ControllersAreText()
    {
        var texts = new Dictionary<string, string>
        {
            ["Home"] =
                "use Faces\nstate walk = women/walk tag walk speed 1.2 then standby # to the door\nstart walk\non open play walk",
            ["Faces"] = "all faces",
            ["Odd"] = "state walk\n",
        };
        // Parse gets the text of other controllers and the contents of folders through functions,
        // so no real files are needed. Through "use Faces" Home also takes in "all faces", which
        // makes a state of each clip in that folder, named after the last part of its path.
        ControllerData Parse(string name) =>
            ControllerData.Parse(
                name,
                texts[name],
                texts.GetValueOrDefault,
                folder => [folder + "/customer_001"]
            );
        var home = Parse("Home");
        Assert.Equal(
            new StateData("walk", "women/walk")
            {
                Tag = "walk",
                Speed = 1.2f,
                Next = "standby",
            },
            home.Find(home.On("open")!)
        );
        Assert.Equal("faces/customer_001", home.Find("customer_001")!.Clip);
        // The state line lacks its clip; the message has to begin with the controller's name and
        // the line number.
        Assert.StartsWith("Odd:1:", Assert.Throws<FormatException>(() => Parse("Odd")).Message);
    }

    [Fact]
    public void ClipsSurviveTheirFile()
    {
        var turn = Quaternion.CreateFromYawPitchRoll(.3f, -.8f, .1f);
        float[] times = [0, .5f];
        var clip = new ClipData(
            "wave",
            .5f,
            true,
            [
                new(
                    "RArm",
                    Aspect.Bone,
                    times,
                    [Vector4.UnitW, new(turn.X, turn.Y, turn.Z, turn.W)]
                ),
                new("", Aspect.Y, times, [default, Vector4.One], [default, Ease.BackOut]),
            ],
            [new(.2f, "Ring", "2")]
        );
        byte[] bytes = clip.Write();
        var read = ClipData.Read(bytes);
        // Writing the clip that was read must give the same bytes, so repeated saving does not
        // wear it down. The rotation itself is compared with a small tolerance below.
        Assert.Equal(bytes, read.Write());
        Assert.Equal((true, clip.Events[0]), (read.Loops, read.Events[0]));
        Assert.True((read.Tracks[0].At(.5f) - clip.Tracks[0].At(.5f)).Length() < 1e-4f);
        // A clip cut short by nine bytes must be refused, not read in part.
        Assert.Throws<InvalidDataException>(() => ClipData.Read(bytes[..^9]));
    }

    [Fact]
    public void AStandingFigureAllocatesNothing()
    {
        node.Add<Bones>().Data = Bake.Body.Woman.Skeleton();
        node.Add<FaceShapes>();
        node.Add<Springs>();
        node.Add<HandRoom>();
        var standing = new Bake.MotionBaker()
            .Jobs(new(Files.Root))
            .First(j => j.Path == "motion/woman/listening.clip");
        animator.Replace("standby", ClipData.Read(standing.Make()));
        animator.Play("standby");
        // The first ten seconds let one-time allocations happen before the count begins. The next
        // ten, 200 steps with bones, face, springs and hands attached, may not allocate a single
        // byte on this thread.
        Run(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(10);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
