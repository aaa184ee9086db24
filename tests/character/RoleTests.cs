/*
 * Runs the game without a player and checks how characters are built, dressed, shaded, animated
 * and kept. The constructor boots the game and waits for the clothing configuration; after that
 * each test makes characters with New, changes them through their Dress, Body, Animation or Shadow
 * parts, and reads the result from the nodes, materials or log. Work that spans frames needs the
 * run to be stepped before its result can be read. Some tests change the loaded configuration
 * first, because the behaviour they look at depends on its flags.
 */
using System.Numerics;
using Bake;

namespace Tests;

/// <summary>Characters in the running game.</summary>
public sealed class RoleTests : IDisposable
{
    /// <summary>
    /// The first three can be worn together, and the dress displaces all of them; the tests about
    /// changing clothes depend on that.
    /// </summary>
    const string Shirt = "casual_shirt_001_003",
        Jeans = "swag_pants_001_001",
        Coat = "casual_coat_001_001",
        Dress = "casual_dress_002_001";

    readonly Run run;
    readonly KivoRoleControl roles;

    public RoleTests()
    {
        // The tables have to be in place before the game boots. The wait matters too: Config is
        // read through the asset control, which needs frames to load it.
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
        run.Until(() => KivoRoot.GetInstance<KivoAssetControl>() is { ConfigIsReady: true });
        roles = run.Get<KivoRoleControl>();
    }

    public void Dispose() => run.Dispose();

    GameGLDCharacterUnit Unit => run.Get<GameGLDControl>().CharacterUnit;
    KivoAssetConfigHolder Config => roles.assetControl.ConfigHolder;

    /// <summary>
    /// Two calls with the same id give two separate characters, which the test about looks relies
    /// on.
    /// </summary>
    KivoRoleEntity New(string id = "client") => roles.CreateTempRole(id, "test", roles.Node)!;

    [Fact]
    public void Every_role_can_be_built_and_every_piece_has_its_model_and_picture()
    {
        // The id is passed as the message, so a failure names the role that could not be built.
        foreach (string id in Config.RoleHolderDic.Keys)
            Assert.True(
                New(id) is { IsReady: true } role
                    && role.Body.GetRenderer(KivoRoleRendererID.Body) is not null,
                id
            );
        Assert.NotNull(New("mannequin").Body.GetRenderer(KivoRoleRendererID.Leg));
        foreach (var item in Config.ItemHolderDic.Values)
        {
            Assert.All(
                item.modelHolders,
                model => Assert.True(Resources.Baked.Has(model.assetPath + ".mesh"), item.id)
            );
            // Main pieces are exempt from the picture check, but not from the model check above.
            Assert.True(
                item.IsMain || Resources.Baked.Has(item.spriteHolders[0].assetPath + ".png"),
                item.id
            );
        }
        // A brand's scene in the wardrobe is found by its resource name; a piece linked there that
        // belongs to another brand fails the test.
        foreach (var brand in GLDSync.Brand.data)
            Assert.All(
                Config.GetRoleDressHolder("kivo")!.GetSceneHolder(brand.ResName)!.itemHolders,
                entry => Assert.Equal(brand.brandId, entry.LinkedDressItemHolder!.BrandID)
            );
        // This comes last so that it covers whatever the building of the roles above has logged.
        Assert.DoesNotContain(run.Log, line => line.Contains("Error"));
    }

    [Fact]
    public void Main_clothes_come_back_when_a_dress_comes_off()
    {
        // These categories are not main by default, and only main pieces are remembered and put
        // back. Without these flags the dress would leave nothing behind.
        foreach (string category in (string[])["shirt", "pants", "coat", "dress"])
            Config.GetCategoryHolder(category)!.isMain = true;
        var dress = New().Dress;
        dress.AddDressItem([Shirt, Jeans, Coat]);
        var before = dress.GetAllDressIds().Order().ToList();
        // The model is taken now because the shirt can no longer be looked up once the dress has
        // displaced it.
        var shirt = dress.GetDressItem(Shirt)!.Models[0];
        dress.OnRendererChanged += (_, _) => dress.AddDressItem("bag_001_001"); // in the middle of a change: dropped

        dress.AddDressItem(Dress);
        // The bag from the listener is missing here, which shows that a change asked for during a
        // change had no effect.
        Assert.Equal(["body", Dress, "head"], dress.GetAllDressIds().Order());
        Assert.False(shirt.Node.Shown);
        dress.RemoveDressItem(Dress);
        Assert.Equal(before, dress.GetAllDressIds().Order());
        // The coat is a main piece itself, so taking it off leaves it on: the expected list still
        // contains it.
        dress.RemoveDressItem(Coat);
        Assert.Equal(before, dress.GetAllDressIds().Order());
    }

    [Fact]
    public void The_table_says_what_swings_and_whose_buttons_a_coat_hides()
    {
        const string blouse = "romantic_shirt_002_001",
            pencilSkirt = "glam_skirt_002_001";
        Config.GetItemHolder(blouse)!.IsHideForCoat = true;
        var her = New();
        her.Dress.AddDressItem([blouse, pencilSkirt]);
        var buttons = her.Dress.GetDressItem(blouse)!.ItemRenderers[1];
        var springs = her.Dress.Bones!.Node.Get<Springs>()!;
        // DealRoleDress is repeated after each change of clothes before the buttons are read,
        // since it applies the coat rule to what she wears at that moment.
        Unit.DealRoleDress(her);
        Assert.Equal((true, false), (buttons.Shown, springs.SwingsCloth));

        her.Dress.AddDressItem(Coat);
        Unit.DealRoleDress(her);
        Assert.False(buttons.Shown);
        her.Dress.RemoveDressItem(Coat);
        Unit.DealRoleDress(her);
        Assert.True(buttons.Shown);

        her.Dress.AddDressItem(Dress);
        // No DealRoleDress comes before this check: the swinging follows the change of clothes by
        // itself.
        Assert.True(springs.SwingsCloth);
    }

    [Fact]
    public void Her_shade_reaches_beyond_a_long_hem_and_is_her_own_again_without_it()
    {
        const string gown = "designer_dress_003_001";
        var her = New();
        // A missing model or one without bounds counts as width 0. Shade multiplies by the node's
        // scale, because the shadow is resized through its node and not through its mesh.
        float Width(Model? model) => model?.Bounds() is var (low, high) ? high.X - low.X : 0;
        float Shade() => Width(her.Shadow!.Node.Get<Model>()) * her.Shadow.Node.Scale.X;

        her.Shadow!.ShadowSize = new(7, 1, 7); // a small one, for a portrait
        float own = Shade();
        her.Dress.AddDressItem(gown);
        // The shade has to be at least .1 wider than the gown, and 2 is the upper limit. The short
        // dress afterwards must bring back exactly the size set above, not a default one.
        Assert.InRange(Shade(), Width(her.Dress.GetDressItem(gown)!.Models[0]) + .1f, 2);
        her.Dress.AddDressItem(Dress);
        Assert.Equal(own, Shade());
    }

    [Fact]
    public void Her_shade_stays_with_her_feet_and_is_pale_below_a_lifted_one()
    {
        var her = New();
        var bones = her.Dress.Bones!;
        // With the animator on, the next step could overwrite the pose. Rest clears the turns, so
        // that only those set below count.
        bones.Node.Get<Animator>()!.Enabled = false;
        bones.Rest();
        foreach (string thigh in (string[])["LThigh", "RThigh"]) // both feet stand aside from the hips
            bones.Turns[bones.Index(thigh)] = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, .3f);
        // Bending only the left shin lifts the left foot while the right one stays down.
        bones.Turns[bones.Index("LShin")] = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 1);
        run.Host.World.Step(.1f);
        run.Host.World.Step(.1f);

        var soles = her.Shadow!.Node.Below<SoleShade>().ToArray();
        byte Dark(int sole) => soles[sole].Node.Get<Model>()!.Material!.Colour.Alpha;
        float between =
            (bones.Joint(bones.Index("LFoot")) + bones.Joint(bones.Index("RFoot"))).X / 2;
        // The feet must really be away from the middle. Otherwise a shade that simply stays at the
        // hips would pass the next check, which allows .03.
        Assert.InRange(MathF.Abs(between), .15f, 1);
        Assert.Equal(between, her.Shadow.Node.Position.X, .03f);
        // The first sole is the lifted left one: at most half as dark as the other, but still
        // visible.
        Assert.InRange(Dark(0), 1, Dark(1) / 2);
    }

    /// <summary>Screens take whatever is not main for the outfit, and fill its gaps themselves.</summary>
    [Fact]
    public void As_shipped_clothes_are_the_outfit_and_only_hair_comes_back()
    {
        var dress = New().Dress;
        dress.AddDressItem([Shirt, Jeans, Coat, "hair_001_001"]);
        dress.AddDressItem([Dress, "hair_002_001"]);
        // The hair is missing from this list because it is main even without changed flags; shirt,
        // jeans and coat are gone because the dress displaced them.
        Assert.Equal([Dress], dress.GetAllNonMainItemIds());

        // Body is asked to go as well but stays. The earlier hair returns, while the shirt, jeans
        // and coat do not.
        dress.RemoveDressItem([Dress, "hair_002_001", "body"]);
        Assert.Equal(["body", "hair_001_001", "head"], dress.GetAllDressIds().Order());
        // With no other hair to go back to, the last one cannot be taken off.
        dress.RemoveDressItem("hair_001_001");
        Assert.Single(dress.GetDressIdsByCategory("hair"));
    }

    [Fact]
    public void An_icon_comes_over_frames_with_its_filter()
    {
        var item = Config.GetItemHolder(Dress)!;
        item.spriteHolders[0].materialHolder = new() { assetPath = "grey" };
        var image = new Node(run.Host.World, run.Host.World.Root) { Box = new() }.Add<Image>();

        var loading = image.StartRoutine(item.LoadAsyncIconImage(image));
        // Starting the routine must not fill the picture at once; it arrives in a later frame.
        Assert.Null(image.Picture);
        run.Until(() => loading.IsOver);

        Assert.NotNull(image.Picture);
        Assert.Same(Filter.Grey, image.Filter);
        // The holder lets go of its asset once the image has its picture.
        Assert.False(item.spriteHolders[0].AssetIsLoaded);
    }

    [Fact]
    public void A_main_role_is_kept_and_built_anew_when_she_has_gone_with_a_scene()
    {
        // A main role is kept under its id and the second argument, joined as "kivo2|a"; that key
        // is used to destroy it below.
        var her = roles.GetOrCreateMainRole("kivo2", "a", false)!;
        Assert.Same(her, roles.GetOrCreateMainRole("kivo2", "a", false));
        var hidden = new Node(run.Host.World, roles.Node) { Active = false };
        Assert.True(roles.CreateTempRole("client", "b", hidden)!.IsReady);

        // Destroying the parent takes her along without telling the role control, so the next
        // request must notice that the kept role is gone.
        her.Node.MoveTo(hidden);
        hidden.Destroy();
        Assert.True(
            roles.GetOrCreateMainRole("kivo2", "a", false) is { IsReady: true } again
                && !ReferenceEquals(again, her)
        );
        // The tuple is evaluated from left to right: the first call removes her, the second finds
        // nobody.
        Assert.Equal(
            (true, false),
            (roles.DestoryMainRole("kivo2|a"), roles.DestoryMainRole("kivo2|a"))
        );
    }

    [Fact]
    public void Looks_are_her_own_and_outlast_hairstyles_and_controllers()
    {
        var (her, other) = (New(), New());
        var client = Unit.GetClientBeanByID("NPC3")!;
        Unit.UpdateClientRole(her, client, [Coat, Jeans]);
        // The coat gets a default top beneath it. GetGameAllNonMainItemIds leaves that top out, so
        // the list equals what was asked for.
        Assert.True(her.Dress.ItemIsDressed(GameGLDCharacterUnit.DefaultTop));
        Assert.Equal([Coat, Jeans], her.Dress.GetGameAllNonMainItemIds().Order());

        // Gives the name of the lipstick texture, or null where none is set. The other character
        // must stay at null, which fails if both heads share one material.
        static string? Lips(KivoRoleEntity role) =>
            role.Body.GetRenderer(KivoRoleRendererID.Head)!.Material.GetTexture("_MixTex")?.Name;
        Assert.Equal(
            ($"lipstick/color_{client.LipstickColorIndex:D3}", null),
            (Lips(her), Lips(other))
        );

        // New hair brings a new material and a new controller starts afresh, so dye and face shape
        // have to be applied again.
        Unit.AddHairToRole(her, 2);
        her.Animation.SetAnimatorController("MakeupAnimator");
        var hair = Assert
            .Single(her.Dress.GetDressItemsByCategory("hair"))
            .ItemRenderers[0]
            .Material;
        Assert.Equal(
            HairColorData.Instance.GetPaintData(client.HairColor)!.lightFix.X,
            hair.GetFloat("_LightMax")
        );
        Assert.Equal($"customer_{client.FaceshapeIndex:D3}", her.Animation.animator.Now(1)!.Name);

        // Without a list of clothes she wears the client's own.
        Unit.UpdateClientRole(her, client);
        Assert.Equal(client.DressIds.Order(), her.Dress.GetAllNonMainItemIds().Order());
    }

    [Fact]
    public void Steps_follow_each_other_and_then_her_scene_gives_her_one()
    {
        var acting = New().Animation;
        var events = new List<string>();
        acting.m_OnPlayAnimation = step => events.Add(step.AnimName);
        acting.m_OnFinishAnimation = step => events.Add($"end of {step.AnimName}");
        acting.SetAnimationData(
            new KVSceneAnimationData { Basic_StandBy = new("walk", "", WrapMode.Loop) }
        );
        acting.Play("talk03");
        // Starting at half of the clip, this step should last only half its length, which is
        // measured below in world time.
        var half = new KVAnimationData("talk01", normalizedTime: .5f);
        double start = run.Host.World.Time;
        acting.PlayList([half, new("takePhone")]);
        run.Until(() => events.Contains("takePhone"));
        Assert.Equal(
            acting.GetAnimationClip("talk01")!.Length / 2,
            run.Host.World.Time - start,
            .05
        );

        run.Step(150);
        // A new step is announced before the end of the one it follows. The first step has no end
        // because PlayList cut it short, and the stand-by walk begins when the list has run out.
        Assert.Equal(
            ["talk03", "talk01", "takePhone", "end of talk01", "walk", "end of takePhone"],
            events
        );
        // An unknown name leaves the walk running, raises no event and is only logged.
        acting.Play("juggling");
        Assert.Equal(("walk", 6), (acting.animator.Now()!.Name, events.Count));
        Assert.Contains(
            run.Log,
            line => line.Contains("CharacterAnimator doesn't contain :juggling")
        );
    }

    [Fact]
    public void A_picture_joins_the_players_own_beside_earlier_ones_and_its_file_is_gone()
    {
        var answers = new List<bool>();
        using var texture = KivoTexture.CreateColorTexture(3, 2, SkiaSharp.SKColors.Red);
        // Two pictures with the same name have to lie side by side; the third path leads to no
        // file and must be answered with false.
        foreach (bool exists in (bool[])[true, true, false])
        {
            string path = exists
                ? KVShot.SaveTexture("look.png", texture)
                : Path.Combine(Files.Data, "none.png");
            run.Get<SaveImageSignal>().Dispatch(path, answers.Add);
            run.Step(3);
            Assert.False(File.Exists(path));
        }
        // A caller may do without an answer: the picture is still stored, as the third file, and
        // the answers stay at three.
        run.Get<SaveImageSignal>().Dispatch(KVShot.SaveTexture("look.png", texture), null);
        run.Step(3);
        Assert.Equal([true, true, false], answers);
        Assert.Equal(
            [3, 3, 3],
            Directory
                .GetFiles(Path.Combine(Files.Data, "gallery"))
                .Select(file => Texture.Decode(File.ReadAllBytes(file))!.Width)
        );
    }

    [Fact]
    public void The_tree_is_the_same_after_it_was_written_to_a_folder()
    {
        string folder = Path.Combine(Files.Data, "tree");
        Config.SaveSubConfigs(folder, true);
        var copy = Json.Copy(Config);
        copy.LoadSubConfigs(folder);
        // Linking comes after loading, when the branches exist; the copy is the root and has no
        // parent.
        copy.LinkParent(null);

        Assert.Equal(Config.ItemHolderDic.Keys, copy.ItemHolderDic.Keys);
        // Roles are compared by their JSON text, so a difference in any written value shows.
        Assert.Equal(
            Config.RoleHolderDic.Values.Select(static role => Json.Write(role)),
            copy.RoleHolderDic.Values.Select(static role => Json.Write(role))
        );
    }
}
