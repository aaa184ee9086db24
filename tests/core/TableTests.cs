/*
 * Searches the game's tables for faults, checks which variant of a table each test group reads,
 * and feeds in broken text to see what survives. The tables are reached through the static
 * GLDSync, so the constructor names their source again before each test, always with the same
 * shared content.
 */
using Bake;

namespace Tests;

public class TableTests
{
    static readonly Content content = new(Files.Root);

    public TableTests() => TableSource.Use(content);

    [Fact]
    public void Rows_name_only_what_exists_and_every_order_can_be_met()
    {
        // Which variants are read depends on the groups, so the search is repeated with a new
        // TableFaults each time.
        Assert.Empty(TestGroups.ForEach(static () => new TableFaults().Find()));
        Assert.Empty(PictureFaults.Find(content));
        Assert.Equal(0, content.Faults);
    }

    [Theory]
    [InlineData("", "levels,normal_missions,items_price,outfit,iap")]
    [InlineData("28=B", "levels_147_bcd,normal_missions_1230_b,items_price_147_bcd,outfit,iap")]
    [InlineData("28=E", "levels,normal_missions_1230_b,items_price,outfit,iap")]
    [InlineData("28=F 27=B", "levels,normal_missions_147_f,items_price,outfit,iap")]
    [InlineData("26=G", "levels_0224_g,normal_missions_0224_dg,items_price,outfit,iap")]
    [InlineData("26=G 148=H", "levels_148_h,normal_missions_0224_dg,items_price,outfit,iap")]
    [InlineData("27=H 148=D", "levels,normal_missions,items_price,outfit_144_h,iap_148_d")]
    [InlineData(
        "28=B 148=C",
        "levels_147_bcd,normal_missions_148_c,items_price_147_bcd,outfit,iap"
    )]
    public void The_groups_decide_which_variant_is_read(string groups, string files)
    {
        // The "=" belongs to the prefix, so that one number cannot match the start of a longer
        // one. From "28=F 27=B", asking for "27" skips three characters and parses B; a test that
        // is not named gets None.
        ABTestGroup Group(string test) =>
            groups.Split(' ').FirstOrDefault(g => g.StartsWith(test + "=")) is { } group
                ? Enum.Parse<ABTestGroup>(group[(test.Length + 1)..])
                : ABTestGroup.None;
        // These are static, so all four are set for every row; otherwise the groups of the row
        // before would still count.
        GameGlobalData.ABTest26_Group = Group("26");
        GameGlobalData.ABTest27_Group = Group("27");
        GameGlobalData.ABTest28_Group = Group("28");
        GameGlobalData.ABTest148_Group = Group("148");
        GameGLDControl.SetInstance(null);
        Assert.Equal(
            files.Split(','),
            new object[]
            {
                GLDSync.Level,
                GLDSync.NormalMission,
                GLDSync.ItemsPrice,
                GLDSync.Outfit,
                GLDSync.IAP,
            }.Select(table => Path.GetFileNameWithoutExtension((string)((dynamic)table).Path))
        );
    }

    [Fact]
    public void A_broken_file_is_named_and_the_game_goes_on_with_the_rest()
    {
        var log = new List<string>();
        void Listen(LogLine line) => log.Add(line.ToString());
        // Has to listen before the tables are touched below, since the faults are logged while
        // they are read.
        Log.Written += Listen;
        GLDSync.Source = path =>
            path == "gld/venues.json" ? "[{\"Type\":1},\n{\"Type\":[]},\n{\"Type\":3}]" : null;

        // The second of three rows has a list where Type belongs. It alone is dropped, and the log
        // names its line as 2. Achievement gets no text and ends up empty instead of throwing.
        Assert.Equal(2, GLDSync.Venue.data.Count);
        Assert.Empty(GLDSync.Achievement.data);

        Log.Written -= Listen;
        Assert.Contains(log, line => line.Contains("gld/venues.json:2"));
        Assert.Contains(log, line => line.Contains("gld/achievement.json"));
    }
}
