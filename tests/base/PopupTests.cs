/*
 * Opens dialogs through the ModalityManager of a booted game and reads from the node tree what the
 * player would see. An overriding popup covers the one before it, a stacking one joins it, and a
 * plain one waits until nothing is left in front. Opening and closing take frames that the tests
 * step by hand, while an assertion without a step before it checks what must hold at once.
 */
namespace Tests;

public class PopupTests
{
    static AppModalHandle<GeneralDialogData> Dialog(
        string title,
        params BasicDialogButtonData[] buttons
    ) =>
        new(
            "GamePopups/GenericDialog",
            new GeneralDialogData { title = title, buttons = [.. buttons] }
        );

    /// <summary>
    /// Joins the title of each dialog, in tree order; the title is the first label below the
    /// dialog. No dialog gives an empty string.
    /// </summary>
    static string Shown(Run run) =>
        string.Join(
            ' ',
            run.Host.World.Root.Below<UiGeneralDialog>()
                .Select(d => d.Node.FirstBelow<SewnLabel>()?.Value)
        );

    static bool IsMasked(Run run) => run.Application.Node.Find("mask")!.Active;

    /// <summary>A tap on a point of the screen, from the middle in canvas units.</summary>
    static void Tap(Run run, float x, float y)
    {
        // The canvas counts as 768 units high on any screen. On one of 1536 by 768, the point
        // (-600, -300) becomes ((1536, 768) + (-1200, -600)) / 2 = (168, 84).
        var at = (Device.Screen + new System.Numerics.Vector2(x, y) * Device.Screen.Y / 384) / 2;
        Input.Feed(InputEvent.Down(at));
        run.Step();
        Input.Feed(InputEvent.Up(at));
        run.Step(15);
    }

    static Button Choice(Run run, string caption) =>
        run.Host.World.Root.Below<Button>().Single(b => b.Value == caption);

    static void Press(Run run, string caption)
    {
        Choice(run, caption).Click!();
        run.Step(15);
    }

    [Fact]
    public void Popups_cover_each_other_stack_or_wait()
    {
        using var run = new Run().Boot();
        var popups = run.Application.ModalityManager;

        popups.Add(Dialog("first"), isOverriding: true);
        popups.Add(Dialog("second"), isOverriding: true);
        popups.Add(Dialog("waits"));
        Assert.Equal("second", Shown(run));
        var third = popups.Add(Dialog("third"), isOverriding: true, isStacking: true);
        run.Step(15);
        Assert.Equal("second third", Shown(run));
        Assert.True(IsMasked(run));

        third.Close();
        run.Step(15);
        // Escape closes the second, and the first comes back before the waiting one has its turn.
        Input.Feed(InputEvent.Press(Key.Escape));
        Input.Feed(InputEvent.Release(Key.Escape));
        run.Step(15);
        Assert.Equal("first", Shown(run));

        run.Host.World.First<UiGeneralDialog>()!.CloseModalView();
        run.Step(15);
        Assert.Equal("waits", Shown(run));

        // No view comes up for this name, so the popup must not cover the one on screen.
        popups.Add(new AppModalHandle("GamePopups/Nothing"), isOverriding: true);
        Assert.Equal("waits", Shown(run));

        popups.Add(Dialog("above"), isOverriding: true);
        // Covered popups go too: "waits" must not return from under "above".
        popups.CloseAllModals();
        run.Step(15);
        Assert.Equal("", Shown(run));
        Assert.False(popups.IsModalPresent || IsMasked(run));
    }

    [Fact]
    public void A_pooled_popup_is_shown_as_a_copy_and_goes_back_into_the_pool()
    {
        using var run = new Run().Boot();
        var template = run.Host.Views.Create("GamePopups/GenericDialog", run.Application.Node)!;
        var pool = run.Application.Node.FirstBelow<ObjectPool>()!;
        pool.AddToPool(template, 1);

        var handle = new AppModalHandle(template);
        run.Application.ModalityManager.Add(handle, isOverriding: true);
        var shown = handle.AppModalView!.Node;
        run.Step(15);
        handle.Close();
        run.Step(15);

        Assert.NotSame(template, shown);
        // The closed copy is the very node the pool hands out next, so it was returned and not
        // destroyed.
        Assert.Same(shown, pool.Allocate(template));
    }

    [Fact]
    public void A_popup_that_follows_a_closing_one_has_the_mask_and_the_screen_to_itself()
    {
        using var run = new Run().Boot();
        var popups = run.Application.ModalityManager;
        // No frame passes between Close and Add, so the first is still closing when the second
        // opens and must not take the mask away with it.
        popups.Add(Dialog("first")).Close();
        popups.Add(Dialog("second"), isOverriding: true);
        Assert.True(IsMasked(run));

        popups.Add(Dialog("third"), isOverriding: true).Close();
        popups.Add(Dialog("fourth"), isOverriding: true);
        run.Step(15);
        Assert.Equal("fourth", Shown(run));
    }

    [Fact]
    public void A_tap_outside_closes_only_where_it_may()
    {
        using var run = new Run().Boot();
        var popups = run.Application.ModalityManager;

        var firm = popups.Add(Dialog("firm"));
        run.Step(15);
        Tap(run, -600, -300);
        Assert.Equal("firm", Shown(run));
        firm.Close();
        run.Step(15);

        var loose = Dialog("loose");
        loose.MaskType = IModalMaskType.CloseOnOutSideTap;
        popups.Add(loose);
        run.Step(15);
        Tap(run, -600, -300);
        Assert.Equal("", Shown(run));
    }

    [Fact]
    public void A_popup_that_is_opened_while_it_closes_is_seen_again()
    {
        using var run = new Run().Boot();
        run.Application.ModalityManager.Add(Dialog("back"));
        run.Step(15);
        var popup = run.Host.World.First<AnimatorModalView>()!;

        popup.Close();
        run.Step(2);
        // Just two frames of the closing have passed, so the popup is caught on its way out; each
        // Fade has to get back to full.
        popup.Open();
        run.Step(30);
        Assert.Equal("back", Shown(run));
        Assert.All(popup.Node.Below<Fade>(), static part => Assert.Equal(1, part.Alpha));

        popup.Close();
        run.Step(30);
        Assert.Equal("", Shown(run));
    }

    [Fact]
    public void Only_the_pressed_button_of_a_dialog_acts()
    {
        using var run = new Run().Boot();
        var acted = new List<string>();
        BasicDialogButtonData Say(string word) => new DialogButtonData(word, () => acted.Add(word));

        run.Application.GeneralDialog.Show(
            new() { title = "Which", buttons = [Say("a"), Say("b"), Say("c")] },
            true,
            false,
            false
        );
        run.Step(15);
        // No frame passes between the clicks, so the dialog and its buttons still exist when "c"
        // is clicked.
        Choice(run, "b").Click!();
        Press(run, "c"); // too late: it closes already

        Assert.Equal(["b"], acted);
        Assert.Equal("", Shown(run));
    }
}
