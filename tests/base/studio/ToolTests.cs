/*
 * Tries out general helpers, tweens and layout parts on a headless host, without booting the game.
 * New makes nodes inactive, so that a test can add and configure components first and set them
 * going by switching the node on. Wait then steps the host until enough engine time has passed.
 * Helpers that give a plain answer are gathered as pairs of wanted and told values and compared
 * together at the end of their test.
 */
using System.Numerics;
using Engine.Stored;
using Hemline.Spare;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Tests;

public sealed class ToolTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    Node New() => new(host.World, host.World.Root) { Active = false };

    /// <summary>
    /// Steps whole frames until the time is reached, so it may overshoot by part of a frame. Tests
    /// therefore keep a margin around the moments they check.
    /// </summary>
    void Wait(double seconds)
    {
        for (double end = host.World.RealTime + seconds; host.World.RealTime < end; )
            host.Step();
    }

    [Fact]
    public void A_path_begins_with_the_topmost_node_of_its_scene()
    {
        var top = New();
        top.Name = "shop";
        var inner = new Node(host.World, top) { Name = "door" };
        // Each node stands on a line of its own, one tab deeper than its parent. The world's root
        // above the shop is left out.
        Assert.Equal("shop\n\tdoor\n", inner.GetPath());
    }

    /// <summary>Nothing in the game asks these yet.</summary>
    [Fact]
    public void The_tool_box_answers()
    {
        var heard = new List<int>();
        var action = EnumerableAction.Create(EnumerableAction.NullAction, static () => 7, 3);
        action.Run(heard.Add).RunToEnd();
        // The comparison looks at length alone, so "to", "be" and "or" tie behind "a".
        // ThenByDescending in the table settles the tie and gives "a to or be".
        var words = new OrderedEnumerable<string>(
            ["to", "a", "be", "or"],
            static (a, b) => a.Length - b.Length
        );
        var numbers = new DefaultingDictionary<string, int>(5);
        numbers.AddIfMissing(new("one", 1));
        // The key exists already, so the 1 stays. A key that was never added, such as "two", reads
        // as the default 5.
        numbers.AddIfMissing(new("one", 2));
        var eye = New().Add<Camera>();
        eye.View = 90;
        var doll = New().Add<Animator>();
        doll.Controller = "MannequinAnimator";
        KVPosition.Set_Y(eye.Node, 4);
        var ghost = New().Add<Model>();
        ghost.Add(new("ghost", [], []) { Material = "cloth" });
        ghost.Node.Add<TweenAlpha>();
        var seed = New();
        var growth = seed.Add<TweenScale>();
        (growth.StartScale, growth.m_delaytime) = (Vector3.Zero, 1);
        // Switched on only now, when every delay, scale and material is set.
        ghost.Node.Active = seed.Active = true;
        var pause = new KVWait(.5f);
        bool waits = pause.MoveNext();
        // Longer than the half second of pause and shorter than the one second by which growth is
        // delayed. The table thus finds the pause over and the seed still at its start scale of
        // zero.
        Wait(.6);

        (object? Wanted, object? Told)[] cases =
        [
            ("<unkonwn> 7", $"{action.Name} {heard.Single()}"),
            ("a to or be", string.Join(' ', words.ThenByDescending(static word => word))),
            ((1, 5), (numbers["one"], numbers["two"])),
            (0, new DictionaryMapper<string, int>()["one"]),
            (int.MinValue, Hemline.CollectionExtensions.Max(Array.Empty<int>())),
            (2.0, Hemline.CollectionExtensions.Max([double.NaN, 2])),
            (3f, CameraUtils.GetViewportCenterInWorldPoint(eye, 5, cameraDepth: 2).Y),
            (4f, eye.Node.WorldPosition.Y),
            (
                nameof(FixShaderTool),
                ComponentUtils.CreateComponentObject<FixShaderTool>().Node.Name
            ),
            (true, doll.GetDump().Contains(" => null\n")),
            (new SKColorF(128, 1, 0, 255), KVTool.Color1To255(new(.5f, .002f, 0))),
            (new SKColorF(1, .2f, 0), KVTool.Color255To1(255, 51, 0)),
            (
                (true, false),
                (JToken.Parse("{'a':1}").ContainsKey("a"), JToken.Parse("['a']").ContainsKey("a"))
            ),
            ((true, false), (waits, pause.MoveNext())),
            ((Layers)5, new KivoOptionalLayerMaskProperty(5).Value),
            // Both are made as views make them.
            (2455, Json.Read<KivoRenderQueue>("{'Queue':2450,'Offset':5}")!.Value),
            (Vector3.One, Json.Read<KivoVector3Range>("{}")!.From),
            (SKColors.White.WithAlpha(0), ghost.Material!.Colour),
            (Vector3.Zero, seed.Scale),
            (true, GameApplication.LoadFrameworkResource("Orvell_Application") is Plan),
            (true, GameApplication.LoadFrameworkResource("Config/logger") is string),
        ];
        // Some wanted values show a rule. Color1To255 rounds: .5 and .002 of 255 are 127.5 and .51
        // and become 128 and 1. A render queue is the sum of its parts, 2450 + 5. Max passes over
        // NaN, and gives int.MinValue for an empty array.
        Assert.All(cases, static one => Assert.Equal(one.Wanted, one.Told));
    }

    [Fact]
    public void The_bag_gives_every_id_once_and_then_all_but_the_last()
    {
        var bag = new KivoRandomIdGenerator(5);
        int[] Draw(int count) => [.. Enumerable.Range(0, count).Select(_ => bag.RandomId)];
        for (int round = 0; round < 3; round++)
        {
            int[] first = Draw(5);
            Assert.Equal([0, 1, 2, 3, 4], first.Order());
            // The id drawn fifth is missing from the next four draws, so it cannot follow itself
            // at once. After 3 1 4 0 2 come 0, 1, 3 and 4 in some order. Both sides are sorted
            // because the order is random, and further rounds show that the full set comes back
            // afterwards.
            Assert.Equal(first[..4].Order(), Draw(4).Order());
        }
    }

    [Fact]
    public void A_view_can_fill_an_optional_value_of_any_kind()
    {
        // Goes through the host's value reader, the way a view's text is read, and not through
        // Parse. The word "off" yields a property that is not used; text that fits neither that
        // nor the type throws.
        KivoOptionalProperty<T> Read<T>(string text) =>
            (KivoOptionalProperty<T>)host.Views.Values.Read(typeof(KivoOptionalProperty<T>), text)!;
        Assert.Equal(
            (new Vector2(1, 2), KivoLanguage.German, false),
            (Read<Vector2>("1 2").Value, Read<KivoLanguage>("German").Value, Read<int>("off").Used)
        );
        Assert.Throws<FormatException>(() => Read<int>("many"));
        Assert.Equal(new Vector2(1, 2), KivoOptionalVector2Property.Parse("1 2").Value);
    }

    [Fact]
    public void Small_steps_add_up_until_they_are_worth_telling()
    {
        var told = new List<float>();
        // The sign of the step does not matter, and a change must exceed it, measured from the
        // value told last. From 1, neither 1.125 nor 1.25 is enough, but 1.375 is; 1.5 is then
        // only .125 further. All these numbers are exact in binary, so the comparison at .25 is
        // not blurred.
        var size = new KivoDetectableFloatValue(1, -.25f) { onValueChanged = told.Add };
        foreach (float next in (float[])[1.125f, 1.25f, 1.375f, 1.5f])
            size.Value = next;
        Assert.Equal([1.375f], told);
    }

    [Theory]
    [InlineData(3, true, 2)] // there, back, there
    [InlineData(2, true, 1)]
    [InlineData(2, false, 2)]
    public void A_tween_ends_after_its_passes(int passes, bool pingPong, float last)
    {
        var node = New();
        var tween = node.Add<KivoTweenScale>();
        // Otherwise switching the node on could start a run of its own beside the loop asked for
        // below.
        tween.startAutomatically = false;
        tween.to = new(2);
        node.Active = true;
        int ends = 0;
        tween.TweenLoop(false, passes, pingPong, () => ends++);
        // Stops a tenth of a second before the last pass ends, to prove that the callback does not
        // come after an earlier pass. The following second carries it well past the end.
        Wait(passes * tween.tweenTime - .1);
        Assert.Equal(0, ends);
        Wait(1);
        Assert.Equal((1, last), (ends, node.Scale.X));
    }

    [Fact]
    public void A_panel_that_is_hidden_while_it_comes_reports_only_that()
    {
        var node = New();
        node.Add<KivoTweenScale>().from = Vector3.Zero;
        node.Add<KivoTweenAlpha>(); // has nothing to fade
        var panel = node.Add<KivoTweenShowOrHide>();
        node.Active = true;
        var told = new List<string>();
        panel.Show(() => told.Add("shown"));
        // Long enough for the scale to have left zero and too short for the panel to have arrived,
        // so Hide interrupts a movement under way.
        Wait(.15);
        Assert.InRange(node.Scale.X, .1, 1);
        panel.Hide(() => told.Add("hidden"));
        Wait(1);
        Assert.Equal(["hidden"], told);
        Assert.Equal((true, 0f), (panel.IsHided, node.Scale.X));
    }

    [Fact]
    public void A_panel_keeps_clear_of_a_notch_and_its_background_does_not()
    {
        Device.Insets = new(Device.Screen.X / 10, 0, 0, 0);
        var canvas = New();
        canvas.Box = Box.Filling();
        canvas.Add<Canvas>();
        var panel = new Node(host.World, canvas) { Box = Box.Filling() };
        var ground = new Node(host.World, panel) { Box = Box.Filling() };
        panel.Add<SafeAreaFitter>();
        ground.Add<SafeAreaChildAntiFitter>();
        canvas.Active = true;
        host.Step();
        // The insets are static, so they are restored before the assertions, where a failure could
        // not leave them to other tests. The layout was already made in the step above.
        Device.Insets = default;
        // A tenth of the screen is inset on the left, leaving the panel nine tenths. The ground
        // lies inside the panel and still spans the canvas.
        Assert.Equal(canvas.Width * .9f, panel.Width, .1f);
        Assert.Equal(canvas.Width, ground.Width, .1f);
    }

    /// <summary>
    /// Text is read as red, green, blue, opacity, while the number has opacity first. Six digits
    /// mean opaque, four are doubled one by one (F008 is FF000088), and empty or null text gives
    /// opaque white.
    /// </summary>
    [Theory]
    [InlineData("FF800040", 0x40FF8000)]
    [InlineData("2A1430", 0xFF2A1430)]
    [InlineData("F008", 0x88FF0000)]
    [InlineData("", 0xFFFFFFFF)]
    [InlineData(null, 0xFFFFFFFF)]
    public void Colours_are_written_with_their_opacity_last(string? text, uint colour) =>
        Assert.Equal(colour, (uint)KVTool.StringToColor(text));
}
