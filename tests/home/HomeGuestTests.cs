/*
 * Checks the parts of the home screen that features plug into: the column of event buttons, the
 * hooks, and the prizes. The constructor boots a run from the Loading scene and waits until home
 * is idle, so a test begins with a finished screen. Tests then register buttons or replace hooks,
 * and let time pass with run.Step or run.Until before they look. Prizes are first booked into the
 * save and then flown across the screen, and the two are checked apart.
 */
using System.Numerics;
using Bake;
using static Hemline.HomeRightButtonType;

namespace Tests;

/// <summary>What features bring to the home screen: event buttons, hooks and prizes.</summary>
public sealed class HomeGuestTests : IDisposable
{
    readonly Run run;

    public HomeGuestTests()
    {
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
        // The pattern also fails on null, so this waits first for the control to exist and then
        // for it to be idle.
        run.Until(() => run.Host.World.First<HomeLoadControl>() is { IsIdle: true });
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Looked up at each use, because unloading and loading the layer replaces the control. It
    /// needs a loaded layer.
    /// </summary>
    static HomeRightButtonManager Column => InherentControl.Control!.RightButtons;

    sealed class EventButton : HomeRightBaseButtonControl
    {
        public bool IsOn = true;

        public override void UpdateState()
        {
            base.UpdateState();
            // Applied on each update, so a test can change IsOn at any time and the column follows
            // some frames later.
            ChangeSelfActiveState(IsOn);
        }
    }

    static EventButton Add(HomeRightButtonType kind)
    {
        var button = KivoLoad
            .Instantiate("home/event", Column.Node, KivoLoad.TransStayOption.Local)!
            .Add<EventButton>();
        Column.Add(kind, button);
        return button;
    }

    [Fact]
    public void Five_events_show_four_buttons_by_priority_and_the_fifth_moves_up()
    {
        // Puts a switched-off button in place for each kind but the enum's first, so that only the
        // five below compete for the four places.
        foreach (var kind in Enum.GetValues<HomeRightButtonType>().Skip(1))
            Add(kind).IsOn = false;
        // Added from the lowest priority to the highest, the reverse of the expected order, so the
        // result cannot come from the order of adding.
        EventButton[] buttons =
        [
            Add(SpinWheel_Z),
            Add(btn_Vote),
            Add(HomeRightButtonType.WheelFrenzyTipButton),
            Add(OutfitBtnRoot),
            Add(DailyDealBtn),
        ];
        run.Step(35);
        // Looks at 65 frames in a row: the fifth button must not take a turn among the four.
        for (int frame = 0; frame < 65; frame++, run.Step())
            Assert.Equal(
                [DailyDealBtn, OutfitBtnRoot, HomeRightButtonType.WheelFrenzyTipButton, btn_Vote],
                Shown()
            );

        var top = buttons[^1].Node.WorldPosition;
        buttons[^1].IsOn = false;
        run.Step(35);
        Assert.Equal(
            [OutfitBtnRoot, HomeRightButtonType.WheelFrenzyTipButton, btn_Vote, SpinWheel_Z],
            Shown()
        );
        // The next in rank takes exactly the place that the top button had, and SpinWheel_Z comes
        // in at the bottom.
        Assert.Equal(top, buttons[^2].Node.WorldPosition);

        // Reads the column from top to bottom by height on the screen, without asking it for its
        // own list.
        IEnumerable<HomeRightButtonType> Shown() =>
            buttons
                .Where(b => b.Content.Shown)
                .OrderByDescending(b => b.Node.WorldPosition.Y)
                .Select(b => b.RightButtonType);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fly_in_ends_with_a_free_screen_whether_its_button_shows_or_not(bool isOn)
    {
        var button = Add(OutfitBtnRoot);
        button.IsOn = isOn;
        run.Step(35);
        var rest = button.Content.WorldPosition;
        bool isOver = false;
        Column.StartRoutine(Column.FlyRightButton(OutfitBtnRoot, () => isOver = true));
        run.Step(30);
        // After 30 frames a visible button is still flying, so the callback is due and touch is
        // blocked. With a hidden button there is no flight: the callback has come, touch is free
        // and the content has not moved.
        Assert.Equal((!isOn, !isOn), (isOver, KivoMainController.Instance.TouchEnable));
        Assert.Equal(isOn, Vector3.Distance(rest, button.Content.WorldPosition) > 1);
        run.Until(() => isOver);
        run.Step(2);
        Assert.True(KivoMainController.Instance.TouchEnable);
        Assert.InRange(Vector3.Distance(rest, button.Content.WorldPosition), 0, .001f);
    }

    [Fact]
    public void The_button_of_the_day_stays_last_in_the_strip_when_the_avatars_are_renewed()
    {
        int starts = 0;
        var hooks = run.Get<HomeHooks>();
        hooks.HudStarted += _ => starts++;
        hooks.OotdButton = strip =>
            KivoLoad.Instantiate("home/button", strip, KivoLoad.TransStayOption.Local);
        // The hooks are set before the layer is loaded anew, so that the new layer uses them. The
        // one from boot was there before the counter.
        InherentControl.UnLoad(HomeState.None);
        var hud = InherentControl.Load();
        run.Step(15);
        DeveloperCommands.Run("Accept", "Q1M1");
        run.Get<InherentData>().DebugUpdateMission.Dispatch();
        run.Step(2);
        Assert.Equal(1, starts);
        Assert.NotNull(hud.m_MissionParent.FirstBelow<MissionItemView>());
        // The accepted order adds an avatar to the strip; the button must still be the last child
        // after it.
        Assert.Same(hud.OotdButtonNode, hud.m_MissionParent.Children[^1]);
    }

    [Fact]
    public void A_tap_reaches_the_character_only_where_she_stands()
    {
        int taps = 0;
        run.Get<HomeHooks>().CharacterTapped = () => taps++;
        var her = run.Get<KivoRoleControl>().CurRole!.Node.WorldPosition;
        // Both points lie one unit above her origin. The one at 0 meets her, the one .6 to the
        // side misses, so one tap counts.
        foreach (float aside in (float[])[0, .6f])
            run.Get<TapGestureSignal>()
                .Dispatch(
                    new()
                    {
                        Position = KivoMainController
                            .MainCamera!.ToScreen(her + new Vector3(aside, 1, 0))
                            .AsVector2(),
                    }
                );
        Assert.Equal(1, taps);
    }

    [Fact]
    public void Prizes_and_their_mark_are_one_save_and_nothing_happens_twice()
    {
        var game = run.Get<GameGLDControl>();
        var purse = game.RoleProfileUnit;
        var (cash, gems) = (purse.MainRoleCurrencyAmount, purse.MainRoleGemAmount);
        var prizes = new Prizes
        {
            Prize.Cash(500),
            Prize.Energy(0),
            Prize.Of(CommonRewardType.pencil, 3), // of no colour
            new VoucherPrize(9999),
            Prize.Gems(5),
            Prize.Tickets(2),
        };
        // Touched here so that the saves of their first use are over before saves are counted.
        _ = (game.CollectionUnit, game.BagMinigameUnit, game.BrandUnit); // each saves once when it is made
        int marks = 0,
            moments = 0,
            ends = 0;
        var flown = new List<CommonRewardType>();
        foreach (var prize in prizes)
            prize.SetsOut = () => flown.Add(prize.Kind);

        // Counts saves made while the mark is not yet set. A single one would mean that the game
        // could stop with the prizes given but not marked, and give them again.
        Files.Saving = () => moments += marks == 0 ? 1 : 0;
        // The left call runs first and books; the second returns false, and neither runs its
        // callback nor pays again.
        Assert.Equal((true, false), (prizes.Book(() => marks++), prizes.Book(() => marks++)));
        Files.Saving = null;
        Assert.Equal((1, 0), (marks, moments));
        Assert.Equal(
            (cash + 500, gems + 5),
            (purse.MainRoleCurrencyAmount, purse.MainRoleGemAmount)
        );

        prizes.Fly(null, () => ends++);
        prizes.Fly(null, () => ends++);
        // Only the first flight sets out at once; the others follow as frames pass. The energy of
        // 0, the pencils of no colour and the vouchers never do.
        Assert.Equal([CommonRewardType.cash], flown);
        run.Until(() => ends > 0);
        // Leaves time for a second end or a repeated flight to show, should the second Fly have
        // started anything.
        run.Step(300);
        Assert.Equal([CommonRewardType.cash, CommonRewardType.gem, CommonRewardType.ticket], flown);
        Assert.Equal((1, true), (ends, KivoMainController.Instance.TouchEnable));
    }

    [Fact]
    public void A_doubled_prize_shows_both_halves_and_no_more_than_was_given()
    {
        var collections = run.Get<GameGLDControl>().CollectionUnit;
        int missing = collections.GetNeedVoucherCount(CatalogsBrandID.Festival);
        var some = new VoucherPrize(2);
        var all = new VoucherPrize(missing, CatalogsBrandID.Festival); // a second half would be too many
        var bottle = new BottlePrize([CatalogsColorID.Red]);
        Prizes prizes = [some, all, bottle, Prize.Gems(5)];
        // Booked first and doubled afterwards: Double has to give the second half and also change
        // the amounts that are shown.
        prizes.Book();
        prizes.Double();
        Assert.Equal((4, 4), (some.Amount, some.BrandIds.Count));
        // The first half already filled the need of this brand, so doubling adds neither amount
        // nor brand.
        Assert.Equal((missing, missing), (all.Amount, all.BrandIds.Count));
        // 4 from the doubled prize and the Festival vouchers once. The sum is exact because the
        // run begins without vouchers.
        Assert.Equal(4 + missing, collections.GetVoucherCount(collections.CollectionAllBrandIds));
        Assert.Equal([CatalogsColorID.Red, CatalogsColorID.Red], bottle.Colours);
        Assert.Equal(10, prizes.AmountOf(CommonRewardType.gem));
    }
}
