/*
 * Drives a booted game step by step to check the alert, the button and the dialogue bubble. xUnit
 * makes a new instance for each test, so each has its own Run, which Dispose ends. Signals and
 * callbacks fill lists and counters, which are compared after run.Step has let the game react.
 */
namespace Tests;

/// <summary>Popups, buttons and the bubble in the running game.</summary>
public sealed class PopupBaseTests : IDisposable
{
    readonly Run run = new Run().Boot();

    public void Dispose() => run.Dispose();

    /// <summary>
    /// The key is down for one step and up for the next, so a second Press starts from a released
    /// key.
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
        KivoAlertView.Show("A", "B", "yes", "no", answers.Add);
        run.Step(15);
        Assert.True(KivoMainController.isPopupShowing);
        // The second Escape must add neither another answer nor another signal, which is why whole
        // lists are compared below.
        Press(Key.Escape);
        Press(Key.Escape);
        run.Step(15);
        Assert.Equal([false], answers);
        Assert.Equal(["Alert"], closed);
        Assert.False(KivoMainController.isPopupShowing);
    }

    [Fact]
    public void A_button_does_nothing_while_the_screen_is_locked()
    {
        var node = new Node(run.Host.World, run.Host.World.Root);
        var button = node.Add<KivoUINormalButton>();
        // The trigger signal at the end finds the button by this key.
        button.ButtonKey = "door";
        int clicks = 0;
        run.Get<KivoUIButtonClickSignal>().AddListener(b => clicks += b == button ? 1 : 0);

        button.OnPointerDown(new());
        run.Step(10);
        Assert.Equal(1.1f, node.Scale.X, 3);
        button.OnPointerUp(new());
        button.OnPointerClick(new());
        run.Step(10);
        Assert.Equal((1, 1f), (clicks, node.Scale.X));

        // While touch is off, the press must not enlarge the node and the click must not count, so
        // both values stay as they were.
        KivoMainController.Instance.TouchEnable = false;
        button.OnPointerDown(new());
        button.OnPointerClick(new());
        run.Step(10);
        Assert.Equal((1, 1f), (clicks, node.Scale.X));
        run.Get<KivoUIButtonTriggerClickSignal>().Dispatch(new("door")); // code may still
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void A_line_is_typed_and_two_taps_answer_it()
    {
        var bubble = CommonDialogControl.Instance(run.Host.Scenes.Current!.Root);
        var answers = new List<bool>();
        bubble.ShowNextDialog("a line of some length", "Ines", answers.Add);
        run.Step(3);
        bubble.OnClickDialog(); // all of it
        run.Step(6);
        // The first tap came while the line was still being typed, so it completes the line and
        // gives no answer.
        Assert.Empty(answers);
        bubble.OnClickDialog();
        run.Step(6);
        Assert.Equal([true], answers);
        Assert.Same(bubble, CommonDialogControl.Instance(bubble.Node));
    }
}
