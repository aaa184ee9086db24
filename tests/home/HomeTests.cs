/*
 * Runs the booted game on its home screen and checks the shop camera, the greetings, the interface
 * layer, the characters and the sound setting. The constructor waits until home is idle, and
 * Dispose ends the run. Tests act through the game's own signals, commands and input events and
 * then step frames, since most effects take some frames to arrive. Much of the state is reached
 * through statics such as InherentControl.Control and HomeCameraController.Instance, so a
 * reference taken before a reload may point to something that is gone.
 */
using System.Numerics;
using Bake;
using Hemline.Spare;

namespace Tests;

/// <summary>The home screen's states, its chain of greetings, and its camera.</summary>
public sealed class HomeTests : IDisposable
{
    readonly Run run;

    public HomeTests()
    {
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
        run.Until(() => Home is { IsIdle: true });
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Searches the world each time, since a reload replaces the control; null while home is not
    /// loaded.
    /// </summary>
    HomeLoadControl? Home => run.Host.World.First<HomeLoadControl>();

    /// <summary>
    /// Goes to the selfie state and back by the signal that the game uses. It ends after 15 frames,
    /// time enough for the greetings to be asked, without waiting for home to be idle.
    /// </summary>
    void LeaveAndReturn()
    {
        InherentControl.UnLoad(HomeState.Selfie);
        run.Until(() => run.Get<GameGlobalData>().CurHomeSate == HomeState.Selfie);
        Assert.Null(InherentControl.Control);
        run.Get<HomeStateChangeSignal>().Dispatch(HomeState.Selfie, HomeState.Normal);
        run.Step(15);
    }

    [Fact]
    public void Every_place_of_the_home_screen_is_taken()
    {
        var hooks = run.Get<HomeHooks>();
        // A field, resume or check that is added without a handler fails here rather than when a
        // player first reaches it.
        Assert.DoesNotContain(null, typeof(HomeHooks).GetFields().Select(p => p.GetValue(hooks)));
        Assert.Empty(Enum.GetValues<HomeResume>().Except(hooks.Resumes.Keys));
        Assert.Empty(Enum.GetValues<HomeCheck>().Except(hooks.Checks.Keys));
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(16, 16)]
    public void A_promotion_of_several_brands_keeps_one(int selected, int expected)
    {
        var selfie = new SelfieBean
        {
            isFlyedAvatar = true,
            BrandIds = [16, 0, 1],
            SelectBrandID = selected,
        };
        // Creating the view changes the bean itself: the list [16, 0, 1] is cut to [1]. A
        // selection of -1 becomes 1, while 16 is left as it was.
        MissionItemView.Create(KivoMainController.Canvas_UI!, selfie);
        Assert.Equal([1], selfie.BrandIds);
        Assert.Equal(expected, selfie.SelectBrandID);
    }

    [Fact]
    public void The_interface_camera_finds_a_collider_where_its_canvas_shows_it()
    {
        var world = run.Host.World;
        var box = new Box { Width = 100, Height = 100 };
        box.Cling("left top");
        var corner = new Node(world, KivoMainController.Canvas_UI!) { Box = box };
        var collider = corner.Add<BoxCollider>();
        // The corner has its place only after a frame of layout; the position is read after that.
        run.Step();
        var middle = Stage.Of(world).ToScreen(corner.WorldPosition);
        var camera = KivoMainController.UICamera;

        Assert.Equal(
            0,
            Vector2.Distance(middle, camera.ToScreen(corner.WorldPosition).AsVector2()),
            .1
        );
        // The box reaches 50 to each side of its middle: 45 both ways is inside, 55 to the side is
        // outside.
        Assert.True(KVCollider.IsTouchCollider(camera, collider, middle + new Vector2(45, -45)));
        Assert.False(KVCollider.IsTouchCollider(camera, collider, middle + new Vector2(55, 0)));
    }

    /// <summary>It belongs to her figure, and not to her record as a client's does.</summary>
    [Fact]
    public void She_keeps_her_own_face_at_every_make_up_table()
    {
        var shapes = run.Get<KivoRoleControl>().CurRole!.Dress.Bones!.Node.Get<FaceShapes>()!;
        // Joins four of the face's weights into one text, so that a change in any of them shows in
        // one comparison.
        string Face() =>
            string.Join(
                ' ',
                ((string[])["Full", "Jaw", "Cheek", "EyeSize"]).Select(part => shapes[part])
            );
        string own = Face();
        foreach (
            var open in (Func<MakeupPopupBase?>[])
                [SelectRoleMakeupPopupView.Create, PcMakeupPopupView.Create]
        )
        {
            var table = open()!;
            run.Step(5);
            Assert.Equal(own, Face());
            table.CloseBtnClick();
            // A closed popup stays alive for some frames; the next table may open only when this
            // one is gone.
            run.Until(() => table.Live() is null);
            run.Step(5);
            Assert.Equal(own, Face());
        }
    }

    [Fact]
    public void A_popup_can_switch_the_shop_off_and_on_again()
    {
        // Off comes first, so the second round also shows that the shop can come back.
        foreach (bool on in (bool[])[false, true])
        {
            GameGenericPopupBase.SetHomeCameraEnable(on);
            run.Step();
            using var shown = Stage.Of(run.Host.World).Film(KivoMainController.Canvas_UI!, .1f);
            using var pixels = SkiaSharp.SKBitmap.FromImage(shown);
            // Off, the film is clear at each pixel; on, at least one pixel has been drawn.
            Assert.Equal(on, pixels.Pixels.Any(pixel => pixel.Alpha > 0));
            Assert.Equal(on, HomeCameraController.Instance!.MainCamera.Enabled);
        }
    }

    [Fact]
    public void Greetings_come_in_order_and_an_interrupted_chain_goes_on_where_it_stopped()
    {
        var asked = new List<HomeCheck>();
        // Registered in the reverse of the expected order, so the order found below is the chain's
        // own.
        foreach (
            var check in (HomeCheck[])
                [HomeCheck.ShowRateUs, HomeCheck.PlayLevelup, HomeCheck.PlayDailyGift]
        )
            run.Get<HomeHooks>().Checks[check] = _ =>
            {
                asked.Add(check);
                // True means that something was shown and the chain waits for its end; false lets
                // it go on to the next check.
                return check == HomeCheck.PlayDailyGift;
            };
        LeaveAndReturn();
        Assert.Equal([HomeCheck.PlayDailyGift], asked);

        // The gift never reports its end, and an order is taken meanwhile.
        DeveloperCommands.Run("Accept", "Q1M1");
        LeaveAndReturn();
        // Of the four entries the first is from the earlier return. The chain goes on behind the
        // gift without asking it again; the level-up is asked twice on this return, and the rating
        // comes last.
        Assert.Equal(
            [
                HomeCheck.PlayDailyGift,
                HomeCheck.PlayLevelup,
                HomeCheck.PlayLevelup,
                HomeCheck.ShowRateUs,
            ],
            asked
        );
        var avatar = run.Host.World.First<MissionItemView>()!;
        // The avatar of the new order has arrived at full size and is marked as flown.
        Assert.Equal((Vector3.One, true), (avatar.Node.Scale, avatar.MissionData.isFlyedAvatar));

        LeaveAndReturn();
        // The chain got to its end last time, so this return begins it anew and the gift is asked
        // a second time.
        Assert.Equal(2, asked.Count(check => check == HomeCheck.PlayDailyGift));
    }

    /// <summary>What is open is not disturbed, and nobody is greeted for that.</summary>
    [Fact]
    public void The_screen_follows_the_windows_shape_once_home_is_at_rest()
    {
        var layer = InherentControl.Control;
        var greeted = new List<HomeCheck>();
        // Replaced after the first greetings are over, so whatever is recorded comes from a
        // reload. CheckShakePhone keeps its own handler and is not recorded.
        foreach (
            var check in Enum.GetValues<HomeCheck>().Where(c => c != HomeCheck.CheckShakePhone)
        )
            run.Get<HomeHooks>().Checks[check] = _ =>
            {
                greeted.Add(check);
                return false;
            };
        MBSettingPopup.Create();
        run.Host.Resize(1024, 768);
        run.Step(60);
        // With the settings open, 60 frames pass and neither the shape nor the layer changes.
        Assert.False(GameGlobalData.isPad);
        Assert.Same(layer, InherentControl.Control);

        KivoMainController.PopManager.CloseAllModals();
        // Closing the popup lets the waiting change through: home is loaded again for the new
        // shape and settles.
        run.Until(() => GameGlobalData.isPad && Home is { IsIdle: true });
        // The count of 1 shows that the old layer left when the new one came.
        Assert.Equal(
            (new(1024, 768), 1),
            (Device.Screen, run.Host.World.Root.Below<InherentControl>().Count)
        );
        run.Host.Resize(1366, 768);
        // This time nothing is open, so the change needs no push beyond the new size.
        run.Until(() => !GameGlobalData.isPad && Home is { IsIdle: true });
        Assert.Equal(new(1366, 768), Device.Screen);
        Assert.Empty(greeted);
        Assert.NotNull(run.Host.World.First<StetControl>());
    }

    [Fact]
    public void The_layer_exists_once_and_can_hide_without_a_change_of_state()
    {
        Assert.Same(InherentControl.Control, InherentControl.Load());
        InherentControl.UnLoad(HomeState.None);
        // Three frames in, the layer is on its way out and touch is blocked; after nine it is gone
        // and touch is free again.
        run.Step(3);
        Assert.False(KivoMainController.Instance.TouchEnable);
        run.Step(6);
        Assert.Null(InherentControl.Control);
        Assert.True(KivoMainController.Instance.TouchEnable);
        Assert.Equal(HomeState.Normal, run.Get<GameGlobalData>().CurHomeSate);
    }

    [Fact]
    public void The_latest_shot_wins_and_gestures_count_only_while_the_camera_is_free()
    {
        var cameras = HomeCameraController.Instance!;
        var camera = cameras.MainCamera.Node;
        cameras.MoveBack(1);
        // Ordered while the move of one second is still due. This shorter one must replace it, or
        // the camera would end at its default place.
        cameras.MoveTo(GameGlobalData.CameraClientPos, GameGlobalData.CameraClientAngle, .5f);
        Twist();
        AssertAt(GameGlobalData.CameraClientPos);

        cameras.MoveBack(0);
        run.Step();
        cameras.SetGestureEnable = false;
        Twist();
        AssertAt(GameGlobalData.CameraDefaultPos);

        cameras.SetGestureEnable = true;
        // The drag is longer downwards than sideways, 200 against 100, and so turns nothing.
        cameras.RotateCamera(100, -200); // rather down than round
        run.Step(30);
        AssertAt(GameGlobalData.CameraDefaultPos);
        Twist();
        Assert.Equal(-3.5f, camera.Position.X, 1); // the wall keeps it in

        // Along the stage the line of sight meets no point to follow.
        cameras.MoveBack(new(3, 1, 0), new(0, -90, 0), 0);
        // The camera is free in this shot, and would drift from its place in these frames if a
        // point to follow were taken from a line that never meets one.
        run.Step(30);
        AssertAt(new(3, 1, 0));

        void Twist()
        {
            Input.Feed(InputEvent.Twist(default, 120));
            // Long enough for the moves of 1 and .5 seconds ordered above to finish, so the place
            // is read at rest.
            run.Step(120);
        }
        void AssertAt(Vector3 place) =>
            Assert.InRange(Vector3.Distance(place, camera.Position), 0, .001f);
    }

    [Fact]
    public void A_drag_pans_the_shop_unless_it_begins_on_the_shape_of_the_interface()
    {
        var cameras = HomeCameraController.Instance!;
        var shape = new Node(run.Host.World, KivoMainController.Canvas_UI!)
        {
            Box = new() { Width = 200, Height = 200 },
        };
        cameras.SetUICollider(shape.Add<BoxCollider>());
        run.Step();
        var middle = Stage.Of(run.Host.World).ToScreen(shape.WorldPosition);
        Assert.False(Pans(middle));
        // The shape reaches 100 from its middle, so 150 away is on the open shop.
        Assert.True(Pans(middle + new Vector2(0, 150)));
        shape.Destroy();
        // The controller still knows the collider, but a destroyed one must not hold back drags.
        Assert.True(Pans(middle));

        // Puts the camera back, drags 120 to the side and tells whether the shop moved. Each input
        // gets a frame of its own, so that press, move and release are not taken as one.
        bool Pans(Vector2 from)
        {
            cameras.MoveBack(0);
            run.Step(2);
            Input.Feed(InputEvent.Down(from));
            run.Step();
            Input.Feed(InputEvent.Move(from + new Vector2(120, 0)));
            run.Step();
            Input.Feed(InputEvent.Up(from + new Vector2(120, 0)));
            run.Step(30);
            var moved = cameras.MainCamera.Node.WorldPosition - GameGlobalData.CameraDefaultPos;
            return MathF.Abs(moved.X) > .01f;
        }
    }

    [Fact]
    public void A_finger_goes_round_the_stage_as_somebody_sees_it_from_above()
    {
        Vector2 left = new(300, 100),
            right = new(1000, 100),
            near = new(683, 8);
        var camera = HomeCameraController.Instance!;
        // Seen from above, the near edge is six o'clock. A finger that goes from there to the left
        // moves towards nine, which is clockwise.
        Assert.Equal(RotateType.Clockwise, camera.GetRotateType(near, left));
        Assert.Equal(RotateType.Anticlockwise, camera.GetRotateType(near, right));
    }

    [Fact]
    public void A_brand_on_a_shelf_can_offer_a_promotion_by_itself()
    {
        var game = run.Get<GameGLDControl>();
        // Done before the promotion is made: the mission unit has to give one, and the test goes
        // on with it unchecked.
        DeveloperCommands.Run("Level", "4");
        var item = KivoLoad.Instantiate<CatelogSheltItemView>(
            "Prefab_ShelfItem",
            KivoMainController.Canvas_UI
        )!;
        var selfie = game.MissionUnit.CreateSelfieMissionBean()!;
        item.SetBrandData(game.BrandUnit.GetItemData(selfie.BrandIds[0])!);
        item.SetSelfieMode(selfie);
        run.Step();
        var place = Stage.Of(run.Host.World).ToScreen(item.Node.WorldPosition);
        // Press and release at the same point, a frame apart, make a tap on the item, which opens
        // the promotion's details.
        Input.Feed(InputEvent.Down(place));
        run.Step();
        Input.Feed(InputEvent.Up(place));
        run.Until(() => run.Host.World.First<SelfieInfoAttach>() is not null);
        Assert.Equal(TimeSpan.FromMinutes(1), selfie.Timer!.IntervalTime);

        // Entered twice as by a double tap: the promotion must still be in the list of current
        // missions just once.
        item.EnterSelfie(selfie);
        item.EnterSelfie(selfie);
        Assert.Equal([selfie], game.gldStateModel.MissionData.CurSelfieMissionBeans);
        run.Until(() => run.Host.World.First<SelfieControl>() is not null);
    }

    [Theory]
    [InlineData(1366)]
    [InlineData(1024)]
    public void In_a_shot_of_guest_and_player_neither_is_the_bigger_one(int width)
    {
        HomeCameraController.Instance!.MainCamera.Film = new(width, 768);
        var roles = run.Get<KivoRoleControl>();
        var designer = GameGlobalData.GetRoleConfigID(GameRoleID.MaleDesigner)!;
        var (player, guest) = (roles.CurRole!, roles.GetOrCreateMainRole(designer, "guest", true)!);
        var talk = new ShopTalk(player, guest, "");
        int shotsOfBoth = 0;
        for (int i = 0; i < 4; i++)
            Look(guest, GameDialogPosData.CameraClientPosRandom());
        for (int i = 0; i < 6; i++)
            Look(player, GameDialogPosData.CameraEmployeePosRandom());
        // Four shots of the guest and six of the player must hold exactly three with both, in
        // whatever order they are drawn.
        Assert.Equal(3, shotsOfBoth);

        talk.Cut(GameGlobalData.CameraDefaultPos, GameGlobalData.CameraDefaultAngle);
        Assert.Equal(ShopTalk.GuestPlace, guest.Node.Position);
        roles.DestoryMainRole(guest.DressRecordKey);
        player.Node.Turn = default;

        void Look(KivoRoleEntity speaker, Vector3[] shot)
        {
            talk.CutTo(speaker, shot[0], shot[1]);
            // A shot that hides one of the two has nobody to compare with, and is not counted.
            if (!player.Node.Active || !guest.Node.Active)
                return;
            shotsOfBoth++;
            // Sine and cosine of the shot's turn give the direction of view on the floor: a turn
            // of 0 gives (0, 1), straight along Z.
            var (x, z) = MathF.SinCos(float.DegreesToRadians(shot[1].Y));
            var apart = guest.Node.WorldPosition - player.Node.WorldPosition;
            // The product measures how much further from the camera one stands than the other.
            // Zero puts both at the same depth, so neither is drawn bigger; at a turn of 0, their
            // Z must be equal.
            Assert.Equal(0, apart.X * x + apart.Z * z, .01f);
        }
    }

    [Fact]
    public void Another_character_takes_the_place_and_the_portrait_of_the_old_one()
    {
        var (roles, data) = (run.Get<KivoRoleControl>(), run.Get<GameGlobalData>());
        // Kept from before the change, to show that the old figure and portrait are really gone
        // and not just hidden.
        var (before, portrait) = (roles.CurRole!, data.roleAvatar!);
        // The choice is stored first; the signal then swaps the figure that stands in the shop.
        run.Get<GameGLDControl>().CharacterUnit.ChangeSelectEmployee(GameRoleID.Kivo3);
        run.Get<ChangeMainRoleSignal>().Dispatch(GameRoleID.Kivo3);
        run.Step();
        Assert.True(before.IsGone && portrait.IsGone && data.roleAvatar is { IsGone: false });
        Assert.Equal(
            ("Kivo3", true, Vector3.Zero),
            (roles.CurRole!.Node.Name, roles.CurRole.Node.Shown, roles.CurRole.Node.Position)
        );
    }

    [Fact]
    public void A_quiet_frame_leaves_no_garbage()
    {
        // Lets the greetings, animations and first-time work of the start run out before anything
        // is measured.
        run.Step(300);
        long[] frames = new long[90];
        for (int i = 0; i < frames.Length; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            run.Step();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Sorted, index 70 is the 71st smallest of 90. If it is 0, at least 71 frames allocated
        // nothing, and up to 19 may have.
        Assert.True(frames.Order().ElementAt(70) == 0, string.Join(' ', frames)); // clocks tick now and then
    }

    [Fact]
    public void Sound_that_was_switched_off_stays_off()
    {
        KivoAudio.Instance!.ChooseLayer(SoundLayer.Music, false);
        run.Restart("Loading");
        run.Until(() => Home is not null);
        // Asked of the run after the restart, so the choice must have been saved and read again,
        // not just kept in memory.
        Assert.True(run.Get<SoundManager>().IsLayerMuted(SoundLayer.Music));
    }
}
