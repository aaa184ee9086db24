/*
 * Checks how materials are set up for drawing and how they are painted. The first class works on
 * bare materials: rendering modes, shader keywords, queue numbers and a paint kit without layers.
 * The second boots a game, waits for the asset configuration and creates a temporary character, on
 * whose clothes, hair and face sparkles, textures and make-up are tried. A small make-up catalogue
 * of two categories feeds the last of these tests.
 */
using System.Numerics;
using Bake;
using Hemline.Spare;
using SkiaSharp;
using static Hemline.ZQShaderUtil;

namespace Tests;

/// <summary>Rendering modes, queues, and the paint kit without layers.</summary>
public sealed class MaterialTests
{
    /// <summary>
    /// An asked queue of -1 leaves the number to the mode: 2450 for Cutout, 3000 for Transparent,
    /// while Opaque keeps -1. Any other number, such as 2460, is taken as it is.
    /// </summary>
    [Theory]
    [InlineData(ZQShaderRenderingMode.Cutout, -1, 2450, KEYWORD_ALPHA_TEST_ON, false)]
    [InlineData(ZQShaderRenderingMode.Cutout, 2460, 2460, KEYWORD_ALPHA_TEST_ON, false)]
    [InlineData(ZQShaderRenderingMode.Transparent, -1, 3000, KEYWORD_ALPHA_BLEND_ON, true)]
    [InlineData(ZQShaderRenderingMode.Opaque, -1, -1, "", false)]
    public void A_mode_leaves_nothing_of_the_one_before(
        ZQShaderRenderingMode mode,
        int asked,
        int queue,
        string keyword,
        bool seeThrough
    )
    {
        var material = new Material("toon");
        // Transparent with an unusual queue goes first, so that a keyword, flag or number left
        // behind would show up in the second mode.
        SetupMaterialWithRenderingMode(material, ZQShaderRenderingMode.Transparent, 3500);
        SetupMaterialWithRenderingMode(material, mode, asked);
        // The copy is examined, which also proves that copying carries the whole state over.
        var drawn = material.Copy();
        Assert.Equal(
            (queue, keyword, seeThrough, seeThrough),
            (drawn.Order, drawn.Keywords, drawn.Blends, drawn.KeepsDepth)
        );
        Assert.Equal(keyword != "", drawn.Tags.ContainsKey("RenderType"));
    }

    [Fact]
    public void The_first_variant_of_a_feature_counts()
    {
        var material = new Material("toon");
        Assert.Null(DecalLayerPropertyGroup.GetEnabledSubNames(material));
        Assert.Null(AlphaTestPropertyGroup.GetEnabledSubNames(material));
        // Layer 3 is switched on before layer 1 and layer 1 still wins, so the group's own order
        // decides and not the order of switching.
        foreach (
            string keyword in (string[])
                [KEYWORD_DECAL_LAYER_3, KEYWORD_DECAL_LAYER_1, KEYWORD_ALPHA_TEST_ON]
        )
            material.SetKeyword(keyword, true);
        Assert.Equal(
            ["_DecalTex1", "_DecalTex1UV2"],
            DecalLayerPropertyGroup.GetEnabledSubNames(material)!
        );
        Assert.Equal(["_Cutoff"], AlphaTestPropertyGroup.GetEnabledSubNames(material)!);
    }

    /// <summary>
    /// AlphaTest starts at 2450, so an offset of 5 gives 2455. GeometryLast and the undefined value
    /// 7 are both counted from 2000.
    /// </summary>
    [Theory]
    [InlineData(RenderQueue.AlphaTest, 5, 2455)]
    [InlineData(RenderQueue.GeometryLast, 0, 2000)]
    [InlineData((RenderQueue)7, -1, 1999)]
    public void A_queue_is_a_name_and_an_offset(RenderQueue queue, int offset, int order)
    {
        var setter = new KivoRenderQueueSetter { TargetMaterial = new() };
        setter.SetQueue(queue, offset);
        Assert.Equal(order, setter.TargetMaterial.Order);
    }

    [Fact]
    public void Without_layers_only_the_eraser_lowers_the_opacity()
    {
        var material = new Material("toon");
        var kit = new KivoPaintKit(material, null, 8, 8, SKColors.Empty)
        {
            CurrentPattern = new(null, KivoMakeupPattern.FillMode.CanvasArea),
            CurrentPaintMask = new(null),
        };
        // Stamps one opacity, spread over a 4 by 4 brush, on the middle of the 8 by 8 canvas and
        // reads a pixel within the stamp.
        byte Tap(byte alpha)
        {
            kit.CurrentBrush = new([alpha], 1, new Vector2(4));
            kit.Paint(new(.5f));
            return material.Texture![4, 4].Alpha;
        }
        // Equal strokes do not add up, and the weaker third stroke does not lower the 100 already
        // there.
        Assert.Equal((100, 100, 100), (Tap(100), Tap(100), Tap(40)));
        kit.IsEraseMode = true;
        // The eraser subtracts: 100 - 30 = 70.
        Assert.Equal(70, Tap(30));
        // Resetting to the texture already in use keeps both the opacity and the erase mode, so
        // the next tap gives 70 - 30 = 40.
        kit.ResetTexture(material, material.Texture);
        Assert.Equal(40, Tap(30));
    }
}

/// <summary>What is painted on a living character, and what sparkles on her.</summary>
public sealed class AdornmentTests : IDisposable
{
    readonly Run run;
    readonly KivoRoleControl roles;
    readonly KivoRoleEntity her;

    public AdornmentTests()
    {
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
        // A character is dressed from the configuration, so none is created before it is ready.
        run.Until(() => KivoRoot.GetInstance<KivoAssetControl>() is { ConfigIsReady: true });
        roles = run.Get<KivoRoleControl>();
        her = roles.CreateTempRole("kivo", "test", roles.Node)!;
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void Sparkles_stay_on_moving_clothes_and_end_with_their_burst()
    {
        var shirt = her.Dress.GetDressItem("casual_shirt_001_003")!.ItemRenderers[0];
        var effect = KivoSkinnedMeshEffect.Create(shirt)!;
        var drawn = effect.Node.Get<Particles>()!;
        her.Animation.Play("walk");
        run.Until(() => drawn.Count > 0);
        // At least one sparkle for every hundred corners of the shirt, and never more than a
        // hundred.
        Assert.InRange(drawn.Count, shirt.Seen.Length / 100, 100);
        var before = drawn.WorldPlaceOf(0);
        run.Step(10);

        var place = drawn.WorldPlaceOf(0);
        // The walk has carried the sparkle along. That it still sits on a corner of the shirt, as
        // checked next, shows that it follows the cloth and does not drift.
        Assert.True(Vector3.Distance(before, place) > .002f);
        Assert.Contains(
            Enumerable.Range(0, shirt.Seen.Length),
            corner => Vector3.Distance(shirt.WorldPlaceOf(corner), place) < .0001f
        );
        run.Until(() => effect.IsGone);
    }

    [Fact]
    public void Looped_sparkles_come_again_after_a_pause()
    {
        var shirt = her.Dress.GetDressItem("casual_shirt_001_003")!.ItemRenderers[0];
        var effect = KivoSkinnedMeshEffect.Create(shirt)!;
        effect.isLooped = true;
        // Short times keep the test quick. A burst emits for at most .3 seconds and its last
        // sparkle lives .4, so the count can fall to zero within the pause of at least half a
        // second. The three waits below need just that: sparkles, none, sparkles again.
        effect.loopIntervalMin = .5f;
        effect.loopIntervalMax = 1;
        effect.particleLifetimeMin = .2f;
        effect.particleLifetimeMax = .4f;
        effect.emitDurationMin = .2f;
        effect.emitDurationMax = .3f;
        effect.emitIntervalMax = .1f;
        var drawn = effect.Node.Get<Particles>()!;
        run.Until(() => drawn.Count > 0);
        run.Until(() => drawn.Count == 0);
        run.Until(() => drawn.Count > 0);
    }

    [Fact]
    public void A_swapped_texture_is_undone_and_a_kit_paints_on_a_copy()
    {
        var brows = her.Body.GetRenderer(KivoRoleRendererID.EyeBrow)!;
        var own = brows.Material.Texture;
        var swap = new KivoMakeupControlChange(brows, "");
        // Choosing an item only notes the texture; the material changes when PaintDirectly is
        // called.
        swap.OnCategoryItemChanged(new() { m_TexturePath = "hair_brush_01" });
        Assert.Same(own, brows.Material.Texture);
        swap.PaintDirectly();
        var swapped = Assert.IsType<Texture>(brows.Material.Texture);
        Assert.NotSame(own, swapped);
        swap.ResetTexture();
        Assert.Same(own, brows.Material.Texture);

        var node = brows.Owner.Node;
        node.Get<Model>()!.Material!.Texture = swapped;
        // The kit paints on a copy and puts that copy on the material, so the texture it was given
        // stays as it was.
        var kit = new KivoPaintKit(node);
        Assert.NotSame(swapped, kit.TargetTexture);
        Assert.Same(kit.TargetTexture, node.Get<Model>()!.Material!.Texture);
    }

    [Fact]
    public void Saved_hair_comes_back_on_the_same_character_with_the_same_style_only()
    {
        // Reads the first renderer of the first hair piece. Null means that no map of its own was
        // set, which is how a load that did nothing is recognised.
        Texture? Map(KivoRoleEntity role) =>
            role
                .Dress.GetDressItemsByCategory("hair")[0]
                .ItemRenderers[0]
                .Material.GetTexture(KivoRoleLooks.HairMap);
        her.Dress.AddDressItem("hair_003_001");
        her.Looks.SetHairMap(KivoTexture.CreateColorTexture(4, 4, SKColors.Teal));
        DecorationRoleControl.SaveHair(her);
        Assert.False(
            DecorationRoleControl.IsSavedHair(roles.CreateTempRole("kivo", "other", roles.Node)!)
        );

        // Another style is put on before loading, so the saved map must not be applied. Returning
        // to the first style makes the same call succeed.
        her.Dress.AddDressItem("hair_004_001");
        DecorationRoleControl.LoadHair(her);
        Assert.Null(Map(her));
        her.Dress.AddDressItem("hair_003_001");
        DecorationRoleControl.LoadHair(her);
        Assert.Equal(SKColors.Teal, Map(her)![1, 1]);
    }

    [Fact]
    public void Make_up_goes_where_the_face_is_touched_and_is_cleared_by_category()
    {
        var data = new Makeup();
        // Bound before the module and the control are made, so that they can find the data.
        her.Context!.Binder.Bind<IKivoMakeupData>().ToValue(data);
        KivoMainController.Instance.AddModule<KivoMakeupSceneModule>();
        // Placed at the height of the head, in front of it, and turned by half a circle to look
        // back at it. The middle of the screen therefore falls on the face.
        var camera = new Node(her.World, roles.Node)
        {
            Tag = "MainCamera",
            Position = her.Head with { Z = 1 },
            Turn = new(0, 180, 0),
        }.Add<Camera>();
        var control = her.Node.Add<KivoMakeupControl>();
        var head = her.Body.GetRenderer(KivoRoleRendererID.Head)!;
        List<string> told = [];
        control.OnPaintCallback = told.Add;
        control.Init(her.Body);
        // Copies the pixels, so that later strokes cannot change a state kept for comparison.
        byte[] Face() => [.. head.Material.Texture!.Pixels];
        // Category and item are set first because the paint signal carries only a position. The
        // end signal completes the stroke.
        byte[] Put(int category, Vector2 screen)
        {
            var item = new KivoMakeupItemData
            {
                Category = data.GetCategoryList()[category].Category,
                m_Index = 12,
            };
            control.SetCategoryData(data.GetCategoryList()[category]);
            control.SetItemData(item);
            run.Get<KivoMakeupPaintSignal>().Dispatch(screen, KivoMakeupCategory.None);
            run.Get<KivoMakeupPaintEndSignal>().Dispatch(KivoMakeupCategory.None);
            return Face();
        }

        byte[] bare = Face();
        // The corner of the screen misses the face, so nothing changes and nothing is reported:
        // three strokes give only two names below.
        Assert.Equal(bare, Put(0, Vector2.Zero));
        byte[] shadowed = Put(0, camera.Pixels.Size / 2);
        Assert.NotEqual(bare, shadowed);
        Assert.NotEqual(shadowed, Put(1, camera.Pixels.Size / 2));
        Assert.Equal(["Eyeshadow_12", "Cheek_12"], told);
        run.Get<MakeupClearSignal>().Dispatch(KivoMakeupCategory.Cheek);
        // Clearing the cheeks brings back exactly the state with the eye shadow alone, which works
        // because each category has its own layer.
        Assert.Equal(shadowed, Face());
        control.Clear();
        Assert.Null(head.Owner.Node.Get<MeshCollider>().Live());
    }

    /// <summary>Two categories share the head's texture, each on a layer of its own.</summary>
    sealed class Makeup : IKivoMakeupData
    {
        readonly List<KivoMakeupCategoryData> all =
        [
            Brushed(KivoMakeupCategory.Eyeshadow, 1),
            Brushed(KivoMakeupCategory.Cheek, 2),
        ];

        /// <summary>
        /// The layer number also sets the brush, 8 for the first and 16 for the second, so the two
        /// categories leave different marks at the same spot.
        /// </summary>
        static KivoMakeupCategoryData Brushed(KivoMakeupCategory category, int layer) =>
            new()
            {
                Category = category,
                PaintData = new KivoMakeupCategoryPaintData_PaintTexture
                {
                    BrushSize = new(8 * layer),
                    paintLayerId = layer,
                    paintBlendColor = true,
                },
            };

        public List<KivoMakeupCategoryData> GetCategoryList() => all;

        /// <summary>
        /// Gives null for a category that is not among the two.
        /// </summary>
        public KivoMakeupCategoryData? GetCategoryData(KivoMakeupCategory category) =>
            all.Find(data => data.Category == category);

        /// <summary>
        /// Empty, because the test hands its items to the control directly.
        /// </summary>
        public List<KivoMakeupItemData> GetItemList(KivoMakeupCategory category) => [];

        public string GetMaterialProperty(KivoMakeupPaintLayer layer) => "";
    }
}
