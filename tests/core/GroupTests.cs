/*
 * Checks how the group name of an A/B test turns into a letter and into feature flags, and how the
 * table bake treats a repeated id. The constructor makes a temporary data folder and installs the
 * table source before a test touches a unit, and Dispose deletes the folder. The flags are static,
 * so a test sets up those it depends on.
 */
using Bake;

namespace Tests;

public sealed class GroupTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    public GroupTests()
    {
        Files.Data = data;
        TableSource.Use(new(Files.Root));
    }

    public void Dispose() => Directory.Delete(data, true);

    [Theory]
    [InlineData(148, "wheelLvl12", ABTestGroup.F, false)]
    [InlineData(148, "allPacks", ABTestGroup.Z, true)]
    [InlineData(28, "allPacks", ABTestGroup.A, false)]
    [InlineData(26, "energySB100", ABTestGroup.G, false)]
    [InlineData(27, "control", ABTestGroup.A, false)]
    [InlineData(27, "internet", ABTestGroup.A2, false)]
    [InlineData(27, "nobody", ABTestGroup.None, false)]
    [InlineData(6, "allPacks", ABTestGroup.None, false)]
    [InlineData(7, "allPacks", ABTestGroup.Z, true)]
    [InlineData(9, "cashEconomyTuned", ABTestGroup.None, false)]
    [InlineData(16, "allPacks", ABTestGroup.None, true)]
    public void A_group_has_a_letter(int test, string group, ABTestGroup letter, bool otherStore)
    {
        // Only the case of test 28 starts with the flag raised, so there the group has to clear
        // it; the cases that expect true start from false.
        GameGlobalData.IAP_Z = !otherStore && test == 28;
        var unit = ABTestUnit.Of(test);
        unit.Group = group;
        Assert.Equal((letter, otherStore), (unit.ABGroup, GameGlobalData.IAP_Z));
    }

    [Fact]
    public void A_group_of_the_other_platforms_has_its_letter_but_nobody_in_it()
    {
        // This group has the letter G in the cases above, yet it is not among the valid responses.
        Assert.DoesNotContain("energySB100", ABTestUnit.Of(26).validResponses);
        Assert.Equal(5, ABTestUnit.Of(26).validResponses.Count);
    }

    [Fact]
    public void The_bake_reports_a_repeated_id_and_keeps_the_first_row()
    {
        // Both rows share the id hat, so 10 survives, 20 is dropped and one fault is counted.
        Files.Write(Path.Combine(data, "content/prices.csv"), "ID,cashCost\nhat,10\nhat,20\n");
        var content = new Content(data, data, []);

        var row = Assert.Single(TableSheet.Read(content, "prices.csv").Rows);

        Assert.Equal(("10", 1), (row.Cells["cashCost"], content.Faults));
    }

    [Fact]
    public void New_players_have_bottles_and_four_characters()
    {
        ABTestUnit.InitData();
        Assert.True(GameGlobalData.IsBottleFeature && GameGlobalData.IsFourCharacters);
        Assert.False(ABTestUnit.Of(148).hasReqed);

        // The flags follow the groups only when InitData runs, hence the second call after the
        // change.
        ABTestUnit.Of(28).Group = "characterClothesCustomization";
        ABTestUnit.InitData();
        Assert.True(GameGlobalData.IsRightAwayDress);
    }
}
