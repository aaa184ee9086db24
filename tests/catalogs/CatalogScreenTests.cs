/*
 * Takes a booted game to the catalogs screen and checks how its columns, cells, mannequin and
 * analytics respond. The constructor does the walking: it waits for the cover page, gives the
 * command for an order, and waits for the catalogs. Tests then find views below the current
 * scene's root and act by calling their click methods or feeding touches, stepping frames wherever
 * the screen needs time to follow.
 */
using Bake;

namespace Tests;

/// <summary>What tours cannot see of the catalogs.</summary>
public sealed class CatalogScreenTests : IDisposable
{
    readonly Run run;

    public CatalogScreenTests()
    {
        // The tables are chosen before the run boots, so that the game loads from them.
        TableSource.Use(new(Files.Root));
        run = new Run().Boot("Loading");
        Arrive(KivoSceneID.CoverPage);
        Assert.Null(DeveloperCommands.Run("Style", "Q1M2"));
        Arrive(KivoSceneID.Catalogs);
    }

    public void Dispose() => run.Dispose();

    Node Root => run.Host.Scenes.Current!.Root;

    /// <summary>
    /// The whole log is searched, so a scene that was opened earlier in the run would count at
    /// once; here each scene is awaited only for its first opening. The extra frames let it settle.
    /// </summary>
    void Arrive(KivoSceneID scene)
    {
        run.Until(() => run.Log.Exists(line => line.Contains($"{scene} is open")));
        run.Step(15);
    }

    CatalogsCategoryItemView Column(CatalogsCategoryID category) =>
        Root.Below<CatalogsCategoryItemView>().Single(c => c.CategoryID == category);

    /// <summary>
    /// The column is returned whether or not the click unfolded it, which the test of the covered
    /// column relies on.
    /// </summary>
    CatalogsCategoryItemView Open(CatalogsCategoryID category)
    {
        var column = Column(category);
        column.OnClick();
        run.Step(10);
        return column;
    }

    /// <summary>
    /// Single throws if no button or more than one has the key, so a renamed button fails loudly.
    /// </summary>
    void Tap(string key) =>
        Root.Below<KivoUINormalButton>().Single(button => button.ButtonKey == key).OnButtonClick();

    [Fact]
    public void A_small_wish_opens_its_column_and_lights_up_once_something_is_picked()
    {
        var wish = GameGlobalData.Instance!.CurMissionBean!.DemandBeans.First(d => d.isRequired);
        var cell = KivoLoad.Instantiate<CatalogsDemandItemView>(
            "catalogs/DemandItem",
            KivoMainController.Canvas_UI
        )!;
        cell.CategoryID = wish.CategoryID;
        cell.SetData(wish);
        cell.OnShake();
        run.Step();
        // Looks for a filter on any image of the cell, evaluated anew at each call.
        bool IsGrey() => cell.Node.Below<Image>().Exists(image => image.Filter is not null);
        Assert.True(IsGrey());
        // Down and up at the same spot make a tap, so this passes through real input, unlike the
        // direct OnButtonClick calls elsewhere.
        Input.Feed(InputEvent.Down(cell.Node.ToScreen()));
        Input.Feed(InputEvent.Up(cell.Node.ToScreen()));
        run.Step(10);
        Assert.Equal(
            wish.CategoryID,
            Root.Below<CatalogsCategoryItemView>().Single(c => !c.IsFold).CategoryID
        );
        // The cell gets no new data after the pick, so it has to notice the change by itself.
        Assert.Null(DeveloperCommands.Run("Pick"));
        Assert.False(IsGrey());
    }

    [Fact]
    public void A_covered_column_stays_closed()
    {
        Column(CatalogsCategoryID.Dress).m_DisableGo.Active = true;
        Assert.True(Open(CatalogsCategoryID.Dress).IsFold);
    }

    [Fact]
    public void Seven_pieces_fill_rows_of_three_three_and_one()
    {
        // This is the configuration's own list, so trimming it changes what the column shows. That
        // must happen before the column is opened. RemoveRange throws if fewer than seven shirts
        // of brand 0 exist.
        var shirts = run.Get<GameGLDControl>().ConfigHolder.GetCategoryHolder("shirt")!.itemHolders;
        shirts.RemoveAll(item => item.BrandID != 0);
        shirts.RemoveRange(7, shirts.Count - 7);
        Assert.Equal(
            [3, 3, 1],
            Open(CatalogsCategoryID.Shirt)
                .Node.Below<CatalogsSuperItem>()
                .Select(row => row.Node.Below<CatalogsSubItemView>().Count)
        );
    }

    [Fact]
    public void Stars_lie_above_what_opens_a_piece()
    {
        var game = run.Get<GameGLDControl>();
        // Replaced before the column opens, so that the cells made for it carry the marks.
        run.Get<CatalogsData>().Choice = new OrderChoice(
            game,
            GameGlobalData.Instance!.CurMissionBean!
        )
        {
            CellExtra = StyleMarks.View,
        };
        var cell = Open(CatalogsCategoryID.Dress).Node.FirstBelow<CatalogsSubItemView>()!;
        foreach (
            var (piece, foot) in new[]
            {
                ("designer_dress_003_001", "level"),
                ("romantic_dress_003_001", "brandPlate"),
                ("romantic_dress_003_002", "variation"),
            }
        )
        {
            // The same cell is filled three times, so each piece also has to clear away what the
            // one before it showed.
            cell.SetData(game.ConfigHolder.GetItemHolder(piece));
            run.Step(2);
            var price = cell.Node.Find(foot)!;
            var marks = cell.Node.FirstBelow<StyleMarks>()!.Node.Find("marks")!;
            Assert.True(price.Shown && marks.Shown);
            // Offset plus height is the upper edge of the foot, which may at most touch the marks.
            // The lower bound of 1 rules out a foot that was never laid out.
            Assert.InRange(price.Box!.Offset.Y + price.Size.Y, 1, marks.Box!.Offset.Y);
        }
    }

    [Fact]
    public void The_mannequin_wears_a_pick_at_once_and_her_bare_feet_flash()
    {
        var mannequin = Root.FirstBelow<KivoRoleEntity>()!;
        var cell = Open(CatalogsCategoryID.Dress).Node.FirstBelow<CatalogsSubItemView>()!;
        cell.OnButtonClick();
        // No frame is stepped between click and check: the dress has to be on at once.
        Assert.Equal([cell.ItemHolder!.id], mannequin.Dress.GetAllNonMainItemIds());

        var feet = mannequin.Body.GetRenderer(KivoRoleRendererID.Foot)!.Material;
        var resting = feet.Colour;
        // Moving on without shoes is refused, and the feet turn bluish for a while before their
        // colour returns.
        Tap("btnNextDress");
        run.Step(10);
        Assert.True(feet.Colour.Blue > 1.5 * feet.Colour.Green);
        run.Step(60);
        Assert.Equal(resting, feet.Colour);

        cell.OnButtonClick();
        Assert.Empty(mannequin.Dress.GetAllNonMainItemIds());
    }

    [Fact]
    public void Analytics_hears_of_every_attempt_and_of_the_money_once_the_order_stands()
    {
        List<string> heard = [];
        void Hear(DDNAType kind, Dictionary<string, object?> values)
        {
            // Only the first six values are compared, so the result depends on the order in which
            // the event lists them. Other events count only if they carry a transaction.
            if (kind == DDNAType.completeOrder)
                heard.Add(string.Join(' ', values.Values.Take(6)));
            else if (values.GetValueOrDefault("data") is DDNATransaction deal)
                heard.Add($"{deal.buttonid} {deal.TransactionName}");
        }
        KivoSignals.GameDDNASingle.AddListener(Hear);
        // Nothing is picked yet, which produces the first attempt, with a sum of 0.
        Tap("btnNextDress");
        foreach (string button in (string[])["btnNextDress", "btnNextAcc"])
        {
            DeveloperCommands.Run("Pick");
            Tap(button);
            // The repeated tap must add nothing: five taps in all yield three attempts. The
            // transactions come after the last of them, once both halves are settled.
            Tap(button);
            run.Step(55);
        }
        KivoSignals.GameDDNASingle.RemoveListener(Hear);
        Assert.Equal(
            [
                "0 clothing 0 1 0 0",
                "180 clothing 0 1 1 0",
                "45 accessories 1 1 1 1",
                "dressPay collect",
                "AccessoriesPay use",
            ],
            heard
        );
    }
}
