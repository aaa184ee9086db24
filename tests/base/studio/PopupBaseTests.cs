/*
 * Drives popups, buttons, the speech bubble, the guide's hands and sound muting in a booted game,
 * and checks what a player would see or hear. xUnit builds a new instance of the class for each
 * test case, so run is fresh every time and Dispose ends it. The tests feed input events or call a
 * control directly, step some frames so that the game can react, then compare callbacks, signals
 * and node state. The step counts matter, because a popup ignores taps in its first frames.
 */
using Hemline.Spare;

namespace Tests;

/// <summary>Popups, buttons and the bubble in the running game.</summary>
public sealed class PopupBaseTests : IDisposable
{
    readonly Run run = new Run().Boot();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Press and release get a frame each, so one call costs two frames, which counts in the tests
    /// that depend on timing.
    /// </summary>
    void Press(Key key)
    {
        Input.Feed(InputEvent.Press(key));
        run.Step();
        Input.Feed(InputEvent.Release(key));
        run.Step();
    }

    [Fact]
    public void An_alert_closes_once_and_any_other_way_out_means_no()
    {
        var closed = new List<string>();
        run.Get<KivoPopupClosedSignal>().AddListener(closed.Add);
        var answers = new List<bool>();
        PermissionPopupControl.Show("A", "B", "yes", "no", answers.Add);
        run.Step(15);
        Assert.True(KivoMainController.isPopupShowing);
        // The second press reaches a popup that is already on its way out. It must add neither a
        // second false to answers nor a second "Alert" to closed.
        Press(Key.Escape);
        Press(Key.Escape);
        run.Step(15);
        Assert.Equal([false], answers);
        Assert.Equal(["Alert"], closed);
        Assert.False(KivoMainController.isPopupShowing);

        PermissionPopupControl.Show("A", "B", "yes", "no", answers.Add);
        run.Step(15);
        // The buttons are collected once and both are clicked without a frame between. Only the
        // first click may answer, so the list grows from [false] to [false, true] and "no" adds
        // nothing.
        var choices = run.Host.World.Root.Below<Button>();
        foreach (string caption in (string[])["yes", "no"])
            choices.Single(button => button.Value == caption).Click!();
        run.Step(15);
        Assert.Equal([false, true], answers);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_popup_opens_by_name_over_the_one_before_or_in_its_place(bool stacks)
    {
        var below = MBPopup.Create<PermissionPopupControl>("ShowAlertViewUIPrefab")!;
        run.Step(15);
        // Create leaves the lower popup visible, while Create2 hides it for as long as the new one
        // is open. The expected pair is therefore (true, true) or (false, true).
        var above = stacks
            ? MBPopup.Create<PermissionPopupControl>("ShowAlertViewUIPrefab")!
            : MBPopup.Create2<PermissionPopupControl>("ShowAlertViewUIPrefab")!;
        run.Step(15);
        Assert.Equal((stacks, true), (below.Node.Shown, above.Node.Shown));

        // Escape closes the upper popup, and the lower one has to be visible afterwards in both
        // cases, which for Create2 means that it was brought back. An unknown prefab name gives
        // null and must leave the lower popup as it is.
        Press(Key.Escape);
        run.Step(30);
        Assert.Null(MBPopup.Create<PermissionPopupControl>("NoSuchPopup"));
        Assert.True(above.IsGone && below.Node.Shown);
    }

    [Fact]
    public void The_lock_of_a_covered_popup_waits_until_it_is_back()
    {
        var below = MBPopup.Create<PermissionPopupControl>("ShowAlertViewUIPrefab")!;
        run.Step(15);
        // The hold is tied to the popup below, so it locks the screen only while that popup is
        // shown. Create2 hides the popup and touch works again; closing the upper one brings back
        // both popup and lock, without a new call to Hold.
        using var hold = TouchLock.Hold(below);
        Assert.False(KivoMainController.Instance.TouchEnable);
        MBPopup.Create2<PermissionPopupControl>("ShowAlertViewUIPrefab");
        run.Step(15);
        Assert.True(KivoMainController.Instance.TouchEnable);

        Press(Key.Escape);
        run.Step(30);
        Assert.True(below.Node.Shown);
        Assert.False(KivoMainController.Instance.TouchEnable);
    }

    [Fact]
    public void A_button_does_nothing_while_the_screen_is_locked()
    {
        var node = new Node(run.Host.World, run.Host.World.Root);
        var button = node.Add<KivoUINormalButton>();
        button.ButtonKey = "door";
        int clicks = 0;
        // The signal carries the button that was clicked, so clicks of other buttons are left out
        // of the count.
        run.Get<KivoUIButtonClickSignal>().AddListener(b => clicks += b == button ? 1 : 0);

        // Pointer down starts one sound, and after up and click the number is back at this
        // baseline. Both are checked before a frame is stepped, so the sound must start and stop
        // within the calls themselves.
        int sounds = run.Host.World.Sound.Playing;
        button.OnPointerDown(new());
        Assert.Equal(sounds + 1, run.Host.World.Sound.Playing);
        run.Step(10);
        Assert.Equal(1.1f, node.Scale.X, 3);
        button.OnPointerUp(new());
        button.OnPointerClick(new());
        Assert.Equal(sounds, run.Host.World.Sound.Playing);
        run.Step(10);
        Assert.Equal((1, 1f), (clicks, node.Scale.X));

        // With touch off, down and click must leave sound, scale and count alone: the scale stays
        // 1 instead of growing to 1.1, and clicks stays 1.
        KivoMainController.Instance.TouchEnable = false;
        button.OnPointerDown(new());
        button.OnPointerClick(new());
        Assert.Equal(sounds, run.Host.World.Sound.Playing);
        run.Step(10);
        Assert.Equal((1, 1f), (clicks, node.Scale.X));
        // This signal finds the button by its ButtonKey, "door", and passes over the touch lock,
        // which is still on. The count goes from 1 to 2.
        run.Get<KivoUIButtonTriggerClickSignal>().Dispatch(new("door")); // code may still
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_line_is_typed_and_two_taps_answer_it()
    {
        var bubble = CommonDialogControl.Instance(run.Host.Scenes.Current!.Root);
        var answers = new List<bool>();
        bubble.ShowNextDialog("a line of some length", "Ines", answers.Add);
        var text = bubble.Node.Find("text")!.Get<Label>()!;
        run.Step(3);
        // After three frames only a few letters are out, so the first tap arrives during typing.
        // It completes the line and gives no answer; the second tap, on the finished line, answers
        // true.
        Assert.InRange(text.Typed, 1, 4);
        bubble.OnClickDialog();
        run.Step(6);
        Assert.True(text.Typed >= text.Letters);
        Assert.Empty(answers);
        bubble.OnClickDialog();
        run.Step(6);
        Assert.Equal([true], answers);
        // Instance is asked with a different node here, yet has to return the bubble that exists
        // already.
        Assert.Same(bubble, CommonDialogControl.Instance(bubble.Node));
    }

    [Fact]
    public void A_tap_beside_a_popup_counts_once_it_is_open_and_the_back_key_takes_the_newest()
    {
        var closed = new List<string>();
        // The callback ignores the answer and records the name, so closed shows which popups ended
        // and in which order.
        void Open(string name) =>
            PermissionPopupControl.Show(name, "", "OK", "", _ => closed.Add(name));
        void TapBeside()
        {
            Input.Feed(InputEvent.Down(new(30, 30)));
            Input.Feed(InputEvent.Up(new(30, 30)));
            run.Step(25);
        }
        Open("older");
        // Four frames are too few for the popup to take a tap beside it, so closed stays empty. By
        // the time "newer" opens, "older" has been up for 29 frames and will accept one.
        run.Step(4);
        TapBeside();
        Assert.Empty(closed);
        Open("newer");
        run.Step(15);
        Press(Key.Escape);
        run.Step(25);
        Assert.Equal(["newer"], closed);
        TapBeside();
        Assert.Equal(["newer", "older"], closed);
    }

    [Theory]
    [InlineData(0, 0)] // both taps in one frame
    [InlineData(4, 0)]
    [InlineData(15, 1)] // by then it is a tap of its own
    public void The_second_tap_of_a_double_one_answers_no_popup_that_the_first_has_opened(
        int framesBetween,
        int expected
    )
    {
        // The first popup only serves to measure where ShowAlertViewOne lies on the screen. It is
        // dismissed and its answer cleared, so that the count at the end starts from zero.
        var answers = new List<bool>();
        void Open() => PermissionPopupControl.Show("A", "B", "yes", "no", answers.Add);
        Open();
        run.Step(15);
        var place = run.Host.World.Root.Find("ShowAlertViewOne")!.ToScreen(default);
        Press(Key.Escape);
        run.Step(15);
        answers.Clear();

        // A button over the whole screen opens the popup, so the first tap at the measured place
        // hits this button and the second one lands where the popup has put ShowAlertViewOne.
        var screen = new Node(run.Host.World, run.Host.World.Root) { Box = new() };
        screen.Add<Canvas>();
        var all = new Box { Width = 1366, Height = 768 };
        new Node(run.Host.World, screen) { Box = all }
            .Add<Button>()
            .Click = Open;
        run.Step();
        // With framesBetween 0 both taps are queued before the next step. With 4 the popup is
        // there but too young to answer; with 15 the second tap counts, which gives one answer.
        for (int tap = 0; tap < 2; tap++)
        {
            Input.Feed(InputEvent.Down(place));
            Input.Feed(InputEvent.Up(place));
            if (tap == 0 && framesBetween > 0)
                run.Step(framesBetween);
        }
        run.Step(15);
        Assert.Equal(expected, answers.Count);
    }

    [Fact]
    public void After_an_ad_the_effects_return_but_not_music_that_was_off()
    {
        var sounds = run.Get<SoundManager>();
        var figure = new Node(run.Host.World, run.Host.World.Root);
        // Music is switched off before the ad, and the figure gets an AudioSource by playing a
        // sound. The ad mutes all three; its end frees the main layer and the figure, but music
        // keeps the player's setting.
        KivoAudio.Instance!.SetLayerEnable(SoundLayer.Music, false);
        KivoAudio.PlayOnTarget(figure, KivoAudioID.Role_Walk_102);
        (bool, bool, bool) Muted() =>
            (
                sounds.IsLayerMuted(SoundLayer.Music),
                sounds.IsLayerMuted(SoundLayer.Main),
                figure.Get<AudioSource>()!.Mute
            );
        run.Get<PauseGameMusicSignal>().Dispatch(true);
        Assert.Equal((true, true, true), Muted());
        run.Get<PauseGameMusicSignal>().Dispatch(false);
        Assert.Equal((true, false, false), Muted());
    }

    [Fact]
    public void The_guiding_finger_slides_three_times_and_goes()
    {
        var guide = KVGuideManager.Create(run.Host.World.Root);
        guide.ShowFinger(default, new(2.6f, 0, 0));
        var finger = guide.Node.Find("targetFinger")!;
        int arrivals = 0;
        // An arrival is a frame in which the finger passes x = 2 from below, on its way to 2.6.
        // The limit of nine ends the loop if the finger never goes away.
        for (float before = 0; finger.Active && arrivals < 9; before = finger.WorldPosition.X)
        {
            run.Step();
            arrivals += before < 2 && finger.WorldPosition.X >= 2 ? 1 : 0;
        }
        Assert.Equal(3, arrivals);
    }

    [Fact]
    public void The_pointing_hand_turns_at_the_edge_and_keeps_its_size()
    {
        var guide = KVGuideManager.Create(KivoMainController.Canvas_UI);
        // At x = 99 the hand is mirrored through a negative X scale, and back at 0 it must turn
        // round again. The size .7 is set after each call, so the steps may change the sign but
        // not the amount.
        foreach (var (x, scale) in new[] { (0, .7f), (99, -.7f), (0, .7f) })
        {
            guide.ShowHandClick(new(x, 0, 0));
            guide.m_HandClick.Scale = new(.7f);
            run.Step(2);
            Assert.Equal(scale, guide.m_HandClick.Scale.X, .001f);
        }
    }

    /// <summary>
    /// A smallest possible owner of the back key: it begins open and holds the key exactly while it
    /// is open, so closing it also hands the key on.
    /// </summary>
    sealed class Drawer : Component, IBackButtonOwner
    {
        public bool IsShowed { get; private set; } = true;
        public bool IsBackButtonHeld => IsShowed;

        public void TriggerCloseButton() => IsShowed = false;
    }

    [Fact]
    public void A_drawer_takes_the_back_key_only_while_it_is_open()
    {
        string? answer = null;
        KivoMainController.Instance.StartRoutine(
            KivoNative.ShowAlertView(
                "A",
                "B",
                "yes",
                () => answer = "yes",
                "no",
                () => answer = "no"
            )
        );
        // The helper sits on the same node as the drawer and is added after the alert was started.
        // The first Escape must close the drawer and leave the alert unanswered; the second
        // reaches the alert and answers "no".
        var node = new Node(run.Host.World, run.Host.World.Root);
        var drawer = node.Add<Drawer>();
        node.Add<BackButtonListenHelper>();
        run.Step(15);
        Press(Key.Escape);
        run.Step(15);
        Assert.Equal((false, null), (drawer.IsShowed, answer));
        Press(Key.Escape);
        run.Step(15);
        Assert.Equal("no", answer);
    }
}
