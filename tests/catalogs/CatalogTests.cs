/*
 * Checks the order in which the catalogs list clothes and whether every order can be fulfilled,
 * working on the game's logic without any screen. Each test starts a fresh career whose data
 * directory is temporary. The directory, the tables and the test group are static settings, so the
 * constructor sets them, the first two before the career is made. Dispose clears the shared game
 * instance and deletes the directory.
 */
using Bake;

namespace Tests;

/// <summary>What the catalogs list, and what can be made of it.</summary>
public sealed class CatalogTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
    readonly Career career;

    public CatalogTests()
    {
        Files.Data = data;
        TableSource.Use(new(Files.Root));
        // A fixed starting moment keeps anything that depends on the time equal from run to run.
        career = new(new(2026, 3, 2, 8, 0, 0));
        GameGlobalData.ABTest28_Group = ABTestGroup.B;
    }

    public void Dispose()
    {
        GameGLDControl.SetInstance(null);
        Directory.Delete(data, true);
    }

    GameGLDControl Game => career.Game;

    /// <summary>
    /// The level is written to the career's state first, because the list is made from that state.
    /// Without wishes the plain order results.
    /// </summary>
    List<KivoDressItemHolder> Dresses(int level, params IDemand[] wishes)
    {
        Game.gldStateModel.MissionData.CurLevel = level;
        return new CatalogOrder(Game).List(
            CatalogsCategoryID.Dress,
            ItemUseRange.NormalMission,
            wishes
        );
    }

    /// <summary>The brands in the order of their first pieces.</summary>
    static IEnumerable<int> Brands(List<KivoDressItemHolder> items) =>
        items.Select(item => item.BrandID).Distinct();

    [Theory]
    [InlineData(1, new[] { 0, 2, 27, 28, 29, 44, 45, 59 })] // one brand on sale: all collections follow it
    [InlineData(3, new[] { 0, 2, 27, 28, 4 })] // with more, the first ones stand between them
    public void Owned_clothes_come_first_then_brands_on_sale_and_collections(int level, int[] first)
    {
        var list = Dresses(level);
        // Only the beginning is compared; the brands after it are free to change.
        Assert.Equal(first, Brands(list).Take(first.Length));
        Assert.Distinct(list);
        Assert.DoesNotContain(list, item => item.BrandID is 26 or 46 or 61);
        Assert.DoesNotContain(list, Game.ColorFeatureUnit.IsColorVariation);
    }

    [Fact]
    public void What_was_asked_for_comes_before_everything_the_easiest_to_have_first()
    {
        Game.BrandUnit.BrandData.PurBrands.Add(2);
        string[] some =
        [
            "romantic_dress_001_003", // owned
            "casual_dress_002_002",
            "casual_dress_008_003",
            "glam_dress_004_001", // on sale
            "romantic_dress_003_003", // for a bottle
            "designer_dress_006_001", // of a collection
            "ember_dress_001_001",
            "premiere_dress_001_001",
        ];
        var list = Dresses(4, new DemandBean { ColorID = CatalogsColorID.Red });
        // Filtering keeps the list's order, so this checks how the eight stand to each other and
        // that none is missing, whatever lies between them.
        Assert.Equal(some, list.Select(item => item.id).Where(some.Contains));

        // Cuts off the leading run of red pieces. What follows starts again with an owned piece,
        // and a wanted piece must not be listed there a second time.
        var others = list.SkipWhile(item => item.ColorID == CatalogsColorID.Red).ToList();
        Assert.Equal("romantic_dress_001_001", others[0].id); // owned
        Assert.DoesNotContain(others, item => some.Contains(item.id));
    }

    [Theory]
    [InlineData(ABTestGroup.None)]
    [InlineData(ABTestGroup.B)]
    public void Every_order_can_be_met_at_its_level_without_gems_or_bottles(ABTestGroup group)
    {
        GameGlobalData.ABTest28_Group = group;
        var rows = GLDSync.NormalMission.data;
        Assert.NotEmpty(rows);
        Assert.All(
            rows,
            row =>
            {
                // Each row is tried at the lowest level that allows it, where the least is
                // available.
                Game.gldStateModel.MissionData.CurLevel = row.needLevel;
                var order = new MissionBean
                {
                    DemandBeans = row.DemandBeans,
                    AnyDemandBeans = row.AnyDemandBeans,
                };
                // The object itself is dropped; the line is there for what its constructor does,
                // and has to come before the choice is built.
                _ = new GameGlobalData { CurMission = order };
                var choice = new OrderChoice(Game, order);
                Assert.InRange(choice.Wishes.Count(), 1, 3); // as many as there are chips
                Assert.False(row.needLevel == 2 && order.hasAccRequired, row.MissionID);
                // Both steps fill the same choice, so the second builds on what the first picked.
                foreach (var step in (OrderStep[])[new(order, true), new(order, false)])
                {
                    // The finder may return null. Nothing is chosen then, and the step must be
                    // payable as it stands.
                    foreach (var item in new OutfitFinder(Game, step).Find() ?? [])
                        choice.Choose(item);
                    Assert.True(step.CanBePaid, row.MissionID);
                }
                order.CleanDemandBeans(true);
            }
        );
    }
}
