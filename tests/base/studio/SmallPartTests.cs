/*
 * Checks small reusable components inside a booted game. Each test gets its own run, since xUnit
 * makes a new instance of the class per case and disposes it afterwards. Start hangs a part on a
 * node and lets one frame pass, so the part has begun before the test acts on it. Results are then
 * read from node state, the run's log, its files or the picks of a ray. Settings held in statics
 * outlive a run, so a test that changes them also puts them back.
 */
using System.Numerics;
using Hemline.Spare;

namespace Tests;

/// <summary>The framework's small buttons and helpers, in a running game.</summary>
public sealed class SmallPartTests : IDisposable
{
    readonly Run run = new Run().Boot();

    public void Dispose() => run.Dispose();

    Node New(Node? parent = null) =>
        new(run.Host.World, parent ?? run.Host.World.Root)
        {
            Box = new() { Width = 100, Height = 100 },
        };

    /// <summary>
    /// The frame is stepped after the part is added, so properties set in the initialiser are in
    /// place when it begins. Tests that count time must include this frame, and one more for each
    /// later Start.
    /// </summary>
    T Start<T>(T part, Node? node = null)
        where T : Component
    {
        (node ?? New()).Add(part);
        run.Step();
        return part;
    }

    /// <summary>
    /// Positions come out of float arithmetic, so a distance below a hundredth counts as equal.
    /// </summary>
    static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < .01f, $"{found} is not {expected}");

    [Fact]
    public void The_sound_switch_shows_its_state_and_tells_nobody()
    {
        var (on, off) = (
            ResourceManager.Load<Picture>("gem"),
            ResourceManager.Load<Picture>("cash")
        );
        var node = New();
        // The image goes on before the button, so that it is there to receive a sprite when the
        // button starts.
        var image = node.Add<Image>();
        var button = Start(new KivoScoundButton { OnSprite = on, OffSprite = off }, node);
        bool told = false;
        // Listens for the general click signal only to prove that neither click below raises it.
        run.Get<KivoUIButtonClickSignal>().AddListener(_ => told = true);
        Assert.Same(on, image.Picture);
        button.OnButtonClick();
        Assert.Equal((false, off, false), (KivoAudio.IsOn, image.Picture, told));
        button.OnButtonClick();
        Assert.True(KivoAudio.IsOn);
    }

    [Theory]
    [InlineData(typeof(KivoPrivacyPolicyButton))]
    [InlineData(typeof(KivoTermsOfUseButton))]
    [InlineData(typeof(TermsOfUseButton))]
    public void A_legal_button_opens_its_page(Type kind)
    {
        // The cast requires every listed type to derive from KivoUINormalButton. The frames that
        // follow give the popup time to open.
        Start((KivoUINormalButton)Activator.CreateInstance(kind)!).OnButtonClick();
        run.Step(10);
        Assert.True(KivoMainController.isPopupShowing);
        Assert.DoesNotContain(run.Log, line => line.StartsWith("Error"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_god_mode_throws_the_progress_away(bool god)
    {
        KivoDebugSettingsData.Instance.IsGodModeEnabled = god;
        var button = Start(new KivoResetButton());
        button.OnButtonClick();
        // With god mode the button stays visible and the database file is gone; without it the
        // button hides and the file remains.
        Assert.Equal((god, !god), (button.Node.Active, File.Exists(run.Database)));
        UiEvents.Enabled = true;
        KivoDebugSettingsData.Instance.IsGodModeEnabled = false;
    }

    [Theory]
    [InlineData(4, 3)]
    [InlineData(0, 8)]
    public void A_pulsing_button_rests_between_its_bursts(float rest, int pulses)
    {
        var node = Start(new KivoUITweenScaleButton { isIntervalScale = rest }).Node;
        int counted = 0;
        for (int frame = 0; frame < 160; frame++)
        {
            // Counts upward crossings of 1.05 only, so a pulse that stays large for several frames
            // is counted once.
            bool wasSmall = node.Scale.X < 1.05f;
            run.Step();
            counted += wasSmall && node.Scale.X >= 1.05f ? 1 : 0;
        }
        Assert.Equal(pulses, counted);
    }

    [Fact]
    public void A_part_blinks_spins_and_travels_by_itself()
    {
        var (blinks, spins, travels) = (New(), New(), New());
        travels.Box = null;
        Start(new UIAutoActive { targetAnimObj = blinks, delayTime = .5f });
        Start(new UIAutoRotate { targetAnimObj = spins, rotateSpeed = 30 });
        Start(
            new UIAutoTransform
            {
                changePos = true,
                forceStartPos = true,
                startPos = new(9, 0, 0),
                endPos = new(0, 4, 0),
                posTime = .9f,
            },
            travels
        );
        Assert.True(blinks.Active && travels.Position.X > 8);
        // The spinning node has now had 30 frames: one in its own Start, one in that of the
        // travelling part and 28 here. Speed 30 thus turned it one degree a frame.
        run.Step(28);
        Assert.False(blinks.Active);
        Near(new(0, 30, 0), spins.Turn);
        Near(new(0, 4, 0), travels.Position);
    }

    [Theory]
    [InlineData(KivoUIAnchor.AnchorPos.TopLeft, 0, 1)]
    [InlineData(KivoUIAnchor.AnchorPos.MiddleRight, 1, .5)]
    [InlineData(KivoUIAnchor.AnchorPos.Bottom, .5, 0)]
    public void An_anchor_is_a_point_of_the_screen(KivoUIAnchor.AnchorPos place, float x, float y)
    {
        var canvas = Start(new Canvas()).Node;
        var anchor = Start(new KivoUIAnchor { UIAnchorPos = place }, New(canvas));
        // Anchors are fractions of the screen measured from the bottom left, which is why TopLeft
        // is (0, 1).
        Near(new(new Vector2(x, y) * Device.Screen, 0), new(anchor.Node.ToScreen(), 0));
    }

    [Fact]
    public void A_ray_meets_the_same_point_however_it_is_aimed()
    {
        var camera = Start(new Camera(), new(run.Host.World, run.Host.World.Root));
        var box = Start(
            new BoxCollider { Size = Vector3.One },
            new(run.Host.World, run.Host.World.Root)
        );
        camera.Node.Position = new(0, 1, 6);
        camera.LookAt(default);
        // The unit box reaches from -.5 to .5, so this point lies on the face turned to the camera
        // and is the first thing a ray aimed at it can meet.
        var point = new Vector3(.2f, .3f, .5f);
        Hit?[] hits =
        [
            KivoRay.RaycastByWorldPos(camera, point),
            KivoRay.RaycastByScreenPos(camera, camera.ToScreen(point).AsVector2()),
            KivoRay.RaycastByViewPort(camera, camera.ToViewport(point).AsVector2()),
        ];
        Assert.All(hits, hit => Near(point, hit!.Value.Point));
        // The point is about 5.5 away from the camera, so a ray of length 3 ends before the box.
        Assert.Null(KivoRay.RaycastByWorldPos(camera, point, 3));
        var ray = KivoRay.RayByWorldPos(camera, point);
        Near(point, KivoRay.GetWorldPosByZ(ray, .5f));
        Assert.True(KivoRay.IsRayInTargetBounds(ray, box.Node, default, Vector3.One));
        // Moved by 2, the bounds begin at x = 1.5, while the ray is still near x = .2 at that
        // depth.
        Assert.False(KivoRay.IsRayInTargetBounds(ray, box.Node, new(2, 0, 0), Vector3.One));
    }

    [Fact]
    public void Named_amounts_keep_their_bounds_and_totals_over_a_restart()
    {
        var purses = KivoRoot.Context!.Binder.Make<KivoCurrencyStateModel>();
        purses.Init("shells", 5, 0, 20);
        // Only what fits is booked as income: 5 rises to 20, which is 15. Spending 3 leaves 17,
        // and after the restart another 3 fit, giving 20 held, 18 earned and 3 spent.
        purses.Increase("shells", 100);
        purses.Decrease("shells", 3);
        run.Restart();
        purses = KivoRoot.Context!.Binder.Make<KivoCurrencyStateModel>();
        purses.Increase("shells", 100);
        Assert.Equal(
            (20, 18, 3),
            (
                purses.GetValue("shells"),
                purses.GetTotalIncome("shells"),
                purses.GetTotalSpending("shells")
            )
        );
    }
}
